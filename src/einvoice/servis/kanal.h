// What can be done with an invoice at a service, the same at the ministry and at the provider.
// Nothing here shows anything: what does not succeed is an ErrorForUser.
#pragma once
#include "einvoice/izlazne/vrste.h"
#include "einvoice/ulazne/utf8_translit.h"
#include "posalji_jednom.h"

enum class Smer { izlaz, ulaz };

struct StatusNaServisu {
    QString Status; ///< translated
    QDateTime izmena;
    bool jePoslat = false, jeOdobren = false;
    QString opisSlanja, opisOdobrenja;         ///< what messages say when it is not the one, or not the other
    QList<std::pair<QString, QString>> podaci; ///< all that is known of it, each with its label
};

struct Posiljka {
    QByteArray xml;
    bool saljicrf = false; ///< on to the central register of invoices
};
using PripremaPosiljke = std::function<std::optional<Posiljka>()>; ///< none: the user has given up

class Kanal
{
public:
    /// With the keys of the current user.
    static std::unique_ptr<Kanal> of(ErnKanal);
    virtual ~Kanal() = default;

    virtual ErnKanal broj() const = 0;

    /// The call of `posaljiJednom`. After a failure it may be repeated, whatever became of the first.
    virtual qint64 posalji(StanjeSlanja&, const PripremaPosiljke&) const = 0;
    virtual StatusNaServisu StatusDokumenta(qint64 id, Smer) const = 0;
    /// The XML of a received invoice, in the letters of the tables. Its files may have been cut out.
    virtual QString preuzmi(qint64 id, QList<IzdvojenPrilog>& prilozi) const = 0;

    void OtkaziIzlazniDokument(qint64 id, const QString& razlog) const;
    void StornirajIzlazniDokument(qint64 id, const QString& brojStorna, const QString& razlog) const;
    void AzurirajStatusDokumenta(qint64 id, bool prihvacen, const QString& razlog) const;

protected:
    // Each is true when the answer says that it was done.
    virtual bool otkazi(qint64 id, const QString& razlog) const = 0;
    virtual bool storniraj(qint64 id, const QString& brojStorna, const QString& razlog) const = 0;
    virtual bool odluci(qint64 id, bool prihvacen, const QString& razlog) const = 0;

    static void mustHaveId(qint64);
    static void mustFit(const Posiljka&);
};
