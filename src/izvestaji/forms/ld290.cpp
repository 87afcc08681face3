// The firm's runs, for making their PDF payslips and mailing them. The runs themselves are not changed here.
#include "formiraj_listice.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "obracuni/forms/run_list.h"
#include "obracuni/vrsta_isplate.h"

class ObracuniZaMail : public ListForm<LD200>
{
public:
    ObracuniZaMail()
        : ListForm("OBRACUNI ZARADE")
    {
        column(table.status, "Zaklj?");
        column(table.dat_nast, "Dat.izrade");
        column(table.godina, "God.").centre();
        column(table.mesec, "Mes").centre();
        column(table.brdok, "Br.Isp").centre();
        column("TIP", [this] { return tipObracuna(table.dok); });
        column(table.datdok, "Dat.isplate");
        rowColour([this] { return colourOfRun(table.dok); });

        const auto slanje = [this] { openForm("ld291", table); };
        stavke("", slanje);
        button("F&ormiraj listice", "tekst", [this] { formiraj(); });
        button("Listici e-mail", "mail", slanje);
    }

    bool mayChange() override { return false; }

private:
    void formiraj()
    {
        if (!kontrola_pristupa(akcijaIspravi))
            return;
        formiraj_listice(table);
        inform("ZAVRSENO");
    }
};

FORM("ld290", ObracuniZaMail);
