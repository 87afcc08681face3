// Where each family of documents has its lines, and where a line finds its name.
#include "ucitaj_stavke.h"
#include "einvoice/refuse_if.h"
#include "provere.h"
#include "schema/einvoice.h"
#include "schema/lek.h"

namespace
{

/// A row of any of the four tables of lines.
struct StoredLine : ROB030 {
    Number pop{this, "POP", 8, 4};
};

class LineLoader
{
public:
    LineLoader(const Folder& data, ErnDok& dok, const QHash<QString, QString>& unitTypes)
        : dok_(dok)
        , head_(dok.zaglavlje)
        , unitTypes_(unitTypes)
        , data_(data)
    {
    }

    void load()
    {
        if (dok_.hasExtraCosts())
            addTariff(dok_.tariffOfExtraCosts(), "Ne postoji poreska tarifa za dodatne troskove!");
        switch (dok_.vrsta.family) {
        case ErnVrsta::veleprodaja:
            for (ErnStavka& line : linesOf<ROB030>(head_))
                add(named(line, line.tip_rj));
            for (ErnStavka& line : linesOf<ROB030U>(head_))
                add(named(line, "U"), merged);
            break;
        case ErnVrsta::odlozena:
            addDeliveryNotes();
            break;
        case ErnVrsta::maloprodaja:
            for (ErnStavka& line : linesOf<ROB430>(head_))
                add(named(line, line.tip_rj));
            break;
        case ErnVrsta::maloprodajaBezRK:
            for (ErnStavka& line : linesOf<ROB430>(head_))
                add(line);
            break;
        case ErnVrsta::finansijska:
            for (ErnStavka& line : linesOf<ROB030>(head_)) {
                line.art_jm = "KOM";
                add(line);
            }
            break;
        case ErnVrsta::avans:
        case ErnVrsta::finansijskaAvans:
            addAdvanceLines();
        }
    }

private:
    static constexpr bool merged = true;
    static constexpr int deliveryNote = 17;

    void addDeliveryNotes()
    {
        Open<ROB020> notes(data_);
        notes.setOrder(notes.rob020g);
        for (const ROB020& note : notes.range(head_.ok, head_.org, deliveryNote, head_.brdok))
            for (ErnStavka& line : linesOf<ROB030>(note))
                add(named(line, line.tip_rj), merged);
    }

    /// Each is one piece of its whole value.
    void addAdvanceLines()
    {
        Open<PF030> rows(data_);
        for (const PF030& row : rows.range(head_.ok, head_.vp, head_.brdok)) {
            refuseIf(row.org.isEmpty(), "Parametar cOrg ne sme biti prazan.");
            refuseIf(!unitTypes_.contains(row.org), "Nepoznata radna jedinica: " + row.org);
            ErnStavka line = lineOf(row);
            named(line, line.tip_rj);
            line.cena *= line.kol;
            line.mpcena *= line.kol;
            if (line.tipakc != "%")
                line.akciza *= line.kol;
            line.kol = 1;
            line.art_jm = "KOM";
            add(line);
        }
    }

    template <class Lines> QList<ErnStavka> linesOf(const ROB020& document) const
    {
        QList<ErnStavka> lines;
        Open<Lines> rows(data_);
        for (const Row& row : rows.range(document.ok, document.org, document.vp, document.brdok))
            lines += lineOf(row);
        return lines;
    }

    ErnStavka lineOf(const Row& stored) const
    {
        StoredLine row;
        row.take(stored);
        const QString tip = unitTypes_.value(row.org);
        return {.rbr = row.rbr.toInt(),
                .sifra = row.sifra,
                .kol = row.kol,
                .cena = row.cena,
                .mpcena = row.mpcena,
                .rabat = isRetailUnit(tip) ? row.pop : row.rabat,
                .zstopa = row.zstopa,
                .akciza = row.akciza,
                .tipakc = row.tipakc,
                .tariff = {row.tarifa.toInt(), row.pdv_kat, row.pdv_osnov},
                .opis = row.opis,
                .ika = row.ika,
                .pdv_id = row.pdv_id,
                .tip_rj = tip,
                .art_jm = row.jm,
                .art_naziv = row.naziv};
    }

    void add(ErnStavka& line, bool merge = false)
    {
        addTariff(line.tariff, QStringLiteral("Ne postoji poreska tarifa za stavku sa brojem: %1").arg(line.rbr));
        Preracunaj_Stavku(line, dok_.isExempt(), dok_.vrsta.stornokoef);
        Ubaci_Stavku(dok_.stavke, line, merge);
    }

