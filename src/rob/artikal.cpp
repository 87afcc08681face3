// Makes and seeks the marks of an article.
#include "artikal.h"
#include "schema/system.h"

constexpr int lastPlu = 999'999;

QString ean8(const QString& sifra)
{
    int sum = 0;
    for (int i = 0; i < sifra.size(); ++i)
        sum += std::max(sifra[i].digitValue(), 0) * (i % 2 ? 1 : 3);
    return sifra + QString::number((10 - sum % 10) % 10);
}

bool findByBarcode(ROB120& articles, const QString& ok, const QString& barcode)
{
    for (const Tag* order : {&articles.rob123, &articles.rob125, &articles.rob126}) {
        articles.setOrder(*order);
        if (!barcode.isEmpty() && articles.find(ok, barcode))
            return true;
    }
    return false;
}

static int pluAfter(const Folder& data, const QString& ok, int counter)
{
    Open<ROB120> articles(data);
    articles.setOrder(articles.rob127);
    for (bool on = articles.last(); on && articles.plu > counter; on = articles.previous())
        if (articles.ok == ok)
            counter = articles.plu.toInt();
    if (counter < lastPlu)
        return counter + 1;

    int free = 1;
    for (bool on = articles.findNear(free); on && articles.plu <= free; on = articles.next())
        if (articles.ok == ok && articles.plu == free)
            ++free;
    return free <= lastPlu ? free : 0;
}

int daj_novi_plu(const Folder& data, const QString& ok)
{
    Open<INTSYS> parameters(data);
    if (!parameters.find(ok) || !parameters.lock())
        return 0;
    const int plu = pluAfter(data, ok, parameters.plu_brojac.toInt());
    if (plu) {
        parameters.plu_brojac = plu;
        parameters.store();
    }
    return plu;
}

bool isShortNameTaken(const Folder& data, const QString& ok, const QString& name)
{
    Open<ROB120> articles(data);
    articles.setOrder(articles.rob124);
    return articles.find(ok.toUpper(), name.toUpper());
}

QString dodeli_naziv2(const Folder& data, const QString& ok, const QString& base, int length)
{
    QString name = base.left(length).trimmed();
    for (int number = 1; !name.isEmpty() && isShortNameTaken(data, ok, name); ++number)
        name = number > 99 ? QString() : base.left(length - 2).trimmed() + QString::asprintf("%02d", number);
    return name;
}
