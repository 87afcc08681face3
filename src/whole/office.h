// For tests of the whole program: a program folder of their own, in which the administrator has logged in.
#pragma once
#include "sample/sample.h"
#include <QTemporaryDir>

/// While it lives its folder is the current one, and its firm the chosen one.
class Office
{
public:
    enum Contents { workersOnly, payroll, everything };
    /// On this day the sample's twelve months are a whole year, whose December was paid in January.
    static inline const QDate january{2027, 1, 20};

    explicit Office(Contents = payroll, int workers = 12, QDate today = january);
    ~Office();

    const Sample& sample() const { return sample_; }
    Folder data() const { return sample_.data(); }

private:
    QTemporaryDir folder_;
    const QString before_;
    const Sample sample_;
};
