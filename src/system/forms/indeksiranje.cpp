// Building the indexes of whole groups of tables anew.
#include "system/indeksiranje.h"
#include "group_dialog.h"
#include "libs/dialogs/notices.h"

class Indeksiranje : public GroupDialog
{
public:
    Indeksiranje()
        : GroupDialog("Indeksiranje", "Obracuni plata", true)
    {
        hasPassword = false;
        tick("&ZAUVEK Ukloni prethodno obrisane podatke", choice_.pack).passedOver();
        addProgressLines();
    }

private:
    bool obrada() override
    {
        std::vector<NotIndexed> left;
        const QStringList groups = QStringList("OPSTI") + tickedGroups();
        if (!carryOut([&] { left = indeksiraj(values().data, groups, choice_.pack, showingProgress()); }))
            return false;
        QStringList reasons;
        for (const auto& [table, why] : left) {
            answer({Message::information, table, "Nije indeksirana tabela", {"OK"}, 0, 1});
            reasons += "Nije indeksirana tabela " + table + ": " + why.simplified();
        }
        showNotices("Indeksiranje", reasons);
        if (left.empty())
            showEnd("INDEKSIRANJE ZAVRSENO");
        return left.empty();
    }

    struct Wanted : Row {
        YesNo pack{this, "PACK"};
    } choice_;
};

FORM("indeksiranje", Indeksiranje);
