// Opens a table and makes its set.
#include "skupovi.h"
#include "platform/os/files.h"
#include "platform/tables/files/memory_table.h"
#include "schema/catalogue.h"

Skup::Skup(const QByteArray& table, const AnyTable& stored)
    : name(table)
{
    for (const auto& field : stored.fieldInfos())
        add(field.name, field.type, field.width, field.decimals);
    tables::TagInfo key = tableType(table)->tags.front();
    key.keyLength = KeyExpression(key.expression, fieldInfos()).length();
    const auto rows = tables::MemoryTable::create("xmlui_" + table, fieldInfos(), {key}, key.name);
    open(rows->path(), exclusive);
}

Skup::Skup(const Skup& rows)
    : AnyTable()
    , name(rows.name)
{
    open(rows.path(), exclusive);
}

std::vector<Field*> Skup::ownFields() const
{
    std::vector<Field*> own;
    for (Field* field = xmluvezen.next(); field; field = field->next())
        own.push_back(field);
    return own;
}

Skupovi::Sides& Skupovi::OtvoriBazu(const QByteArray& table)
{
    if (const auto known = open_.find(table); known != open_.end())
        return *known->second;
    const TableType& type = *tableType(table);
    auto sides = std::make_unique<Sides>();
    sides->stored.open(type.pathIn(data));
    sides->stored.setOrder(type.tags.front().name);
    sides->set = std::make_unique<Skup>(table, sides->stored);
    inOrder_.push_back(sides->set.get());
    return *(open_[table] = std::move(sides));
}

bool Skupovi::isInstalled(const QByteArray& table) const
{
    const TableType* type = tableType(table);
    return type && !type->tags.empty() && FileSize(type->pathIn(data) + ".DBF") >= 0;
}

Skup* Skupovi::inFile(const QByteArray& table) const
{
    const auto known = open_.find(table);
    return known == open_.end() || known->second->set->inFile.empty() ? nullptr : known->second->set.get();
}

void Skupovi::forgetUnstored()
{
    for (auto& [table, sides] : open_)
        sides->stored.leave();
}
