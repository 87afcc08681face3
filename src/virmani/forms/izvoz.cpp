// The checks and questions around an e-banking file, and the window in which bad accounts are corrected.
#include "izvoz.h"
#include "edit_virmani.h"
#include "libs/dialogs/attempt.h"
#include "libs/forms/list_form.h"
#include "libs/look/look.h"
#include "libs/session/current_firm.h"
#include "maticni/tekuci_racun.h"
#include "platform/os/files.h"
#include "platform/os/part_of_path.h"
#include "virmani/ebank.h"
#include "virmani/nalozi.h"

namespace
{

bool hasBadAccount(const VIRMANI& order)
{
    return order.status && !TestTR(order.tr2);
}

QString runOf(const VIRMANI& order)
{
    return QString("%1 %2 %3").arg(order.godina.toInt()).arg(QString(order.mesec)).arg(order.brdok.toInt());
}

/// A corrected order stays in sight, and is no longer red.
class LosiRacuni : public ListForm<VIRMANI>
{
public:
    explicit LosiRacuni(const QSet<QString>& runs)
        : ListForm("NALOZI SA LOSIM TEKUCIM RACUNIMA")
    {
        setObjectName("losi_racuni");
        for (auto& order : table.rows())
            if (hasBadAccount(order) && runs.contains(runOf(order)))
                bad += table.rowNumber();
        onlyIf([this] { return bad.contains(table.rowNumber()); });
        column(table.primalac1, "Primalac");
        column(table.tr2, "Racun primaoca").width(22);
        column(table.iznos, "Iznos").picture("99,999,999,999.99");
        freeze(3);
        for (const Field* field : table.fields())
            if (field != &table.primalac1 && field != &table.tr2 && field != &table.iznos)
                column(*field, field->name());
        rowColour([this] { return hasBadAccount(table) ? look::redRow : QColor(); });
        editedBy<EditVirmani>();
        cmdNovi->hide();
        cmdBrisi->hide();
    }

private:
    bool mayChange() override { return sta_radim == ISPRAVKA; }

    QSet<tables::RowNumber> bad;
};

/// The firm's own choice comes first, then that of its program parameters, to which the refusals send the user.
const EBank* programOfFirm()
{
    CurrentFirm firm;
    const Text& ofParameters = values().intsys.ebank;
    const EBank* program = eBank(firm.ebank) ? eBank(firm.ebank) : eBank(ofParameters);
    if (!program)
        refuse(QString(firm.ebank.isEmpty() && ofParameters.isEmpty()
                           ? "Nije izabran program za elektronsko bankarstvo !"
                           : "Izabrani program nije dobar !") +
                   "\n Izbor se vrsi preko menija: SERVIS->PARAMETRI PROGRAMA",
               "Izvoz naloga");
    return program;
}

bool mustHaveGoodAccounts(VIRMANI& orders)
{
    QSet<QString> runs;
    for (auto& order : orders.rows())
        if (hasBadAccount(order))
            runs += runOf(order);
    if (runs.isEmpty())
        return true;
    say("Nije dozvoljen izvoz naloga zato sto postoje nalozi sa losim tekucim racunima !\n"
        "(stavke u tabeli prikazane crvenom bojom)");
    LosiRacuni(runs).exec();
    return false;
}

bool isSaved(const QString& path, const QByteArray& bytes)
try {
    if (!path.isEmpty())
        files::save(path, bytes);
    return !path.isEmpty();
} catch (const ErrorForUser&) {
    return false;
}

} // namespace

QString pathForOrders(const QString& name)
{
    CurrentFirm firm;
    const Text& folder = firm.dir_virman.isEmpty() ? values().intsys.dir_virman : firm.dir_virman;
    const QString path = QDir(files::find(alltrim(folder))).absoluteFilePath(partOfPath(name));
    return files::find(QDir::cleanPath(path));
}

bool IzveziNaloge(VIRMANI& orders, const QString& datoteka)
{
    const EBank* program = programOfFirm();
    if (!program || !mustHaveGoodAccounts(orders) || !ask("Izvoz virmana u eBanking ? "))
        return false;
    const Values& v = values();
    QByteArray bytes;
    if (!attempt([&] {
            bytes = program->write(orders, {v.zimeok, v.zmestook, v.zzirook, v.zmatbroj, QDate::currentDate()});
        }))
        return false;

    QString path = pathForOrders(datoteka + '.' + program->extension);
    if (QFileInfo::exists(path))
        path = fileToSave("Naziv novog dokumenta:", program->extension, path);
    if (!isSaved(path, bytes)) {
        say("GRESKA !!! Pokusaj izvoza na nepostojecu lokaciju");
        return false;
    }
    say(QString("Napravljeno je ukupno: %1 naloga\nu datoteci:%2")
            .arg(zbirNaloga(orders).broj, 4)
            .arg(QDir::toNativeSeparators(path)));
    return true;
}
