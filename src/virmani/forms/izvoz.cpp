// The checks and questions around an e-banking file, and the window in which bad accounts are corrected.
#include "izvoz.h"
#include "edit_virmani.h"
#include "izlaz/izlaz.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/list_form.h"
#include "libs/look/look.h"
#include "libs/session/current_firm.h"
#include "maticni/tekuci_racun.h"
#include "obracuni/podnete_prijave.h"
#include "platform/os/files.h"
#include "platform/os/part_of_path.h"
#include "platform/text/pictures.h"
#include "virmani/ebank.h"
#include "virmani/izmenjene_prijave.h"
#include <QDir>
#include <QFileInfo>
#include <QPushButton>

namespace
{

bool hasBadAccount(const VIRMANI& order)
{
    return order.status && !TestTR(order.tr2);
}

/// A corrected order stays in sight, and is no longer red.
class LosiRacuni : public ListForm<VIRMANI>
{
public:
    explicit LosiRacuni(const QSet<tables::RowNumber>& bad)
        : ListForm("NALOZI SA LOSIM TEKUCIM RACUNIMA")
    {
        setObjectName("losi_racuni");
        onlyIf([this, bad] { return bad.contains(table.rowNumber()); });
        column(table.primalac1, "Primalac");
        column(table.tr2, "Racun primaoca").width(22);
        column(table.iznos, "Iznos").picture("99,999,999,999.99");
        freeze(3);
        for (const Field* field : table.fields())
            if (field != &table.primalac1 && field != &table.tr2 && field != &table.iznos)
                column(*field, field->name());
        rowColour([this] { return hasBadAccount(table) ? look::redRow : QColor(); });
        editedBy<EditVirmani>();
        cmdNovi->hide();
        cmdBrisi->hide();
    }

private:
    bool mayChange() override { return sta_radim == ISPRAVKA; }
};

/// The firm's own choice comes first, then that of its program parameters, to which the refusals send the user.
const EBank* programOfFirm()
{
    CurrentFirm firm;
    const Text& ofParameters = values().intsys.ebank;
    const EBank* program = eBank(firm.ebank) ? eBank(firm.ebank) : eBank(ofParameters);
    if (!program)
        refuse(QString(firm.ebank.isEmpty() && ofParameters.isEmpty()
                           ? "Nije izabran program za elektronsko bankarstvo !"
                           : "Izabrani program nije dobar !") +
                   "\n Izbor se vrsi preko menija: SERVIS->PARAMETRI PROGRAMA",
               "Izvoz naloga");
    return program;
}

/// The user may correct them where they are stored; these copies follow.
bool mustHaveGoodAccounts(Nalozi& orders)
{
    QSet<tables::RowNumber> bad;
    for (auto& order : orders.rows())
        if (hasBadAccount(order))
            bad += tables::RowNumber(order.red);
    if (bad.isEmpty())
        return true;
    say("Nije dozvoljen izvoz naloga zato sto postoje nalozi sa losim tekucim racunima !\n"
        "(stavke u tabeli prikazane crvenom bojom)");
    LosiRacuni(bad).exec();

    bool areGood = true;
    Open<VIRMANI> stored(values().data);
    for (auto& order : orders.rows()) {
        if (!bad.contains(tables::RowNumber(order.red)))
            continue;
        if (stored.go(tables::RowNumber(order.red))) {
            order.take(stored);
            order.store();
        }
        areGood &= !hasBadAccount(order);
    }
    return areGood;
}

/// The first one is as the user expects it. Another file may still have to go to the bank, or may be there already.
QString freePath(const QString& name, const QString& extension)
{
    for (int which = 1;; ++which) {
        const QString path = pathForOrders((which == 1 ? name : name + '_' + QString::number(which)) + '.' + extension);
        if (!QFileInfo::exists(path) && !vaziDatoteka(values().data, values().zok, path))
            return path;
    }
}

bool mustBeSaved(Nalozi& orders, const FajlNaloga& fajl)
{
    if (!QFileInfo(fajl.path).dir().exists()) {
        say("GRESKA !!! Pokusaj izvoza na nepostojecu lokaciju");
        return false;
    }
    return attempt([&] { snimiNaloge(values().data, orders, {fajl}); });
}

} // namespace

QString pathForOrders(const QString& name)
{
    CurrentFirm firm;
    const Text& folder = firm.dir_virman.isEmpty() ? values().intsys.dir_virman : firm.dir_virman;
    const QString path = QDir(files::find(alltrim(folder))).absoluteFilePath(partOfPath(name));
    return files::find(QDir::cleanPath(path));
}

