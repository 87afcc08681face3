// The box for a code: what leaving it means, and its keys.
#include "lookup.h"
#include "codes.h"
#include "in_place.h"
#include "libs/dialogs/popup.h"
#include "libs/look/look.h"
#include "platform/text/codepage.h"

constexpr int roomForWords = 30, seenOfName = 15;

AnyLookupBox::AnyLookupBox(Field& field, const AnyLookup& lookup)
    : PickBox(field)
    , own_(lookup.open())
    , table_(own_.get())
    , lookup_(lookup)
{
    capitals();
    const Codes codes = lookup.codes(*own_);
    if (codes.isDigits)
        digits();
    if (codes.mostWords)
        connect(this, &QLineEdit::textChanged, this, &AnyLookupBox::fitText);
}

AnyLookupBox::~AnyLookupBox() = default;

QString AnyLookupBox::name() const
{
    const auto shown = table_->isOn() ? lookup_.codes(*table_).shown : nullptr;
    return shown ? shown() : QString();
}

int AnyLookupBox::nameLength() const
{
    return std::min(lookup_.codes(*own_).shownLength, 40);
}

void AnyLookupBox::load()
{
    Box::load();
    if (!table_->isOpen())
        return;
    const Codes codes = lookup_.codes(*table_);
    const bool isThere = table_->isOn() && codes.all().contains(table_->key()) && codes.code() == field()->value();
    if (!isThere)
        codes.find(field()->value().toString());
}

// --- leaving it --------------------------------------------------------------------------------------------------

QString AnyLookupBox::typedText() const
{
    return latinica(text()).trimmed().toUpper();
}

/// Wide and dark while it holds words, so that nobody takes them for a code.
void AnyLookupBox::fitText()
{
    const Codes codes = lookup_.codes(*own_);
    const bool isSearch = codes.mostWords && isModified() && codes.isName(typedText());
    if (isSearch == property("pretraga").toBool())
        return;
    setProperty("pretraga", isSearch);
    length(isSearch ? roomForWords : field()->width());
    if (isSearch && !*codes.mostWords) // or large forms would grow over the edge of the screen
        setFixedWidth(look::widthOf(seenOfName, this));
    setFixedWidth(width() + fontMetrics().height() * (menu_ ? 6 : 3) / 2);
    setToolTip(isSearch && *codes.mostWords ? codes.wordsHint.arg(*codes.mostWords) : QString());
    style()->polish(this); // a style sheet does not follow a property by itself
    if (auto* form = this->form())
        form->userrefresh();
}

bool AnyLookupBox::leave()
{
    isEntered_ |= isModified();
    // Words are more than the field holds: they become a code before it gets them.
    if (property("pretraga").toBool() && table_->isOpen()) {
        const Codes codes = lookup_.codes(*table_);
        const bool isKnown = codes.find(typedText());
        const auto code = isKnown ? codes.code().toString() : choose(typedText());
        if (code)
            take(*code, isKnown && !isPicked_ ? Entered::typed : Entered::picked);
        if (!code) {
            selectAll();
            return false;
        }
    }
    return PickBox::leave();
}

bool AnyLookupBox::accepts()
{
    if (!table_->isOpen())
        return PickBox::accepts();
    const Codes codes = lookup_.codes(*table_);
    const QString typed = codes.completed(field()->value().toString().trimmed().toUpper());
    if (!(moze_bezsifre_ && codes.meansNone(typed))) {
        const bool isKnown =
            !isPicked_ && !codes.isAmbiguous && codes.find(typed) && (!codes.isValid || codes.isValid());
        if (isKnown && codes.typedCheck && !codes.typedCheck())
            return false;
        const auto code = isKnown || isPicked_ ? codes.code().toString() : choose(typed);
        if (!code)
            return false;
        field()->set(*code);
        if (std::exchange(isEntered_, false) || !isKnown)
            codes.fill(*this, isKnown ? Entered::typed : Entered::picked);
    }
    return PickBox::accepts();
}

