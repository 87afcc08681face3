// Insured family members: every third worker has a child, every sixth a spouse too.
#include "platform/tables/change.h"
#include "sample.h"
#include "schema/maticni.h"

void addFamilies(const Sample& sample)
{
    Open<KAD120> workers(sample.data());
    Open<KAD140> member(sample.data());
    const auto insure = [&](const char* name, const char* sex, const char* relation, QDate born) {
        member.blank();
        member.ok = workers.ok;
        member.sifra = workers.sifra;
        member.prezime = workers.prezime;
        member.ops = workers.ops;
        member.adresa = workers.adresa;
        member.ime = name;
        member.pol = sex;
        member.srodstvo = relation;
        member.datr = born;
        member.jmbg = identityNumber(born, member.pol == "Z", QString(workers.sifra).toInt());
        member.datdoso = std::max(born, QDate(workers.datdoso));
        member.append();
    };
    tables::Change change(member.path());
    for (auto& worker : workers.range(sample.ok)) {
        const int number = QString(worker.sifra).toInt();
        const bool isMan = worker.pol == "M";
        if (number % 6 == 1)
            insure(isMan ? "Jasmina" : "Goran", isMan ? "Z" : "M", isMan ? "supruga" : "suprug",
                   QDate(worker.datr).addDays(400));
        if (number % 3 == 1)
            insure("Teodora", "Z", "ćerka", sample.month(14).addDays(-number % 365));
    }
    change.commit();
}
