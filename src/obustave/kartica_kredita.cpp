// Gathers the lines of a deduction from the runs.
#include "kartica_kredita.h"

void fillKarticaKredita(Work<KARTICA_KR>& card, const Folder& data, const KRE240& deduction)
{
    Open<LD240> lines(data);
    Open<LD200> run(data);
    lines.setOrder(lines.ld244);
    run.follow(lines, run.ld200, lines.ok, lines.godina, lines.mesec, lines.brdok);
    card.setOrderOfEntry();
    card.fill(lines.range(deduction.ok, deduction.vob, deduction.sifra, deduction.kreditor, deduction.partija),
              [&] { card.datdok = run.datdok; });
}

QString nazivPoverioca(const KRE240& deduction, const KRE220& creditor)
{
    return deduction.kreditor.isEmpty() ? deduction.naziv : creditor.naziv;
}
