// The values of the process.
#pragma once
#include "schema/system.h"

/// What the whole process works with: the current firm, the user, the firm's options, the menu.
///
/// There is one such object, `values()`. Code reads its members; report layouts, menu conditions and other texts of
/// the installation read them by name. It is a row in memory, so its texts and numbers behave like those of tables:
///
///     for (auto& worker : kad120.range(values().zok)) ...
class Values : public Row
{
public:
    Values();

    /// A value or an option of the firm, whatever the case of its name; null when there is none.
    Field* find(QAnyStringView name) const;
    /// Its content; an invalid one when there is no such value.
    QVariant value(QAnyStringView name) const;

    Folder data{"DATA"}; ///< the tables of the installation, below the program folder

    // --- the current firm, from its row in F130; blank before one is chosen -----------------------------------
    Text zok{this, "zok", 2};
    Text zok_prethod{this, "zok_prethod", 2}; ///< its code in the previous year
    Text zimeok{this, "zimeok", 50};
    Text zimeok1{this, "zimeok1", 50};
    Text zadresaok{this, "zadresaok", 60};
    Text zmestook{this, "zmestook", 30};
    Text zzirook{this, "zzirook", 25};
    Text zziroracun2{this, "zziroracun2", 25};
    Text zziroracun3{this, "zziroracun3", 25};
    Text zziroracun4{this, "zziroracun4", 25};
    Text zziroracun5{this, "zziroracun5", 25};
    Text zziroracun6{this, "zziroracun6", 25};
    Text zsdkok{this, "zsdkok", 20};
    Text ztelefonok{this, "ztelefonok", 30};
    Text zcentralaok{this, "zcentralaok", 20};
    Text zfaxok{this, "zfaxok", 20};
    Text zweb{this, "zweb", 30};
    Text zemail{this, "zemail", 60};
    Number zposlgodina{this, "zposlgodina", 4}; ///< business year, the default of every choice of a period
    Text zmatbroj{this, "zmatbroj", 15};
    Text zregistar{this, "zregistar", 20};
    Text zsifradel{this, "zsifradel", 15};
    Text zpib{this, "zpib", 13};
    Text zpepdv{this, "zpepdv", 20}; ///< not empty: the firm pays VAT
    Date zdatpdv{this, "zdatpdv"};
    YesNo zzatvoreno{this, "zzatvoreno"}; ///< its books are closed for changes
    YesNo zprosto{this, "zprosto"};
    Text zooblik{this, "zooblik", 2}; ///< legal form, 01 to 07
    Text zvispl{this, "zvispl", 1};   ///< kind of payer, by which code lists are filtered
    YesNo lrfzo{this, "lrfzo"};
    Number izgledlistica{this, "izgledlistica", 1}; ///< layout of payslips

    /// Its program options. They hold their defaults until a firm is entered that has its own (system/parametri.h).
    INTSYS intsys;

    // --- the user, from his row in SYS110 ---------------------------------------------------------------------
    Text cuser{this, "cuser", 10};     ///< his id as typed: for audit fields and logs
    Text zuserid{this, "zuserid", 10}; ///< his id as the user tables hold it
    Text zimeprezime{this, "zimeprezime", 31};
    Text zuserbrlk{this, "zuserbrlk", 10};
    Text zuserjmbg{this, "zuserjmbg", 13};
    YesNo zisklj_drvo{this, "zisklj_drvo"}; ///< no tree menu
    YesNo zisklj_zvuk{this, "zisklj_zvuk"}; ///< no sound
    YesNo ztema{this, "ztema"};             ///< dark main screen
    YesNo zgrp_knjiz{this, "zgrp_knjiz"};   ///< lists offer to post documents in groups

    // --- the application and its menus ------------------------------------------------------------------------
    Text zaplikacija{this, "zaplikacija", 10};  ///< its id as the user tables hold it
    Text zprogram{this, "zprogram", 10};        ///< "ZEVIL"
    Text zpath_ld{this, "zpath_ld", 20};        ///< folder of the payroll tables inside DATA
    YesNo znoautorepare{this, "znoautorepare"}; ///< the program does not offer to mend damaged tables
    YesNo znbs_auto{this, "znbs_auto"};         ///< exchange rates are fetched by themselves
    YesNo znbs_kuppro{this, "znbs_kuppro"};     ///< buying and selling rates too
    YesNo znbs_eho{this, "znbs_eho"};           ///< and the user sees it happen
    Text pikerfn{this, "pikerfn", 30};          ///< font of the pickers
    Number pikerfs{this, "pikerfs", 2};
    YesNo pokrenut_f3{this, "pokrenut_f3"}; ///< the form with information on a partner is open
    Number zvp{this, "zvp", 2};             ///< kind of the goods or finance documents that are shown

    // --- attendance: night and weekend, from its parameters -----------------------------------------------------
    Text zpocetaknoci{this, "zpocetaknoci", 5}; ///< hh:mm
    Text zkrajnoci{this, "zkrajnoci", 5};
    Text zpocetakvikenda{this, "zpocetakvikenda", 5};
    Text zkrajvikenda{this, "zkrajvikenda", 5};
    Text zweekday1{this, "zweekday1", 1}; ///< the weekend's first and last day
    Text zweekday2{this, "zweekday2", 1};
};

Values& values();
