// Another code for one firm, or new numbers for all.
#include "libs/lookups/izbor.h"
#include "schema/maticni.h"
#include "service.h"
#include "system/promena_oznake.h"

static bool promena(const NewCodes& codes)
{
    QStringList free = codes.values();
    free.removeIf([&](const QString& code) { return codes.contains(code); });
    int count = 0;
    if (!agreesToRowsLeftOf(free, tableFilesIn(values().data.path)) ||
        !carryOutWaiting([&](const Telling& tell) { count = changeFirmCodes(values().data, codes, tell); }))
        return false;
    inform(QString("PROMENA ZAVRSENA NA %1").arg(count));
    if (const QString current = values().zok; codes.value(current, current) != current)
        leaveFirm("Firma u kojoj radite sada ima oznaku " + codes[current] + ".\nIzaberite je ponovo (F4).");
    return true;
}

static bool areGiven(const QStringList& codes)
{
    if (codes.contains(QString("")))
        refuse("Zabranjena promena !");
    return !codes.contains(QString(""));
}

class PromOk : public ServiceDialog
{
public:
    PromOk()
        : ServiceDialog("Promena OK-Oznake knjigovodstva")
    {
        firms_ = box("Iz knjigovodstva", codes_.stara, izbor::ok).moze_bezsifre().operator->();
        box("Novo knjigovodstvo", codes_.nova).check([this] { return isFree(); });
    }

private:
    bool isFree()
    {
        return must(codes_.nova.isEmpty() || !Open<F130>(values().data).find(codes_.nova),
                    "Oznaka vec postoji.\nIzaberite novu");
    }

    bool proveraunosa() override
    {
        if (!kontrola_pristupa(kod_pristupa, {QString(codes_.stara)}))
            return false;
        firms_->close();
        if (provera_ok())
            return true;
        firms_->open(values().data);
        return false;
    }

    bool obrada() override { return areGiven({codes_.stara, codes_.nova}) && promena({{codes_.stara, codes_.nova}}); }

    struct Typed : Row {
        Text stara{this, "STARA", 2}, nova{this, "NOVA", 2};
    } codes_;
    F130* firms_; ///< of the box, which must let go of it
};

class PromOkSvi : public ServiceDialog
{
public:
    PromOkSvi()
        : ServiceDialog("Renumeracija Oznaka knjigovodstva")
    {
        start_.oznaka = "01";
        box("Pocetna oznaka", start_.oznaka).digits();
    }

private:
    bool proveraunosa() override
    {
        return kontrola_pristupa(kod_pristupa, sveFirme) && areGiven({start_.oznaka}) &&
               carryOut([this] { codes_ = renumbered(values().data, QString(start_.oznaka).toInt()); }) && provera_ok();
    }

    bool obrada() override { return promena(codes_); }

    struct Typed : Row {
        Text oznaka{this, "OZNAKA", 2};
    } start_;
    NewCodes codes_;
};

FORM("prom_ok", PromOk);
FORM("prom_ok_svi", PromOkSvi);
