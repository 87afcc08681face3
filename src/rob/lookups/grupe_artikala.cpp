// Picks groups, and numbers a new article within them.
#include "grupe_artikala.h"
#include "libs/dialogs/multiselekt.h"
#include "libs/lookups/codes.h"
#include "libs/session/nova_sifra.h"
#include "schema/rob.h"

bool izbor_grupe(Text& sifra)
{
    Open<ROB110> groups(values().data);
    groups.setRange(values().zok);
    if (groups.find(values().zok, QString(sifra).left(2)))
        return true;
    return UzmiSifru("Izbor robne grupe", groups, {{groups.rg, "Grp."}, {groups.naziv, "Naziv"}}) &&
           (sifra = groups.rg, true);
}

bool izbor_podgrupe(Text& sifra)
{
    const QString code = sifra, group = code.left(2);
    Open<ROB115> groups(values().data);
    groups.setRange(values().zok, group);
    if (groups.find(values().zok, group, code.mid(2, 2)))
        return true;
    return UzmiSifru("Izbor robne podgrupe", groups, {{groups.podgr, "Podgr."}, {groups.naziv, "Naziv"}}) &&
           (sifra = group + groups.podgr, true);
}

/// Here the first code of a prefix ends in zeros, and none runs past its prefix.
static bool numberArticle(Text& sifra)
{
    const QString prefix = sifra;
    Open<ROB120> articles(values().data);
    const Codes codes(articles.sifra, {});
    const QString next = articles.find(codes.beginningWith(prefix))
                             ? novaSifra(articles, codes.all(), articles.sifra, prefix, Numeracija::prviNajveci)
                             : prefix.leftJustified(articles.sifra.width(), '0');
    if (!next.startsWith(prefix)) {
        refuse("Nemoguce otvaranje nove sifre u datom opsegu.\nProbajte ponovo.", "Greska pri unosu");
        return false;
    }
    sifra = next;
    return true;
}

Box& class_art_novi(EditDialog& form, const QString& label, Text& sifra)
{
    return form.box(label, sifra).digits().key().check([&sifra] {
        const QString typed = sifra;
        if (values().intsys.lizborgr == "D" && !(izbor_grupe(sifra) && izbor_podgrupe(sifra)))
            return false;
        return typed.size() >= 4 && sifra.startsWith(typed) && numberArticle(sifra);
    });
}

static void izaberi_grupe(QString& text)
{
    Open<ROB110G> groups(values().data);
    groups.setRange(values().zok);
    std::set<quint32> chosen;
    for (auto& group : groups.rows())
        if (text.split(';').contains(group.grupa.padded()))
            chosen.insert(group.rowNumber());
    if (!Multiselekt("Izbor grupa artikla", groups, {{groups.grupa, "Grupa"}, {groups.naziv, "Naziv grupe"}}, chosen))
        return;
    text.clear();
    for (auto& group : groups.rows())
        if (chosen.contains(group.rowNumber()))
            text += group.grupa.padded() + ';';
}

void class_grp_art_multi(Boxes& form, const QString& label, QString& groups)
{
    form.display([&groups] { return groups; }, 30, label);
    form.small("...", "Izbor grupa artikla", [&groups] { izaberi_grupe(groups); });
    form.small("X", "Ponisti izbor", [&groups] { groups.clear(); });
}
