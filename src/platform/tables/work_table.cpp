// How a work table is made from its type, and how its rows are found, made and added to.
#include "work_table.h"
#include "platform/tables/files/memory_table.h"
#include <algorithm>

[[noreturn]] static void throwMisused(const QString& table, const QByteArray& what)
{
    throw std::logic_error(what.toStdString() + ": " + table.toStdString());
}

static const Field& sameIn(const Row& from, const Field& field, const AnyTable& table)
{
    const Field* same = from.field(field.name());
    if (!same)
        throwMisused(table.path(), QByteArray("the row that is added up has no ") + field.name());
    return *same;
}

void WorkRow::makeTable(AnyTable& table, std::string_view type, const Row& extended)
{
    const QString name = QString::fromLatin1(type.data(), qsizetype(type.size())).section("::", -1);
    for (const Field* field = table.firstField(); field; field = field->next())
        if (table.field(field->name()) != field)
            throwMisused(name, QByteArray("two fields are named ") + field->name());

    const Tag* own = table.firstTag();
    for (const Tag* tag = extended.firstTag(); tag; tag = tag->next())
        own = own->next();
    const Tag* key = own ? own : table.firstTag();
    const auto tags = table.tagInfos();
    const auto rows = tables::MemoryTable::create(name, table.fieldInfos(), tags, key ? key->name() : "");
    if (rows->index()->tags().size() != tags.size())
        throwMisused(name, "two tags have the same name");
    table.open(rows->path(), AnyTable::exclusive);
}

WorkRow::WorkRow(AnyTable& table)
    : table_(table)
{
}

WorkRow::~WorkRow() noexcept(false)
{
    if (!table_.isChanged())
        return;
    if (std::uncaught_exceptions() == exceptions_)
        table_.store();
    else if (table_.isOn())
        table_.reread(); // half an addition is worse than none
}

void WorkRow::leave(AnyTable& table)
{
    table.mustBeStored();
    table.leave();
}

void WorkRow::append(const Row* from)
{
    if (from == &table_)
        throwMisused(table_.path(), "a row is copied from another handle, or by append()");
    leave(table_);
    if (from)
        table_.take(*from);
    table_.append();
    isNew_ = true;
}

// --- by key ---------------------------------------------------------------------------------------------

const Tag* WorkRow::key() const
{
    const QByteArray name = table_.file_->mainTag();
    const Tag* tag = table_.firstTag();
    while (tag && name != tag->name())
        tag = tag->next();
    return tag;
}

std::span<const Tag::Part> WorkRow::keyParts() const
{
    if (!key())
        throwMisused(table_.path(), "a work table without a tag has no key");
    return key()->parts();
}

void WorkRow::findOrAppend(Values key)
{
    const auto parts = keyParts();
    if (key.size() != parts.size())
        throwMisused(table_.path(), "a value is needed for each part of the key");
    leave(table_);
    for (auto part = parts.begin(); const QVariant& value : key)
        const_cast<Field*>(part++->field)->set(value);
    isNew_ = !findKey();
    if (isNew_)
        table_.append();
}

void WorkRow::findOrAppend(const Row& from)
{
    leave(table_);
    for (const auto& part : keyParts())
        const_cast<Field*>(part.field)->set(sameIn(from, *part.field, table_).value());
    if (!findKey())
        append(&from);
}

/// Goes to the row with the key that stands in the fields. Values are thus sought as they would be stored, cut and
/// rounded: otherwise each long name would make a row of its own.
bool WorkRow::findKey()
{
    const auto* tree = table_.file_->index()->tag(table_.file_->mainTag());
    const auto tag = std::ranges::find(table_.tags_, tree, &AnyTable::TagInFile::tree);
    const tables::Key key = tag->expression.keyInFile(table_.bytes_.constData());
    const QByteArray sought = table_.bytes_;
    for (auto entry = tree->notBefore(key); entry && entry.key == key; entry = tree->after(entry))
        if (table_.go(entry.row))
            return true;
    table_.bytes_ = sought; // an erased row was in the way
    return false;
}

void WorkRow::add(const Row& from, std::initializer_list<Number*> amounts)
{
    const auto add = [](Field& to, const Field& amount) { to.set(to.value().toDouble() + amount.value().toDouble()); };
    for (Number* amount : amounts) {
        if (&amount->row() != &table_)
            throwMisused(table_.path(), QByteArray("the amount is a field of another table, ") + amount->name());
        add(*amount, sameIn(from, *amount, table_));
    }
    if (amounts.size())
        return;
    const auto parts = key() ? key()->parts() : std::span<const Tag::Part>();
    for (Field* field = table_.firstField(); field; field = field->next())
        if (field->type() == 'N' && !std::ranges::count(parts, field, &Tag::Part::field))
            if (const Field* amount = from.field(field->name()))
                add(*field, *amount);
}
