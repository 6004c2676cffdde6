/*
 * Extends the texts and styles of TradeDetailsListSettings for a closed position: the constructor
 * adds the opening and the closing, and getItemStyle() answers for these and for the ticket before
 * it turns to the base class.
 */
#include "mobile/tables/rows/ClosedTradeDetailsListSettings.h"

#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

ClosedTradeDetailsListSettings::ClosedTradeDetailsListSettings(const stage::Component& view,
                                                               std::shared_ptr<ui::IListItemLayout> layout,
                                                               std::shared_ptr<TradeListLabelFormatter> formatter)
    : TradeDetailsListSettings(view, std::move(layout), std::move(formatter),
                               {{TradeDetails::OpenInfo, "open"}, {TradeDetails::CloseInfo, "close"}}) {}

std::string_view ClosedTradeDetailsListSettings::getItemStyle(const base::ItemRef& position, int fieldId) const {
    if (fieldId == TradeDetails::OpenInfo || fieldId == TradeDetails::CloseInfo) return "detailsRowValue";
    if (fieldId == TradeDetails::TicketLabel || fieldId == TradeDetails::Ticket) return "symbolTime";
    // Fields not named above must get here, or they would lose the style that the base class gives
    // them.
    return TradeDetailsListSettings::getItemStyle(position, fieldId);
}

}  // namespace mobile
