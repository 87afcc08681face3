// The firms whose books the installation keeps.
#include "maticni/firme.h"
#include "edit_firme.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/report/prikazreporta.h"
#include "system/brisanje.h"
#include "system/firm_folders.h"
#include "system/forms/service.h"

class Firme : public ListForm<F130>
{
public:
    Firme()
        : ListForm("FIRME -KORISNICI PROGRAMA")
    {
        all();
        opstina_.follow(table, opstina_.kad250, table.ops);
        column(table.ok, "OK");
        column(table.poslgodina, "God");
        column(table.neaktivan, "Neaktivan?");
        column(table.oo, "OO");
        column(table.jbkjs, "JBKJS");
        column(table.naziv1, "Naziv");
        column(table.mesto, "Mesto");
        column(table.pib, "PIB");
        column(table.ops, "OPS");
        column(opstina_.naziv, "Naziv Opstine");
        column(table.nadimak, "Skrac.Naziv");
        column(table.ziroracun, "Tek.racun");
        freeze(3);
        editedBy<EditFirme>();
        akcija("", [this] { prikazreporta("F130", report::Data(table).with(opstina_)); });
    }

    /// The firm goes with all that it has in the program.
    void brisislog() override
    {
        const QString firm = table.ok;
        if (!mustHaveOpenBook() ||
            !ask("Brisete firmu " + firm + " " + table.naziv1 +
                     "\ni SVE njene podatke: radnike, obracune, prijave, dokumente, listice.\n\n"
                     "Oni se posle mogu vratiti samo iz arhive. Zelite li brisanje?",
                 "Brisanje firme") ||
            !carryOutWaiting([&](const Telling& tell) { deleteFirms(values().data, {firm}, tell, AnyTable::shared); }))
            return;
        if (!table.next())
            table.last();
        leaveFirmWhenGone();
    }

    void azurirajslog() override
    {
        left_.clear();
        ListForm::azurirajslog();
        folders_.reset();
        if (!left_.isEmpty())
            warn("Fakture ove firme ostale su pod starim PIB-om:\n" + left_.join('\n') +
                 "\n\nPod novim PIB-om vec postoje druge fakture ili druga firma.\nProverite koji je PIB ispravan.");
    }

protected:
    /// The codes that its workers may get depend on the legal form at once. All else follows when it is chosen again.
    void repl_dat_user() override
    {
        if (row.ok == values().zok)
            values().zvispl = QString(row.oo).mid(1);
        if (sta_radim != ISPRAVKA || row.pib == table.pib)
            return;
        folders_.emplace(values().data);
        left_ = folders_->follow(table, row);
        folders_->agree();
    }

    void rekalkulacija() override
    {
        if (sta_radim == UNOS)
            dodajPrviSektor(values().data, row);
    }

private:
    Open<KAD250> opstina_{values().data};
    std::optional<FirmFolders> folders_; ///< while a tax number changes
    QStringList left_;
};

FORM("firme", Firme);
