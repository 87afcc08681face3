// The three downloads from the central bank as the user meets them: currencies, the rates of a period, and all rates
// that are missing up to today.
#include "exchange_rates/nbs/preuzimanje_kursa.h"
#include "exchange_rates/period_kursa.h"
#include "form_status.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/multiselekt.h"
#include "libs/forms/form_name.h"
#include "libs/session/pristup.h"
#include "libs/session/values.h"
#include "platform/text/dates.h"

static bool mayDownload()
{
    return mustHaveRight(!zabranjeno(currentArea(), akcijaNovo));
}

static bool NBS_SifarnikValuta()
{
    return attempt([] {
        Work<NBSKursor_SifValuta> lista;
        {
            const Waiting waiting;
            WS_SifarnikKonvValuta(NBS_Service::ofInstallation(), lista);
        }
        std::set<quint32> chosen;
        Open<KURS100> known(values().data);
        for (auto& valuta : lista.rows())
            if (known.find(valuta.currencycodealfachar))
                chosen.insert(valuta.rowNumber());
        const std::vector<Column> columns{{lista.currencycodealfachar, "Valuta"},
                                          {lista.unit, "Vazi za"},
                                          {lista.currencynameserlat, "Naziv valute"},
                                          {lista.countrynameserlat, "Naziv zemlje"}};
        if (Multiselekt("Izbor valuta", lista, columns, chosen))
            preuzmiValute(values().data, lista, chosen, values().cuser);
    });
}

static bool NBS_PreuzmiKursZaPeriod(const QString& sifvalute, QDate from, QDate to, bool kupoprod, bool prikazistatus)
{
    const QString period = dateText(from) + '-' + dateText(to);
    std::optional<cFormStatus> status; // still there behind the message of a failure
    bool isDone = false;
    attempt([&] {
        PreuzimanjeKursa download(values().data, NBS_Service::ofInstallation(), values().cuser);
        download.kupoprod = kupoprod;
        std::optional<Waiting> waiting;
        if (prikazistatus) {
            status.emplace("Preuzimanje kursne liste sa sajta NBS");
            download.tell = [&](const QString& line) { status->PrikaziText(line); };
            download.isStopped = [&] { return status->prekiniposao(); };
            download.tell("Preuzimanje za period " + period + " (" + sifvalute + ")");
        } else {
            waiting.emplace(sifvalute + "(" + period + ")");
        }
        isDone = download.zaPeriod(sifvalute, from, to);
    });
    return isDone;
}

static bool NBS_AutomastkoPreuzimanjeKursa(bool kupoprod, bool eho)
{
    const QDate today = QDate::currentDate();
    for (const auto& [sifvalute, od] : nepotpuneValute(values().data, kupoprod, today)) {
        if (!NBS_PreuzmiKursZaPeriod(sifvalute, od, today, kupoprod, eho)) {
            warn("Neuspelo preuzimanje tekuće kursne liste", "Preuzimanje kursne liste");
            return false;
        }
    }
    return true;
}

PROCEDURE("NBS_SifarnikValuta", [](const Argument&) { return mayDownload() && NBS_SifarnikValuta(); });

PROCEDURE("NBS_PreuzmiKursZaPeriod", [](const Argument& argument) {
    const PeriodKursa& period = argument.as<PeriodKursa>();
    return mayDownload() &&
           NBS_PreuzmiKursZaPeriod(period.sifvalute, period.datum1, period.datum2,
                                   period.tip.toInt() == PeriodKursa::sviKursevi, period.prikazistatus);
});

PROCEDURE("NBS_AutomastkoPreuzimanjeKursa", [](const Argument&) {
    return mayDownload() && NBS_AutomastkoPreuzimanjeKursa(values().znbs_kuppro, values().znbs_eho);
});
