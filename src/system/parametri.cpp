// New rows, and what stands in for the values that older rows have not set.
#include "parametri.h"
#include "libs/session/values.h"
#include "platform/secrets/vault.h"
#include "platform/tables/change.h"
#include "platform/tables/disk/paths.h"
#include "schema/row_of_firm.h"

static void ifUnset(std::initializer_list<Field*> fields, const QVariant& value)
{
    for (Field* field : fields)
        if (field->isBlank())
            field->set(value);
}

static void setNewParametri(INTSYS& row)
{
    ifUnset({&row.mozeminus, &row.izborminus, &row.lizborgr,   &row.artplus,   &row.ltezina,   &row.lzapremina,
             &row.potpisdir, &row.printpecat, &row.printdatum, &row.lzvezda,   &row.lsumlager, &row.lkredit,
             &row.lprodavac, &row.pocenovn,   &row.lnbs,       &row.racunprim, &row.knjizirob, &row.knjizifin,
             &row.devizno,   &row.srval,      &row.lbarcode,   &row.mozepozadi},
            "N");
    ifUnset({&row.mozezebra, &row.lrezerva, &row.prodkol, &row.lvaluta}, "D");
    ifUnset({&row.ndec, &row.ndeccena, &row.ndeckol, &row.ndecvrd, &row.ndeccenamp}, 2);
    row.ndeccenamt = 4;
    row.fak_title = 1;
    row.tipniv = "P";
    row.tipfakture = "A";
    row.autoknjizi = true;
    row.autorobfin = true;
}

static void mendForForm(INTSYS& row)
{
    ifUnset({&row.tipdevfak}, "A");
    ifUnset({&row.rn_stanje, &row.pp_auto, &row.art_auto, &row.os_auto, &row.konvjjmkol, &row.ernperiod}, 1);
}

static void mendForWork(INTSYS& row)
{
    ifUnset({&row.pp_auto, &row.art_auto, &row.os_auto, &row.prikupi}, 1);
    ifUnset({&row.ndeckol, &row.ndeccena, &row.ndeccenamp, &row.ndecvrd}, 2);
    ifUnset({&row.ndeccenamt}, 4);
}

/// What the form shows in the place of these is stored only with a new row, or when the user saves.
static void propose(INTSYS& row, int poslgodina)
{
    ifUnset({&row.redpostr}, 80);
    ifUnset({&row.fp_duznaz}, 32);
    if (QString(row.apr_godina).toInt() == 0)
        row.apr_godina = QString::number(poslgodina).right(2);
}

static bool haveSameValues(const Row& stored, const Row& copy)
{
    return std::ranges::all_of(copy.fields(), [&](const Field* field) {
        const Field* own = stored.field(field->name());
        return !own->exists() || own->value() == field->value();
    });
}

/// Gives the row on which the table stands, mended. It is stored so too, unless somebody holds it just now.
static void readMended(INTSYS& table, void (*mend)(INTSYS&), INTSYS& row)
{
    const auto read = [&] {
        row.take(table);
        mend(row);
    };
    read();
    if (haveSameValues(table, row) || !table.mayChange() || !table.lock(0))
        return;
    read();
    table.take(row);
    try {
        table.store();
    } catch (const TableError& error) {
        table.reread();
        if (!error.isOfFolder())
            throw;
    }
    table.unlock();
}

void takeOptions(INTSYS& options, const INTSYS& row)
{
    options.take(row);
    options.ftp_pass.clear();
}

void loadOptions(const Folder& data, const QString& ok, INTSYS& options)
{
    takeOptions(options, Values().intsys);
    if (!tables::findFile(INTSYS::pathIn(data) + ".DBF").isEmpty()) {
        if (Open<INTSYS> table(data); table.find(ok)) {
            INTSYS row;
            readMended(table, mendForWork, row);
            takeOptions(options, row);
        }
    }
    ifUnset({&options.redpostr}, 44);
    ifUnset({&options.fp_duznaz}, 32);
    options.ndeccenamp = std::min<double>(options.ndeccenamp, 2);
}

void readParametri(const Folder& data, const QString& ok, int poslgodina, INTSYS& row)
{
    row.blank();
    row.ok = ok;
    setNewParametri(row);
    mendForForm(row);
    propose(row, poslgodina);

    Open<INTSYS> table(data);
    findOrAddRowOfFirm(table, row.ok, &row);
    readMended(table, mendForForm, row);
    propose(row, poslgodina);
}

bool storeParametri(const Folder& data, const INTSYS& edited, const QString& ftpPassword)
{
    const QString secret = Vault().encrypt(ftpPassword.trimmed());
    Open<INTSYS> table(data);
    findOrAddRowOfFirm(table, edited.ok, &edited);
    if (!table.lock())
        return false;
    INTSYS row;
    row.take(edited);
    row.plu_brojac = table.plu_brojac; // others have counted on while the form was open
    row.ftp_pass = secret.isEmpty() ? QString(table.ftp_pass) : secret;
    table.take(row);
    if (!secret.isEmpty() && table.ftp_pass != secret) {
        table.reread();
        throw ErrorForUser("Lozinka ne moze da se sacuva dok se ne azurira struktura tabele INTSYS.");
    }
    table.store();
    return true;
}
