// When night and weekend are in the firm, and its other parameters of attendance.
#include "libs/forms/form_name.h"
#include "libs/forms/row_dialog.h"
#include "schema/erv.h"
#include "schema/row_of_firm.h"
#include <QRegularExpression>

class ParametriErv : public RowDialog<ERV900>
{
public:
    ParametriErv()
        : RowDialog("ERV PARAMETRI")
    {
        findOrAddRowOfFirm(stored, values().zok);
        row.take(stored);

        page("Sat");
        box("Obavesti za radno vreme vece od", row.signal_h);
        remark("sati");
        box("Vreme za refresh sata", row.time_refr);
        remark("sekundi");

        page("Preracun vremena");
        heading("Nocni rad");
        time("Od", row.nocni_od);
        time("Do", row.nocni_do);
        box("Uvecanje za nocni rad (+)", row.proc_noc);
        remark("%");
        box("Uvecanje za praznik (+)", row.proc_praz);
        remark("%");
        heading("Weekend");
        dayAndTime("Od", row.weekday1, row.vikend_od);
        dayAndTime("Do", row.weekday2, row.vikend_do);
    }

private:
    void dayAndTime(const QString& label, Text& day, Text& hours)
    {
        static const std::vector<Option> days{{"1", "1.Nedelja"}, {"2", "2.Ponedeljak"}, {"3", "3.Utorak"},
                                              {"4", "4.Sreda"},   {"5", "5.Cetvrtak"},   {"6", "6.Petak"},
                                              {"7", "7.Subota"}};
        choice(label, day, days).needed();
        beside();
        time({}, hours);
    }

    void time(const QString& label, Text& field)
    {
        auto& entry = box(label, field);
        entry.setPlaceholderText("cc:mm");
        entry.check([&] { return field.isEmpty() || takeTime(entry, field); });
        remark("h");
    }

    /// Times are compared as texts, so 6, 600 and 6.00 all become 06:00.
    static bool takeTime(Box& entry, Text& field)
    {
        static const QRegularExpression form(R"(^(\d\d?)(?:[:.,]?(\d\d))?$)");
        const auto parts = form.match(QString(field).trimmed());
        if (!parts.hasMatch()) {
            entry.complain("Unesite vreme ovako: 06:30");
            return false;
        }
        const int hours = parts.captured(1).toInt(), minutes = parts.captured(2).toInt();
        field = QString::asprintf("%02d:%02d", hours, minutes);
        return must(hours <= 24, "Dozvoljena vrednost za sate od 00 - 24") &&
               must(minutes <= 60, "Dozvoljena vrednost za minute od 00 - 60");
    }
};

FORM("erv900", ParametriErv);
