#include "mobile/tables/rows/TradeDetailsItemPhoneLayout.h"

#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

TradeDetailsItemPhoneLayout::TradeDetailsItemPhoneLayout(std::string_view styleName)
    : TradeDetailsItemPhoneLayout(styleName, {{TradeDetails::AccountLabel, TradeDetails::Account},
                                              {TradeDetails::TicketLabel, TradeDetails::Ticket}}) {}

TradeDetailsItemPhoneLayout::TradeDetailsItemPhoneLayout(std::string_view styleName,
                                                         const std::vector<std::vector<int>>& upper)
    : TradeListItemPhoneLayout(styleName), mUpper(styleName), mLower(styleName) {
    mUpper.setIndex(1);
    for (const auto& fieldIds : upper) mUpper.addColumn(fieldIds);
    mLower.addColumn({TradeDetails::RollLabel, TradeDetails::Roll});
    mLower.addColumn({TradeDetails::CommLabel, TradeDetails::Comm});
}

// The position's own lines have placed the ticket, too: the details place all their texts again.
void TradeDetailsItemPhoneLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool) {
    TradeListItemPhoneLayout::layoutLabels(row, true);
    mUpper.layoutLabels(row, true);
    mLower.layoutLabels(row, true);
}

base::Size TradeDetailsItemPhoneLayout::measureItem(ui::IDetailedListItemRenderer& row) {
    const auto position = TradeListItemPhoneLayout::measureItem(row);
    return {position.width, position.height + mUpper.height() + mLower.height()};
}

}  // namespace mobile
