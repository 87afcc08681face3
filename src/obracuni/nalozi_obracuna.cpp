// Finds a run's orders among those with its numbers.
#include "nalozi_obracuna.h"
#include "installation/pamcenje_placanja.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"

static void deleteOrders(const Folder& data, const Row& run, bool ofCommuting)
{
    const auto key = [&run](const char* name) { return run.field(name)->value(); };
    Open<VIRMANI> orders(data);
    for (auto& order :
         orders.range(key("OK").toString(), key("GODINA").toInt(), key("MESEC").toString(), key("BRDOK").toInt()))
        if ((order.svrha1 == svrhaPrevoza || order.svrha1 == svrhaPorezaPrevoza) == ofCommuting)
            order.erase();
}

/// What files have paid for the run. Entered in another month it is not known again.
static QStringList whatHasGone(const Folder& data, const auto& run, bool ofCommuting)
{
    struct File {
        QDate day;
        double sum = 0;
    };
    std::map<QString, File> files;
    Open<PLACANJA> payments(data);
    for (const auto& payment : payments.range(run.ok, run.godina, run.mesec, run.brdok))
        if (const QString kind = payment.nalog;
            !payment.fajl.isEmpty() && (kind.startsWith('V') || kind.startsWith('T')) == ofCommuting) {
            File& file = files[payment.fajl];
            file.day = std::max(file.day, QDateTime(payment.dat_new).date());
            file.sum += payment.iznos;
        }
    QStringList notices;
    for (const auto& [name, file] : files)
        if (ROUND(file.sum, 2) > 0)
            notices << QString(
                           "Obrisana isplata je vec poslata u banku. Ponovo uneta za isti mesec placa samo razliku. "
                           "Ako je bila za drugi mesec, unesite je tamo i nemojte slati njene naloge, a u prvoj "
                           "isplati za %1.%2 na pitanje o ponovnom slanju odgovorite \"Da\"!\n")
                               .arg(run.mesec)
                               .arg(run.godina.toInt()) +
                           dateText(file.day) + "  " + pictureOf(file.sum, u"999,999,999.99") + "  " + name;
    return notices;
}

static void keepOpening(const Folder& data, const auto& run, const QString& nalog)
{
    Open<PLACANJA> payments(data);
    if (run.dat_new.isBlank() || QDateTime(run.dat_new) >= pamtiOd(payments, run.ok))
        return;
    payments.leave();
    payments.ok = run.ok;
    payments.godina = run.godina;
    payments.mesec = run.mesec;
    payments.brdok = run.brdok;
    payments.nalog = nalog;
    payments.dat_new = run.dat_new;
    payments.append();
}

QStringList deleteOrders(const Folder& data, const LD200& run)
{
    deleteOrders(data, run, false);
    keepOpening(data, run, obrisanObracun);
    return whatHasGone(data, run, false);
}

QStringList deleteOrders(const Folder& data, const LD830& run)
{
    deleteOrders(data, run, true);
    keepOpening(data, run, obrisanPrevoz);
    return whatHasGone(data, run, true);
}
