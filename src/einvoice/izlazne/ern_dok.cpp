// Names, dates and totals of a loaded document, as its kind reads them from the header.
#include "ern_dok.h"
#include "einvoice/refuse_if.h"
#include "platform/text/numbers.h"

namespace
{

template <class Party> QString registeredName(const Party& party)
{
    if (!party.nazivapr.isEmpty())
        return QString(party.nazivapr).trimmed();
    return (QString(party.naziv1).trimmed() + ' ' + QString(party.naziv2).trimmed()).trimmed();
}

ErnIznosi totalsOf(double lines, double charges, double withVat)
{
    return {ROUND(lines, 2), ROUND(lines + charges, 2), ROUND(withVat, 2), 0, charges};
}

} // namespace

QString ErnDok::brojracuna() const
{
    return QString(zaglavlje.ern_brdok).trimmed();
}

QString ErnDok::prodavacnaziv() const
{
    return registeredName(firma);
}

QString ErnDok::kupacnaziv() const
{
    return registeredName(partner);
}

QString ErnDok::kupacmatbroj() const
{
    return QString(partner.matbroj.isEmpty() ? partner.jmbg : partner.matbroj).trimmed();
}

QString ErnDok::pozivnabrojupl() const
{
    const QString ending = QString::number(zaglavlje.brdok.toInt()) + '-' + zaglavlje.kom.padded();
    return vrsta.isOnAdvance() ? ending : zaglavlje.org.padded() + '-' + ending;
}

QDate ErnDok::datumfak() const
{
    return vrsta.isOnAdvance() ? zaglavlje.datdok : zaglavlje.datfak;
}

QDate ErnDok::DatumValuteRacuna() const
{
    if (vrsta.isRetail() || vrsta.family == ErnVrsta::odlozena)
        return QDate(zaglavlje.datdok).addDays(zaglavlje.val.toInt());
    return zaglavlje.datval;
}

QDate ErnDok::DatumPoreskeObaveze() const
{
    if (vrsta.isOnAdvance())
        return zaglavlje.datval;
    return vrsta.family == ErnVrsta::veleprodaja && vrsta.isNote() ? zaglavlje.datfak : zaglavlje.datdok;
}

int ErnDok::SifraDatumaPoreskeObaveze() const
{
    if (vrsta.kodtipdok == ErnVrsta::odobrenje)
        return 0;
    static const QHash<int, QList<int>> byChoice = {
        {ErnVrsta::zaduzenje, {3, 3, 35, 0}},
        {ErnVrsta::racun, {35, 35, 3, 432, 0}},
        {ErnVrsta::avansniRacun, {432, 432, 0}},
    };
    const int type = vrsta.kodtipdok == ErnVrsta::ispravka ? ErnVrsta::racun : vrsta.kodtipdok;
    const int code = byChoice.value(type).value(zaglavlje.pdvobaveza.toInt(), -1);
    refuseIf(code < 0, "SifraDatumaPoreskeObaveze nije definisana !");
    return code;
}

std::pair<QDate, QDate> ErnDok::PeriodFakturisanja() const
{
    if (vrsta.family != ErnVrsta::veleprodaja && vrsta.family != ErnVrsta::finansijska)
        return {};
    const QDate from = zaglavlje.datumod, to = zaglavlje.datumdo;
    if (!zaglavlje.ern_refdok.isEmpty()) {
        refuseIf(!vrsta.isNote(), "Referentni dokument mora da bude prazan kod 'obicne' fakture!");
        return {};
    }
    if (!vrsta.isNote() && !from.isValid() && !to.isValid())
        return {};
    refuseIf(!from.isValid() || !to.isValid() || from > to, "Period fakturisanja nije ispravno unet!");
    return {from, to};
}

bool ErnDok::FinansijskiProknjizen() const
{
    if (vrsta.isRetail() || zaglavlje.vd.isEmpty())
        return false;
    return vrsta.isOnAdvance() ? !zaglavlje.brnal.isBlank() : !zaglavlje.osdok.isEmpty();
}

bool ErnDok::hasExtraCosts() const
{
    return (vrsta.family == ErnVrsta::veleprodaja || vrsta.family == ErnVrsta::avans) && !zaglavlje.trprev.isBlank();
}

TariffKey ErnDok::tariffOfExtraCosts() const
{
    return {zaglavlje.tarifaprev.toInt(), zaglavlje.pdv_katt, zaglavlje.pdv_osnovt};
}

const ErnTarifa* ErnDok::tarifa(const TariffKey& key) const
{
    const auto found = std::ranges::find(portarife, key, &ErnTarifa::key);
    return found == portarife.end() ? nullptr : &*found;
}

bool ErnDok::hasTaxedLine() const
{
    return chargesVat() && std::ranges::any_of(stavke, [this](const ErnStavka& line) {
               const ErnTarifa* ofLine = tarifa(line.tariff);
               return ofLine && ofLine->isTaxed();
           });
}

ErnIznosi ErnDok::RekapIznosa() const
{
    const ErnZaglavlje& head = zaglavlje;
    if (vrsta.isRetail())
        return {ROUND(head.roba - head.porez - head.popust - head.vtng, 2), ROUND(head.vrz - head.porez, 2), head.vrz};
    if (vrsta.family == ErnVrsta::finansijska)
        return totalsOf(head.iznos, 0, head.svega);
    if (vrsta.family == ErnVrsta::odlozena)
        return totalsOf(head.iznos - head.rabat, 0, head.svega);
    return totalsOf(head.iznos - head.rabat + head.iznosusl - head.rabatusl + head.akcizaizn, head.trprev, head.svega);
}

ErnIznosi ErnDok::RekapIznosaIzStavki() const
{
    double base = 0, tax = 0;
    for (const ErnStavka& line : stavke) {
        base += line.osn_por;
        tax += line.izn_por;
    }
    if (vrsta.isRetail())
        return totalsOf(base, 0, base + tax);
    return totalsOf(base, zaglavlje.trprev, base + tax + zaglavlje.trprev + zaglavlje.porprevizn);
}

double ErnDok::AvansiIznos() const
{
    double sum = 0;
    for (const ErnAvans& advance : avansi)
        sum += advance.svega;
    return ROUND(sum, 2);
}
