// The program behind ./test --cases.
#include "case_table.h"
#include <cstdio>

/// Computes a table of pay cases and names every difference. Ends with 1 when there is one, with 2 when the table
/// cannot be understood.
int main(int count, char** arguments)
{
    if (count != 2) {
        std::fprintf(stderr, "usage: %s FILE\n", arguments[0]);
        return 2;
    }
    try {
        const QStringList differences = differencesIn(QString::fromLocal8Bit(arguments[1]));
        for (const QString& difference : differences)
            std::printf("%s\n", qPrintable(difference));
        std::printf("%d differences\n", int(differences.size()));
        return differences.isEmpty() ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 2;
    }
}
