// Makes the PDF payslips of a run, from which they are mailed.
#include "formiraj_listice.h"
#include "libs/forms/form_name.h"
#include "libs/report/form_report.h"
#include "libs/session/nalog.h"
#include "libs/session/values.h"
#include "obracuni/forms/run_list.h"
#include <QPushButton>

class PlListicMail : public FormReport
{
public:
    PlListicMail()
        : FormReport("Isplatni listici na eMail")
    {
        kod_pristupa = akcijaIspravi;
        Open<SYS160> account(values().data);
        findOwnAccount(account);
        run.showIn(*this);
        column().display([this] { return QString::number(made); }, 5, "Broj listica");
        cmdEkran->hide();
        cmdStampaj->hide();
        Check1->shownIf([] { return false; });
    }

private:
    void save() override { cmdPDF->click(); }
    void ereport(const QString&) override { made = formiraj_listice(run); }

    RunList run;
    int made = 0;
};

FORM("pl_listic_mail", PlListicMail);
