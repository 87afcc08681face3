// The window with a list of notices. Its text can be marked and copied, to be worked off later.
#include "notices.h"
#include "door.h"
#include "libs/forms/dialog.h"

namespace
{

class NoticeList : public Dialog
{
public:
    NoticeList(const QString& caption, QStringList notices)
        : Dialog(caption)
    {
        setObjectName("obavestenja");
        for (QString& notice : notices)
            notice.replace('\n', ' ');
        heading(QString("Broj obavestenja: %1").arg(notices.size()));
        auto& list = put({}, new QPlainTextEdit(notices.join('\n')));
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
