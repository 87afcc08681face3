// The dialog "IZBOR FAJLA".
#include "frm_ftp_izbor.h"
#include "libs/dialogs/door.h"
#include "libs/dialogs/picker_window.h"
#include "libs/grid/grid.h"
#include "libs/session/pristup.h"
#include "platform/tables/work_table.h"

namespace
{

/// The names themselves stay outside: a table could not hold all their letters.
struct FTP_FAJLOVI : Table<FTP_FAJLOVI> {
    Number place{this, "PLACE", 9};
    YesNo izbor{this, "IZBOR"};
};

class FtpIzbor : public PickerWindow
{
public:
    FtpIzbor(Work<FTP_FAJLOVI>& files, const QStringList& names, bool several,
             const std::function<bool(const QString&)>& remove)
        : PickerWindow("", files, {{files.izbor, "Izbor"}, {"Fajl", [&] { return names.value(files.place.toInt()); }}})
        , files_(files)
    {
        setWindowTitle("IZBOR FAJLA");
        setObjectName("frm_ftp_izbor");
        grid->columns().front().ticked([this, several] { toggle(several); });
        if (remove) {
            const auto obrisi = [&, this] { removeMarked(names, remove); };
            button("O&brisi", "brisi", obrisi);
        }
        files.first();
        layOut();
    }

private:
    void toggle(bool several)
    {
        const bool wasMarked = files_.izbor;
        for (auto others = files_.again(); !several && !wasMarked && firstMarked(others);) {
            others.izbor = false;
            others.store();
        }
        files_.izbor = !wasMarked;
        files_.store();
    }

    static bool firstMarked(FTP_FAJLOVI& files)
    {
        files.setFilter([&files] { return bool(files.izbor); });
        return files.first();
    }

    void ok() override
    {
        if (auto marked = files_.again(); firstMarked(marked))
            accept();
        else
            inform("Izaberite bar jedan fajl za uvoz.", "Informacija");
    }

    void removeMarked(const QStringList& names, const std::function<bool(const QString&)>& remove)
    {
        auto marked = files_.again();
        if (!firstMarked(marked))
            return inform("Izaberite bar jedan fajl za brisanje", "Informacija");
        if (!kontrola_pristupa(akcijaBrisi))
            return;
        for (bool on = marked.last(); on; on = marked.previous())
            if (remove(names[marked.place.toInt()]))
                marked.erase();
        grid->reload();
    }

    Work<FTP_FAJLOVI>& files_;
};

} // namespace

QStringList IzaberiFtpFajlove(const QStringList& names, bool lmultiselect,
                              const std::function<bool(const QString&)>& remove)
{
    Work<FTP_FAJLOVI> files;
    for (int i = 0; i < names.size(); ++i)
        files.newRow()->place = i;
    QStringList chosen;
    if (FtpIzbor(files, names, lmultiselect, remove).exec())
        for (auto& file : files.rows())
            if (file.izbor)
                chosen << names[file.place.toInt()];
    return chosen;
}
