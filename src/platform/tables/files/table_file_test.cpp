// The files of a table, also cut and foreign ones.
#include "platform/tables/change.h"
#include "table_file.h"
#include "testing/test_files.h"
#include "testing/test_process.h"
#include <QDir>
#include <QElapsedTimer>
#include <QFile>
#include <QTemporaryDir>
#include <QtEndian>

using namespace tables;

namespace
{

class TableFileTest : public testing::Test
{
protected:
    /// A worker's name and a note about him, with the name as key.
    void create(const QString& name = "KAD120")
    {
        TagInfo tag;
        tag.name = "IME", tag.expression = "IME", tag.keyLength = 5;
        TableFile::create(data + name, {{"IME", 'C', 5}, {"OPIS", 'M', 4}}, {tag});
    }
    static RowNumber append(TableFile& table, const QByteArray& name, const QByteArray& note)
    {
        QByteArray row = ' ' + name.leftJustified(5) + "1234";
        qToLittleEndian(table.writeMemo(0, note), row.data() + 6);
        const RowNumber number = table.appendRow(row.constData());
        table.index()->tags()[0]->insert({name.leftJustified(5), number});
        return number;
    }
    static void add(TableFile& table, const QByteArray& name, const QByteArray& note)
    {
        Change change(table.path());
        append(table, name, note);
        change.commit();
    }
    /// "Ana:note Iva:note", in the order of the keys.
    static QByteArray readWhole(const TableFile& table)
    {
        return table.look([&table] {
            QByteArray all;
            const Tree& tag = *table.index()->tags()[0];
            for (Entry entry = tag.first(); entry; entry = tag.after(entry)) {
                QByteArray row(table.rowLength(), '\0');
                table.readRow(entry.row, row.data());
                const QByteArray note = table.readMemo(qFromLittleEndian<quint32>(row.constData() + 6));
                all += row.mid(1, 5).trimmed() + ':' + note + ' ';
            }
            return all.trimmed();
        });
    }

    const QTemporaryDir folder{inMemory()};
    const QString data = folder.path() + "/DATA/";
    const bool hasFolder = QDir().mkpath(data);
};

} // namespace

TEST_F(TableFileTest, ForgetsWhatWasTakenBack)
{
    create();
    const auto table = TableFile::open(data + "kad120.dbf");
    add(*table, "Iva", "x");
    {
        Change outer(data);
        append(*table, "Ana", "y");
        TableFile::create(data + "NOVA", {{"IME", 'C', 5}, {"OPIS", 'M', 4}}, {});
        {
            Change inner(data);
            append(*table, "Eva", "z");
        }
        EXPECT_THROW(outer.commit(), std::logic_error) << "a part of it was taken back";
    }
    EXPECT_EQ(readWhole(*table), "Iva:x");
    EXPECT_EQ(QDir(data).entryList({"NOVA*"}), QStringList());
    add(*table, "Ana", "y");
    EXPECT_EQ(readWhole(*table), "Ana:y Iva:x");
}

TEST_F(TableFileTest, UsesTheOldPlaceOfAMemoWhenTheNewTextFits)
{
    create();
    const auto table = TableFile::open(data + "KAD120");
    Change change(data);
    const quint32 first = table->writeMemo(0, QByteArray(50, 'a'));
    const quint32 second = table->writeMemo(0, "b");
    EXPECT_EQ(table->writeMemo(first, QByteArray(56, 'c')), first);
    const quint32 moved = table->writeMemo(first, QByteArray(57, 'd'));
    EXPECT_GT(moved, second);
    EXPECT_EQ(table->writeMemo(first, ""), 0u);
    EXPECT_EQ(table->readMemo(second), "b");
    EXPECT_EQ(table->readMemo(moved), QByteArray(57, 'd'));
}

TEST_F(TableFileTest, WritesNoMemoToAFileThatWasCut)
{
    create();
    add(*TableFile::open(data + "KAD120"), "Ana", QByteArray(1000, 'x'));
    ASSERT_TRUE(QFile::resize(data + "KAD120.FPT", 600));
    const auto table = TableFile::open(data + "KAD120");
    EXPECT_THROW(add(*table, "Iva", "her text, where that of Ana should be"), TableError);
    EXPECT_EQ(table->rowCount(), 1u);
}

