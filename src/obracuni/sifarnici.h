// Code lists and rates, for the calculation.
#pragma once
#include <QDate>
#include <QHash>
#include <QSet>
#include <QString>
#include <vector>

struct Folder;

/// The code lists and rates from which a firm's pay is calculated, read once for a whole run.
/// A code that is missing reads as blank and 0: bad data never stop a calculation.
struct Sifarnici {
    /// What a payment code allows.
    struct SifraPlacanja {
        QString vpd;             ///< tax category
        bool ima_porosl = false; ///< the tax relief is granted
        bool nn_osn = false;     ///< the floor of the contribution base applies
        bool nv_osn = false;     ///< the ceiling applies
    };
    QHash<QString, SifraPlacanja> sifplac; ///< by catalogue and payment code

    /// How a type of income is computed.
    struct VrstaPrihoda {
        QString tip;         ///< 1 hours at the rate, 2 hours at the average rate, 3 a fixed amount
        QString klasa;       ///< N compensation at the employer's expense, X at the expense of others
        bool casovi = false; ///< its hours count
        double prc = 0;
    };
    QHash<QString, VrstaPrihoda> ovp; ///< by catalogue and income type

    /// A tax or contribution that a tax category pays.
    struct Dazbina {
        QString sifdop;
        QString tip;     ///< P tax, D contribution
        QString nateret; ///< Z borne by the employee, P by the employer
        QString status;  ///< blank paid, N calculated but not paid
        int kolona = 1;  ///< of the rates
        double prc_umanji = 0;
        double prc_subv = 0;
    };
    QHash<QString, std::vector<Dazbina>> dazbine; ///< by tax category, in the order of their codes

    struct Stopa {
        QDate oddatuma;
        double procenat = 0;
        double procenat_2 = 0;
    };
    QHash<QString, std::vector<Stopa>> stope; ///< by tax or contribution, latest first

    QSet<QDate> praznici;
    QHash<QString, QString> opsSektora; ///< municipality by sector
    QString ops;                        ///< municipality of the firm's seat
    QString oo;                         ///< the firm's legal form
    QString no;                         ///< pay method of workers who have none of their own
};

Sifarnici readSifarnici(const Folder& data, const QString& ok);
