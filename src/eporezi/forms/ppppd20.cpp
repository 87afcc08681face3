// The lines of the return on which its list stands. That list holds the header's lock, and sums the lines afterwards.
#include "edit_ppppd20.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/forms/twin_table.h"
#include "libs/look/look.h"
#include "schema/obracuni.h"
#include <QPushButton>

class StavkePrijave : public ListForm<Twin<PPPPD20>>
{
public:
    explicit StavkePrijave(const PPPPD10& header, Odnos odnos = Odnos::radni)
        : ListForm("PPP-PD PRIJAVE", {returnLinesIn(values().data, odnos)})
        , header_(header)
        , odnos_(odnos)
    {
        only(header.ok, header.brojpu);
        above().display(header.brojpu, "Broj");
        above().beside().display(header.period_god, "Period");
        above().beside().display(header.period_mm);
        above().beside().display(header.brdok);
        above().beside().display(header.dok);
        addRecipientColumns();
        addAmountColumns();
        rowColour([this] { return table.mfp10 == "1" ? look::blueRow : QColor(); });
        sortiranje_grida_moze = false;
        editedBy<EditStavkaPrijave>(header_, odnos_);
        // The action is the export of a VAT return, and this list never has one.
        akcija("", [] { inform("Ne postoji dokument!"); });
        if (header.ovp.isEmpty() && header.brdok != 0)
            button("&Isplate radnika", "tekst", [this] {
                showPayouts();
            })->setToolTip("Iznosi radnika po isplatama meseca");
    }

private:
    void addRecipientColumns()
    {
        column(table.sifra, "Sifra").centre();
        column(table.vi, "VI").centre();
        column(table.id, "Broj dok.").centre();
        column(table.prezime, "Prezime");
        column(table.ime, "Ime");
        column(table.ops, "Ops").centre();
        column("Sif.placanja", [this] {
            return QStringList{table.katalog, table.vprim, table.ovp, table.ola, table.ben}.join(' ');
        }).centre();
        freeze(5);
    }

    void addAmountColumns()
    {
        column(table.brdana, "Dana").picture("9999");
        column(table.sati, "Sati").picture("9999");
        column(table.fondsati, "Fond.S").picture("9999");
        const std::pair<const Number&, const char*> amounts[] = {
            {table.bruto, "Bruto"}, {table.osnpor, "Osn.por"},   {table.porez, "Porez"},  {table.osndop, "Osn.dop"},
            {table.pio, "PIO"},     {table.zdravstvo, "Zdrav."}, {table.nezap, "Nezap."}, {table.benepio, "Bene.PIO"}};
        for (const auto& [amount, caption] : amounts)
            column(amount, caption).picture("999,999,999");
        for (int number = 1; number <= 12; ++number) {
            const QString name = "MFP" + QString::number(number);
            if (const Field& mfp = *table.field(name); mfp.type() == 'C')
                column(mfp, QString::number(number).rightJustified(2)).about(name).right();
            else
                column(mfp, name).picture(amountPicture).blankZero();
        }
    }

    void showPayouts()
    {
        Open<LD210> pay(values().data);
        if (must(table.isOn() && pay.find(header_.ok, header_.godina, header_.mesec, header_.brdok, table.sifra),
                 "Radnik nije u ovom obracunu!"))
            openForm("browradnik", pay);
    }

    bool mayChange() override { return sta_radim == UNOS || must(!header_.status, "Nije dozvoljeno!"); }

    void repl_dat_user() override
    {
        row.godina = header_.godina;
        row.mesec = header_.mesec;
        row.dok = header_.dok;
    }

    const PPPPD10& header_;
    const Odnos odnos_;
};

struct StavkePrijaveVanRO : StavkePrijave {
    explicit StavkePrijaveVanRO(const PPPPD10& header)
        : StavkePrijave(header, Odnos::vanRadnog)
    {
    }
};

FORM("ppppd20", StavkePrijave, PPPPD10);
FORM("ppppd120", StavkePrijaveVanRO, PPPPD10);
