/*
 * Keeps the latest snapshot of an order and turns its outcome, the server's refusal and the
 * trader's last answer into one message, where the first case that applies wins.
 */
#include "ui/dialogs/HeldOrder.h"

#include "base/LocalizedText.h"

namespace ui {

void HeldOrder::see(ExecutionCheck::SeenOrder order) {
    // From `executing` on, the lots of the previous snapshot are carried over, so a partial
    // execution does not shrink them. The comparison relies on the order of the `State` values.
    if (row && state >= State::executing) order.closableLots = row->closableLots;
    row = std::move(order);
}

std::string HeldOrder::outcomeText() const {
    using enum ExecutionCheck::Outcome;
    const auto text = [](std::string_view textId, const std::string& value) {
        return base::localizedText(textId, {value});
    };
    if (outcome == filled) {
        // An order that was filled although the trader wished to take it back gives
        // "MsgOrderFilledAlready".
        const bool isAsWished = wish == Wish::none || wish == Wish::accept;
        if (!row || (isAsWished && !isOfEarlierSession)) return {};
        return text(isAsWished ? "MsgOrderCarriedOut" : "MsgOrderFilledAlready", row->symbol);
    }
    if (!refusal.empty()) return refusal;
    if (outcome == unknown || !row) return text("MsgOrderFateUnknown", id);
    if (row->wasExecuting) return text(row->opensPosition ? "MsgOrderNotFilled" : "MsgDealerRefused", row->symbol);
    switch (wish) {
        case Wish::takeBack:
            return text("MsgOrderTakenBack", row->symbol);
        // Accepted, yet no trade was found and no refusal came: the two contradict each other, so
        // the fate is called unknown.
        case Wish::accept:
            return text("MsgOrderFateUnknown", id);
        case Wish::decline:
            return {};
        case Wish::letExpire:
            return base::localizedText("MsgOfferExpired");
        case Wish::none:
            break;
    }
    return text("MsgDealerRefused", row->symbol);
}

}  // namespace ui