std::optional<QString> AnyLookupBox::choose(const QString& typed)
{
    if (!table_->isOpen())
        return {};
    const Codes codes = lookup_.codes(*table_);
    const bool isName = !codes.isWhole && codes.isName(typed);
    const Words words(typed, codes.mostWords.value_or(0));
    if (isName && codes.isTooMuch && codes.isTooMuch(words)) {
        refuse("Smanjite malo zahtev, PRETERALI STE!");
        return {};
    }
    if (isName && words.wereTooMany())
        inform(codes.mostWords == 2 ? "Samo prve DVE reci iskoriscene!" : "Samo prve CETIRI reci upotrebljene!");

    std::function<bool()> isShown = codes.isListed;
    if (isName)
        isShown = [&] { return words.areIn(codes.searched()) && (!codes.isListed || codes.isListed()); };
    PickerWay way = codes.way;
    if (table_ != own_.get())
        way.novaFirma = {};
    const bool isChosen = pickRow(lookup_.title, *table_, codes.columns,
                                  codes.isWhole || isName ? codes.all() : codes.beginningWith(typed), isShown, way,
                                  isName && codes.isByName ? &codes.columns[1] : nullptr);
    if (isChosen && codes.isRefused && codes.isRefused()) {
        notice(codes.refusal, 2);
        return {};
    }
    if (isChosen && table_->isOn())
        return codes.code().toString();
    if (isChosen && !typed.isEmpty()) { // left empty, the box might mean all of them
        complain("Nema toga u spisku. Unesite sifru ili deo naziva.");
        return {};
    }
    const bool isEmptied =
        isChosen ? codes.isOptional || moze_bezsifre_ : codes.isEmptiedByEscape && moze_bezsifre_ && !typed.isEmpty();
    return isEmptied ? std::optional(QString()) : std::nullopt;
}

// --- its keys and its menu ---------------------------------------------------------------------------------------

/// As if the user had typed it and its name were known already.
void AnyLookupBox::take(const QString& code, Entered how)
{
    field()->set(code);
    setModified(false);
    table_->leave();
    load();
    fitText();
    isEntered_ = false;
    lookup_.codes(*table_).fill(*this, how);
    changed();
}

std::vector<AnyLookupBox::Action> AnyLookupBox::actions()
{
    std::vector<Action> all;
    if (!table_->isOpen())
        return all;
    const Codes codes = lookup_.codes(*table_);
    if (codes.editing && moze_novislog_)
        all.push_back({Qt::Key_F5, codes.editing->novi.text, codes.editing->novi.help, [this] {
                           if (const auto code = addInPlace(lookup_, prefixIn(typedText())))
                               take(*code, Entered::editedInPlace);
                       }});
    if (codes.editing && moze_azuriranje_ && !codes.editing->ispravka.text.isEmpty())
        all.push_back({Qt::Key_F6, codes.editing->ispravka.text, codes.editing->ispravka.help, [this] {
                           if (const QString code = typedText(); correctInPlace(lookup_, code))
                               take(code, Entered::editedInPlace);
                       }});
    for (const auto& search : codes.searches)
        all.push_back({search.key, search.text, search.help, [this, find = search.find] {
                           const auto code = find();
                           code ? take(*code, Entered::searched) : load();
                       }});
    return all;
}

void AnyLookupBox::showMenu()
{
    std::vector<PopupEntry> entries;
    for (const Action& action : actions())
        entries.push_back({action.text, action.run, {}, action.help});
    setFocus();
    showPopup(entries, "IZABERI", this);
}

/// Only now it is known what its form allows.
void AnyLookupBox::showEvent(QShowEvent* event)
{
    PickBox::showEvent(event);
    if (menu_ || actions().empty())
        return;
    menu_ = addAction(look::icon("akcija"), TrailingPosition);
    menu_->setToolTip("Unos i pretraga");
    connect(menu_, &QAction::triggered, this, &AnyLookupBox::showMenu);
    setFixedWidth(width() + fontMetrics().height() * 3 / 2);
}

void AnyLookupBox::contextMenuEvent(QContextMenuEvent* event)
{
    menu_ ? showMenu() : PickBox::contextMenuEvent(event);
}

void AnyLookupBox::keyPressEvent(QKeyEvent* event)
{
    if (menu_ && event->modifiers() == Qt::NoModifier) {
        if (event->key() == Qt::Key_F4)
            return showMenu();
        for (const Action& action : actions())
            if (action.key == event->key())
                return action.run();
    }
    PickBox::keyPressEvent(event);
}
