// Holds the amounts of returns against those that they should have, recipient by recipient.
#pragma once
#include "schema/eporezi.h"
#include <array>
#include <map>
#include <QStringList>

class RazlikePrijave
{
public:
    void shouldDeclare(const PPPPD20& line) { add(line, 1); }
    void declares(const PPPPD20& line);
    /// The codes of those whose amounts differ.
    QStringList recipients() const;
    /// Also of those who have the same amounts under other payment codes. Lines that the user has changed by hand may.
    QStringList recipientsByCode() const;

private:
    using Amounts = std::array<double, 8>;
    struct Recipient {
        Amounts all{};
        std::map<QString, Amounts> byCode;
        bool isByHand = false;
    };
    void add(const PPPPD20& line, int sign);

    std::map<QString, Recipient> recipients_;
};
