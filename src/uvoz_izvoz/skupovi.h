// The two sides of an exchange: the tables of the data folder, and beside each the set of its rows that are in the
// file.
#pragma once
#include "platform/tables/table.h"
#include <map>

/// A table in memory with the fields and the main key of a stored one.
class Skup : public AnyTable
{
public:
    Skup(const QByteArray& table, const AnyTable& stored);
    explicit Skup(const Skup& rows); ///< another handle on them

    const QByteArray name;                 ///< of the stored table
    std::vector<Field*> ownFields() const; ///< those of the stored table
    std::vector<const Field*> inFile;      ///< which of them the file that was read has; none when it lacks the table

    // What an import notes on a document.
    YesNo xmluiizbor{this, "XMLUIIZBOR"};
    Text xmluiinfo{this, "XMLUIINFO", 30};
    Number xmlerror{this, "XMLERROR", 2}; ///< -1 failed, 1 was there already
    Number xmluvezen{this, "XMLUVEZEN", 1};
};

class Skupovi
{
public:
    explicit Skupovi(const Folder& data)
        : data(data)
    {
    }

    // Both are opened when either is first asked for. A table that is missing is a TableError.
    AnyTable& baza(const QByteArray& table) { return OtvoriBazu(table).stored; }
    Skup& skup(const QByteArray& table) { return *OtvoriBazu(table).set; }

    bool isInstalled(const QByteArray& table) const;
    Skup* inFile(const QByteArray& table) const; ///< null when the file that was read lacks it
    const std::vector<Skup*>& all() const { return inOrder_; }
    void forgetUnstored(); ///< after a failure

    const Folder data;

private:
    struct Sides {
        AnyTable stored;
        std::unique_ptr<Skup> set;
    };
    Sides& OtvoriBazu(const QByteArray& table);

    std::map<QByteArray, std::unique_ptr<Sides>> open_;
    std::vector<Skup*> inOrder_;
};
