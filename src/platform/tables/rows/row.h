// A row in memory.
#pragma once
#include "field.h"
#include "platform/tables/files/table_file.h"
#include <vector>

class Tag;

/// A row in memory: the bytes that a file would hold, and the fields that read and write them.
///
/// Types of the schema list their fields and tags as members, so a misspelt field does not compile. An object
/// that is not open on a file is simply such a row: calculations work on them, and edit forms change copies.
class Row
{
public:
    Row() = default;
    virtual ~Row() = default;
    Row(const Row&) = delete;
    Row& operator=(const Row&) = delete;

    Field* field(QAnyStringView name) const; ///< whatever the case; null when there is none
    Field* firstField() const { return firstField_; }
    std::vector<Field*> fields() const;
    const Tag* firstTag() const { return firstTag_; }
    std::vector<tables::FieldInfo> fieldInfos() const; ///< as `TableFile::create` wants them
    std::vector<tables::TagInfo> tagInfos() const;
    /// A field that the type does not have: of older or foreign files, imports and work tables. It is added
    /// before the table is opened.
    Field& add(const QByteArray& name, char type, int width, int decimals = 0);

    void blank();                ///< every field empty
    void take(const Row& other); ///< the values of all fields that both have, memos too
    /// Whether a field was changed since the row was read, stored or made blank.
    bool isChanged() const { return !original_.isNull(); }

protected:
    friend class Field;
    friend class Tag;

    /// Gives the fields their places in a file's rows. What the file lacks has none; what it has more is added.
    void layOut(const std::vector<tables::FieldInfo>&);

    /// Before it is read, a row that follows another table's row goes where it belongs, and one that a change has made
    /// old is read again.
    virtual void catchUp() const {}
    virtual QByteArray loadMemo(quint32 /*block*/) const { return {}; }
    virtual QString tablePath() const { return {}; } ///< none when it is open on no file

    struct MemoText {
        const Field* field;
        QByteArray text;
        QByteArray original; ///< as it was read
        bool isChanged() const { return text != original; }
    };

    void makeBlank() const;
    void forgetChanges()
    {
        if (isChanged())
            original_ = {};
        memos_.clear();
        isBlanked_ = false;
    }

    mutable QByteArray bytes_;            ///< deletion mark, then the fields
    QByteArray original_;                 ///< as it was before the first change; null when there is none
    mutable std::vector<MemoText> memos_; ///< those that were read or changed
    mutable bool mustCatchUp_ = false;    ///< whether `catchUp` has something to do
    bool isBlanked_ = false;              ///< it is no longer the row that was read

private:
    const char* read() const;
    char* change();
    MemoText& memo(const Field&) const;

    Field* firstField_ = nullptr;
    Field* lastField_ = nullptr;
    Tag* firstTag_ = nullptr;
    Tag* lastTag_ = nullptr;
    int length_ = 1;
    std::vector<std::shared_ptr<Field>> extras_;
};
