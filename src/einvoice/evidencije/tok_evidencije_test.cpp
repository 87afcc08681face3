// Records of every kind against the stand-in: none goes twice, none is marked that has not gone, no lock is left.
#include "test_firma_pdv.h"
#include "tok_evidencije.h"

struct TokKakavJeste {
    const OpisEvidencije* opis;
    QString post, correction, cancel;
};

struct TokZaSveVrste : TestFirmaPdv, testing::WithParamInterface<TokKakavJeste> {
    TokZaSveVrste()
    {
        firm.add<ERN520>("BROJ=7");
        firm.add<ERN540>("BR_PRIJAVE=7");
        for (auto* handle : {&row, &other}) {
            *handle = opis.kind == opis.prethodniPorez ? std::unique_ptr<AnyTable>(new Open<ERN540>(firm))
                                                       : std::unique_ptr<AnyTable>(new Open<ERN520>(firm));
            (*handle)->first();
        }
        local[opis.numberField] = "7";
        local["Year"] = 2026;
        local.setPeriod(3);
    }

    TokEvidencije::Slanje send(AnyTable& table)
    {
        return TokEvidencije(table, opis)
            .posalji(
                2, [this] { return local; }, [](auto&) { return true; });
    }
    TokEvidencije tok() { return {*row, opis}; }
    /// As another workstation finds the row, which nobody may hold.
    QString stored()
    {
        if (!other->lock(0))
            return "locked";
        other->unlock();
        const auto text = [this](const char* name) { return other->field(name)->value().toString(); };
        return QStringList{text("ern_dok_id"), text("ern_tipdok"), text("status_pr")}.join(' ').trimmed();
    }
    QString sentAs(int id, const QString& status) const
    {
        return QString("%1 %2 %3").arg(id).arg(opis.generacija).arg(status);
    }

    const OpisEvidencije& opis = *GetParam().opis;
    Evidencija local{opis};
    std::unique_ptr<AnyTable> row, other;
    const QList<HttpReply> failures{TestServisi::refusal(400, "Invalid"),
                                    {500, "<html>"},
                                    {503},
                                    TestServisi::htmlPage,
                                    {200, "{\"ErrorCode\":\"Invalid\"}"},
                                    {.fault = HttpReply::halfOfHead}};
};

TEST_P(TokZaSveVrste, IsSentCorrectedAndCancelled)
{
    const auto lastPath = [this] { return servisi.calls().back().path; };
    EXPECT_EQ(send(*row), TokEvidencije::poslata);
    EXPECT_EQ(lastPath(), GetParam().post);
    EXPECT_EQ(failureOf([&] { send(*other); }), "Nije dozvoljeno visestruko slanje istog dokumenta!");
    EXPECT_EQ(stored(), sentAs(501, "EVIDENTIRANO"));

    const Evidencija seen = tok().naServisu(local).value();
    tok().koriguj(seen, local);
    EXPECT_EQ(lastPath(), GetParam().post + GetParam().correction);
    EXPECT_TRUE(failureOf([&] { TokEvidencije(*other, opis).koriguj(seen, local); }).contains("u medjuvremenu"));
    EXPECT_EQ(stored(), sentAs(502, "EVIDENTIRANO"));
    EXPECT_EQ(ministry.records.size(), 2u);

    ASSERT_EQ(opis.cancel.has_value(), !GetParam().cancel.isEmpty());
    if (opis.cancel) {
        tok().otkazi(tok().naServisu(local).value());
        EXPECT_EQ(lastPath(), GetParam().post + GetParam().cancel);
        EXPECT_EQ(stored(), sentAs(502, "PONISTENO"));
    }
}

TEST_P(TokZaSveVrste, FailedCallsLeaveTheRowAsItWas)
{
    for (const HttpReply& failure : failures) {
        servisi.on(opis.post, [=](auto&) { return failure; });
        EXPECT_NE(failureOf([&] { send(*row); }), "");
        EXPECT_EQ(stored(), "0 0");
    }
    TestEvidencije working(servisi);
    send(*row);
    const Evidencija seen = tok().naServisu(local).value();
    for (const HttpReply& failure : failures) {
        servisi.fails("api", failure, opis.cancel ? 3 : 2);
        EXPECT_NE(failureOf([&] { tok().naServisu(local); }), "");
        EXPECT_NE(failureOf([&] { tok().koriguj(seen, local); }), "");
        EXPECT_TRUE(!opis.cancel || failureOf([&] { tok().otkazi(seen); }) != "");
        EXPECT_EQ(stored(), sentAs(501, "EVIDENTIRANO"));
    }
}