QString zbirZaPitanje(const ZbirNaloga& zbir)
{
    return QString("\nBroj naloga: %1\nUkupan iznos: %2")
        .arg(zbir.broj)
        .arg(pictureOf(zbir.iznos, u"99,999,999,999.99"));
}

/// Whether these go.
static bool idu(const QString& caption, Nalozi& orders, const VrstaNaloga& nalozi)
{
    enum { posalji, vecPlaceno, neSada };
    const int said = answer({Message::question,
                             nalozi.opis + zbirZaPitanje({int(nalozi.redovi.size()), nalozi.iznos}) +
                                 "\n\nMozda je ovo placeno jos pre nego sto je program poceo da pamti sta je poslato.\n"
                                 "Proverite u banci!",
                             caption,
                             {"&Posalji", "&Vec je placeno", "&Ne sada"},
                             neSada});
    if (said == vecPlaceno)
        upisiRanijePlaceno(values().data, orders, nalozi);
    return said != neSada;
}

void pitajZaIzmenjene(const QString& caption, Nalozi& orders)
{
    enum { placenJe, nije, neSada };
    static QSet<QString> unpaid; // as he has said since the program began
    const Folder& data = values().data;
    Open<PPPPD10> header(data);
    Open<VIRMANI> stored(data);
    for (auto& order : orders.rows()) {
        if (!findIzmenjena(header, order) || unpaid.contains(order.ok + order.kome) ||
            poslatoZaPrijavu(data, header) != 0)
            continue;
        const int said =
            answer({Message::question,
                    nameOfReturn(header) + " je izmenjena, a nijedna datoteka nije platila njen porez: " +
                        pictureOf(order.iznos, u"99,999,999,999.99").trimmed() +
                        "\nNalog po novoj prijavi placa samo razliku. Proverite u banci: da li je taj porez placen?",
                    caption,
                    {"&Placen je", "&Nije", "Ne &sada"},
                    neSada});
        if (said == nije) {
            unpaid << order.ok + order.kome;
            continue;
        }
        if (said == placenJe)
            upisiPlacenuPrijavu(data, header, order.iznos);
        if (stored.go(tables::RowNumber(order.red))) {
            stored.status = false;
            stored.store();
        }
        order.erase(); // nor is it printed
    }
}

bool hasOrders(const QString& caption, Nalozi& orders)
{
    const Folder& data = values().data;
    pitajZaIzmenjene(caption, orders);
    izbaciIstaResenja(data, orders);
    const auto neizvesni = neizvesniNalozi(data, orders);
    for (const VrstaNaloga& sent : vecPoslato(data, orders))
        posaljiPonovo(data, orders, sent,
                      !sent.datoteke.isEmpty() &&
                          ask(sent.opis + "\nVec je poslato:\n" + sent.datoteke.join('\n') +
                                  "\n\nDa posaljem sve ponovo?\nAko ne, ide samo ono sto jos nije poslato.",
                              caption));
    for (const VrstaNaloga& nalozi : neizvesni)
        if (!idu(caption, orders, nalozi))
            for (const auto row : nalozi.redovi)
                if (orders.go(row)) {
                    orders.status = false;
                    orders.store();
                }
    orders.setFilter([&orders] { return bool(orders.status); });
    showNotices(caption, umanjeniNalozi(orders));
    return orders.first();
}

bool imaPodatkeZaPlacanje(Nalozi& orders)
{
    for (auto& order : orders.rows())
        if (order.status && jeNepotpun(order))
            return false;
    return true;
}

bool IzveziNaloge(Nalozi& orders, const QString& datoteka)
{
    const Values& v = values();
    const Open<VIRMANI> stored(v.data); // so that nobody packs the table, and each order keeps its row
    showNotices("Izvoz naloga", nepotpuniNalozi(v.data, orders));
    const EBank* program = programOfFirm();
    if (!program || !imaPodatkeZaPlacanje(orders) || !mustHaveGoodAccounts(orders))
        return false;
    const QString path = freePath(datoteka, program->extension);
    const QString name = QFileInfo(path).fileName();
    if (!ask("Izvoz virmana u eBanking ? \n" + name + zbirZaPitanje(zbirNaloga(orders))))
        return false;
    QByteArray bytes;
    if (!attempt([&] {
            const CurrentFirm firm; // its account may have been typed after it was chosen
            bytes =
                program->write(orders, {firm.naziv1, firm.mesto, firm.ziroracun, firm.matbroj, QDate::currentDate()});
        }))
        return false;

    if (!mustBeSaved(orders, {path, bytes}))
        return false;
    say(QString("Napravljeno je ukupno: %1 naloga\nu datoteci:%2")
            .arg(zbirNaloga(orders).broj, 4)
            .arg(QDir::toNativeSeparators(path)));
    return true;
}
