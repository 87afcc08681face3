// What the layouts OZ_10 and NZ1 run over: a private copy of the rows, made up to whole pages with empty ones.
#pragma once
#include "oz_zarade.h"
#include "platform/report/rows.h"
#include "platform/tables/change.h"
#include "platform/tables/work_table.h"
#include "schema/maticni.h"

/// `Register` is KAD810 or KAD720.
template <class Register> class SpisakNaknada
{
public:
    static constexpr int rowsOnPage = 10;
    static inline const QString filler = QStringLiteral("Z"); ///< the worker code of an empty row

    /// The rows of the month that the user has chosen.
    SpisakNaknada(const Folder& data, const QString& ok, MonthOfYear month, QDate datizv)
        : SpisakNaknada(data, ok, month, datizv, noRows)
    {
        Open<Register> stored(data);
        for (auto& row : stored.range(ok, month.godina, month.mesec))
            if (row.status == "2" && !row.sifra.startsWith(filler))
                rows_.newRow(row);
        fillLastPage();
    }

    bool isEmpty() const { return rows_.rowCount() == 0; }

    report::Data data()
    {
        report::Data data(rows_);
        data.with(workers_).with(firm_);
        return data.value("zgodina", month_.godina).value("zmesec", month_.mesec).value("datizv", datizv_);
    }

protected:
    enum NoRows { noRows };
    SpisakNaknada(const Folder& data, const QString& ok, MonthOfYear month, QDate datizv, NoRows)
        : workers_(data)
        , firm_(data)
        , ok_(ok)
        , month_(month)
        , datizv_(datizv)
    {
        rows_.setOrderOfEntry();
        workers_.follow(rows_, workers_.kad120, rows_.ok, rows_.sifra);
        firm_.find(ok);
    }

    void fillLastPage()
    {
        while (rows_.rowCount() % rowsOnPage != 0) {
            auto row = rows_.newRow();
            row->ok = ok_;
            row->sifra = filler;
        }
    }

    Work<Register> rows_;

private:
    Open<KAD120> workers_;
    Open<F130> firm_;
    const QString ok_;
    const MonthOfYear month_;
    const QDate datizv_;
};

/// Older data may hold empty rows of a print that was broken off.
template <class Register> void removeFillers(const Folder& data, const QString& ok, MonthOfYear month)
{
    Open<Register> stored(data);
    tables::Change change(stored.path());
    for (auto& row : stored.range(ok, month.godina, month.mesec))
        if (row.sifra.startsWith(SpisakNaknada<Register>::filler))
            row.erase();
    change.commit();
}