    void addTariff(const TariffKey& key, const QString& whenMissing)
    {
        if (dok_.tarifa(key))
            return;
        refuseIf(!tariffs_.find(head_.ok, key.tarifa), whenMissing);
        const ErnTarifa tariff{key, tariffs_.tip, tariffs_.porez};
        ProveriTarifu(dok_, tariff);
        dok_.portarife += tariff;
    }

    /// The type of a unit says from which register it sells.
    ErnStavka& named(ErnStavka& line, const QString& tip)
    {
        const auto isOneOf = [&](QStringView letters) { return tip.size() == 1 && letters.contains(tip[0]); };
        if (isOneOf(u"T")) {
            line.art_sifra = QString::number(line.rbr);
            return line;
        }
        refuseIf(!isOneOf(u"UWAVGKLM0123456789OZ"), "Nepoznat tip radne jednice! (Uzmi_Artikl)");
        refuseIf(line.sifra.isEmpty(), QStringLiteral("Stavka sa brojem %1 nema sifru!").arg(line.rbr));
        if (isOneOf(u"UWA"))
            Uzmi_Uslugu(line);
        else if (isOneOf(u"O"))
            Uzmi_OsnSredstvo(line);
        else if (isOneOf(u"Z"))
            Uzmi_Ambalazu(line);
        else
            Uzmi_Robu(line);
        return line;
    }

    static void takeName(ErnStavka& line, const Text& sifra, const Text& naziv, const QString& jm)
    {
        line.art_sifra = sifra.padded();
        line.art_naziv = naziv;
        line.art_jm = jm;
    }

    void Uzmi_Robu(ErnStavka& line)
    {
        refuseIf(!articles_.find(head_.ok, line.sifra), "Ne postoji artikl sa sifrom : " + line.sifra);
        refuseIf(articles_.naziv.isEmpty(), "Ne postoji naziv za artikl sa sifrom : " + line.sifra);
        refuseIf(articles_.tarifa.isBlank(), "Ne postoji poreska stopa za artikl sa sifrom : " + line.sifra);
        takeName(line, articles_.sifra, articles_.naziv, articles_.jm);
        line.art_barcode = articles_.barcode;
        if (buyersCodes_.find(head_.ok, head_.kom, line.sifra))
            line.sifraart = buyersCodes_.sifraart;
    }

    void Uzmi_Uslugu(ErnStavka& line)
    {
        refuseIf(!services_.find(head_.ok, line.sifra), "Ne postoji usluga sa sifrom : " + line.sifra);
        refuseIf(services_.naziv.isEmpty(), "Ne postoji naziv za uslugu sa sifrom : " + line.sifra);
        refuseIf(services_.tarifa.isBlank(), "Ne postoji poreska stopa za uslugu sa sifrom : " + line.sifra);
        takeName(line, services_.sifra, services_.naziv, services_.jm);
    }

    void Uzmi_OsnSredstvo(ErnStavka& line)
    {
        refuseIf(!assets_.find(head_.ok, line.sifra), "Ne postoji osn.sredstvo sa sifrom : " + line.sifra);
        refuseIf(assets_.naziv.isEmpty(), "Ne postoji naziv za osn.sredstvo sa sifrom : " + line.sifra);
        takeName(line, assets_.sifra, assets_.naziv, assets_.jm.isEmpty() ? "KOM" : QString(assets_.jm));
    }

    void Uzmi_Ambalazu(ErnStavka& line)
    {
        refuseIf(!line.tariff.tarifa, "Ne postoji poreska tarifa za ambalazu sa sifrom : " + line.sifra);
        const bool isFound = packaging_.findNear(head_.ok, line.sifra) && packaging_.ok == head_.ok &&
                             packaging_.sifamb.startsWith(line.sifra);
        refuseIf(!isFound, "Ne postoji ambalaza sa sifrom : " + line.sifra);
        refuseIf(packaging_.naziv.isEmpty(), "Ne postoji naziv za ambalaza sa sifrom : " + line.sifra);
        takeName(line, packaging_.sifamb, packaging_.naziv, packaging_.jm.isEmpty() ? "KOM" : QString(packaging_.jm));
        line.art_barcode = packaging_.barcode;
    }

    ErnDok& dok_;
    const ErnZaglavlje& head_;
    const QHash<QString, QString>& unitTypes_;
    const Folder& data_;
    Open<FAK170> tariffs_{data_};
    Open<ROB120> articles_{data_};
    Open<KUV130> buyersCodes_{data_};
    Open<USL120> services_{data_};
    Open<OS110> assets_{data_};
    Open<AMB120> packaging_{data_};
};

} // namespace

void Uzmi_Stavke(const Folder& data, ErnDok& dok, const QHash<QString, QString>& unitTypes)
{
    LineLoader(data, dok, unitTypes).load();
}
