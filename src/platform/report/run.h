// Making a report from a layout and its data.
#pragma once
#include "document.h"
#include "rows.h"

namespace report
{

struct Layout;

/// Gives a process-wide value by its name; an invalid one when there is none.
using Values = std::function<QVariant(const QString& name)>;

/// Prints the rows as the layout says, from the first to the last; then the table stands on its row again. Throws
/// Error.
///
///     const auto document = report::run("LISTIC", payslips, [](auto& name) { return values().value(name); });
///     document.savePdf("Listici/01/2024/03/1/0000017.pdf");
Document run(const QString& layout, Data&, const Values& = {});
Document run(const Layout&, Data&, const Values& = {});

} // namespace report
