// The window with a partner's data and accounts, as the central bank has given them.
#pragma once

struct StatusPartnera;

void prikaziStanjeRacuna(StatusPartnera&);
