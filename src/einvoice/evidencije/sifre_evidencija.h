// The coded values of VAT records. The first generation of the service names them, the second numbers them.
#pragma once
#include <QColor>
#include <QVariant>

struct SifraEvidencije {
    QString name; ///< none when only the second generation has it
    std::optional<int> number;
    QString text;
};

struct SifarnikEvidencije {
    QList<SifraEvidencije> codes;
    QString whenUnset = {};
    bool isStatus = false; ///< its names come in any case of letters, and with more behind them

    const SifraEvidencije* find(const QVariant& nameOrNumber) const;
    QString textOf(const QVariant& nameOrNumber) const; ///< no text for one that is not known
};

namespace sifre
{
extern const SifarnikEvidencije period, vrstaPerioda, tipDokumenta, smer, osnovOdabira, povezanaFaktura, interniObracun;
extern const SifarnikEvidencije status, statusPrethodnog; ///< the same numbers mean different things in the two

inline const QString evidentirano = "EVIDENTIRANO", zamenjeno = "ZAMENJENO", ponisteno = "PONISTENO",
                     korigovano = "KORIGOVANO";
} // namespace sifre

QColor FarbajStatusPojPdvPrijava(const QString& translated);
