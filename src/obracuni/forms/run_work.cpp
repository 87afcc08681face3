// The waiting window and the refusals that the forms of a run share.
#include "run_work.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/session/values.h"
#include "schema/obracuni.h"

bool workOn(AnyTable& row, const QString& waiting, const std::function<QStringList(const Napredak&)>& work)
{
    const auto tell = [&waiting](int done, int all) {
        if (done > 0 && done % 200 == 0)
            cekaj(QString("%1  %2 / %3").arg(waiting).arg(done).arg(all));
    };
    QStringList notices;
    const bool isDone = attempt([&] {
        const Waiting window(waiting);
        notices = work(tell);
    });
    if (isDone)
        showNotices("OBAVESTENJA OBRACUNA", notices);
    else
        row.reread();
    return isDone;
}

bool mustHaveYear()
{
    return must(values().zposlgodina != 0, "Firma nema poslovnu godinu.\nUnesite je u Firme - korisnici, pa ponovo "
                                           "izaberite firmu (F4)!");
}

bool mustBeThere(const AnyTable& row)
{
    return noticeUnless(row.isOn(), "Unesite prvo obracun!");
}

bool mustBeOpen(const LD200& run)
{
    return noticeUnless(!run.status, "Nemoguc zahtev!Obracun zatvoren");
}

bool mustBeUnbanned(const LD200& run)
{
    return must(run.zabrana.isEmpty(), "Zabranjeno zbog promene stopa poreza i doprinosa");
}