TEST_F(TableFileTest, OpensWhatOtherProgramsWrite)
{
    const auto field = [](const char* name, char type, int width, char flags = 0) {
        QByteArray field = QByteArray(name).leftJustified(11, '\0') + type + QByteArray(4, '\0');
        return field + char(width) + QByteArray(1, '\0') + flags + QByteArray(13, '\0');
    };
    const auto table = [](char kind, const QByteArray& fields, const QByteArray& behindFields, const QByteArray& row) {
        QByteArray head(32, '\0');
        head[0] = kind;
        qToLittleEndian(quint32(1), head.data() + 4);
        qToLittleEndian(quint16(32 + fields.size() + behindFields.size()), head.data() + 8);
        qToLittleEndian(quint16(row.size()), head.data() + 10);
        return head + fields + behindFields + row;
    };
    const QByteArray end("\x0D"), text = field("ime", 'C', 3);
    const struct {
        const char* what;
        QByteArray content;
        QList<QByteArray> fields;
    } cases[] = {
        {"without a mark at its end", table(0x03, text, end, " Ana"), {"IME"}},
        {"with more behind its last row",
         table(0x30, text, end + QByteArray(263, '\0'), " Ana") + "\x1A garbage",
         {"IME"}},
        {"with a zero behind its fields", table(0x03, text, end + '\0', " Ana"), {"IME"}},
        {"with fields that count themselves", table(0x31, text, end, " Ana"), {"IME"}},
        {"with a field of its own", table(0x32, text + field("_Nulls", '0', 1, 5), end, " Ana\1"), {"IME"}},
        {"with long memo pointers",
         table(char(0xF5), text + field("OPIS", 'M', 10), end, " Ana         8"),
         {"IME", "OPIS"}},
    };
    writeWhole(data + "T.FPT",
               QByteArray("\0\0\0\x09\0\0\0\x40", 8).leftJustified(512, '\0') + QByteArray("\0\0\0\1\0\0\0\2ok", 10));
    for (const auto& example : cases) {
        writeWhole(data + "T.DBF", example.content);
        const auto table = TableFile::open(data + "T");
        QList<QByteArray> names;
        for (const FieldInfo& field : table->fields())
            names += field.name;
        EXPECT_EQ(names, example.fields) << example.what;
        QByteArray row(table->rowLength(), '\0');
        table->readRow(1, row.data());
        EXPECT_EQ(row.left(4), " Ana") << example.what;
        Change change(data);
        EXPECT_EQ(table->appendRow(row.constData()), 2u);
        change.commit();
    }
    EXPECT_EQ(TableFile::open(data + "T")->readMemo(8), "ok");
}

TEST_F(TableFileTest, RefusesDamagedFilesByName)
{
    create("GOOD");
    add(*TableFile::open(data + "GOOD"), "Ana", "a note");
    const QByteArray rows = ::readWhole(data + "GOOD.DBF"), memos = ::readWhole(data + "GOOD.FPT"),
                     index = ::readWhole(data + "GOOD.CDX");
    const auto with = [](QByteArray content, int at, const QByteArray& bytes) {
        return content.replace(at, bytes.size(), bytes);
    };
    const QByteArray none;
    const struct {
        const char* what;
        QByteArray rows, memos, index;
        TableError::Code code;
        const char* file;
    } cases[] = {
        {"another kind of file", "PK\3\4", memos, index, TableError::damaged, "T.DBF"},
        {"cut in its header", rows.left(40), memos, index, TableError::damaged, "T.DBF"},
        {"cut in its last row", rows.left(rows.size() - 3), memos, index, TableError::damaged, "T.DBF"},
        {"more rows than there are", with(rows, 4, "\2"), memos, index, TableError::damaged, "T.DBF"},
        {"longer rows than its fields", with(rows, 10, "\x0B"), memos, index, TableError::damaged, "T.DBF"},
        {"no end of its fields", with(rows, 96, "X"), memos, index, TableError::damaged, "T.DBF"},
        {"a memo file that is gone", rows, none, index, TableError::damaged, "T.DBF"},
        {"memo blocks without a size", rows, with(memos, 6, QByteArray(2, '\0')), index, TableError::damaged, "T.FPT"},
        {"a memo pointer into the header", with(rows, rows.size() - 5, "\2"), memos, index, TableError::damaged,
         "T.FPT"},
        {"a memo pointer behind the end", with(rows, rows.size() - 5, "\xFF"), memos, index, TableError::damaged,
         "T.FPT"},
        {"a memo longer than the file", rows, with(memos, 517, "\x7F"), index, TableError::damaged, "T.FPT"},
        {"an index that is gone", rows, memos, none, TableError::indexMissing, "T.DBF"},
        {"an index that is none", rows, memos, "no index", TableError::indexMismatch, "T.CDX"},
        {"an index of more rows", with(with(rows, 4, none + '\0'), 300, none), memos, index, TableError::indexMismatch,
         "T.DBF"},
    };
    for (const auto& example : cases) {
        for (const auto& [ending, content] :
             {std::pair("T.DBF", example.rows), {"T.FPT", example.memos}, {"T.CDX", example.index}}) {
            QFile::remove(data + ending);
            if (!content.isEmpty())
                writeWhole(data + ending, content);
        }
        try {
            const QByteArray content = readWhole(*TableFile::open(data + "T"));
            ADD_FAILURE() << example.what << ": " << content.toStdString();
        } catch (const TableError& error) {
            EXPECT_EQ(error.code, example.code) << example.what;
            EXPECT_TRUE(error.message().contains(data + example.file)) << example.what << ": " << error.what();
        }
    }
}

