// Takes numbers from counters, and sets counters.
#include "brojaci.h"
#include "schema/einvoice.h"

namespace
{

/// One counter, which nobody else can alter until `commit`. `kind` is the third part of its key.
template <class Type> struct Brojac : Open<Type> {
    Brojac(const Folder& data, const QString& ok, const QString& org, const char* kind, const QVariant& value)
        : Open<Type>(data)
        , change(this->path())
    {
        Type wanted;
        wanted.ok = ok;
        wanted.org = org;
        wanted.field(kind)->set(value);
        isNew = !this->findSame(wanted);
        if (isNew) {
            this->take(wanted);
            this->append();
        }
    }

    int set(int number)
    {
        this->brdok = number;
        this->store();
        change.commit();
        return number;
    }

    int nextNumber()
    {
        if (this->lock() && this->brdok < 99'999)
            return set(this->brdok.toInt() + 1);
        change.commit(); // else the change of the caller would be lost too
        return 0;
    }

    tables::Change change;
    bool isNew;
};

} // namespace

int VAL_BRDOK(const Folder& data, const QString& ok, const QString& org, int vp)
{
    return Brojac<ROB230>(data, ok, org, "VP", vp).nextNumber();
}

int VAL_BRDOK_MR(const Folder& data, const QString& ok, const QString& org, int vp)
{
    return Brojac<MR230>(data, ok, org, "VP", vp).nextNumber();
}

int VALDOK_BRDOK(const Folder& data, const QString& ok, const QString& dok, const QString& org)
{
    return Brojac<PDV230>(data, ok, org, "DOK", dok).nextNumber();
}

int BROJAC_BRDOK(const Folder& data, const QString& ok, const QString& org, int vp)
{
    Brojac<ROB230> counter(data, ok, org, "VP", vp);
    counter.change.commit();
    return counter.brdok.toInt();
}

bool TESTBROJAC(const Folder& data, int vp)
{
    Open<ROB130> kind(data);
    return kind.find(vp) && kind.brojac;
}

PorukaBrojaca SetRobBrojac(const Folder& data, const RobniDokument& last)
{
    Brojac<ROB230> counter(data, last.ok, last.org, "VP", last.vp);
    const bool wasRight = !counter.isNew && counter.brdok == last.brdok;
    counter.set(last.brdok);
    if (wasRight)
        return {};
    return {QString("Postavljen na broj: %1").arg(last.brdok), "BROJAC DOKUMENATA", 5};
}

PorukaBrojaca SetRobBrojac2(const Folder& data, const QString& ok, const QString& org)
{
    tables::Change change(ROB230::pathIn(data));
    const PorukaBrojaca said = SetRobBrojac(data, {ok, org, 93, lastBrdok<SAS610>(data, ok, org)});
    change.commit();
    return said;
}

/// The last number that a transfer of this kind bears in the unit that received it.
static int lastReceived(const Folder& data, const QString& ok, const QString& org1, int vp)
{
    Open<ROB050> transfers(data);
    transfers.setOrder(transfers.rob052);
    transfers.setRange(ok, org1, vp);
    transfers.last();
    return transfers.brdok1.toInt();
}

static int setTransferCounter(const Folder& data, RobniDokument lastTransfer)
{
    auto& [ok, org, vp, brdok] = lastTransfer;
    brdok = std::max(brdok, lastBrdok<ROB710>(data, ok, org, vp));
    SetRobBrojac(data, lastTransfer);
    return brdok;
}

PorukaBrojaca SetRobBrojacIntOtp(const Folder& data, const QString& ok, const QString& org, int vp)
{
    tables::Change change(ROB230::pathIn(data));
    const int last = setTransferCounter(data, {ok, org, vp, lastBrdok<ROB050>(data, ok, org, vp)});
    change.commit();
    return {QString("Postavljen brojac na: %1").arg(last), "BROJACI DOKUMENATA"};
}

PorukaBrojaca SetRobBrojacIntPri(const Folder& data, const QString& ok, const QString& org, int vp)
{
    tables::Change change(ROB230::pathIn(data));
    const int last = setTransferCounter(data, {ok, org, vp, lastReceived(data, ok, org, vp + 10)});
    change.commit();
    return {QString("Postavljen brojac na: %1").arg(last), "BROJACI DOKUMENATA"};
}

PorukaBrojaca SetRobBrojacIntPrenos(const Folder& data, const QString& ok, const QString& org, int vp,
                                    const QString& org1, int vp1)
{
    tables::Change change(ROB230::pathIn(data));
    const int sent = setTransferCounter(data, {ok, org, vp, lastBrdok<ROB050>(data, ok, org, vp)});
    const int received = setTransferCounter(data, {ok, org1, vp1, lastReceived(data, ok, org1, vp)});
    change.commit();
    return {QString("Postavljeni na brojeve: \n%1   za VP %2\n%3   za VP %4")
                .arg(sent)
                .arg(vp, 2)
                .arg(received)
                .arg(vp1, 2),
            "BROJACI DOKUMENATA"};
}
