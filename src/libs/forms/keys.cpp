// Finds what a pressed key does.
#include "keys.h"
#include <QKeyEvent>

/// Without what tells apart keys that bear the same sign.
static QKeyCombination plain(const QKeyEvent& event)
{
    auto modifiers = event.modifiers() & ~Qt::KeypadModifier;
    auto key = Qt::Key(event.key());
    if (key == Qt::Key_Enter)
        key = Qt::Key_Return;
    if (key == Qt::Key_Plus || key == Qt::Key_Minus)
        modifiers &= ~Qt::ShiftModifier; // where "+" stands depends on the keyboard
    return QKeyCombination(modifiers, key);
}

void KeyMap::set(QKeyCombination key, std::function<void()> action)
{
    std::erase_if(keys_, [key](const auto& entry) { return entry.first == key; });
    if (action)
        keys_.emplace_back(key, std::move(action));
}

const std::function<void()>* KeyMap::find(const QKeyEvent& event) const
{
    const auto key = plain(event);
    const auto found = std::ranges::find_if(keys_, [key](const auto& entry) { return entry.first == key; });
    return found == keys_.end() ? nullptr : &found->second;
}

KeyMap& keysEverywhere()
{
    static KeyMap keys;
    return keys;
}
