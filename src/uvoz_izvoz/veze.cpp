// The table of what points to what.
#include "veze.h"
#include <map>

const std::vector<Veza>& vezeTabele(const QByteArray& table)
{
    static constexpr Veza org{"ROB100", "ORG"}, org1{"ROB100", "ORG1"}, vp{"ROB130", "VP"}, kom{"F110", "KOM"},
        vd{"F120", "VD"}, mt{"F160", "MT"}, radnik{"KAD120", "SIF_RAD"}, konto{"F100", "KONTO"},
        cenovnik{"CEN110", "SIFCEN"}, prodavac{"ROB140", "PRODAVAC"}, tarifa{"FAK170", "TARIFA"},
        grupaArtikla{"ROB110G", "GRUPA"}, materijal{"ROB120", "SIFRAEL"},
        roba{"ROB120", "SIFRA", nullptr, Veza::articleOrService};

    // clang-format off
    static const std::map<QByteArray, std::vector<Veza>> all{
        // Headers.
        {"MK510",    {org, vp, org1, kom}},
        {"ROB020",   {org, vp, kom, cenovnik, prodavac, {"F110", "PREVOZNIK"}}},
        {"PF020",    {vp, kom}},
        {"ROB050",   {org, vp, org1}},
        {"ROB310",   {org, vp, kom}},
        {"ROB420",   {org, vp, kom}},
        {"ROB610",   {org, vp, kom}},
        {"ROB710",   {org, vp, kom}},
        {"ROB630",   {org, vp}},
        {"SAS610",   {org, {"ROB120", "SIFRA"}, {"SAS130", "SIFRA", "BRNORM"}}},
        {"F200",     {vd}},
        {"PK500",    {org}},
        {"PDV510",   {{"PDV110", "OBR_PERIOD"}, {"F110", "SIFRA"}, org, vp, vd, {"F100", "KONTOTR"}, {"F100", "KONTOA"},
                      mt, radnik}},
        // Their rows.
        {"ROB310EX", {kom}},
        {"ROB030U",  {{"USL120", "SIFRA"}}},
        {"MK520",    {roba}},
        {"ROB030",   {roba}},
        {"ROB060",   {roba}},
        {"ROB320",   {roba}},
        {"ROB430",   {roba}},
        {"ROB620",   {roba}},
        {"ROB640",   {roba}},
        {"ROB720",   {roba}},
        {"PF030",    {org, roba}},
        {"SAS630",   {materijal}},
        {"F500",     {konto, {"F110", "SIFRA"}, {"F100A", "KONTO", "KONTOA"}, mt, {"ROB100", "RJ"}, radnik,
                      {"OS110", "SIF_OSA"}, {"TRA120", "SIFVOZ"}, vp}},
        {"PK510",    {vp, kom}},
        // Master records.
        {"F110",     {{"F140", "DRZAVA"}, prodavac, cenovnik, {"F110TR", "SIFRA"}, {"PROD", "SIFRA"}, {"KUV130", "SIFRA"},
                      {"F120G", "SIFRA", nullptr, Veza::bySameField}}},
        {"F120G",    {{"F110G", "GRUPA"}}},
        {"ROB120",   {{"ROB160", "JM"}, {"ROB160", "JJM"}, tarifa, {"F110", "KOM", nullptr, Veza::dispensable},
                      grupaArtikla, {"ROB110", "SIFRA", nullptr, Veza::firstTwoLetters}}},
        {"ROB110",   {{"ROB115", "RG"}}},
        {"SAS130",   {{"SAS140", "SIFRA", "BRNORM"}, {"SAS150", "SIFRA", "BRNORM"}}},
        {"SAS140",   {materijal}},
        {"USL120",   {tarifa, grupaArtikla}},
        {"ROB100",   {{"ROB100G", "GRUPA"}, {"F100", "KONTO1"}, {"F100", "KONTO2"}}},
        {"TRA120",   {{"ROB100", "ORGG", nullptr, Veza::alone}, {"ROB120", "SIFRAG", nullptr, Veza::dispensable},
                      {"ROB120", "SIFRAG2", nullptr, Veza::dispensable},
                      {"ROB120", "SIFRAG3", nullptr, Veza::dispensable}}},
        {"F100",     {{"F100", "KONTOISP"}}},
        {"OS110",    {{"OS130", "AG"}, {"OS140", "AGP"}, konto, {"KAD120", "SIF_RAD", nullptr, Veza::dispensable}}},
        {"CEN110",   {{"CEN120", "SIFCEN"}}},
    };
    // clang-format on
    static const std::vector<Veza> none;
    const auto found = all.find(table);
    return found == all.end() ? none : found->second;
}