TEST_P(TokZaSveVrste, WhatArrivedWithoutAnAnswerIsFoundAndNotSentAgain)
{
    for (const auto& [number, year] : {std::pair{"70", 2026}, {"7", 2025}}) {
        Evidencija another = local;
        another[opis.numberField] = number;
        another["Year"] = year;
        ServisEvidencija(opis).posalji(another);
    }
    servisi.fails("api", TestServisi::losesAnswer);
    EXPECT_TRUE(failureOf([&] { send(*row); }).contains("Nije poznato"));
    servisi.fails("api", {503});
    EXPECT_NE(failureOf([&] { send(*other); }), "");
    EXPECT_EQ(send(*other), TokEvidencije::vecPrimljena);
    EXPECT_EQ(stored(), sentAs(503, "").trimmed());

    row->reread();
    const Evidencija seen = tok().naServisu(local).value();
    servisi.fails("api", TestServisi::losesAnswer);
    EXPECT_NE(failureOf([&] { tok().koriguj(seen, local); }), "");
    EXPECT_EQ(tok().naServisu(local).value().id(), 504);
    EXPECT_EQ(stored(), sentAs(504, "EVIDENTIRANO"));
    EXPECT_EQ(ministry.records.size(), 4u);
}

INSTANTIATE_TEST_SUITE_P(
    Evidencije, TokZaSveVrste,
    testing::Values(TokKakavJeste{&opisPojedinacne(1), "/api/publicApi/vat-recording/individual",
                                  "?IndividualVatId=501", "/cancel/502"},
                    TokKakavJeste{&opisPojedinacne(2), "/api/v2/publicApi/vat-recording/individual", "/correction/501",
                                  "/cancel/502"},
                    TokKakavJeste{&opisZbirne(1), "/api/publicApi/vat-recording/group", "?GroupVatId=501",
                                  "/cancel/502"},
                    TokKakavJeste{&opisZbirne(2), "/api/v2/publicApi/vat-recording/group", "/correction/501", ""},
                    TokKakavJeste{&opisPrethodnog(), "/api/v1/public-api/vat-deduction-record", "/501", ""}),
    [](const auto& info) { return std::to_string(info.index); });

using ServisZaEvidencije = TestFirmaPdv;

TEST_F(ServisZaEvidencije, TellsAMissingRecordFromAFailure)
{
    const ServisEvidencija individual(opisPojedinacne(2)), deduction(opisPrethodnog());
    EXPECT_FALSE(individual.preuzmi(9));
    EXPECT_FALSE(deduction.preuzmi(9));
    for (const int status : {204, 404}) {
        servisi.fails("/9", {status}, 2);
        EXPECT_FALSE(deduction.preuzmi(9));
        EXPECT_THROW(individual.preuzmi(9), ServiceError);
    }
    servisi.fails("cancel", {200, ""});
    EXPECT_NO_THROW(individual.otkazi(9));
}

TEST_F(ServisZaEvidencije, IsNotCalledForARowThatAnotherHolds)
{
    firm.add<ERN520>("ERN_KANAL=2|ERN_DOK_ID=9");
    Open<ERN520> row(firm), other(firm);
    ASSERT_TRUE(row.first() && other.first() && other.lock());
    Evidencija seen(opisZbirne(1));
    seen["GroupVatId"] = 9;
    EXPECT_EQ(failureOf([&] { TokEvidencije(row, seen.opis()).otkazi(seen); }), "Nije uspelo zakljucavanje sloga!");
    EXPECT_TRUE(servisi.calls().empty());
}

TEST_F(ServisZaEvidencije, ADocumentThatMayHaveArrivedAsAnInvoiceIsNotReported)
{
    for (const char* tried : {"ERN_KANAL=3", "ERN_KANAL=2|ERN_REQ_ID=G"}) {
        firm.addInvoice(tried);
        Open<ROB020> row(firm);
        row.last();
        const auto mustNotBeAsked = []() -> std::optional<Evidencija> { throw std::logic_error("asked"); };
        EXPECT_TRUE(failureOf([&] {
                        TokEvidencije(row, opisPojedinacne(2)).posalji(2, mustNotBeAsked, {});
                    }).contains("Prvo ga zavrsite"));
    }
    EXPECT_TRUE(servisi.calls().empty());
}

TEST_F(ServisZaEvidencije, AsksForPeriodsAndAnalytics)
{
    const ServisEvidencija summary(opisZbirne(1));
    const QDate first(2026, 3, 1), last(2026, 3, 31);
    summary.zaPeriod(first, last);
    summary.zaPeriod({}, last);
    summary.zaPeriod({}, {});
    EXPECT_THROW(summary.zaPeriod(last, first), ErrorForUser);
    EXPECT_THROW(summary.zaPeriod(first, {}), ErrorForUser);
    EXPECT_TRUE(ServisEvidencija(opisPrethodnog()).GetInputVatAnalytics_2(" 123", 2023, 1, 3).startsWith("Pozicija"));

    QStringList asked;
    for (const HttpCall& call : servisi.calls())
        asked += call.path.section('/', -1);
    EXPECT_EQ(asked, (QStringList{"group?dateFrom=2026-03-01&dateTo=2026-03-31", "group?dateTo=2026-03-31", "group",
                                  "analytics?TaxId=123&Year=2023&VatPeriodRange=1&VatPeriod=3"}));
}
