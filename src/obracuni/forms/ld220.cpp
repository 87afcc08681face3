// A worker's compensations in a run: sick leave and other pay under a payment code of its own.
#include "libs/forms/form_name.h"
#include "libs/lookups/sifplac.h"
#include "maticni/sifplac.h"
#include "run_lines.h"
#include <QApplication>

namespace
{

class EditLd220 : public EditForm<LD220>
{
public:
    explicit EditLd220(const LD210& line)
        : line(line)
    {
        addCode();
        box("Sati za placanje", row.sati).picture("999.99").check([this] { return row.sati >= 0; }, "Najmanje 0");
        beside().figure("Satnica (Din/Sat)", [this] { return satnica(); }).picture("999,999.9999");
        addPercentage();
        box("Ukupan bruto iznos", row.iznos).picture(amountPicture).openIf([this] { return tip() == "3"; });
        box("Broj KALENDARSKIH dana", row.brdana).picture("99").check([this] {
            return must(hasRightDays(), "Proverite broj dana!") && must(hasDaysForHours(), "Unestite broj dana!");
        });
        category.find(line.vpd);
        display([this] { return this->line.vpd + " " + category.naziv; }, 56, "Nacin  obracuna por i dop");
    }

private:
    void addCode()
    {
        code = &box("Sifra placanja", row.sifplac, izbor::sifplac(line.katalog, line.vprim, "2"));
        code->then([this] {
            row.prc = code->kad620.prc;
            row.trudnica = row.trudnica && mayBePregnancy();
        });
        const auto part = [this](const Text& digits, const Text& name) {
            display([&] { return digits + "  " + name; }, 56);
        };
        part(code->kad610.ovp, code->kad620.naziv);
        part(code->kad610.ola, code->kad630.naziv);
        part(code->kad610.ben, code->kad640.naziv);
        tick("Trudnica ?", row.trudnica).shownIf([this] { return mayBePregnancy(); });
    }

    /// It is open from the press of its button until the user stands elsewhere.
    void addPercentage()
    {
        Box& prc = box("Procenat za placanje", row.prc).picture("999.99").openIf([this] { return isPrcOpen; });
        prc.check([this] {
            if (row.prc < 0 || row.prc > 100)
                inform("Dozvoljena vednost 0-100 !");
            return true;
        });
        small("&Promeni %", {}, [this, &prc] {
            isPrcOpen = true;
            prc.refresh();
            prc.setFocus(Qt::TabFocusReason);
        });
        connect(qApp, &QApplication::focusChanged, &prc, [this, &prc](QWidget*, QWidget* now) {
            if (now && now != &prc && now->window() == this && std::exchange(isPrcOpen, false))
                prc.refresh();
        });
    }

    QString tip() const { return code->kad620.tip; }
    bool mayBePregnancy() const { return row.sifplac.startsWith(u"204"); }
    bool hasRightDays() const { return row.brdana >= 0 && row.brdana <= 31 && row.brdana <= line.dan_broj; }
    bool hasDaysForHours() const { return row.sati <= 0 || row.brdana != 0; }

    /// Most compensations are paid by the average.
    double satnica() const { return tip() == "2" ? line.satnica3m : line.satnica; }

    /// Until the worker is calculated, which also knows his minimum.
    double preview() const
    {
        if (tip() == "1" || tip() == "2")
            return satnica() * row.prc / 100 * row.sati;
        return tip() == "3" ? double(row.iznos) : 99999999;
    }

    bool proveraunosa() override
    {
        if (!mustIn(row.brdana, hasRightDays(), "Proverite zbir kalendarskih dana!") ||
            !mustIn(row.brdana, hasDaysForHours(), "Unestite broj dana!"))
            return false;
        row.trudnica = row.trudnica && mayBePregnancy();
        row.iznos = preview();
        return true;
    }

    const LD210& line;
    Open<KAD410> category{values().data};
    SifplacBox* code = nullptr;
    bool isPrcOpen = false;
};

class NaknadeRadnika : public WorkersLines<LD220>
{
public:
    explicit NaknadeRadnika(const LD210& line)
        : WorkersLines("ZARADE I NAKNADE ZA ISPLATU", line)
    {
        code.follow(table, code.kad610, table.katalog, table.sifplac);
        column("Sif.plac", [this] { return sifplacShown(table.sifplac); });
        column(code.naziv, "Oznaka Vrste Placanja").width(60);
        column(table.sati, "Sati").blankZero();
        column(table.prc, "%").blankZero();
        column(table.iznos, "Bruto Iznos").blankZero();
        column(table.brdana, "Br.dana").blankZero();
        column(table.trudnica, "Trudnica?");
        editedBy<EditLd220>(line);
    }

private:
    void repl_dat_user() override
    {
        row.vprim = line.vprim;
        row.katalog = line.katalog;
        splitSifplac(row);
        Open<KAD610> chosen(values().data);
        chosen.find(row.katalog, row.sifplac);
        row.vpd = chosen.vpd;
    }

    Open<KAD610> code{values().data};
};

} // namespace

FORM("ld220", NaknadeRadnika, LD210);
