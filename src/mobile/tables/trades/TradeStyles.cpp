#include "mobile/tables/trades/TradeStyles.h"

#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "ui/fields/TableUpDownController.h"

namespace mobile {

std::string_view TradeStyles::getItemStyle(const base::ItemRef& position, int fieldId,
                                           ui::TableUpDownController* moves) {
    const auto wide = [] { return TradingApplication::instance().isWideDisplay(); };
    const auto bought = [&] { return position->get("isBuy").toBoolean(); };
    switch (fieldId) {
        case TradeDetails::Symbol:
            return "symbolName";
        case TradeDetails::Time:
        case TradeDetails::OpenRate:
        case TradeDetails::CloseLabel:
        case TradeDetails::Ticket:
        case TradeDetails::TicketLabel:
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
            return bought() ? "labelBuy" : "labelSell";
        case TradeDetails::GrossPLLabel:
            return "labelGrossPLText";
        case TradeDetails::GrossPL:
        case TradeDetails::PL: {  // the colour of the money, also of pips
            const bool gain = position->get("grossPL").toNumber() >= 0;
            if (wide()) return gain ? "labelGrossPLPos" : "labelGrossPLNeg";
            return gain ? "labelTradeGrossPLPos" : "labelTradeGrossPLNeg";
        }
        case TradeDetails::Amount:
            if (wide()) return bought() ? "labelAmountBuy" : "labelAmountSell";
            return bought() ? "labelTradeAmountBuy" : "labelTradeAmountSell";
        default:
            return {};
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