TEST_F(TableFileTest, DoubtsAnIndexWhenTheRowsWereChangedWithoutIt)
{
    create();
    const QString rows = data + "KAD120.DBF", index = data + "KAD120.CDX";
    add(*TableFile::open(rows), "Ana", "x");
    const QByteArray oldIndex = ::readWhole(index);
    add(*TableFile::open(rows), "Iva", "x");
    const auto isInDoubt = [&] { return TableFile::open(rows)->isIndexInDoubt(); };
    EXPECT_FALSE(isInDoubt());

    const QByteArray newIndex = ::readWhole(index);
    writeWhole(index, oldIndex);
    EXPECT_TRUE(isInDoubt()) << "an older copy of the index";
    writeWhole(index, newIndex);
    EXPECT_FALSE(isInDoubt());

    QFile file(rows);
    ASSERT_TRUE(file.open(QFile::ReadWrite));
    file.setFileTime(QDateTime::currentDateTime().addSecs(60), QFile::FileModificationTime);
    file.close();
    EXPECT_TRUE(isInDoubt()) << "a row was changed by another program";
    {
        const auto table = TableFile::open(rows);
        add(*table, "Eva", "x");
        EXPECT_TRUE(table->isIndexInDoubt()) << "nobody has compared it yet";
    }
    EXPECT_TRUE(isInDoubt());
    {
        const auto table = TableFile::open(rows);
        Change change(data);
        table->trustIndex();
        change.commit();
    }
    EXPECT_FALSE(isInDoubt());
}

TEST_F(TableFileTest, IsReplacedWholeWheneverItsProcessIsKilled)
{
    const auto make = [this](const QString& name, int rows) {
        create(name);
        const auto table = TableFile::open(data + name);
        Change change(data);
        for (int row = 0; row < rows; ++row)
            append(*table, QByteArray::number(row), QByteArray::number(rows));
        change.commit();
    };
    make("KAD120", 1);
    make("KAD120_N", 1);
    QElapsedTimer time;
    time.start();
    TableFile::replace(data + "KAD120", data + "KAD120_N");
    const int duration = int(time.nsecsElapsed() / 1000);
    int replaced = 0;
    for (int rows = 2; rows < 80 && !HasFailure(); ++rows) {
        const int before = int(TableFile::open(data + "KAD120")->rowCount());
        TestProcess other([&](TestProcess& parent) {
            make("KAD120_N", rows);
            parent.tell(0);
            TableFile::replace(data + "KAD120", data + "KAD120_N");
            parent.tell(0);
            parent.hear();
        });
        other.hear();
        usleep(duration * rows / 50);
        other.kill();
        const bool isAnswered = other.hear() == 0;

        const auto table = TableFile::open(data + "KAD120");
        const int now = int(table->rowCount());
        EXPECT_TRUE(now == rows || (now == before && !isAnswered)) << now;
        EXPECT_EQ(readWhole(*table).count(' ') + 1, now);
        EXPECT_TRUE(readWhole(*table).startsWith("0:" + QByteArray::number(now)));
        replaced += now == rows;
    }
    EXPECT_GT(replaced, 0);
}

TEST_F(TableFileTest, CanBeMadeAndFilledInOneChange)
{
    {
        Change change(data);
        create();
        const auto table = TableFile::open(data + "KAD120");
        append(*table, "Ana", "x");
        EXPECT_EQ(readWhole(*table), "Ana:x");
        change.commit();
    }
    const auto table = TableFile::open(data + "KAD120");
    EXPECT_EQ(readWhole(*table), "Ana:x");
    EXPECT_FALSE(table->isIndexInDoubt());
}

TEST_F(TableFileTest, GetsAnotherIndexWhenItsOwnIsGone)
{
    create();
    add(*TableFile::open(data + "KAD120"), "Ana", "x");
    QFile::remove(data + "KAD120.CDX");
    EXPECT_THROW(TableFile::open(data + "KAD120"), TableError);
    TableFile::dropIndex(data + "KAD120");
    {
        const auto table = TableFile::open(data + "KAD120");
        ASSERT_EQ(table->index(), nullptr);
        Change change(data);
        TagInfo tag;
        tag.name = "IME", tag.expression = "IME", tag.keyLength = 5;
        table->makeIndex().build(tag, {{"Ana  ", 1}});
        change.commit();
    }
    const auto table = TableFile::open(data + "KAD120");
    EXPECT_EQ(readWhole(*table), "Ana:x");
    EXPECT_FALSE(table->isIndexInDoubt());
}
