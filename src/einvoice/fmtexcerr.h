// A caught error as the block of text that the e-invoice messages and logs end with.
#pragma once
#include <QString>
#include <source_location>
#include <stdexcept>

/// Lines end with CR alone. An exception knows neither its statement nor where it arose, so the block names the place
/// that caught it. `breaks` line ends come first, at least one.
QString fmtexcerr(const std::exception&, int breaks = 1, std::source_location = std::source_location::current());
