// The question which documents to post.
#pragma once
#include <QDate>

/// Which documents the user wants posted: the one on which he stands, those of some numbers, or those of some days.
struct GrupnoKnjizenje {
    enum Nacin { nista, trenutni, brojevi, period } nacin = nista;
    int brdok1 = 0, brdok2 = 0;
    QDate dat1, dat2; ///< no first day: from the beginning
};

/// Asks him. `nista` when he gives up.
GrupnoKnjizenje frmknjizigrp_par();
