// What no longer follows from the calculated pay. The figures are compared where they are about to be used, so that
// no change of a run has to know what was made from it before. The answers are notices for the user.
#pragma once
#include "schema/eporezi.h"
#include <array>
#include <QHash>
#include <QStringList>

struct LD200;

/// The run takes off earlier payouts of its month that have been changed or deleted since: before it is paid.
QStringList zastarelaAkontacija(const Folder& data, const LD200& run);
/// The same, and its returns declare other amounts or another day than it has now: before its tax is declared or paid.
QStringList zastarelePrijave(const Folder& data, const LD200& run);

/// Holds the amounts of returns against those that they should have, recipient by recipient.
class RazlikePrijave
{
public:
    void shouldDeclare(const PPPPD20& line) { add(line, 1); }
    void declares(const PPPPD20& line) { add(line, -1); }
    /// The codes of those whose amounts differ.
    QStringList recipients() const;

private:
    void add(const PPPPD20& line, int sign);

    QHash<QString, std::array<double, 8>> sums_;
};
