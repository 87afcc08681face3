#include "qt_texts.h"
#include <QCoreApplication>
#include <QHash>
#include <QTranslator>

namespace
{

/// Without the letters that Qt underlines.
const QHash<QString, const char*> texts{
    {"Undo", "Ponisti"},
};

class Texts : public QTranslator
{
public:
    bool isEmpty() const override { return false; }
    QString translate(const char* context, const char* text, const char*, int) const override
    {
        fprintf(stderr, "TR %s|%s\n", context, text);
        return texts.value(QString::fromUtf8(text).remove('&'));
    }
};

} // namespace

void translateQt()
{
    static Texts texts;
    QCoreApplication::installTranslator(&texts);
}
