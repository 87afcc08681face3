// Printers, and reports on them.
#pragma once
#include "platform/report/document.h"
#include <memory>
#include <QStringList>

class QPrinter;
class QWidget;

struct Printing {
    QString printer; ///< its name; without one the computer's default printer
    int copies = 1;  ///< each a job of its own
    report::PageRange pages;
};

/// Prints without asking anything. Throws report::Error when there is no such printer, or when it fails.
void print(const report::Document&, const Printing&);

/// Lets the user choose printer, copies and pages first. False when he chose none.
bool printWithDialog(const report::Document&, QWidget* parent);

/// Asks the user for the name of the file.
void savePdfWithDialog(const report::Document&, report::PageRange = {});

/// The printers of the computer.
class Printers
{
public:
    virtual ~Printers() = default;
    virtual QStringList names() const;
    virtual QString defaultName() const;
    virtual bool makeDefault(const QString& name); ///< for all programs of this user
    /// Throws report::Error when there is none of that name.
    virtual std::unique_ptr<QPrinter> open(const QString& name) const;

    static Printers& ofComputer();
    /// Tests put files in the place of printers; null is the computer again.
    static void replace(Printers*);
};
