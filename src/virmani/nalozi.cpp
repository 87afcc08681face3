// What all generated orders have in common, how they replace the old ones, and how they leave for the bank.
#include "nalozi.h"
#include "platform/os/files.h"
#include "platform/text/numbers.h"
#include "platform/text/words.h"
#include <QDir>

/// Every print leaves deleted orders behind. They are cleared away by the first who finds himself alone with many.
static void packIfAlone(const Folder& data)
{
    constexpr int worthIt = 1000;
    if (Open<VIRMANI> orders(data); int(orders.rowCount()) - orders.count() < worthIt)
        return;
    AnyTable::packIfAlone(VIRMANI::pathIn(data));
}

static Folder tidied(const Folder& data)
{
    packIfAlone(data);
    return data;
}

void addCopy(Nalozi& into, VIRMANI& order)
{
    auto copy = into.newRow(order);
    copy->red = order.rowNumber();
    copy->ceo = copy->ostaje = order.iznos;
}

NoviNalozi::NoviNalozi(const Folder& data, int godina, const QString& mesec)
    : data_(tidied(data))
    , change_(VIRMANI::pathIn(data))
{
    common.godina = godina;
    common.mesec = mesec;
    common.status = true;
}

NoviNalozi::NoviNalozi(const Folder& data, const Row& run)
    : NoviNalozi(data, 0, {})
{
    for (Field* key : std::initializer_list<Field*>{&common.ok, &common.godina, &common.mesec, &common.brdok})
        key->set(run.field(key->name())->value());
    Open<F130> firm(data);
    firm.find(common.ok);
    payer(firm);
}

void NoviNalozi::payer(const F130& firm)
{
    common.duznik1 = firm.naziv1;
    common.duznik2 = common.mesto = firm.mesto;
    common.tr1 = firm.ziroracun;
    firma_ = firm.ok;
}

VIRMANI& NoviNalozi::add(double iznos, std::vector<Deo> delovi)
{
    finishLast();
    obaveze_.push_back({firma_, vrsta, std::move(delovi)});
    orders_.leave();
    orders_.take(common);
    orders_.iznos = iznos;
    return orders_;
}

void NoviNalozi::finishLast()
{
    if (!orders_.isChanged())
        return;
    for (Deo& deo : obaveze_.back().delovi)
        if (deo.racun.isEmpty())
            deo.racun = orders_.tr2;
    orders_.append();
}

/// An order of which nothing is left shows what it was, and is not selected.
static void takeWhatIsLeft(NALOG& order, const Obaveza& obaveza)
{
    order.sifra = obaveza.broj;
    order.ceo = order.ostaje = order.iznos;
    if (obaveza.poslato == 0)
        return;
    order.ostaje = std::min(double(order.iznos), obaveza.ostaje);
    order.status = order.ostaje > 0;
    if (order.status)
        order.iznos = order.ostaje;
}

Nalozi NoviNalozi::replaceOld(const std::function<bool(const VIRMANI&)>& stays)
{
    finishLast();
    Open<VIRMANI> stored(data_);
    for (auto& old : stored.range(common.ok, common.godina, common.mesec, common.brdok))
        if (!stays || !stays(old))
            old.erase();
    odbijPoslato(data_, common, obaveze_);
    auto obaveza = obaveze_.begin();
    for (auto& order : orders_.rows()) {
        takeWhatIsLeft(order, *obaveza++);
        stored.leave();
        stored.take(order);
        stored.append();
        order.red = stored.rowNumber();
        order.store();
    }
    change_.commit();
    return orders_.again();
}

void prevedi_slova(std::initializer_list<Text*> texts)
{
    for (Text* text : texts)
        *text = prevedi_slova(QString(*text));
}

void prevedi_slova(VIRMANI& order)
{
    prevedi_slova({&order.duznik1, &order.duznik2, &order.mesto, &order.svrha1, &order.svrha2, &order.svrha3,
                   &order.primalac1, &order.primalac2, &order.primalac3});
}

ZbirNaloga zbirNaloga(VIRMANI& orders)
{
    ZbirNaloga sum;
    for (auto& order : orders.rows())
        if (order.status)
            sum = {sum.broj + 1, ROUND(sum.iznos + order.iznos, 2)};
    return sum;
}

/// Takes the mark off the stored order. False when it is not there any more, or is to pay something else.
static bool unselect(VIRMANI& stored, const NALOG& order)
{
    if (!stored.go(tables::RowNumber(order.red)) || !stored.status || stored.iznos != order.iznos ||
        !(stored.tr2 == order.tr2) || !(stored.pbr2 == order.pbr2))
        return false;
    stored.status = false;
    stored.store();
    return true;
}

void snimiNaloge(const Folder& data, Nalozi& orders, const std::vector<FajlNaloga>& fajlovi)
{
    Open<VIRMANI> stored(data);
    tables::Change change(stored.path());
    for (auto& order : orders.rows())
        if (order.status && !unselect(stored, order))
            throw ErrorForUser("Nalozi su u medjuvremenu promenjeni ili poslati sa drugog racunara, pa datoteka nije "
                               "napravljena.\nProverite ih i ponovite izvoz!");
    upisiPoslato(data, orders, QDir::toNativeSeparators(fajlovi.front().path));
    std::vector<QString> saved;
    try {
        for (const auto& [path, bytes] : fajlovi) {
            files::save(path, bytes);
            saved.push_back(path);
        }
        change.commit();
    } catch (...) { // nobody must find a file whose orders are still to be paid
        for (const QString& path : saved)
            files::remove(path);
        throw;
    }
}
