// For tests: teaches the stand-in of the ministry to keep VAT records. Like the real one it takes a record as often as
// it is sent, and gives a correction a new id.
//
//     TestServisi servisi;
//     TestEvidencije ministry(servisi);
#pragma once
#include "einvoice/servis/test_servisi.h"
#include "servis_evidencija.h"

class TestEvidencije
{
public:
    struct Kept {
        const OpisEvidencije* opis;
        json::Value record;
        QString status() const { return Evidencija::fromAnswer(*opis, record).status(); }
    };
    std::map<qint64, Kept> records; ///< the first gets the id 501
    QByteArray analytics = "\xEF\xBB\xBFPozicija u okviru Evidencije prethodnog poreza,Broj dokumenta\r\n"
                           "1.2.1,P-501,77,Elektronska faktura,Прихваћено,100000024,05.03.2026.,06.03.2026.,1000.00,"
                           "200.00,0,0\r\n";

    explicit TestEvidencije(TestServisi& servisi)
    {
        for (auto* opis : {&opisPojedinacne(1), &opisPojedinacne(2), &opisZbirne(1), &opisZbirne(2), &opisPrethodnog()})
            serve(servisi, *opis);
        for (const Poziv* call : {&mfin::GetVatDeductionAnalytics, &mfin::GetInputVatAnalytics})
            servisi.on(*call, [this](auto&) { return HttpReply{200, analytics}; });
    }

private:
    using Asked = TestServisi::Asked;

    void serve(TestServisi& servisi, const OpisEvidencije& opis)
    {
        for (const Poziv* call : {&opis.post, &opis.correction})
            servisi.on(*call, [this, &opis](const Asked& asked) { return post(opis, asked); });
        servisi.on(opis.get, [this, &opis](const Asked& asked) {
            return records.contains(asked.id) ? TestServisi::ok(records[asked.id].record)
                                              : TestServisi::refusal(400, opis.get.notFound);
        });
        servisi.on(opis.list, [this, &opis](const Asked&) {
            json::Value found = json::array();
            for (const auto& [id, kept] : records)
                if (kept.opis == &opis)
                    found.add(kept.record);
            return found.items().isEmpty() && opis.kind == opis.prethodniPorez ? HttpReply{204}
                                                                               : TestServisi::ok(found);
        });
        if (opis.cancel)
            servisi.on(*opis.cancel, [this](const Asked& asked) {
                setStatus(records.at(asked.id), "Cancelled");
                return HttpReply{200, QByteArray::number(asked.id)};
            });
    }

    HttpReply post(const OpisEvidencije& opis, const Asked& asked)
    {
        if (const qint64 corrected = asked.id + asked.query(qPrintable(opis.idField)).toLongLong())
            setStatus(records.at(corrected), opis.kind == opis.prethodniPorez ? "Corrected" : "Replaced");
        const qint64 id = 501 + qint64(records.size());
        Kept& kept = records[id] = {&opis, asked.body};
        kept.record.set(opis.idField, id);
        for (const char* moment : {"CreatedUtc", "RecordingDate", "StatusChangeDate"})
            kept.record.set(moment, "2026-04-10T08:30:00.1234567");
        setStatus(kept, "Recorded");
        return TestServisi::ok(kept.record);
    }

    static void setStatus(Kept& kept, const char* name)
    {
        const bool isNumbered = kept.opis->generacija == 2 && kept.opis->kind != OpisEvidencije::prethodniPorez;
        kept.record.set(kept.opis->statusField, isNumbered ? json::Value(sifre::status.find(name)->number) : name);
    }
};
