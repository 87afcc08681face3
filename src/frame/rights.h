// The rights of a user in one application and one firm, as the editor works on them.
#pragma once
#include "libs/session/pristup.h"
#include <tuple>

/// A job of a module; `org` is the unit to which the mask belongs, no text for all of them.
struct RightsKey {
    QString modul, posao, org;
    friend bool operator<(const RightsKey& a, const RightsKey& b)
    {
        return std::tie(a.modul, a.posao, a.org) < std::tie(b.modul, b.posao, b.org);
    }
};
using Rights = std::map<RightsKey, Maska>;

/// Whose rights: user and application as the tables hold them.
struct RightsOwner {
    QString user, application, firm;
};

Rights readRights(const Folder& data, const RightsOwner&);
/// In place of all that he had there.
void writeRights(const Folder& data, const RightsOwner&, const Rights&);

/// The same rights in the masks of somebody of the other kind: to whom all is allowed, or to whom all is forbidden.
Rights turned(Rights);
/// The user's kind changes, and what he may do stays: in all applications and firms.
void turnRights(const Folder& data, const QString& user);

/// Whether a job has rights for single units.
bool hasUnits(const Rights&, const QString& modul, const QString& posao);
void removeJob(Rights&, const QString& modul, const QString& posao);
/// What is set for one unit is set for the other too.
void copyUnit(Rights&, const QString& modul, const QString& posao, const QString& from, const QString& to);
