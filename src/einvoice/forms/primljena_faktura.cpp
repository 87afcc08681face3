// The list of an invoice's lines, and the dialog before its import.
#include "primljena_faktura.h"
#include "einvoice/servis/pristup_servisu.h"
#include "einvoice/ulazne/nadji_sifre.h"
#include "fin/lookups/izbor_fin.h"
#include "libs/dialogs/door.h"
#include "libs/forms/browse_form.h"
#include "libs/forms/dialog.h"
#include "platform/text/dates.h"
#include "rob/lookups/izbor_rob.h"

namespace
{

struct STAVKE_PRIMLJENE : Table<STAVKE_PRIMLJENE> {
    Number redni{this, "REDNI", 6}; ///< place in the invoice
};

class StavkePrimljene : public BrowseForm<Work<STAVKE_PRIMLJENE>>
{
public:
    explicit StavkePrimljene(const XmlDokObj& dok)
        : BrowseForm("STAVKE PRIMLJENE FAKTURE")
        , dok(dok)
    {
        setObjectName("ern_stavke");
        for (int place = 1; place <= dok.STAVKE.size(); ++place)
            table.newRow()->redni = place;
        above().display([&] { return dok.ZAG.broj_dok; }, 24, nazivPrimljene(dok.VP.InvTypeCode));
        above().beside().display([&] { return dateText(dok.ZAG.dat_izd); }, 11, "Datum");
        above().beside().display([&] { return dok.DOB.pib + "  " + dok.DOB.naziv; }, 60, "Dobavljac");

        using Stavka = XmlDokObj::Stavka;
        column(table.redni, "Rb");
        of(&Stavka::ext_sifra, "Sifra dobavljaca").width(14);
        of(&Stavka::naziv, "Naziv").width(44);
        of(&Stavka::jm, "JM").width(6);
        of(&Stavka::kol, "Kolicina").picture("999,999,999.999");
        of(&Stavka::cena_fc, "Cena").picture(amountPicture);
        of(&Stavka::rabat, "Rabat %").picture("999.99").blankZero();
        of(&Stavka::vrs, "Vrednost").picture("9,999,999,999.99");
        of(&Stavka::prc_poreza, "PDV %").picture("99");

        const std::pair<const char*, double> totals[] = {{"Osnovica", dok.IZN.izn_bezpdv},
                                                         {"PDV", dok.POREZ ? dok.POREZ->uk_izn_por : 0},
                                                         {"Avans", dok.IZN.izn_avans},
                                                         {"Za uplatu", dok.IZN.izn_zauplatu}};
        for (const auto& [label, amount] : totals)
            below().column().figure(label, [amount] { return amount; }).picture("9,999,999,999.99");
    }

private:
    template <class Value> Column& of(Value XmlDokObj::Stavka::*member, const QString& header)
    {
        return column(header, [=, this] { return dok.STAVKE.value(table.redni.toInt() - 1).*member; });
    }

    const XmlDokObj& dok;
};

class IzborUvoza : public Dialog
{
public:
    IzborUvoza(const ERNDOK310& stored, const XmlDokObj& dok)
        : Dialog("Uvoz primljene fakture")
    {
        setObjectName("ern_uvoz");
        row.take(stored);
        preracun.nacin = int(PreracunKolCen::bez);
        const std::vector<Option> kinds = kindsOfImport();
        periods = openPeriods();
        if (row.uvoz_vrsta.isBlank())
            row.uvoz_vrsta.set(kinds.front().value);
        if (dok.DOB.oF110 && !dok.DOB.oF110->sifra.isBlank())
            row.uvoz_kom = dok.DOB.oF110->sifra;

        if (jeProbniServis(ErnKanal(row.kanal.toInt())))
            heading("PROBNI SERVIS: faktura ne vazi, a uvozi se u knjige firme");
        display([this] { return row.broj + "   " + row.dob_pib + " " + row.dob_naziv; }, 60,
                nazivPrimljene(row.ern_tipdok.toInt()));
        options("Uvozi se kao", row.uvoz_vrsta, kinds);
        box("Dobavljac", row.uvoz_kom, izbor::partner);
        box("Radna jedinica", row.uvoz_rj, izbor::org).shownIf([this] { return needsUnit(); });
        choice("Poreski period", row.uvoz_pper, periods);
        choice("Kolicina i cena", preracun.nacin,
               {{int(PreracunKolCen::bez), "Kao na fakturi"},
                {int(PreracunKolCen::poPakovanju), "Preracun po pakovanju"},
                {int(PreracunKolCen::poDimenziji), "Preracun po dimenziji"}})
            .shownIf([this] { return is(VrstaUvoza::kalkulacija); });
    }

