// The sale of another firm, booked as the goods receipt of the firm that has bought.
#pragma once
#include "import_answers.h"
#include "schema/einvoice.h"
#include "schema/maticni.h"
#include "schema/rob.h"
#include "skupovi.h"

class PrijemnicaIzProdaje
{
public:
    static constexpr int vp = 11;
    struct Prijem {
        QString org, cuser;
        QDate today;
    };

    PrijemnicaIzProdaje(Skupovi& file, const F130& seller, const F130& buyer, const Prijem&, ImportAnswers&);

    /// The document of ROB020 or ROB420 on which its set stands; false when it is booked already. For the inside of a
    /// change, which an ErrorForUser must take back.
    bool book(Skup& sale);

private:
    bool isBooked(const Skup& sale, Skup& items);
    void mustBeOurs(const Row& sale) const;
    void addHeader(const Row& sale, bool isRetail);
    void addItem(const Row& sold, bool isRetail);
    double priceOf(const Row& sold) const;
    void findArticle(const QString& sellersCode);
    int Daj_Tarifu(double rate);
    Skup& needed(const char* table) const;

    Skupovi& file_;
    const F130 &seller_, &buyer_;
    const Prijem prijem_;
    const QString kom_;
    ImportAnswers& answers_;
    bool holdsVat_ = false; ///< the prices of this sale
    Open<ROB310> header_;
    Open<ROB320> item_;
    Open<ROB120> article_;
    Open<ROB530> stock_;
    Open<FAK170> tariffs_;
};
