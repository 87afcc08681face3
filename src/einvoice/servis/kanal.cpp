// The checks that both services share.
#include "kanal.h"
#include "kanal_mer.h"
#include "kanal_mfin.h"

static void mustHold(bool holds, const QString& otherwise)
{
    if (!holds)
        throw ErrorForUser(otherwise);
}

std::unique_ptr<Kanal> Kanal::of(ErnKanal kanal)
{
    if (kanal == ErnKanal::ministarstvo)
        return std::make_unique<KanalMFin>();
    return std::make_unique<KanalMer>();
}

void Kanal::mustHaveId(qint64 id)
{
    mustHold(id > 0, "Ne postoji ID dokumenta");
}

void Kanal::mustFit(const Posiljka& posiljka)
{
    mustHold(posiljka.xml.size() <= 16 << 20,
             "Ukupna velicina XML-a je veca od 16MB.\r\rMorate da smanjite velicinu priloga!");
}

void Kanal::OtkaziIzlazniDokument(qint64 id, const QString& razlog) const
{
    mustHaveId(id);
    mustHold(!razlog.trimmed().isEmpty(), "Razlog otkazivanja je obavezan");
    mustHold(otkazi(id, razlog), "Servis nije potvrdio otkazivanje.");
}

void Kanal::StornirajIzlazniDokument(qint64 id, const QString& brojStorna, const QString& razlog) const
{
    mustHaveId(id);
    mustHold(!razlog.trimmed().isEmpty(), "Razlog storniranja je obavezan");
    mustHold(storniraj(id, brojStorna, razlog), "Servis nije potvrdio storniranje.");
}

void Kanal::AzurirajStatusDokumenta(qint64 id, bool prihvacen, const QString& razlog) const
{
    mustHaveId(id);
    mustHold(odluci(id, prihvacen, razlog), "Servis nije potvrdio promenu statusa.");
}
