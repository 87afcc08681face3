// Enters, posts and books one document of the sample.
#include "libs/session/datum.h"
#include "poslovanje.h"
#include "rob/brojaci.h"

SampleDocument::SampleDocument(const Sample& sample, const QString& org, int vp, QDate day, const QString& kom,
                               bool isPosted)
    : data_(sample.data())
{
    head.ok = sample.ok;
    head.org = org;
    head.vp = vp;
    head.brdok = VAL_BRDOK(data_, sample.ok, org, vp);
    head.datdok = day;
    head.kom = kom;
    head.status = isPosted ? proknjizeno : "";
    head.user = "ADMIN";
    item.take(head);
}

void SampleDocument::next(const QString& sifra, double kol, std::optional<double> cena)
{
    Open<ROB120> goods(data_);
    const bool isArticle = goods.find(head.ok, sifra); // all else bears the general rate
    item.rbr += 1;
    item.sifra = sifra;
    item.kol = kol;
    item.cena = cena.value_or(SRANJECENA(data_, article()));
    item.vrs = kol * item.cena;
    item.tarifa = isArticle ? double(goods.tarifa) : 1;
    item.zstopa = isArticle ? double(goods.zstopa) : 20;
}

double SampleDocument::post(std::optional<double> cena)
{
    if (head.status.isEmpty()) {
        REZERVISI(data_, article(), item.vp.toInt(), item.kol, 0);
        return 0;
    }
    Open<ROB520> line(data_);
    line.take(item);
    line.cena = cena.value_or(item.cena);
    line.vrs = line.kol * line.cena;
    line.append();
    UPIS530(data_, line);
    PROSCENA(data_, article());
    if (Open<ROB530> stock(data_); item.vp == 11 && article().findIn(stock)) {
        setFields(stock, "DATUL POSLULAZ NC FC",
                  {item.datdok.value(), item.kol.value(), line.cena.value(), line.cena.value()});
        stock.store();
    }
    isOnCard_ = true;
    head.vrz += line.vrs;
    return line.vrs;
}

void SampleDocument::book(const QString& vd, const std::function<void(FinNalog&)>& postings)
{
    FinNalog journal(data_, {head.ok, vd, FinNalog::sledeci, head.datdok}, true);
    postings(journal);
    head.vd = vd;
    head.nalog = journal.nalog();
    journal.FORMF200();
}

Knjizenje SampleDocument::posting(double iznos, const QString& konto, int kod) const
{
    const int vp = head.vp.toInt(), brdok = head.brdok.toInt();
    const QString text = head.brrac.isEmpty() ? QString("%1/%2").arg(brdok).arg(vp) : QString(head.brrac);
    return {iznos, konto, kod, {}, head.datdok, head.org, text, 0, vp, brdok};
}

Knjizenje SampleDocument::partnerPosting(double iznos, const QString& konto, int kod, int valuta) const
{
    Knjizenje ofPartner = posting(iznos, konto, kod);
    ofPartner.sifra = head.kom;
    ofPartner.valuta = valuta;
    return ofPartner;
}

void SampleDocument::finish()
{
    if (isOnCard_)
        addHead<ROB510>();
}

void SampleDocument::add(AnyTable&& table, const Row& from, const QString& names, const QVariantList& values)
{
    table.take(from);
    setFields(table, names, values);
    datum_new(table);
    table.append();
}
