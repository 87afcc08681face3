// What the central bank knows of a partner: once by his PIB and once by his registration number, since the two may
// lead to different firms.
#pragma once
#include "ws.h"

/// What one number has led to.
struct NalazNbs {
    NBSKursor_Firme firma; ///< blank when none was taken
    Work<NBSKursor_TekRacuni> racuni;
    bool isFirmFound = false; ///< exactly one

    bool isFound() const { return isFirmFound || racuni.rowCount() > 0; }
};

struct StatusPartnera {
    /// A number that is 0 or blank is not asked for. Throws when the bank cannot be reached or understood.
    StatusPartnera(const NBS_Service&, qint64 maticniBroj, const QString& pib);

    NalazNbs poPibu, poMaticnomBroju;
    QString refusal; ///< why the bank has left a question unanswered; the others count all the same

    bool isFound() const { return poPibu.isFound() || poMaticnomBroju.isFound(); }
    bool isSameFirm() const;
    bool isActive() const; ///< by both numbers
    int blocked();         ///< an account that both numbers have found counts twice

private:
    void ask(const NBS_Service&, qint64 maticniBroj, const QString& pib, NalazNbs&);
};

int countBlocked(NBSKursor_TekRacuni&);
