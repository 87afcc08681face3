// Steps that convert the data of the business suite, each once in an installation. The flags S_n (done) and Z_n (under
// way) of the application's row in SYS100 tell how far it is.
#pragma once
#include "platform/tables/table.h"

struct OneOffStep {
    int number; ///< of its flags
    std::function<void(const Folder& data)> work;
    std::optional<QString> waiting = {}; ///< of a long one: what the user reads meanwhile
};

/// Lets `run` do each step that has not been done; it gets the step, and what does it in one change with its flag.
/// False when another workstation is at one. A step that a dead workstation has begun is done again.
bool runOneOffSteps(const Folder& data, const QString& application, const std::vector<OneOffStep>&,
                    const std::function<void(const OneOffStep&, const std::function<void()>& doIt)>& run);

void _init1(const Folder& data); ///< items of internal documents get the status of their headers
void _init2(const Folder& data); ///< kinds of VAT tariffs, and tariffs in the goods card
void _init4(const Folder& data); ///< defaults of two parameters
void _init5(const Folder& data); ///< keeps PK500 as PK500_OK