    ERNDOK310 row;
    struct : Row {
        Number nacin{this, "NACIN", 1};
    } preracun;

private:
    bool is(VrstaUvoza vrsta) const { return row.uvoz_vrsta == int(vrsta); }
    bool needsUnit() const { return is(VrstaUvoza::kalkulacija) || is(VrstaUvoza::interniObracun); }

    bool proveraunosa() override
    {
        return mustIn(row.uvoz_kom, !row.uvoz_kom.isBlank(), "Izaberite dobavljaca!") &&
               mustIn(row.uvoz_rj, !needsUnit() || !row.uvoz_rj.isBlank(), "Izaberite radnu jedinicu!") &&
               mustIn(row.uvoz_pper, is(VrstaUvoza::kalkulacija) || isPeriodOpen(),
                      "Izaberite poreski period koji nije zakljucen!") &&
               isHisInvoice() && (is(VrstaUvoza::kalkulacija) || isInItsPeriod());
    }

    // Nothing takes an import back, so he is asked about what is seldom right.
    bool isHisInvoice() const
    {
        Open<F110> chosen(values().data);
        chosen.find(values().zok, row.uvoz_kom);
        return chosen.pib.isBlank() || row.dob_pib.isBlank() || chosen.pib == row.dob_pib ||
               ask("Faktura je od firme sa PIB-om " + row.dob_pib + ", a izabrani partner ima PIB " + chosen.pib +
                   ". Uvozite je ipak?");
    }
    bool isInItsPeriod() const
    {
        Open<PDV110> chosen(values().data);
        chosen.find(values().zok, row.uvoz_pper);
        return (chosen.period_od <= row.datum && row.datum <= chosen.period_do) ||
               ask("Datum fakture " + dateText(row.datum) + " nije u izabranom poreskom periodu. Uvozite je ipak?");
    }

    bool isPeriodOpen() const
    {
        return std::ranges::any_of(periods, [this](const Option& one) { return one.value == row.uvoz_pper.toInt(); });
    }

    std::vector<Option> kindsOfImport() const
    {
        if (row.ern_tipdok == int(XmlDokObj::avans))
            return {{int(VrstaUvoza::placeniAvans), "Placeni avans"},
                    {int(VrstaUvoza::interniObracun), "Interni obracun PDV"}};
        return {{int(VrstaUvoza::kalkulacija), "Kalkulacija"}, {int(VrstaUvoza::troskovi), "Racun troskova"}};
    }

    /// That of the invoice's day is proposed.
    std::vector<Option> openPeriods()
    {
        std::vector<Option> open;
        Open<PDV110> all(values().data);
        for (const auto& period : all.range(values().zok)) {
            if (period.status == "2")
                continue;
            open.push_back(
                {period.obr_period.toInt(), dateText(period.period_od) + " - " + dateText(period.period_do)});
            if (row.uvoz_pper.isBlank() && period.period_do >= row.datum)
                row.uvoz_pper = period.obr_period;
        }
        return open;
    }

    std::vector<Option> periods;
};

} // namespace

QString nazivPrimljene(int tipdok)
{
    static const QMap<int, QString> names{{XmlDokObj::racun, "Racun"},
                                          {XmlDokObj::odobrenje, "Odobrenje"},
                                          {XmlDokObj::zaduzenje, "Zaduzenje"},
                                          {XmlDokObj::storno, "Storno"},
                                          {XmlDokObj::avans, "Avans"}};
    return names.value(tipdok, "Dokument");
}

void prikaziStavke(const XmlDokObj& dok)
{
    StavkePrimljene(dok).exec();
}

bool izaberiUvoz(ERNDOK310& row, XmlDokObj dok, PreracunKolCen& preracun)
{
    NadjiSifre(values().data, values().zok, dok);
    IzborUvoza dialog(row, dok);
    if (!dialog.exec())
        return false;
    row.take(dialog.row);
    preracun = PreracunKolCen(dialog.preracun.nacin.toInt());
    return true;
}
