#include "mobile/tables/trades/TradeStyles.h"

#include <algorithm>

#include "base/DeviceClass.h"
#include "mobile/tables/trades/TradeColumns.h"
#include "ui/fields/TableUpDownController.h"

namespace mobile {

namespace {

// The colour of a figure shows its sign, or else the position's side.
std::string_view figureStyle(const base::ItemRef& position, int fieldId) {
    const auto* column = std::ranges::find(tradeColumns, fieldId, &Column::id);
    if (column == std::end(tradeColumns)) return {};
    const bool wide = base::DeviceClass::current().isWide();
    if (column->sign.empty()) {
        const bool bought = position->get("isBuy").toBoolean();
        if (wide) return bought ? "labelAmountBuy" : "labelAmountSell";
        return bought ? "labelTradeAmountBuy" : "labelTradeAmountSell";
    }
    const bool gain = position->get(column->sign).toNumber() >= 0;
    if (wide) return gain ? "labelGrossPLPos" : "labelGrossPLNeg";
    return gain ? "labelTradeGrossPLPos" : "labelTradeGrossPLNeg";
}

}  // namespace

std::string_view TradeStyles::getItemStyle(const base::ItemRef& position, int fieldId,
                                           ui::TableUpDownController* moves) {
    switch (fieldId) {
        case TradeDetails::Symbol:
            return "symbolName";
        case TradeDetails::Time:
        case TradeDetails::OpenRate:
        case ui::captionOf(TradeDetails::Close):
        case TradeDetails::Ticket:
        case ui::captionOf(TradeDetails::Ticket):
        case TradeDetails::CloseInfoShort:
        case TradeDetails::OpenInfoShort:
        case TradeDetails::Arrow:
            return "symbolTime";
        case TradeDetails::Close:
            return getUpDownValueStyle(position, "close", moves);
        case TradeDetails::StopRate:
            return "stopRate";
        case TradeDetails::LimitRate:
            return "limitRate";
        case TradeDetails::Side:
            return position->get("isBuy").toBoolean() ? "labelBuy" : "labelSell";
        default:
            return figureStyle(position, fieldId);
    }
}

std::string_view TradeStyles::getUpDownValueStyle(const base::ItemRef& row, std::string_view field,
                                                  ui::TableUpDownController* moves, std::string_view normal,
                                                  std::string_view up, std::string_view down) {
    if (!moves) return normal;
    const auto state = moves->getValueController(row, field)->currentState();
    return ui::isUp(state) ? up : ui::isDown(state) ? down : normal;
}

}  // namespace mobile
