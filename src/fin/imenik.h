// The directory of a firm's partners: a row for each, and after it one for each of his contact persons.
#pragma once
#include "platform/tables/work_table.h"
#include "platform/text/search.h"
#include "schema/fin.h"

/// A person's fields are blank in the row of the partner himself; those of the partner where he is missing.
// clang-format off
struct INFO_KURSOR : F110KO {
    Text  naziv1  {this, "NAZIV1", 50};
    Number ptt    {this, "PTT", 5};
    Text  mesto   {this, "MESTO", 30};
    Text  tel     {this, "TEL", 20};
    Text  centrala{this, "CENTRALA", 20};
    Text  fax1    {this, "FAX1", 20};   ///< the person's; FAX is the partner's
    Text  email   {this, "EMAIL", 60};
    Text  web     {this, "WEB", 30};
    YesNo obezb_pl{this, "OBEZB_PL"};
    Text  matbroj {this, "MATBROJ", 15};
    Text  pib     {this, "PIB", 13};
    Text  izvor   {this, "IZVOR", 1};   ///< *: a contact person
    // clang-format on

    /// Whether the name of the firm or one of the person's holds these words.
    bool mentions(const Words&) const;
};

void imenikPartnera(Work<INFO_KURSOR>&, const Folder& data, const QString& ok);
