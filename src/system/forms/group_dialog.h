// A dialog that works on groups of the index catalogue, and shows at which table it is.
#pragma once
#include "service.h"

class GroupDialog : public ServiceDialog
{
protected:
    /// `runs` is how it calls the group of payroll runs.
    GroupDialog(const QString& caption, const QString& runs, bool areTicked);
    QStringList tickedGroups() const;
    bool isAllTicked() const { return tickedGroups().size() == qsizetype(groups_.fields().size()); }

    void addProgressLines();
    Telling showingProgress();
    void showEnd(const QString& text);

private:
    struct Ticks : Row {
        YesNo maticni{this, "MATICNI"}, obracuni{this, "OBRACUNI"}, erv{this, "ERV"}, putnalozi{this, "PUTNALOZI"};
    } groups_; ///< each named like its group
    struct All : Row {
        YesNo svi{this, "SVI"};
    } all_;
    QString tabela_, ind_, izraz_;
};
