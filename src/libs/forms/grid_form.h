// The base of all forms around a grid.
#pragma once
#include "form.h"
#include "libs/controls/boxes.h"
#include "libs/dialogs/popup.h"
#include "libs/grid/column.h"
#include "libs/grid/shown_rows.h"

class Grid;
class QPushButton;
class QVBoxLayout;

/// What list and browse forms have in common: a grid over a table, with find, filter, export and sorting, and a
/// column of buttons beside it. A button is there when the form has something for it to do.
class GridForm : public Form
{
public:
    int exec() override;

    /// In the controls above and below the grid they are those of the control. ESC leads back to the grid.
    const KeyMap& keys() const override;

    // The operations behind buttons and keys. A form that has to check something first replaces one, and then calls
    // it. The grid is up to date again after each of them.
    virtual void prvi();
    virtual void poslednji();
    virtual void izlaz() { accept(); }

protected:
    explicit GridForm(const QString& caption);

    virtual AnyTable& datoteka() = 0; ///< whose rows it shows

    // --- what it shows ----------------------------------------------------------------------------------------
    Column& column(const Field& field, const QString& header);
    Column& column(const QString& header, std::function<QVariant()> value);
    void freeze(int columns); ///< the first ones stay in view when the others scroll sideways
    /// Colours of the current row's text and ground; none is the usual one.
    void rowColour(std::function<QColor()> text, std::function<QColor()> ground = {});
    Grid& grid();

    /// Only the rows whose key begins with these values. They are given to new rows too.
    template <class... Values> void only(const Values&... values)
    {
        shownRows().backToOwn(); // whose key the values belong to
        setRange(datoteka().rangeOf({KeyValue(values)...}));
    }
    void all() { setRange({}); }
    /// Of a table that is kept by firm, the rows of the current one. Forms begin with this.
    void onlyFirm();
    void onlyIf(std::function<bool()> condition);

    /// Controls above and below the grid: a period to choose, totals, more about the current row.
    Boxes& above();
    Boxes& below();
    bool sortiranje_grida_moze = true; ///< by a click on a header

    // --- what it does -----------------------------------------------------------------------------------------
    // Entries of the menus behind the buttons. One entry without a text is no menu: the button runs it at once.
    /// "Print" beside a list to look at; "Razm." beside one to change, when the firm exchanges documents.
    void stampa(const QString& text, std::function<void()> action) { stampa_.push_back({text, std::move(action)}); }
    void akcija(const QString& text, std::function<void()> action) { akcija_.push_back({text, std::move(action)}); }
    void stavke(const QString& text, std::function<void()> action) { stavke_.push_back({text, std::move(action)}); }
    std::function<void()> proknjizi;  ///< button "Knjizi"
    std::function<bool()> isPosted;   ///< then the same button takes it back, which is another right
    std::function<void()> SpaceTipka; ///< the form's own action on the current row, by the space bar
    /// A button of the form's own.
    QPushButton* button(const QString& text, const QString& icon, std::function<void()> action);

    /// Runs something that may change the table or open forms, and shows how things are afterwards.
    void run(const std::function<void()>& action);
    /// The same by a button and by its keys, which work also while the button is hidden or disabled. It stands at the
    /// given place from the top, or above "Izlaz".
    QPushButton* button(const QString& text, const QString& icon, std::initializer_list<QKeyCombination> keys,
                        std::function<void()> action, int place = -1);

    QStringList firmsOf(int action) override;
    bool load() override;
    void closeRequested() override { izlaz(); }
    void changeEvent(QEvent*) override;
    ShownRows& shownRows();
    /// The menu behind a click with the right button.
    virtual std::vector<PopupEntry> shortcuts();
    static PopupEntry pressing(QPushButton*, const QString& text, const QString& help);
    bool isFiltered() const { return isFiltered_; } ///< by the user
    virtual void openStavke() { open(stavke_, cmdStavke); }
    virtual void proknjizi_pitaj() { proknjizi(); } ///< the user may post, and there is something to post

    QHBoxLayout* corner; ///< beside the name of the form
    QPushButton *cmdTrazi, *cmdFilter, *cmdExport, *cmdStampa, *cmdAkcija, *cmdStavke, *cmdKnjizi, *cmdKraj = nullptr;

private:
    using Menu = std::vector<PopupEntry>;
    void open(const Menu&, const QPushButton*);
    void setRange(const tables::Range&);
    void knjizi();
    void trazi();
    void filtriraj();
    void endFilter();
    void sortiraj_grid(int column);

    std::unique_ptr<ShownRows> shownRows_;
    Grid* grid_ = nullptr;
    QVBoxLayout *middle_, *buttons_;
    KeyMap keysOfControls_;
    std::unique_ptr<Boxes> above_, below_;
    Menu stampa_, akcija_, stavke_;
    bool isFiltered_ = false;
    bool isRunning_ = false; ///< an action, which counts on the table staying where it stands
};
