// The kind of a partner, his accounts and his telephones.
#include "partner.h"

constexpr int inostranstvo = 10;

int tipkomitenta(const Folder& data, const QString& ok, const QString& sifra)
{
    Open<F110> partner(data);
    if (!partner.find(ok, sifra))
        return 0;
    const int relation = partner.povez > 3 ? 0 : std::max(partner.povez.toInt(), 1);
    const bool isAbroad = partner.area == "2" || partner.area == "3" || partner.area == "9";
    return relation + (isAbroad ? inostranstvo : 0);
}

QString opisTipaKomitenta(int tip)
{
    static const QStringList relations{"", "NEPOVEZANO PRAVNO LICE", "MATICNO I ZAVISNO PRAVNO LICE",
                                       "OSTALA POVEZANA PRAVNA LICA"};
    const QString relation = relations.value(tip % inostranstvo);
    return relation.isEmpty() ? relation : relation + (tip > inostranstvo ? " U INOSTRANSTVU" : " U ZEMLJI");
}

QString uzmitrkom(const Folder& data, const QString& ok, const QString& sifra)
{
    QString line;
    if (sifra.trimmed().isEmpty())
        return line;
    Open<F110TR> accounts(data);
    for (auto& account : accounts.range(ok, sifra))
        if (account.aktivan && !account.tr.isEmpty())
            line += QString(account.tr).trimmed() + "; ";
    return line;
}

QString telefoniPartnera(const F110& partner)
{
    const auto ended = [](const Text& number, const char* end) {
        return number.isEmpty() ? QString() : QString(number).trimmed() + end;
    };
    return ended(partner.centrala, "; ") + ended(partner.tel, ";") + ended(partner.fax, ";");
}
