// The commuting runs of the firm, as the dialogs show them that pay one.
#pragma once
#include "virmani/vir_prevoz.h"

class Dialog;

/// It stands on the one that the user has picked, at first on the last. Without one the dialog can only be left.
class PrevozList : public Open<LD830>
{
public:
    PrevozList();
    void showIn(Dialog&);
    /// Makes those of the picked run anew.
    Nalozi orders(QDate zdatplac, const Budzet* = nullptr) const;
};
