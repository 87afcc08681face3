// For tests: the firm of the e-invoices with its VAT tables, and the ministry that takes its records.
#pragma once
#include "einvoice/servis/test_firma.h"
#include "evidencija_reda.h"
#include "test_evidencije.h"
#include <gtest/gtest.h>

struct TestFirmaPdv : testing::Test {
    TestFirmaPdv() { firm.make<PDV710, ERN520, ERN540>(); }

    /// The message of what it throws.
    static QString failureOf(const std::function<void()>& work)
    try {
        work();
        return {};
    } catch (const ErrorForUser& error) {
        return error.message();
    }

    TestFirma firm;
    TestServisi servisi;
    TestEvidencije ministry{servisi};
};
