// The operations of the commercial provider's service.
#pragma once
#include "poziv.h"

namespace mer
{

// clang-format off
inline const Poziv
    Ping                             {"GET",  "exchange/ping/"},
    Send                             {"POST", "apis/v2/send", {"SendToCir", "File"}},
    QueryInbox                       {"POST", "apis/v2/QueryInbox", {"Filter", "ElectronicId", "StatusId", "From", "To"}},
    QueryOutbox                      {"POST", "apis/v2/QueryOutbox", {"ElectronicId", "StatusId", "InvoiceYear", "InvoiceNumber", "From", "To"}},
    Receive                          {"POST", "apis/v2/Receive", {"ElectronicId"}},
    UpdateDokumentProcessStatus      {"POST", "apis/v2/UpdateDokumentProcessStatus", {"ElectronicId", "StatusId", "RejectReason"}},
    QueryDocumentProcessStatusInbox  {"POST", "apis/v2/QueryDocumentProcessStatusInbox", {"ElectronicId", "StatusId", "InvoiceYear", "InvoiceNumber", "From", "To", "ByUpdateDate"}},
    QueryDocumentProcessStatusOutbox {"POST", "apis/v2/QueryDocumentProcessStatusOutbox", {"ElectronicId", "StatusId", "InvoiceYear", "InvoiceNumber", "From", "To", "ByUpdateDate"}},
    NotifyImport                     {"POST", "apis/v2/NotifyImport/{}"},
    MarkPaid                         {"POST", "apis/v2/MarkPaid", {"ElectronicId", "PaidDate"}},
    DocumentAction                   {"POST", "apis/v2/DocumentAction", {"ElectronicId", "Apply", "StornoInvNum", "StornoComment", "CancelReason"}};
// clang-format on

} // namespace mer
