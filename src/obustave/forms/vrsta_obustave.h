// The kinds of deduction, as far as their forms differ.
#pragma once
#include <QString>

/// Union dues and local self-contributions: rate, account and validity are the creditor's, the worker is only a member.
inline bool isClanarina(const QString& vob)
{
    return vob == u"SIN" || vob == u"SDP";
}

/// The "other" deductions: they may have an end, and a payee who is no creditor with a code.
inline bool isOstala(const QString& vob)
{
    return vob == u"OBF" || vob == u"OBP";
}
