// Who has come to work and not left yet (erv000), and the archive of stays that have ended (erv010).
#include "erv/sati_rada.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/look/look.h"
#include "libs/lookups/izbor.h"
#include "platform/text/dates.h"
#include "schema/erv.h"
#include "schema/maticni.h"
#include "schema/row_of_firm.h"

template <class Type> constexpr bool isArchive = std::is_same_v<Type, ERV010>;

template <class Type> class EditBoravak : public EditForm<Type>
{
    using EditForm<Type>::row;

public:
    EditBoravak()
    {
        auto& radnik = this->put("Sifra", izbor::radnik.box(row.sifra));
        radnik.required();
        this->display(radnik->ime, "Ime");
        this->display(radnik->imeoca, "Ime oca");
        this->display(radnik->prezime, "Prezime");
        this->box(isArchive<Type> ? "Od datuma :" : "Dosao:", row.vremeod).required().check([this] {
            return hasArrival();
        });
        if constexpr (isArchive<Type>)
            this->box("Do datuma :", row.vremedo).check([this] { return leavesAfterArrival(); });
    }

protected:
    bool proveraunosa() override
    {
        if constexpr (isArchive<Type>)
            return hasArrival() && leavesAfterArrival();
        else
            return hasArrival();
    }

private:
    bool hasArrival()
    {
        return this->mustIn(row.vremeod, QDateTime(row.vremeod).isValid(),
                            isArchive<Type> ? "Morate uneti datum" : "Morate uneti datum!");
    }

    bool leavesAfterArrival()
    {
        const QDateTime left = row.vremedo;
        return this->mustIn(row.vremedo, !left.isValid() || left >= QDateTime(row.vremeod),
                            "Odlazak ne moze biti pre dolaska!");
    }
};

template <class Type> class Boravci : public ListForm<Type>
{
    using ListForm<Type>::table;
    using ListForm<Type>::column;

public:
    Boravci()
        : ListForm<Type>(isArchive<Type> ? "ARHIVA EVIDENCIJE RADNOG VREMENA" : "EVIDENCIJA RADNOG VREMENA")
    {
        Open<ERV900> parameters(values().data);
        findOrAddRowOfFirm(parameters, values().zok);
        radnik.follow(table, radnik.kad120, table.ok, table.sifra);

        column(table.vremeod, "VREME OD");
        if constexpr (isArchive<Type>)
            column(table.vremedo, "VREME DO");
        column("Dan", [this] { return DanUnedelji(QDateTime(table.vremeod).date()); });
        partOfStay("D", DeoVremena::dani);
        partOfStay("H", DeoVremena::sati);
        partOfStay("M", DeoVremena::minuti);
        column(radnik.ime, "IME");
        column(radnik.prezime, "PREZIME");
        column(table.sifra, "Sifra").right();
        this->freeze(3);
        this->rowColour([this] { return seconds() > longestUsualStay ? look::redRow : QColor(); });
        this->template editedBy<EditBoravak<Type>>();
    }

private:
    static constexpr int longestUsualStay = 12 * 3600;

    qint64 seconds() const
    {
        if constexpr (isArchive<Type>)
            return trajanje(table.vremeod, table.vremedo);
        else
            return trajanje(table.vremeod, QDateTime::currentDateTime());
    }

    void partOfStay(const QString& header, DeoVremena part)
    {
        column(header, [this, part] { return vrati_vreme(seconds(), part); }).picture("99999").blankZero();
    }

    Open<KAD120> radnik{values().data};
};

FORM("erv000", Boravci<ERV000>);
FORM("erv010", Boravci<ERV010>);
