// Reads a menu file, and judges its conditions.
#include "menu.h"
#include "libs/session/values.h"
#include "text_file.h"

Command::Command(const QString& text)
    : name(text.trimmed().section(' ', 0, 0))
    , argument(text.trimmed().section(' ', 1).trimmed())
{
    if (argument.size() > 1 && argument.startsWith('"') && argument.endsWith('"'))
        argument = argument.sliced(1, argument.size() - 2);
}

bool holds(const QString& condition, const Values& values)
{
    const QString name = condition.trimmed();
    if (name.isEmpty() || name == "*")
        return !name.isEmpty();
    const bool isNegated = name.startsWith('!');
    const Field* value = values.find(name.sliced(isNegated));
    return (!value || value->isBlank()) == isNegated;
}

static MenuEntry entryOf(const QString& line)
{
    const QStringList parts = line.split('|');
    const auto part = [&](int place) { return parts.value(place).trimmed(); };
    return {part(0) == "---" ? QString() : part(0), part(1), part(2), part(3), {}};
}

std::vector<MenuEntry> readMenu(const QString& path)
{
    MenuEntry menu;
    std::vector<MenuEntry*> above{&menu}; // whoever gets the entries of each depth
    for (const QString& line : textOfFile(path).split('\n')) {
        const QString entry = line.trimmed();
        if (entry.isEmpty() || entry.startsWith('#'))
            continue;
        const auto depth = size_t(line.indexOf(entry) / 4);
        above.resize(std::min(depth + 1, above.size()));
        above.back()->entries.push_back(entryOf(line));
        above.push_back(&above.back()->entries.back());
    }
    return menu.entries;
}
