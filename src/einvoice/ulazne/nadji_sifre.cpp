// Looks a received document up in the firm's partners, articles and tariffs.
#include "nadji_sifre.h"
#include "einvoice/stope_pdv.h"
#include "kopija_reda.h"
#include "schema/einvoice.h"
#include "schema/fin.h"
#include "schema/rob.h"

namespace
{

/// The TIP of FAK170; no text when no tariff is meant for this category and rate.
QString tipTarife(const QString& category, double rate)
{
    if (category.startsWith("S") && ZStopaVisaTarifa(rate))
        return "1";
    if (category.startsWith("S") && ZStopaNizaTarifa(rate))
        return "2";
    static const QHash<QString, QString> withoutVat{{"AE20", "1"}, {"AE10", "2"}, {"E", "3"},
                                                    {"O", "4"},    {"OE", "4"},   {"SS", "4"}};
    return rate == 0 ? withoutVat.value(category) : QString();
}

class SifreFirme
{
public:
    SifreFirme(const Folder& data, const QString& ok, QDate today)
        : ok_(ok)
        , today_(today)
        , partners_(data)
        , articles_(data)
        , barcodes_(data)
        , suppliersCodes_(data)
        , tariffs_(data)
    {
        partners_.setOrder(partners_.f112);
        barcodes_.setOrder(barcodes_.rob123);
        suppliersCodes_.setOrder(suppliersCodes_.kuv132);
    }

    /// A blank or a cut tax number would find somebody else.
    std::shared_ptr<const F110> NadjiPartnera(const QString& pib)
    {
        const bool canBeOurs = !pib.isEmpty() && pib.size() <= partners_.pib.width();
        const auto partner = canBeOurs ? jediniRed(partners_.range(ok_, pib)) : nullptr;
        return partner ? partner : std::make_shared<F110>();
    }

    void NadjiArtikl(XmlDokObj::Stavka& stavka, const F110& supplier)
    {
        if (const QString barcode = stavka.barcode.left(13); !barcode.trimmed().isEmpty())
            stavka.oROB120 = jediniRed(barcodes_.range(ok_, barcode));
        if (stavka.oROB120) {
            stavka.bcode_sifra = stavka.oROB120->sifra;
            return;
        }
        if (const QString code = stavka.ext_sifra.left(13);
            !code.trimmed().isEmpty() && !supplier.sifra.isEmpty() && suppliersCodes_.find(ok_, supplier.sifra, code)) {
            stavka.nasa_sifra = suppliersCodes_.sifra;
            stavka.oROB120 = article(stavka.nasa_sifra);
        }
        if (!stavka.oROB120 && stavka.int_sifra.size() == 7)
            stavka.oROB120 = article(stavka.int_sifra);
    }

    /// Gives a note, when there is one to make.
    QString NadjiTarifu(XmlDokObj::Stavka& stavka)
    {
        static const QStringList categories{"S", "AE", "AE10", "AE20", "Z", "E", "R", "O", "OE", "SS", "N", ""};
        if (!categories.contains(stavka.kat_poreza))
            return "Nepoznata sifra kategorije poreza : '" + stavka.kat_poreza + "'";
        if (stavka.sema_poreza.isEmpty() || !QStringLiteral("VAT,FRE,NO-VAT").contains(stavka.sema_poreza))
            return "Nepoznato ime seme poreza: '" + stavka.sema_poreza + "'";
        if (const QString tip = tipTarife(stavka.kat_poreza, stavka.prc_poreza); !tip.isEmpty())
            stavka.oFAK170 = tariff(tip);
        return {};
    }

private:
    std::shared_ptr<const ROB120> article(const QString& sifra)
    {
        return !sifra.trimmed().isEmpty() && articles_.find(ok_, sifra) ? kopijaReda<ROB120>(articles_) : nullptr;
    }

    /// The first of several, when all have one rate.
    std::shared_ptr<const FAK170> tariff(const QString& tip)
    {
        const auto first = [&](auto fits) {
            std::shared_ptr<const FAK170> found;
            for (const FAK170& row : tariffs_.range(ok_)) {
                if (!row.aktivna || row.tip != tip || !fits(row))
                    continue;
                if (found && found->porez != row.porez)
                    return std::shared_ptr<const FAK170>();
                if (!found)
                    found = kopijaReda(row);
            }
            return found;
        };
        const auto valid =
            first([&](const FAK170& row) { return QDate(row.datumod) <= today_ && today_ <= QDate(row.datumdo); });
        return valid ? valid : first([](const FAK170&) { return true; });
    }

    const QString ok_;
    const QDate today_;
    Open<F110> partners_;
    Open<ROB120> articles_, barcodes_;
    Open<KUV130> suppliersCodes_;
    Open<FAK170> tariffs_;
};

} // namespace

void NadjiSifre(const Folder& data, const QString& ok, XmlDokObj& dok, QString* log, QDate today)
{
    SifreFirme firm(data, ok, today);
    dok.DOB.oF110 = firm.NadjiPartnera(dok.DOB.pib.trimmed());
    for (XmlDokObj::Stavka& stavka : dok.STAVKE) {
        firm.NadjiArtikl(stavka, *dok.DOB.oF110);
        if (const QString note = firm.NadjiTarifu(stavka); log && !note.isEmpty())
            *log += "\r\n" + note;
    }
}
