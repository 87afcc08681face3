// The rows of an M-4 from the payroll of a year. The length of insurance is counted by hours.
#include "m4.h"
#include "m4_linije.h"
#include "platform/text/numbers.h"

namespace
{

class BuilderOfM4
{
public:
    BuilderOfM4(const Folder& data, const QString& ok, int godina, const VarijantaM4& variant)
        : ok_(ok)
        , godina_(godina)
        , variant_(variant)
        , line_(data)
        , run_(data)
        , taxes_(data)
        , worker_(data)
        , sector_(data)
    {
    }

    void build(Work<M4>& rows, const std::optional<QString>& sifra)
    {
        auto lines = linijeGodine(line_, ok_, godina_);
        if (sifra)
            std::erase_if(lines, [&](const LinijaM4& line) { return line.sifra != *sifra; });
        for (const LinijaM4& line : lines)
            if (line_.go(line.row) && (line_.dok == "K" || line_.dok == "A") && !isOfFund())
                konacni_[line.mesec + line.sifra] = line_.brdok.toInt();

        for (LinijeM4 ofPerson : variant_.owners ? stretches(lines, &LinijaM4::sifra)
                                                 : stretches(lines, &LinijaM4::sector, &LinijaM4::sifra)) {
            worker_.find(ok_, ofPerson[0].sifra);
            if ((worker_.vlasnik == "D") != variant_.owners)
                continue;
            row_.blank();
            addUp(ofPerson);
            name(ofPerson[0]);
            rows.newRow(row_);
        }
    }

private:
    void addUp(LinijeM4 ofPerson)
    {
        Staz length;
        double lastFund = 0;
        for (LinijeM4 month : stretches(ofPerson, &LinijaM4::mesec)) {
            const double fund = hoursFund(month[0]);
            double hours = 0;
            for (const LinijaM4& line : month)
                if (line_.go(line.row))
                    hours += addLine();
            if (fund <= 0)
                continue;
            hours = std::min(ROUND(hours, 2), fund);
            const int whole = int(hours / fund);
            length.meseci += whole;
            length.dana += int((hours - whole * fund) / 8);
            lastFund = fund;
        }
        setLength(length, lastFund);
    }

    double hoursFund(const LinijaM4& first)
    {
        line_.go(first.row);
        if (line_.mog_sati != 0)
            return line_.mog_sati;
        run_.find(ok_, godina_, line_.mesec, line_.brdok);
        return run_.mog_sati;
    }

    bool isOfFund() { return run_.find(ok_, godina_, line_.mesec, line_.brdok) && run_.fond; }

    /// Gives the hours that count.
    double addLine()
    {
        // A payout at the fund's expense does not hold the pay before it, so both count.
        const int konacni = konacni_.value(line_.mesec + line_.sifra, -1);
        const bool isLast = line_.brdok == konacni || (line_.brdok > konacni && isOfFund());
        if (variant_.byContributions) {
            addPensionShares(row_, taxes_, line_, [](int ovp) { return ovp == 202 || (ovp >= 204 && ovp <= 209); });
            if (!isLast || !(line_.dok == "K"))
                return 0;
        } else if (isLast) {
            row_.zarada += line_.osn_dop;
            row_.dop1 += doprinos();
        } else if (line_.dok == "B" || line_.dok == "P") {
            row_.naknade += line_.osn_dop;
            row_.dop2 += doprinos();
        } else {
            return 0;
        }
        if (isEnhanced())
            row_.iznosbene += line_.p_dop_bene;
        return line_.cas_uk;
    }

    double doprinos()
    {
        double sum = 0;
        for (auto& tax : dazbineLinije(taxes_, line_))
            if (tax.sifdop == "02" || tax.sifdop == "05")
                sum += tax.iznos;
        return sum;
    }

    void setLength(const Staz& counted, double lastFund)
    {
        Staz length{0, withinYear(counted).meseci, counted.dana < 0 ? counted.dana : counted.dana % 30};
        if (!variant_.workingDays && lastFund > 0) {
            length.dana = int(ROUND(30.0 * length.dana * 8 / lastFund, 0));
            if (length.dana > 30)
                length = {0, length.meseci + 1, 0};
        }
        row_.mm1 = length.meseci;
        row_.dd1 = std::max(length.dana, -1);
    }

    bool isEnhanced() const { return variant_.enhanced && worker_.benefic != 0; }

    void name(const LinijaM4& first)
    {
        row_.ok = ok_;
        row_.godina = godina_;
        row_.sector = first.sector;
        row_.sifra = first.sifra;
        takeInsured(row_, worker_);
        row_.ime = QString(worker_.ime).left(13);
        if (variant_.owners)
            row_.regbr = worker_.regbr;
        else if (worker_.isOn() && sector_.find(ok_, worker_.sector))
            row_.regbr = sector_.regbr;
        if (isEnhanced()) {
            row_.radnomesto = worker_.radnomesto;
            row_.tipbene = tipBene(worker_);
        }
    }

    const QString ok_;
    const int godina_;
    const VarijantaM4 variant_;
    Open<LD210> line_;
    Open<LD200> run_;
    Open<LD230> taxes_;
    Open<KAD120> worker_;
    Open<KAD100> sector_;
    QHash<QString, int> konacni_; ///< by month and worker: the number of his last advance or final run but the fund's
    M4 row_;
};

} // namespace

void formM4(Work<M4>& rows, const Folder& data, const QString& ok, int godina, const VarijantaM4& variant,
            const std::optional<QString>& sifra)
{
    BuilderOfM4(data, ok, godina, variant).build(rows, sifra);
}
