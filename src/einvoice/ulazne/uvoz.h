// What the four kinds of import have in common. For this folder only.
#pragma once
#include "schema/fin.h"
#include "xml_dok_import.h"

namespace uvoz
{

/// Writes the rows of a document and gives its number. It runs inside a change, so all that had to be said or asked has
/// been by then. None: the import was refused or given up.
using Upis = std::function<QString()>;

struct XmlDokImport {
    const Values& firma;
    const XmlDokObj& dok;
    const ERNDOK310& ulaz;
    const F110& dobavljac; ///< blank when he is not known
    const RazgovorUvoza& razgovor;

    // uvoz_kalkulacije.cpp
    Upis UveziKalkulaciju(PreracunKolCen) const;
    // uvoz_pdv.cpp
    Upis UveziRacunZaTroskove() const;
    Upis UveziPlaceniAvans() const;
    Upis UveziInterniRacunAvans() const;

    QDate DajDatumPrometa() const;
    bool firmaJeUPdv() const { return !firma.zpepdv.isEmpty(); }
    bool dobavljacJeUPdv() const { return !dobavljac.pepdv.isEmpty(); }
    /// The advances that the document settles, tied to what was written for it.
    void upisiAvanse(const QString& vatKind, const QString& org, int vp, int brdok) const;

    template <class Type> void potpisi(Type& row) const
    {
        row.ok = firma.zok;
        row.user = row.user_new = firma.cuser;
        row.dat_new = QDateTime::currentDateTime();
    }
};

/// Subtotals as the VAT books want them. One of category S at neither of the two rates is in none.
struct PorezPoStopama {
    double osn_os = 0, pdv_os = 0; ///< general rate
    double osn_ps = 0, pdv_ps = 0; ///< lower rate
    double bez_pdv = 0;

    void add(const XmlDokObj::Tarifa&);
    double osnovica() const { return osn_os + osn_ps; }
    double pdv() const { return pdv_os + pdv_ps; }
    double ukupno() const { return osnovica() + pdv() + bez_pdv; }

    template <class Type> void putInto(Type& row) const
    {
        row.osn_os = osn_os;
        row.pdv_os = pdv_os;
        row.osn_ps = osn_ps;
        row.pdv_ps = pdv_ps;
        row.bez_pdv = bez_pdv;
    }
};

inline const char* daNe(bool yes)
{
    return yes ? "D" : "N";
}

/// Of what a counter gave: an ErrorForUser when it gave none.
int dobijenBroj(int number);

QString brojKalkulacije(const Values& firma, const QString& org, int vp, int brdok);
QString brojUKnjizi(const Values& firma, const char* book, int period, int rbr);

} // namespace uvoz
