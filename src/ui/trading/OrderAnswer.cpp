/*
 * Reads from a command's answer which order it names, and whether the dealer may still have to
 * decide on that order.
 */
#include "ui/trading/OrderAnswer.h"

#include "model/commands/ITradingCommand.h"
#include "model/commands/ResponseProperties.h"
#include "net/session/remote/CommandResponse.h"

namespace ui {

OrderAnswer::OrderAnswer(const model::ITradingCommand& command) {
    if (command.status() != model::CommandStatus::COMPLETED) return;
    const auto response = command.response();
    if (const auto* named = dynamic_cast<const net::IXmlCommandResponse*>(response.get())) {
        orderId = named->getParameter("orderId");
        const auto flag = named->getParameter("manualFlag");
        if (!flag.empty()) isHeld = flag == "true" || flag == "Y" || flag == "1";
    } else {
        orderId = model::ResponseProperties::getString(response.get(), "OrderId");
        isHeld = model::ResponseProperties::getString(response.get(), "DealerIntervention") == "Y";
    }
    // An XML answer without a flag leaves isHeld unset and counts as held: for an OpenTrade answer
    // with order id 17, a missing manualFlag gives true, and "false" gives false.
    isPerhapsHeld = canBeHeld(command.type()) && !orderId.empty() && isHeld.value_or(true);
}

bool OrderAnswer::canBeHeld(model::CommandType type) {
    using enum model::CommandType;
    return type == OpenTrade || type == CloseTrade || type == ChangeOrder || type == CreateNetCloseOrder;
}

}  // namespace ui
