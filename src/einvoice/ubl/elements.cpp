// The table of elements, made ready for looking up.
#include "elements.h"
#include <QHash>

namespace ubl
{
namespace
{

constexpr struct {
    const char* elements;
    const char* written;
    const char* onlyRead = "";
} elementRows[] = {
#include "elements.inc"
};

QStringList wordsOf(const char* text)
{
    return QString::fromLatin1(text).split(u' ', Qt::SkipEmptyParts);
}

QList<Child> childrenOf(const char* list, bool isWritten)
{
    QList<Child> children;
    for (QString word : wordsOf(list)) {
        const bool repeats = word.endsWith(u'*');
        word.remove(u'*');
        children += Child{word, word.section(u':', -1), repeats, isWritten};
    }
    return children;
}

} // namespace

const Child* Aggregate::child(const QString& name) const
{
    for (const Child& each : children)
        if (each.name.compare(name, Qt::CaseInsensitive) == 0)
            return &each;
    return nullptr;
}

const Aggregate* aggregateOf(const QString& element)
{
    static const auto all = [] {
        QHash<QString, Aggregate> byName;
        for (const auto& row : elementRows) {
            const Aggregate aggregate{childrenOf(row.written, true) + childrenOf(row.onlyRead, false)};
            for (const QString& name : wordsOf(row.elements))
                byName.insert(name.toLower(), aggregate);
        }
        return byName;
    }();
    const auto found = all.constFind(element.toLower());
    return found == all.cend() ? nullptr : &*found;
}

} // namespace ubl
