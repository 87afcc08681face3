// What the user may do.
#pragma once
#include "schema/system.h"
#include <map>
#include <memory>
#include <QScopedValueRollback>

/// What the rights of users tell apart. The number is the bit in the masks of SYS350.
enum Akcija { akcijaNovo = 1, akcijaIspravi, akcijaBrisi, akcijaKnjizi, akcijaRasknjizi, akcijaPregled };

/// Fifty bits, one an action. A set bit forbids the action to a user to whom everything else is allowed, and
/// allows it to one to whom everything else is forbidden; the complement turns one kind of mask into the other.
using Maska = quint64;
constexpr Maska sveAkcije = (Maska(1) << 50) - 1;
constexpr Maska complement(Maska mask)
{
    return sveAkcije - mask;
}
constexpr Maska bitOf(int action)
{
    return Maska(1) << action;
}
/// Whether all bits of the second number are set in the first.
constexpr bool OpcijaUkljucena(Maska number, Maska bits)
{
    return (number & bits) == bits;
}

/// Answers what the user may not do: in the current application, firm, job (a form's `kod_posla`) and unit.
///
/// An administrator may do everything. Somebody whose level was never written is an ordinary user with full
/// permission. Where the tables of users or rights cannot tell, nothing is allowed.
class pravapristupa
{
public:
    explicit pravapristupa(const Folder& data)
        : data_(data)
    {
    }

    void euserid_assign(const QString& id); ///< as typed; reads his level
    void eidapp_assign(const QString& application);
    void eok_assign(const QString& firm);
    void eidposao_assign(const QString& job); ///< reads his rights for it
    void eorg_assign(const QString& unit);
    const QString& eorg() const { return eorg_; }

    bool eadmin() const { return level_ == administrator; }
    bool esamo_svoja() const { return esamo_svoja_; } ///< he may change only his own documents

    /// Says yes to what he may NOT do.
    bool proveri_akciju(int action) const;
    /// The same for a given unit. No unit, nothing forbidden.
    bool proveri_org(int action, const QString& unit) const;

private:
    enum Level { nobody, unknown, ordinary, administrator };

    void ucitaj_tip_pristupa();
    void ucitaj_posao();
    void takeFromAllFirms(SYS350& rights);
    bool isForbidden(int action, const QString& unit) const;
    Maska maskFor(const QString& unit) const;

    Folder data_;
    QString euserid_, eidapp_; ///< as the tables hold them
    QString eok_, eidposao_, eorg_;
    Level level_ = nobody;
    bool etippristupa_ = true; ///< everything is allowed but what the masks mark; or else the other way round
    bool esamo_svoja_ = false;
    bool rightsAreKnown_ = true;
    std::map<QString, Maska> listaorg_; ///< the masks of the current job by unit
};

/// Made by the login for the user it lets in; before that there is none, and nothing is refused.
extern std::unique_ptr<pravapristupa> objPristup;

/// Whether the user may not do this now.
inline bool zabranjeno(int action)
{
    return objPristup && objPristup->proveri_akciju(action);
}
/// The same in a given job, by his rights as they are now. The current job stays. What touches other firms than the
/// current one needs the right in each of them.
bool zabranjeno(const QString& job, int action, const QStringList& firms = {});
inline const QStringList sveFirme{"*"}; ///< for `firms`: all that there are

/// While one stands, the user is at work in this job. When he may do nothing there but look, the tables of the data
/// refuse each change, whatever way he has come; those in SYS, which hold his own settings, have guards of their own.
class RadUPoslu
{
public:
    explicit RadUPoslu(const QString& job);

private:
    QScopedValueRollback<AnyTable::RuleOfChange> rule_{AnyTable::ruleOfChange};
};
