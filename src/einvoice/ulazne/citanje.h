// What the files that read a received document have in common. For this folder only.
#pragma once
#include "einvoice/ubl/node.h"
#include "xml_dok_obj.h"

namespace citanje
{

using ubl::Node;

double broj(const Node&);    ///< as far as its text is a number
qint64 ceoBroj(const Node&); ///< 0 for one that no id or code can be
int sifra(const Node&);
QString redovi(const ubl::Nodes&); ///< their texts, with CR LF between them

class XmlDokRdr
{
public:
    explicit XmlDokRdr(QString* log)
        : log_(log)
    {
    }
    XmlDokObj DajObj(const Node& root) &&;

private:
    void Citaj_DocHeader(const Node&);
    void Citaj_Dokument(const Node&);
    void Citaj_Zaglavlje(const Node& dokument);
    void Citaj_Isporuke(const ubl::Nodes&);
    void Citaj_RekapIznosa(const Node&);
    void Citaj_ZaPlacanje(const Node&);
    void Citaj_DodTros(const Node&);
    void odrediVrstu();

    // citaj_stavke.cpp
    void Citaj_Stavku(const Node&, bool isInvoice);
    void Citaj_Artikl(const Node& item, XmlDokObj::Stavka&);
    void Citaj_Artikl_RabatCena(const ubl::Nodes&, double tolerance, XmlDokObj::Stavka&);
    void Citaj_Artikl_RabatStavka(const ubl::Nodes&, XmlDokObj::Stavka&);

    // citaj_priloge.cpp
    void Citaj_Priloge(const ubl::Nodes&);

    // citaj_porez.cpp
    void Citaj_Avanse(const Node& dokument);
    XmlDokObj::Porez Citaj_TaxTotal(const ubl::Nodes&);
    XmlDokObj::Porez Citaj_TaxTotal_1(const Node&);

    QDate datum(const Node&);
    QString CitajAtribut(const Node&, const QString& name);
    void SnimiGresku(const QString& note);
    void javi(const PorukaUvoza&);

    XmlDokObj dok_;
    QString* log_;
};

} // namespace citanje
