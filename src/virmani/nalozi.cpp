// What all generated orders have in common, how they replace the old ones, and how they leave for the bank.
#include "nalozi.h"
#include "dugovanja.h"
#include "platform/os/files.h"
#include "platform/text/numbers.h"
#include "platform/text/words.h"
#include "trezor.h"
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
    copy->firma = order.ok;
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

VIRMANI& NoviNalozi::add(double iznos, const QString& kome)
{
    finishLast();
    orders_.leave();
    orders_.take(common);
    orders_.iznos = orders_.ukupno = iznos;
    orders_.kome = kome;
    orders_.firma = firma_;
    return orders_;
}

void NoviNalozi::finishLast()
{
    if (orders_.isChanged())
        orders_.append();
}

Nalozi NoviNalozi::replaceOld(const std::function<bool(const VIRMANI&)>& stays)
{
    finishLast();
    Open<VIRMANI> stored(data_);
    for (auto& old : stored.range(common.ok, common.godina, common.mesec, common.brdok))
        if (!stays || !stays(old))
            old.erase();
    odbijPoslato(data_, orders_);
    for (auto& order : orders_.rows()) {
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
    if (isEntered(stored))
        stored.ukupno = stored.iznos;
    stored.store();
    return true;
}

/// Another one may know the folder by another path.
static QString onThisComputer(const QString& path, const QString& besideIt)
{
    return QFileInfo::exists(path) ? QDir::fromNativeSeparators(path)
                                   : QFileInfo(besideIt).dir().filePath(nameOfFile(path));
}

void snimiNaloge(const Folder& data, Nalozi& orders, const std::vector<FajlNaloga>& fajlovi)
{
    Open<VIRMANI> stored(data);
    tables::Change change(stored.path());
    for (auto& order : orders.rows())
        if (order.status && !unselect(stored, order))
            throw ErrorForUser("Nalozi su u medjuvremenu promenjeni ili poslati sa drugog racunara, pa datoteka nije "
                               "napravljena.\nProverite ih i ponovite izvoz!");
    const QStringList sentAgain = upisiPoslato(data, orders, QDir::toNativeSeparators(fajlovi.front().path));
    std::vector<FajlNaloga> replaced;
    try {
        for (const auto& [path, bytes] : fajlovi) {
            replaced.push_back({path, QFileInfo::exists(path) ? files::load(path, 1 << 30) : QByteArray()});
            files::save(path, bytes);
        }
        change.commit();
    } catch (...) { // nobody must find a file whose orders are still to be paid
        for (const auto& [path, bytes] : replaced)
            bytes.isNull() ? void(files::remove(path)) : files::save(path, bytes);
        throw;
    }
    for (const QString& old : sentAgain)
        for (const QString& path : datotekePaketa(onThisComputer(old, fajlovi.front().path)))
            if (std::ranges::find(fajlovi, path, &FajlNaloga::path) == fajlovi.end())
                files::remove(path);
}
