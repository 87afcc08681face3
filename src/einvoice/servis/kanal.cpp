// The checks that both services share.
#include "kanal.h"
#include "einvoice/refuse_if.h"
#include "kanal_mer.h"
#include "kanal_mfin.h"

std::unique_ptr<Kanal> Kanal::of(ErnKanal kanal)
{
    if (kanal == ErnKanal::ministarstvo)
        return std::make_unique<KanalMFin>();
    return std::make_unique<KanalMer>();
}

void Kanal::mustHaveId(qint64 id)
{
    refuseIf(id <= 0, "Ne postoji ID dokumenta");
}

void Kanal::mustFit(const Posiljka& posiljka)
{
    refuseIf(posiljka.xml.size() > 16 << 20,
             "Ukupna velicina XML-a je veca od 16MB.\r\rMorate da smanjite velicinu priloga!");
}

void Kanal::OtkaziIzlazniDokument(qint64 id, const QString& razlog) const
{
    mustHaveId(id);
    refuseIf(razlog.trimmed().isEmpty(), "Razlog otkazivanja je obavezan");
    refuseIf(!otkazi(id, razlog), "Servis nije potvrdio otkazivanje.");
}

void Kanal::StornirajIzlazniDokument(qint64 id, const QString& brojStorna, const QString& razlog) const
{
    mustHaveId(id);
    refuseIf(razlog.trimmed().isEmpty(), "Razlog storniranja je obavezan");
    refuseIf(!storniraj(id, brojStorna, razlog), "Servis nije potvrdio storniranje.");
}

void Kanal::AzurirajStatusDokumenta(qint64 id, bool prihvacen, const QString& razlog) const
{
    mustHaveId(id);
    refuseIf(!odluci(id, prihvacen, razlog), "Servis nije potvrdio promenu statusa.");
}
