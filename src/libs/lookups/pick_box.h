// The base of boxes that have a picker.
#pragma once
#include "libs/controls/controls.h"
#include <optional>

/// A box for something that the user types, or picks from a list that the picture in it opens.
class PickBox : public Box
{
public:
    explicit PickBox(Field&);

    /// What the content means, and how much room that takes beside the box.
    virtual QString name() const = 0;
    virtual int nameLength() const = 0;

    bool leave() override;

protected:
    /// Lets the user choose among what `typed` may mean. Nothing when he changed his mind.
    virtual std::optional<QString> choose(const QString& typed) = 0;

    bool isPicked_ = false; ///< it is being left with what the user has just chosen from the list

private:
    void pick();
};
