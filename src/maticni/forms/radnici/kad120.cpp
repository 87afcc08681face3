// The workers of the firm. The payroll, the tax returns and the payment orders read them from here.
#include "edit_kad120.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/forms/under_lock.h"
#include "libs/grid/grid.h"
#include "maticni/radnici.h"
#include "schema/erv.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "schema/putni_nalozi.h"
#include "schema/statutory_forms.h"

class Kadrovi : public ListForm<KAD120>
{
public:
    Kadrovi()
        : ListForm("KADROVI")
    {
        dopuniRadnike(values().data, values().zok, values().zooblik);
        sektor_.follow(table, sektor_.kad100, table.ok, table.sector);
        mesto_.follow(table, mesto_.kad070, table.ok, table.cc);
        opstina_.follow(table, opstina_.kad250, table.ops);
        relacija_.follow(table, relacija_.tra110, table.ok, table.sifrar);

        above().heading("Podaci o radnicima");
        kolone();
        freeze(3);
        rowColour([this] { return table.datotiso.isBlank() ? QColor() : QColor(Qt::red); });
        editedBy<EditKadrovi>();
        usedIn<LD210>("obracunima plata. Radniku koji je otisao upisite datum prestanka RO");
        usedIn<LD840>("troskovima prevoza");
        usedIn<LD920>("dodatnim prihodima");
        usedIn<KAD080>("podacima za M-4");
        usedIn<TRA510>("putnim nalozima");
        usedIn<ERV000, ERV010>("evidenciji radnog vremena");
        takesAlong<KAD110, KAD140, KAD300, KAD510, KRE240, LD850>();

        subList("Tek.racuni", "Tekuci racuni", "tabela", "kad510r");
        subList("Krediti", "Krediti", "razmena", "kre240r");
        subList("Osiguranici", "Osiguranici", "ljudi", "kad140");
        button("Slika", "info", [this] { izaberiSliku(); });
        stavke("Slika", [this] { izaberiSliku(); });
    }

protected:
    void repl_dat_user() override { row.katalog = "1"; }

private:
    /// What belongs to the worker, by a button of its own and by "Stavke".
    void subList(const QString& onButton, const QString& inMenu, const QString& icon, const QString& form)
    {
        const auto open = [this, form] {
            if (table.isOn())
                openForm(form, table);
        };
        button(onButton, icon, open);
        stavke(inMenu, open);
    }

    void kolone()
    {
        column(table.sifra, "Sifra");
        column(table.ime, "Ime");
        column(table.prezime, "Prezime");
        column(sektor_.naziv, "Sektor").about("Naziv sektora");
        column(mesto_.naziv, "Obracunsko mesto");
        column(table.radnomesto, "Radno mesto");
        column("Nacin obr.", [this] { return no_opis(); });
        column("Iznos za ispl.", [this] { return no_vrednost(); }).picture(amountPicture);
        column(table.datdoso, "Dat.dolaska").about("Datum dolaska");
        column(table.ss, "SS").about("Skolska sprema");
        column(table.zanimanje, "Zanimanje");
        column(table.vpd, "VPD").about("Grupa por.i dop.");
        column(table.vlasnik, "VL").about("Vlasnik preduzeca");
        column(table.datotiso, "Dat.odlaska").about("Datum odlaska");
        column(table.ops, "OPS");
        column(opstina_.naziv, "Ops.stan.").about("OPS");
        column(table.sector, "SEC").about("SECTOR");
        column(table.cc, "Obr.mes");
        column(table.benefic, "BRS").blankZero();
        column(table.proc_rsati, "%RS").picture("999.9").blankZero();
        column(table.vi, "VI");
        column(table.jmbg, "JMBG/ID br");
        column(table.vprim, "Vr.pr").about("Vrsta primaoca");
        column(table.sifplac, "Sif.plac").about("Oznaka Sifre placanja(OVP+OLA+BEN)");
        column(table.penz_zdr, "PZ").about("Osnova osiguranja Penzionera").blankZero();
        column(table.sifrar, "Sif.rel");
        column(relacija_.relacija, "Relacija prevoza");
        column(table.regres_pos, "Regres").picture("99,999,999.99").blankZero();
        column(table.dosogodf, "Pr.min.rad").about("Prethodni minuli rad u firmi");
        column(table.email, "e-mail").about("eMail za slanje isplatnog listica");
    }

    QString no_opis() const
    {
        static const QHash<QString, QString> texts{{"1", "Bruto koef."}, {"2", "Bruto/SAT"}, {"3", "Bruto/MESEC"},
                                                   {"4", "Neto koef."},  {"5", "Neto/SAT"},  {"6", "Neto/MESEC"}};
        return texts.value(table.no);
    }

    double no_vrednost()
    {
        const Number* amount = iznosPlate(table);
        return amount ? double(*amount) : 0;
    }

    void izaberiSliku()
    {
        if (table.isOn() && kontrola_pristupa(akcijaIspravi))
            underLock(table, [this] {
                table.slika = fileToOpen("Slika radnika", "", table.slika);
                table.store();
            });
    }

    Open<KAD100> sektor_{values().data};
    Open<KAD070> mesto_{values().data};
    Open<KAD250> opstina_{values().data};
    Open<TRA110> relacija_{values().data};
};

FORM("kad120", Kadrovi);
