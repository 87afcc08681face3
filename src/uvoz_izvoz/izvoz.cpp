// Which documents go out, and how a dispatch becomes a receipt on the way.
#include "izvoz.h"
#include "fajl_razmene.h"
#include "platform/tables/change.h"
#include "platform/text/codepage.h"
#include "schema/rob.h"

Izvoz::Izvoz(const Folder& data, const QString& ok, const Obim& obim, const QString& cuser)
    : UIPodataka(data, ok, obim)
    , cuser_(cuser)
{
    addFirm();
    for (const auto& documents : tabeleDokumenata())
        if (obim.hasTable(documents.name))
            Izvezi_BAZU(documents);
}

void Izvoz::addFirm()
{
    AnyTable& firm = iz("F130");
    if (!firm.find(zok_iz) || textIn(firm, "MATBROJ").isEmpty() || textIn(firm, "PIB").isEmpty())
        throw FirmaBezBrojeva();
    PrebaciSlog("F130");
}

void Izvoz::Izvezi_BAZU(const TabelaDokumenata& documents)
{
    AnyTable& header = iz(documents.name);
    header.setRange(zok_iz);
    for (bool on = header.first(); on; on = header.next()) {
        if (!isInScope(documents, header))
            continue;
        hasDocuments_ = true;
        if (documents.is("ROB050") && obim.isPrijem())
            Izvezi_ROB050_prijem(header);
        else if (!Prenesi_dokument(documents))
            throw DokumentDvaPuta(QString("Dokument %1 postoji dva puta u tabeli %2.")
                                      .arg(fromWindows1250(header.key().mid(2)).simplified(), documents.name));
    }
}

bool Izvoz::isInScope(const TabelaDokumenata& documents, const AnyTable& header) const
{
    const int number = obim.par_brdok;
    if (number < 0 ? qint64(header.rowNumber()) != -qint64(number)
                   : number > 0 && documents.broj && numberIn(header, documents.broj) != number)
        return false;
    if (const QVariant kind = valueIn(header, "VP"); kind.isValid()) {
        const int vp = kind.toInt();
        if (documents.is("ROB050") && obim.isPrijem() ? vp != 40 && vp != 41 : !obim.hasKind(vp))
            return false;
    }
    return documents.isPosted(header) && obim.hasUnit(documents.unitOf(header)) &&
           obim.hasDay(valueIn(header, documents.datum).toDate());
}

static void Transformers_rob050_rob710(const ROB050& dispatch, ROB710& receipt)
{
    receipt.ok = dispatch.ok;
    receipt.org = dispatch.org1;
    receipt.brdok = dispatch.brdok1;
    receipt.vp = dispatch.vp - 10;
    receipt.datdok = dispatch.datdok;
    receipt.vrz = dispatch.vpiznos1;
    receipt.user = dispatch.user;
}

static void Transformers_rob060_rob720(const ROB060& sent, ROB720& item, const ROB710& receipt)
{
    item.ok = receipt.ok;
    item.org = receipt.org;
    item.brdok = receipt.brdok;
    item.vp = receipt.vp;
    item.rbr = sent.rbr;
    item.sifra = sent.sifra;
    item.kol = sent.kol;
    item.tarifa = sent.tarifa;
    item.zstopa = sent.zstopa;
    item.cena = sent.cena1;
    item.vrs = sent.cena1 * sent.kol;
    item.nabcena = sent.cena;
}

void Izvoz::Izvezi_ROB050_prijem(const Row& header)
{
    const auto add = [this](const char* table, const Row& row) {
        u(table).leave();
        u(table).take(row);
        u(table).append();
    };
    ROB050 dispatch;
    dispatch.take(header);
    ROB710 receipt;
    Transformers_rob050_rob710(dispatch, receipt);
    add("ROB710", receipt);
    PrebacMatPod({"ROB130", "VP"}, receipt);
    PrebacMatPod({"ROB100", "ORG"}, receipt);

    const QByteArray key = dispatches_.emplaceBack(iz("ROB050").key());
    AnyTable& items = iz("ROB060");
    items.setRange(tables::Range{key, key});
    for (bool on = items.first(); on; on = items.next()) {
        ROB060 sent;
        sent.take(items);
        ROB720 item;
        Transformers_rob060_rob720(sent, item, receipt);
        item.user = cuser_;
        add("ROB720", item);
        PrebacMatPod({"ROB120", "SIFRA"}, item);
    }
}

QByteArray Izvoz::xml() const
{
    const QByteArray file = Izvezi_XML(skupovi);
    Skupovi again(skupovi.data);
    Ucitaj_XML(file, again);
    return file;
}

void Izvoz::markSent()
{
    if (dispatches_.isEmpty())
        return;
    Open<ROB050> dispatch(skupovi.data);
    tables::Change change(dispatch.path());
    for (const QByteArray& key : dispatches_) {
        if (dispatch.find(tables::Range{key, key})) {
            dispatch.statusrepl = 3;
            dispatch.store();
        }
    }
    change.commit();
}
