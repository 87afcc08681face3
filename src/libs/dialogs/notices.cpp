// The window with a list of notices, cause by cause. Its text can be marked and copied, to be worked off later.
#include "notices.h"
#include "door.h"
#include "libs/forms/dialog.h"

namespace
{

struct Cause {
    QString text;
    QStringList concerned;
};

/// In the order in which they came.
QList<Cause> causesOf(const QStringList& notices)
{
    QList<Cause> causes;
    QHash<QString, qsizetype> places;
    for (const QString& notice : notices) {
        const QString text = notice.section('\n', 0, 0);
        if (!places.contains(text)) {
            places[text] = causes.size();
            causes << Cause{text, {}};
        }
        if (const QString whom = notice.section('\n', 1).simplified(); !whom.isEmpty())
            causes[places[text]].concerned << whom;
    }
    return causes;
}

class NoticeList : public Dialog
{
public:
    NoticeList(const QString& caption, const QStringList& notices)
        : Dialog(caption)
    {
        setObjectName("obavestenja");
        const QList<Cause> causes = causesOf(notices);
        QStringList lines;
        for (const Cause& cause : causes) {
            lines << cause.text;
            for (const QString& whom : cause.concerned)
                lines << "      " + whom;
        }
        heading(QString("Broj obavestenja: %1").arg(causes.size()));
        auto& list = put({}, new QPlainTextEdit(lines.join('\n')));
        list.setReadOnly(true);
        list.setTabChangesFocus(true);
        list.setMinimumSize(fontMetrics().averageCharWidth() * 120, fontMetrics().height() * 20);
        onlyOk();
        for (auto page : {Qt::Key_PageUp, Qt::Key_PageDown})
            key(page, {}); // they turn the pages of the list
    }
};

} // namespace

void showNotices(const QString& caption, QStringList notices)
{
    notices.removeDuplicates();
    if (notices.size() == 1)
        inform(notices.first());
    else if (!notices.isEmpty())
        NoticeList(caption, notices).exec();
}

bool goesOnDespite(const QString& caption, const QStringList& notices)
{
    if (notices.isEmpty())
        return true;
    const QString question = "Da ipak nastavim?";
    if (notices.size() == 1)
        return ask(notices.first() + "\n\n" + question, caption);
    showNotices(caption, notices);
    return ask(question, caption);
}
