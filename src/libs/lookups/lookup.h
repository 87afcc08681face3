// The box for a code of a known list.
#pragma once
#include "pick_box.h"
#include <memory>

class AnyTable;
class Codes;
template <class Type> class LookupBox;

/// How a code has come into its box.
enum class Entered { typed, picked, searched, editedInPlace };

/// A list of codes from which boxes take theirs. izbor.h names all of them; codes.h is for those who add one.
struct AnyLookup {
    QString title; ///< of the picker
    std::function<std::unique_ptr<AnyTable>()> open;
    std::function<Codes(AnyTable&)> codes;
};

template <class Type> struct Lookup : AnyLookup {
    template <class Describe> Lookup(const QString& title, Describe codes);
    LookupBox<Type>* box(Field& field) const { return new LookupBox<Type>(field, *this); }
};

/// A box for a code. When the user leaves it, the code either is in the list, or he picks one: from those whose name
/// contains the letters that he typed, or from those that begin with what he typed.
class AnyLookupBox : public PickBox
{
public:
    AnyLookupBox(Field&, const AnyLookup&);
    ~AnyLookupBox() override;

    QString name() const override;
    int nameLength() const override;
    void load() override;
    bool leave() override;

protected:
    void keyPressEvent(QKeyEvent*) override;
    void contextMenuEvent(QContextMenuEvent*) override;
    void showEvent(QShowEvent*) override;
    bool accepts() override;
    std::optional<QString> choose(const QString& typed) override;

    std::unique_ptr<AnyTable> own_;
    AnyTable* table_; ///< stands on the row of the code
    bool moze_bezsifre_ = false, moze_novislog_ = false, moze_azuriranje_ = false;

private:
    struct Action {
        Qt::Key key;
        QString text, help;
        std::function<void()> run;
    };
    std::vector<Action> actions();
    void showMenu();
    void take(const QString& code, Entered);
    QString typedText() const;
    void fitText();

    AnyLookup lookup_;
    QAction* menu_ = nullptr;
    bool isEntered_ = false; ///< the user has put this code here, and it has not filled the row yet
};

/// Forms read more of the code's row through it: `auto& radnik = box("Radnik", row.sifra, izbor::radnik);` gives them
/// `radnik->jmbg`.
template <class Type> class LookupBox : public AnyLookupBox
{
public:
    using AnyLookupBox::AnyLookupBox;

    LookupBox& moze_bezsifre() { return moze_bezsifre_ = true, *this; }     ///< the box may stay empty
    LookupBox& moze_novislog() { return moze_novislog_ = true, *this; }     ///< F5 adds a row (in_place.h)
    LookupBox& moze_azuriranje() { return moze_azuriranje_ = true, *this; } ///< F6 corrects that of the code
    /// Takes the codes from the form's own table, within its range and filter, and moves it to the row of the code.
    /// While that table is closed, any code will do.
    LookupBox& from(Type& table) { return table_ = &table, *this; }

    Type* operator->() const { return static_cast<Type*>(table_); }
};

/// A code by which a form narrows a list: a text, or a field that the user may change while the form is open.
class Given
{
public:
    Given(const char* text)
        : text_(QString::fromUtf8(text))
    {
    }
    Given(const QString& text)
        : text_(text)
    {
    }
    Given(const Text& field)
        : field_(&field)
    {
    }
    operator QString() const { return field_ ? QString(*field_) : text_; }

private:
    QString text_;
    const Text* field_ = nullptr;
};
