// For tests: the firm of the e-invoices with its VAT tables, and the ministry that takes its records.
#pragma once
#include "einvoice/servis/test_firma.h"
#include "evidencija_reda.h"
#include "test_evidencije.h"
#include <gtest/gtest.h>

struct TestFirmaPdv : testing::Test {
    TestFirmaPdv()
    {
        make<PDV710>();
        make<ERN520>();
        make<ERN540>();
    }
    template <class Type> void make() const
    {
        tables::TableFile::create(Type::pathIn(firm), Type().fieldInfos(), Type().tagInfos());
    }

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
