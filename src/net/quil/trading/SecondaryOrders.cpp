#include "net/quil/trading/SecondaryOrders.h"

#include "base/NumberText.h"
#include "model/enums/PegBaseType.h"
#include "net/quil/trading/TradingRequest.h"

namespace net::quil {

namespace {

bool isOrderSide(std::string_view side) { return !side.empty() && side != "0"; }

}  // namespace

void SecondaryOrders::link(TradingRequest& primary, Order stop, Order limit, std::int32_t contingencyType,
                           IMessageTransport& transport) {
    using model::ContingencyType;
    const bool isTypeOfBunch = contingencyType == ContingencyType::ELS;
    const auto& primaryId = primary.takeRequestId(transport);
    if (!isTypeOfBunch) primary.setParameter("CONTINGENCY_TYPE", base::toText(contingencyType));
    const auto side = primary.getParameter("Side").value_or("");
    const auto rate = base::toNumber(primary.getParameter("Rate").value_or(""));
    for (const auto& [request, pegType] : {stop, limit}) {
        if (!request) continue;
        if (!isTypeOfBunch) request->setParameter("CONTINGENCY_TYPE", base::toText(ContingencyType::ELS));
        request->removeParameter("Stage");
        adjustRate(*request, pegType, side, rate);
        request->setParameter("PRIMARY_QID", primaryId);
    }
}

void SecondaryOrders::adjustRate(TradingRequest& secondary, std::int32_t pegType, std::string_view primarySide,
                                 double primaryRate) {
    const auto text = secondary.getParameter("Rate").value_or("");
    const auto rate = base::toNumber(text);
    if (pegType == model::PegBaseType::Undefined) {
        if (isOrderSide(primarySide)) secondary.setParameter("Side", rate > primaryRate ? "1" : "-1");
        return;
    }
    if (isOrderSide(secondary.getParameter("Side").value_or("")) && rate != 0) {
        secondary.setParameter("Side", rate > 0 ? "1" : "-1");
    }
    secondary.removeParameter("Rate");
    secondary.setParameter("PRICE_OFFSET_PIPS", text);
    secondary.setParameter("PEG_TYPE", base::toText(pegType));
}

}  // namespace net::quil
