// What can be asked of the central bank. Rows are added to the given work table, and none when the call fails, which
// is an ErrorForUser. False: the arguments make no sense, and nothing was sent.
#pragma once
#include "kursori.h"
#include "service.h"

enum class TipListe { kupovniIProdajni = 1, efektiva, srednji };

bool WS_KursnaListaNaDan(const NBS_Service&, QDate day, TipListe, NBSKursor_KursnaLista&);
bool WS_KursValuteZaPeriod(const NBS_Service&, int currency, QDate from, QDate to, TipListe, NBSKursor_KursnaLista&);
void WS_SifarnikKonvValuta(const NBS_Service&, NBSKursor_SifValuta&);

/// What is 0 or blank is not asked for.
struct TrazenaFirma {
    qint64 maticniBroj = 0;
    QString pib, naziv, mesto;
    int sifra = 0;
};
bool WS_Firme_Trazi(const NBS_Service&, const TrazenaFirma&, NBSKursor_Firme&);

struct TrazeniRacun {
    qint64 maticniBroj = 0;
    QString pib, racun;
};
bool WS_TekuciRacuniFirme(const NBS_Service&, const TrazeniRacun&, NBSKursor_TekRacuni&);

// These have whatever columns the bank gives them.
QList<xml::Element> WS_TekuciRacuniFirmeOdBanke(const NBS_Service&, qint64 maticniBroj);
QList<xml::Element> WS_SifarnikBanke(const NBS_Service&);
QList<xml::Element> SifreDelatnosti(const NBS_Service&);
