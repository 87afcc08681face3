// Payment orders on their way into VIRMANI. They are made in memory and then take the place of all orders with the same
// key, whoever wrote those. Who asked for them prints or exports his own copy, which no other workstation can change.
#pragma once
#include "placanja.h"
#include "platform/tables/change.h"
#include "platform/tables/work_table.h"
#include "schema/maticni.h"
#include "schema/virmani.h"

/// An order in memory, its row among the stored ones, and the firm that it was made for.
struct NALOG : VIRMANI {
    Number red{this, "RED", 10};
    Text firma{this, "FIRMA", 2};           ///< that pays, also by an order of all firms
    Number ceo{this, "CEO", 16, 2};         ///< its amount without what has gone before (placanja.h)
    Number ostaje{this, "OSTAJE", 16, 2};   ///< of that, to be paid yet
    Number poslato{this, "POSLATO", 16, 2}; ///< to those whom it pays
    Number opet{this, "OPET", 16, 2};       ///< its amount in the place of what has gone
    YesNo ponovo{this, "PONOVO"};           ///< which it takes
};
using Nalozi = Work<NALOG>;

/// By hand or for a partner: no run makes it anew.
inline bool isEntered(const VIRMANI& order)
{
    return order.godina == 0;
}

/// Adds a copy of the stored order on which `order` stands: whatever amount it has is what the user wants to pay.
void addCopy(Nalozi& into, VIRMANI& order);

/// As long as it lives, nobody else changes what the orders are made of: who reads that after making this object reads
/// all of another's work or nothing of it.
class NoviNalozi
{
public:
    /// Orders that belong to no firm; `payer` says whose the next ones are.
    NoviNalozi(const Folder& data, int godina, const QString& mesec);
    /// Of a payroll run, a commuting run or a return, paid by its firm.
    NoviNalozi(const Folder& data, const Row& run);

    void payer(const F130&);
    /// To be filled in before the next one is added. `kome` is whom it pays, as dugovanja.h knows him.
    VIRMANI& add(double iznos, const QString& kome);
    /// Whole or not at all: an ErrorForUser while somebody is changing one of the old orders. Old ones that meet the
    /// condition stay.
    Nalozi replaceOld(const std::function<bool(const VIRMANI&)>& stays = {});

    VIRMANI common; ///< what all orders have that are added from now on; `sifra` is their kind

private:
    void finishLast();

    const Folder data_;
    tables::Change change_;
    Nalozi orders_;
    QString firma_;
};

/// Takes the marks off the letters in these texts, or in all that an order has.
void prevedi_slova(std::initializer_list<Text*>);
void prevedi_slova(VIRMANI&);

struct ZbirNaloga {
    int broj = 0;
    double iznos = 0;
};
/// Of the selected orders among those that the table shows.
ZbirNaloga zbirNaloga(VIRMANI&);

struct FajlNaloga {
    QString path;
    QByteArray bytes;
};
/// Saves the files that pay the selected ones of these orders, and takes the marks off them where they are stored, so
/// that no other file pays them again: all of it or nothing. An ErrorForUser when one of them is no longer to be paid
/// like this, since another workstation has sent, changed or replaced it. Files of which all goes again are removed, so
/// that the folder holds what must go to the bank.
void snimiNaloge(const Folder& data, Nalozi& orders, const std::vector<FajlNaloga>& fajlovi);
