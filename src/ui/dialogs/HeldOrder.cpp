#include "ui/dialogs/HeldOrder.h"

#include "base/LocalizedText.h"

namespace ui {

std::string HeldOrder::outcomeText() const {
    using enum ExecutionCheck::Outcome;
    const auto text = [](std::string_view textId, const std::string& value) {
        return base::localizedText(textId, {value});
    };
    if (outcome == unknown || !row) return outcome == filled ? "" : text("MsgOrderFateUnknown", id);
    const bool isAsWished = wish == Wish::none || wish == Wish::accept;
    if (outcome == filled) return isAsWished ? "" : text("MsgOrderFilledAlready", row->symbol);
    if (row->wasExecuting) return text("MsgOrderNotFilled", row->symbol);
    switch (wish) {
        case Wish::takeBack:
            return text("MsgOrderTakenBack", row->symbol);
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
