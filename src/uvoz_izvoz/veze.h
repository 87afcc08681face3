// Which master records a row brings along. They bring theirs in turn.
#pragma once
#include <QByteArray>
#include <vector>

/// Leads to all rows of a table whose key, behind the firm, begins with the values of one or two fields.
struct Veza {
    enum Kind {
        plain,
        alone,            ///< what the row points to stays behind
        articleOrService, ///< in a unit that sells services the code is one of USL120
        firstTwoLetters,  ///< of the code
        dispensable,      ///< when somebody else has the code here, the row does without it
        bySameField       ///< the code is not where the key begins, so all rows of the firm are looked at
    };
    const char* table;
    const char* field;
    const char* secondField = nullptr;
    Kind kind = plain;
};

/// In the order in which they are followed.
const std::vector<Veza>& vezeTabele(const QByteArray& table);
