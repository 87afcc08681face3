// The functions of layouts.
#pragma once
#include <QVariant>

namespace report
{

/// A function that layouts can call. All of them only compute.
struct Function {
    const char* name;
    int fewest, most; ///< arguments
    QVariant (*of)(const QVariantList&);
};

/// By its name in capitals; null when there is none.
const Function* findFunction(QStringView name);

} // namespace report
