// Finds, copies and blanks the fields of a row.
#include "row.h"
#include "key.h"
#include "platform/tables/files/memo_file.h"
#include "tag.h"
#include <cstring>

namespace
{

/// A field that no type declares keeps its own name.
struct NamedField : Field {
    NamedField(Row* row, const QByteArray& name, char type, int width, int decimals)
        : NamedField(row, new QByteArray(name), type, width, decimals)
    {
    }

private:
    NamedField(Row* row, QByteArray* name, char type, int width, int decimals)
        : Field(row, name->constData(), type, width, decimals)
        , name_(name)
    {
    }
    std::unique_ptr<QByteArray> name_;
};

/// Binary fields are empty when their bytes are zero, all others when they are blanks.
char blankOf(const Field& field)
{
    const bool isBinary =
        field.type() == 'M' ? field.width() == tables::memoPointerWidth : strchr("TIBY", field.type()) != nullptr;
    return isBinary ? '\0' : ' ';
}

} // namespace

Field* Row::field(QAnyStringView name) const
{
    // `take` comes here for many fields of each row that it copies, so bytes are compared, and mostly just one.
    constexpr int small = 0x20;
    const QByteArray narrowed = name.size_bytes() > name.size() ? name.toString().toUtf8() : QByteArray();
    const QByteArrayView wanted = narrowed.isEmpty()
                                      ? QByteArrayView(static_cast<const char*>(name.data()), name.size())
                                      : QByteArrayView(narrowed);
    for (auto* field = firstField_; field && !wanted.isEmpty(); field = field->next())
        if ((wanted.front() | small) == (*field->name() | small) &&
            wanted.compare(field->name(), Qt::CaseInsensitive) == 0)
            return field;
    return nullptr;
}

std::vector<Field*> Row::fields() const
{
    std::vector<Field*> all;
    for (auto* field = firstField_; field; field = field->next())
        all.push_back(field);
    return all;
}

Field& Row::add(const QByteArray& name, char type, int width, int decimals)
{
    extras_.push_back(std::make_shared<NamedField>(this, name.toUpper(), type, width, decimals));
    Field& field = *extras_.back();
    if (!tablePath().isEmpty()) { // the file has no place for it
        length_ -= field.width_;
        field.place_ = 0;
    }
    return field;
}

const char* Row::read() const
{
    if (mustCatchUp_)
        catchUp();
    if (bytes_.size() != length_)
        makeBlank();
    return bytes_.constData();
}

char* Row::change()
{
    read();
    if (original_.isNull())
        original_ = bytes_;
    return bytes_.data();
}

void Row::makeBlank() const
{
    bytes_.fill(' ', length_);
    char* bytes = bytes_.data();
    for (auto* field = firstField_; field; field = field->next())
        if (field->exists() && blankOf(*field) != ' ')
            memset(bytes + field->place_, 0, field->width());
}

void Row::blank()
{
    if (mustCatchUp_)
        catchUp();
    forgetChanges();
    makeBlank();
    isBlanked_ = true;
}

void Row::take(const Row& other)
{
    const char* from = other.read();
    char* to = change();
    auto* source = other.firstField_;
    for (auto* field = firstField_; field; field = field->next()) {
        // Two rows of one type list the same fields in the same order.
        if (!source || (source->name_ != field->name_ && strcmp(source->name_, field->name_) != 0))
            source = other.field(field->name());
        if (!source)
            continue;
        if (!field->exists())
            ;
        else if (field->type_ == 'M' || source->type_ == 'M')
            field->set(source->value());
        else if (source->exists() && source->type_ == field->type_ && source->width_ == field->width_ &&
                 source->decimals_ == field->decimals_)
            memcpy(to + field->place_, from + source->place_, field->width_);
        else
            field->set(source->value());
        source = source->next();
    }
}

void Row::layOut(const std::vector<tables::FieldInfo>& file)
{
    for (auto* field = firstField_; field; field = field->next())
        field->place_ = 0;
    length_ = 1;
    for (const auto& info : file) {
        auto* field = this->field(info.name);
        if (!field)
            field = &add(info.name, info.type, info.width, info.decimals);
        field->type_ = info.type;
        field->width_ = short(info.width);
        field->decimals_ = static_cast<signed char>(info.decimals);
        field->place_ = info.place;
        length_ = std::max(length_, info.place + info.width);
    }
    blank();
}

std::vector<tables::FieldInfo> Row::fieldInfos() const
{
    std::vector<tables::FieldInfo> file;
    for (auto* field = firstField_; field; field = field->next())
        if (field->exists())
            file.push_back({field->name(), field->type(), field->width(), field->decimals(), field->place_});
    return file;
}

std::vector<tables::TagInfo> Row::tagInfos() const
{
    const auto fields = fieldInfos();
    std::vector<tables::TagInfo> tags;
    for (const Tag* tag = firstTag_; tag; tag = tag->next()) {
        const KeyExpression key(tag->expression(), fields);
        tags.push_back({tag->name(), tag->expression(), {}, key.length(), tag->isDescending(), false, key.pad()});
    }
    return tags;
}

Row::MemoText& Row::memo(const Field& field) const
{
    const char* bytes = read();
    for (auto& memo : memos_)
        if (memo.field == &field)
            return memo;
    const quint32 block = tables::memoPointer(bytes + field.place_, field.width_);
    const QByteArray text = block ? loadMemo(block) : QByteArray();
    return memos_.emplace_back(MemoText{&field, text, text});
}
