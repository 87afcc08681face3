// The updater, and under another name the program that replaces it. Nobody looks at its exit code.
#include "libs/look/qt_texts.h"
#include "update/window/glavna.h"
#include "update/zameni.h"
#include <QApplication>
#include <QDir>

int main(int argc, char** argv)
{
    const QApplication application(argc, argv);
    const QStringList arguments = application.arguments().mid(1);
    if (QFileInfo(application.applicationFilePath()).fileName() == updater::replacerFile) {
        updater::zameni(arguments);
        return 0;
    }
    if (arguments.isEmpty()) // by a double click, in whatever folder
        QDir::setCurrent(application.applicationDirPath());
    application.setApplicationName("update");
    translateQt();
    updater::glavni(arguments);
    return 0;
}
