// Users of public funds: their register, and whose invoices go on to the central register of invoices.
#pragma once
#include <QString>

struct KorisnikJavnihSredstava {
    enum Ishod { postoji, nePostoji, nijeProveren };

    Ishod ishod = nijeProveren;
    QString pib = {}, mb = {}, tip = {};
};

/// Asks the address in the setting KJS_REGISTAR, with the number at its end, for {"pib", "mb", "tip"}; 404 says that
/// there is no such user.
KorisnikJavnihSredstava kjs_trazijbkjs(const QString& jbkjs);

/// One of this type is treated as any other firm.
inline bool ideBezJbkjs(const QString& tipKjs)
{
    return tipKjs == "8";
}

bool predlogZaCrf(const QString& jbkjs, const QString& tipKjs, int vp);
