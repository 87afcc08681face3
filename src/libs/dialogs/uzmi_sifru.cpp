// The picker for one row, and its extras.
#include "uzmi_sifru.h"
#include "door.h"
#include "libs/grid/grid.h"
#include "libs/session/values.h"
#include "picker_window.h"
#include "schema/fin.h"
#include <QLabel>
#include <QPushButton>

namespace
{

class Izbor : public PickerWindow
{
public:
    Izbor(const QString& title, AnyTable& table, std::vector<Column> columns, const PickerWay& way)
        : PickerWindow(title, table, std::move(columns))
        , way_(way)
    {
        if (!way.staysOnRow)
            table.first();
        if (way.isTitle) {
            grid->rowColour = [this] { return way_.isTitle() ? QColor(Qt::white) : QColor(); };
            grid->rowGround = [this] { return way_.isTitle() ? QColor(Qt::black) : QColor(); };
        }
        button("?", {}, [this] { help(); });
        if (way.novaFirma) {
            auto* novi = button("NOVA FIRMA", "firma", [this] {
                way_.novaFirma();
                grid->reload();
            });
            novi->setToolTip("Otvaranje nove firme za rad");
            key(Qt::Key_Insert, [novi] { novi->click(); });
        }
        QLabel* line = nullptr;
        if (way.line) {
            line = new QLabel;
            QFont bold = line->font();
            bold.setBold(true);
            line->setFont(bold);
            grid->rowChanged = [this, line] {
                rowChanged();
                line->setText(way_.line());
            };
            line->setText(way.line());
        }
        layOut(line, way.isSmall);
    }

protected:
    void ok() override
    {
        if (!isMeant())
            return;
        if (way_.isTitle && way_.isTitle())
            inform("Ne mozete birati naslov prometa.\nPokusajte ponovo!");
        else
            accept();
    }

private:
    const PickerWay& way_;
};

} // namespace

bool UzmiSifru(const QString& title, AnyTable& table, std::vector<Column> columns, const PickerWay& way)
{
    return Izbor(title, table, std::move(columns), way).exec();
}

std::function<QString()> racuniPartnera(const Text& sifra)
{
    return [&sifra, accounts = std::shared_ptr<F110TR>()]() mutable {
        if (!accounts)
            accounts = std::make_shared<Open<F110TR>>(values().data);
        QString line;
        for (auto& account : accounts->range(values().zok, sifra))
            if (account.aktivan && !account.tr.isEmpty())
                line += account.tr + "  |  ";
        return line;
    };
}
