// For the tests of this folder: a data folder with a small table.
#pragma once
#include "platform/tables/disk/os_file.h"
#include "platform/tables/table.h"
#include "testing/test_process.h"
#include <QTemporaryDir>

struct RACUNI : Table<RACUNI> {
    Text ime{this, "IME", 10};
    Number iznos{this, "IZNOS", 8};
    Memo opis{this, "OPIS"};
    Tag racuni{this, "RACUNI", ime};
};

class WithAccounts : public testing::Test
{
protected:
    ~WithAccounts() override { tables::OsFile::everyDiskIsRemote = false; }

    static void create(const Folder& data, const QStringList& names)
    {
        QDir().mkpath(data.path);
        tables::TableFile::create(RACUNI::pathIn(data), RACUNI().fieldInfos(), RACUNI().tagInfos());
        for (const QString& name : names)
            add(data, name);
    }
    static void add(const Folder& data, const QString& name)
    {
        Open<RACUNI> accounts(data);
        add(accounts, name);
    }
    static void add(RACUNI& accounts, const QString& name)
    {
        accounts.leave();
        accounts.ime = name;
        accounts.opis = name;
        accounts.append();
    }
    /// In the order of the index: "Ana Bora=5", where Bora has an amount.
    static std::string namesIn(RACUNI& accounts)
    {
        QStringList names;
        for (const auto& row : accounts.rows()) {
            EXPECT_EQ(QString(row.opis), QString(row.ime));
            names += QString(row.ime) + (row.iznos.toInt() ? '=' + QString::number(row.iznos.toInt()) : QString());
        }
        return names.join(' ').toStdString();
    }
    static std::string namesIn(const Folder& data)
    {
        Open<RACUNI> accounts(data);
        return namesIn(accounts);
    }

    const QTemporaryDir folder{inMemory()};
    const Folder data{folder.path() + "/DATA"};
};
