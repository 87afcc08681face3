// The operations of the ministry's services.
#pragma once
#include "poziv.h"

namespace mfin
{

// clang-format off
inline const Poziv
    GetUnitMeasures                     {"GET",    "api/publicApi/get-unit-measures"},
    GetValueAddedTaxExemptionReasonList {"GET",    "api/publicApi/sales-invoice/getValueAddedTaxExemptionReasonList", {}, nullptr, false},
    CheckIfCompanyRegisteredOnEfaktura  {"POST",   "api/publicApi/Company/CheckIfCompanyRegisteredOnEfaktura", {"registrationNumber", "jbkjs", "vatNumber"}},

    UploadInvoice                       {"POST",   "api/publicApi/sales-invoice/ubl/upload?requestId={}&sendToCir={}"},
    SalesInvoiceStatus                  {"GET",    "api/publicApi/sales-invoice?invoiceId={}", {}, "SalesInvoiceNotFound"},
    SalesInvoiceIDS                     {"POST",   "api/publicApi/sales-invoice/ids?status={}&dateFrom={}&dateTo={}"},
    SalesInvoiceChanges                 {"POST",   "api/publicApi/sales-invoice/changes?date={}"},
    ReciveSalesInvoiceXML               {"GET",    "api/publicApi/sales-invoice/xml?invoiceId={}"},
    CancelSalesInvoice                  {"POST",   "api/publicApi/sales-invoice/cancel", {"invoiceId", "cancelComments"}},
    StornoSalesInvoice                  {"POST",   "api/publicApi/sales-invoice/storno", {"invoiceId", "stornoNumber", "stornoComment"}},
    DeleteSalesInvoice                  {"DELETE", "api/publicApi/sales-invoice/{}"},

    PurchaseInvoiceStatus               {"GET",    "api/publicApi/purchase-invoice?invoiceId={}"},
    PurchaseInvoiceIDS                  {"POST",   "api/publicApi/purchase-invoice/ids?status={}&dateFrom={}&dateTo={}"},
    PurchaseInvoiceChanges              {"POST",   "api/publicApi/purchase-invoice/changes?date={}"},
    RecivePurchaseInvoiceXML            {"GET",    "api/publicApi/purchase-invoice/xml?invoiceId={}"},
    AcceptRejectPurchaseInvoice         {"POST",   "api/publicApi/purchase-invoice/acceptRejectPurchaseInvoice", {"invoiceId", "accepted", "comment"}};
// clang-format on

} // namespace mfin
