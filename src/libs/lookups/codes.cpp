#include "codes.h"
#include "libs/controls/shown.h"
#include "platform/text/codepage.h"

Codes::Codes(const Text& code, const QString& header)
    : code_(code)
{
    column(code, header);
    within();
}

Codes::Codes(const Text& code, const QString& header, QString (*shown)(const Text&), QString (*stored)(const QString&))
    : code_(code)
    , stored_(stored)
{
    column(header, [&code, shown] { return shown(code); });
    within();
}

Codes& Codes::name(const Field& field, const QString& header)
{
    const auto text = [&field] { return field.value().toString(); };
    return column(field, header).searchedIn(text).shownAs(text, lengthShown(field));
}

Codes& Codes::setRange(std::initializer_list<KeyValue> shared, std::initializer_list<KeyValue> ofFirm)
{
    const auto& table = dynamic_cast<AnyTable&>(code_.row());
    const bool isPerFirm = table.firstTag()->expression().startsWith("OK+");
    all_ = table.rangeOf(isPerFirm ? ofFirm : shared);
    return *this;
}

tables::Range Codes::beginningWith(const QString& text) const
{
    const QByteArray key = all_.from + toWindows1250(text);
    return {key, key, all_.nothing || text.size() > code_.width()};
}

tables::Range Codes::exactly(const QString& code) const
{
    return beginningWith((stored_ ? stored_(code) : code).leftJustified(code_.width()));
}
