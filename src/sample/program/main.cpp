// Makes a program folder with sample data:  sample FOLDER WORKERS
#include "sample/sample.h"
#include <cstdio>
#include <QDir>
#include <QGuiApplication>

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv); // its reports need fonts
    const QStringList arguments = application.arguments();
    const Sample sample{arguments.value(1), arguments.value(2).toInt(), QDate::currentDate()};
    if (arguments.size() != 3 || sample.workers < 1 || sample.workers > 9999999) {
        std::fprintf(stderr, "sample FOLDER WORKERS\n");
        return 2;
    }
    QDir data(sample.data().path);
    if (data.exists()) {
        std::fprintf(stderr, "%s is there already.\n", qPrintable(data.path()));
        return 1;
    }
    try {
        const QString password = sample.makePayroll();
        sample.addTheRest();
        printCertificates(sample);
        std::printf("%s: %d workers, user ADMIN, password %s\n", qPrintable(sample.folder), sample.workers,
                    qPrintable(password));
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        data.removeRecursively(); // half of it is of no use, and in the way of another try
        return 1;
    }
}
