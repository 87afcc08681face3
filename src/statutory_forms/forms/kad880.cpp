// OZ-8 and OZ-9: the firm's average earnings, by which a long sick leave is adjusted the first time and afterwards.
#include "fond_form.h"
#include "libs/forms/form_name.h"
#include "schema/maticni.h"

namespace
{

/// Its rows are only formed and deleted: averages that somebody had typed would not follow from their sums.
template <class Type> class AdjustmentList : public FondForm<ListForm<Type>>
{
protected:
    using FondForm<ListForm<Type>>::table;

    AdjustmentList(const QString& caption, const QString& layout)
        : FondForm<ListForm<Type>>(caption)
        , layout_(layout)
    {
        if (table.last()) {
            from.set({table.godina1.toInt(), table.mesec1});
            to.set({table.godina2.toInt(), table.mesec2});
            adjusted.set({table.godina.toInt(), table.mesec});
        }
        this->column(table.godina, "GODINA");
        this->column(table.mesec, "MM");
        this->amount(table.bruto, "Iznos");
        this->column(table.casovi, "Casovi").picture("9,999,999").blankZero();
        this->amount(table.bruto2, "Iznos2");
        this->column(table.casovi2, "Casovi2").picture("9,999,999").blankZero();
        this->cmdNovi->hide();
        this->cmdAzur->hide();
    }

    void askAdjusted()
    {
        this->askMonth(this->above(), "Za mesec", adjusted, [this] { this->showAsked(); });
        this->askDate();
    }
    bool mustHaveAdjusted()
    {
        return this->mustIn(adjusted.mesec, !adjusted.mesec.isEmpty(), "Unesite mesec za uskladjivanje");
    }

    AskedMonth from, to, adjusted;

private:
    bool mayChange() override
    {
        return must(this->sta_radim == this->BRISANJE, "Podaci se formiraju dugmetom Preracunaj");
    }
    void onlyAsked() override { this->only(values().zok, adjusted.godina, adjusted.mesec); }

    /// The periods are those of the row: the boxes may have been changed since it was formed.
    void stampaj() override
    {
        if (!table.isOn())
            return notice("Nema podataka za stampu!");
        this->print(layout_, report::Data(table).value("datizv", this->datizv()));
    }

    const QString layout_;
};

class Oz8List : public AdjustmentList<KAD880>
{
public:
    Oz8List()
        : AdjustmentList("Obrazac OZ-8", "OZ_8")
    {
        above().heading("Period za uskladjivanje");
        askMonth(above(), "Od", from);
        askMonth(above().beside(), "Do", to);
        askAdjusted();
    }

private:
    bool isComplete() override
    {
        return mustBePeriod(from, to) && mustHaveAdjusted() &&
               mustIn(adjusted.godina, adjusted.godina >= to.godina, "Proveri gGodinu za uskljadjivanje");
    }
    void preracunaj() override { formOz8(values().data, values().zok, from, to, adjusted); }
};

class Oz9List : public AdjustmentList<KAD890>
{
public:
    Oz9List()
        : AdjustmentList("Obrazac OZ-9", "OZ_9")
    {
        askAdjusted();
    }

private:
    bool isComplete() override { return mustHaveAdjusted(); }
    void preracunaj() override { formOz9(values().data, values().zok, adjusted); }
};

} // namespace

FORM("kad880", Oz8List);
FORM("kad890", Oz9List);
