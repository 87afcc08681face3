// The main program as a whole.
#pragma once
#include <QApplication>

class ProgramUse;
struct UnexpectedError;

/// The running program, from its start to the choice of Exit.
class Program : public QApplication
{
public:
    Program(int& argc, char** argv);
    int run();

    /// An error that nobody took care of ends here, and ends the program.
    bool notify(QObject*, QEvent*) override;
};

/// Into the current folder, as one of its workstations. False when the user has been told of an update that keeps him
/// out.
bool comeIn(std::optional<ProgramUse>&);

/// What is missing in the data (installation.h) would be paid once and lost at the next calculation. So the user may
/// only start the updater, which takes the package of this version then.
bool mayWorkWithout(const QStringList& missing);

/// Tells the user. A damaged table is then mended by another start of the program, which goes on from there.
void reportError(const UnexpectedError&);
/// Writes the line into the error log, and offers a mail to the support or else another start.
void logAndGoOn(const QString& line);
