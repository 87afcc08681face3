// What a run has deducted of one kind, by creditor: the specifications that go with the payments.
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "libs/report/form_report.h"
#include "libs/session/current_firm.h"
#include "libs/session/values.h"
#include "obracuni/forms/run_list.h"
#include "obracuni/obustave.h"
#include "schema/maticni.h"
#include "schema/obustave.h"
#include "vrsta_obustave.h"

class SpecifikacijaObustava : public FormReport
{
public:
    /// A list of members names also those from whom nothing was taken, and is never for one creditor only.
    explicit SpecifikacijaObustava(const QString& vob, bool isOfMembers = false)
        : FormReport("Specifikacija obustava - " + nameOf(vob))
        , vob_(vob)
        , isOfMembers_(isOfMembers)
    {
        run_.showIn(*this);
        if (!isOfMembers)
            box("&Kreditor", chosen_.kreditor, izbor::kreditor(vob)).moze_bezsifre().passedOver().hint("Prazno: svi");
    }

private:
    static QString nameOf(const QString& vob)
    {
        return vob == "KRE"   ? "KREDITI"
               : vob == "SDP" ? "samodoprinosi"
               : vob == "SIN" ? "sindikati"
                              : "ostale obustave";
    }

    QString layoutName() const
    {
        return vob_ == "KRE" || isOstala(vob_) ? "sp_obustava_KRE"
               : vob_ == "SDP"                 ? "sp_obustava_SDP"
               : vob_ == "SIN"                 ? "sp_obustava_sind"
                                               : "";
    }

    void ereport(const QString& kind) override
    {
        if (layoutName().isEmpty())
            return;
        const Folder& data = values().data;
        Open<LD240> lines(data);
        Open<LD210> pay(data);
        Open<KAD120> radnik(data);
        Open<KRE220> kreditor(data);
        Open<KRE240> deduction(data);
        CurrentFirm firm;
        lines.setOrder(lines.ld242);
        lines.setRange(run_.ok, run_.godina, run_.mesec, run_.brdok, vob_);
        lines.setFilter([&] {
            return (isOfMembers_ || lines.iznos != 0) &&
                   (chosen_.kreditor.isEmpty() || lines.kreditor == chosen_.kreditor);
        });
        pay.follow(lines, pay.ld210, lines.ok, lines.godina, lines.mesec, lines.brdok, lines.sifra);
        radnik.follow(lines, radnik.kad120, lines.ok, lines.sifra);
        kreditor.follow(lines, kreditor.kre220, lines.ok, lines.vob, lines.kreditor);
        followLines(deduction, lines);
        report::Data rows(lines);
        rows.with(run_).with(pay).with(radnik).with(kreditor).with(deduction).with(firm).value("zvob", vob_);
        drukaj(kind, layoutName(), rows);
    }

    const QString vob_;
    const bool isOfMembers_;
    RunList run_;
    KRE220 chosen_;
};

struct SpecifikacijaKredita : SpecifikacijaObustava {
    SpecifikacijaKredita()
        : SpecifikacijaObustava("KRE")
    {
    }
};

struct SpecifikacijaSamodoprinosa : SpecifikacijaObustava {
    SpecifikacijaSamodoprinosa()
        : SpecifikacijaObustava("SDP", true)
    {
    }
};

struct SpecifikacijaClanarine : SpecifikacijaObustava {
    SpecifikacijaClanarine()
        : SpecifikacijaObustava("SIN", true)
    {
    }
};

FORM("izv_obustave", SpecifikacijaObustava, QString);
FORM("izv_obustave_kre", SpecifikacijaKredita);
FORM("izv_obustave_sdp", SpecifikacijaSamodoprinosa);
FORM("izv_obustave_sind", SpecifikacijaClanarine);
