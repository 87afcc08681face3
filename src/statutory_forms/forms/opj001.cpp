// OPJ-1: the tax on allowances that employees get above the untaxed amounts.
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "libs/lookups/period.h"
#include "opj_forms.h"

namespace
{

const char* const allowances[Opj1Line::count] = {
    "1. Naknada troskova prevoza u javnom saobracaju (cl18.tac.1.Zakona)",
    "2. Dnevnice za sluzbeno putovanje u zemlji (cl.18. tac 2. Zakona)",
    "3. Naknada troskova smestaja na sluzbenom putovanju (cl.18. stav 1. tac.3. Zakona)",
    "4. Naknada prevoza na sluzbenom putovanju (clan 18. stav1. tac.4. Zakona)",
    "5. Solidarna pomoc (clan 18. stav 1. tacka 5. Zakona)",
    "6. Poklon deci zaposlenih, starosti do 15 god. (clan 18. stav 1. tacka 6. Zakona)",
    "7. Jubilarna nagrada  (clan 18. stav 1. tacka 7. Zakona)",
    "8. Ostalo",
};

class EditOpj1 : public OpjEdit<OPJ001>
{
public:
    EditOpj1()
    {
        box("Datum isplate", row.datdok);
        heading("Isplaceno za");
        choice("Mesec", row.mesec, izbor::mesec());
        box("Godina", row.godina).digits();
        rate("Porez (%)", row.procpor);
        addCaptions();
        for (int position = 1; position <= Opj1Line::count; ++position)
            addLine(allowances[position - 1], {row, position});
    }

private:
    void addCaptions()
    {
        for (const char* text : {"Broj lica", "Neoporezivo", "Prethodno isplaceno", "Iznos za isplatu", "Svega",
                                 "Neto iznos", "Bruto iznos", "Porez"}) {
            auto& caption = (captions_.empty() ? *this : beside()).put("", new QLabel(text));
            caption.setAlignment(Qt::AlignRight | Qt::AlignBottom);
            caption.setWordWrap(true);
            caption.setMinimumHeight(fontMetrics().lineSpacing() * 2);
            captions_.push_back(&caption);
        }
    }

    void addLine(const QString& text, const Opj1Line& line)
    {
        auto& persons = box(text, line.brlica);
        persons.label->setWordWrap(true);
        persons.label->setFont(look::small());
        persons.label->setFixedWidth(look::widthOf(32, this));
        const QWidget* const cells[] = {&persons,
                                        &beside().box("", line.neopor).picture(amountPicture),
                                        &beside().box("", line.prethisp).picture(amountPicture),
                                        &beside().box("", line.iznos).picture(amountPicture),
                                        &beside().figure("", line.svega).length(11),
                                        &beside().figure("", line.neto).picture(wholeDinars),
                                        &beside().figure("", line.bruto).picture(wholeDinars),
                                        &beside().figure("", line.porez).picture(wholeDinars)};
        for (size_t i = 0; i < captions_.size(); ++i)
            captions_[i]->setFixedWidth(cells[i]->minimumWidth());
    }

    void init_user() override
    {
        if (zahtev != unos)
            return;
        row.procpor = 10;
        row.godina = values().zposlgodina;
    }
    bool proveraunosa() override { return mustLeaveNet(row.procpor); }

    std::vector<QLabel*> captions_;
};

class Opj1List : public OpjList<OPJ001>
{
public:
    Opj1List()
        : OpjList("Obrazac OPJ-1")
    {
        column(table.godina, "Godina");
        column(table.mesec, "Mes");
        journalColumn();
        column(table.datdok, "Datum");
        column("Iznos za isplatu", [this] { return totalPaid(table); }).picture(wholeDinars);
        column("Porez", [this] { return totalTax(table); }).picture(wholeDinars);
        editedBy<EditOpj1>();
    }

private:
    void stampaj() override
    {
        Work<OPJ1> lines;
        fillOpj1(lines, values().data, row);
        report::Data data(lines);
        data.with("OPJ001", row).with(firm).value("zBropj", row.brdok.value()).value("zdatum", row.datdok.value());
        prikazreporta("OPJ1", data.value("zmesec", row.mesec.value()).value("zgodina", row.godina.value()));
    }
};

} // namespace

FORM("opj001", Opj1List);
