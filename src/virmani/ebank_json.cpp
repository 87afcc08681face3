// The JSON layout of the treasury's ePP. Models and payment codes are numbers in it: 05 is 5.
#include "ebank.h"
#include "maticni/tekuci_racun.h"
#include "platform/json/json.h"

static json::Value modelOf(const Text& model)
{
    return model.isEmpty() ? json::Value() : json::Value(alltrim(model).toInt());
}

QByteArray PisiNalog8(VIRMANI& orders, const Nalogodavac&)
{
    json::Value all = json::array();
    for (auto& order : orders.rows())
        if (order.status)
            all.add(json::object({
                {"PaymentBasis", svrhaOf(order)},
                {"CreditorName", alltrim(order.primalac1)},
                {"CreditorAddress", alltrim(order.primalac2)},
                {"PaymentCode", alltrim(order.sifpl).toInt()},
                {"Amount", json::decimal(order.iznos, 2)},
                {"DebtorBankAccount", FormatTR_bezcrta(order.tr1)},
                {"DebtorCodeModel", modelOf(order.model1)},
                {"DebtorCode", alltrim(order.pbr1)},
                {"CreditorBankAccount", FormatTR_bezcrta(order.tr2)},
                {"CreditorCodeModel", modelOf(order.model2)},
                {"CreditorCode", alltrim(order.pbr2)},
            }));
    return json::write(all, {.lineEnd = "\r\n", .indent = {}, .colon = ": ", .windows1250 = true});
}
