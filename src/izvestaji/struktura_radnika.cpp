// Into which class a worker falls.
#include "struktura_radnika.h"
#include "radni_staz.h"
#include "schema/maticni.h"

static double shareOfStaff(double count, int all)
{
    return all ? 100 * count / all : 0;
}

static Number& classOfService(KVALIFIKACIJE& level, const KAD120& worker, QDate day)
{
    if (worker.datdoso.isBlank())
        return level.preko30;
    const int years = ukupanStaz(worker, day).godina;
    return years < 10 ? level.do10 : years < 20 ? level.do20 : years < 30 ? level.do30 : level.preko30;
}

KvalifikacionaStruktura::KvalifikacionaStruktura(const Folder& data, const QString& ok, QDate day)
{
    int number = 0;
    for (const char* name : {"NKV-I", "PKV-II", "KV-III", "SSS-IV", "VKV-V", "VS-VI/1", "VSS-VII/1", "DR i MR "})
        rowFor(QString::number(++number))->naziv = name;

    int all = 0;
    Open<KAD120> workers(data);
    for (auto& worker : workers.range(ok)) {
        if (!jeZaposlen(worker, day) || !find(worker.ss))
            continue;
        classOfService(*this, worker, day) += 1;
        svega += 1;
        store();
        ++all;
    }
    for (auto& level : rows()) {
        level.procenat = shareOfStaff(level.svega, all);
        level.store();
    }
}

namespace
{

struct AgeClass {
    int oldest;
    const char* name;
};
constexpr int anyAge = std::numeric_limits<int>::max();

const std::vector<AgeClass> ageScales[] = {
    {{20, "do 20 god"},
     {30, "do 30 god"},
     {40, "do 40 god"},
     {50, "do 50 god"},
     {60, "do 60 god"},
     {70, "do 70 god"},
     {anyAge, "preko 70"}},
    {{18, "do 18 god"},
     {29, "19-29 god"},
     {39, "30-39 god"},
     {49, "40-49 god"},
     {59, "50-59 god"},
     {64, "60-64 god"},
     {74, "65-74 god"},
     {anyAge, ">= 75 god"}},
};

/// From 1 on.
int placeOnScale(const std::vector<AgeClass>& scale, const KAD120& worker, QDate day)
{
    const int age = worker.datr.isBlank() ? anyAge : RazlikaDatuma(worker.datr, day).godina;
    return 1 + int(std::ranges::count_if(scale, [age](const AgeClass& ages) { return ages.oldest < age; }));
}

} // namespace

StarosnaStruktura::StarosnaStruktura(const Folder& data, const QString& ok, QDate day, Scale scale)
{
    int number = 0;
    for (const AgeClass& ages : ageScales[scale])
        rowFor(++number)->naziv = ages.name;

    int all = 0;
    Open<KAD120> workers(data);
    workers.setFilter([&] { return jeZaposlen(workers, day); });
    for (auto& worker : workers.range(ok)) {
        if (QDate(worker.datr) > day) {
            unborn += worker.sifra;
            continue;
        }
        const QString sex = QString(worker.pol).toUpper();
        const auto row = rowFor(placeOnScale(ageScales[scale], worker, day));
        (sex == "M" ? polm : sex == "Z" ? polz : pol0) += 1;
        polu += 1;
        ++all;
    }
    for (auto& ages : rows()) {
        ages.procm = shareOfStaff(ages.polm, all);
        ages.procz = shareOfStaff(ages.polz, all);
        ages.proc0 = shareOfStaff(ages.pol0, all);
        ages.procu = shareOfStaff(ages.polu, all);
        ages.store();
    }
}
