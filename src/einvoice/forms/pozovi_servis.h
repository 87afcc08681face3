// A call to a service from a form.
#pragma once
#include "einvoice/servis/odgovor.h"
#include "libs/dialogs/attempt.h"

/// Runs it behind the waiting window. False when it has failed, and the user has read why: the service's own words, or
/// `failure` and what went wrong here.
template <class Work> bool pozoviServis(const QString& failure, Work work, const QString& waiting = {})
{
    return attempt([&] {
        const Waiting window(waiting);
        explained(failure, work);
    });
}
