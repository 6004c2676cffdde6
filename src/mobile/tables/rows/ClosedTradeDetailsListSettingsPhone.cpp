/*
 * Hands three more texts to TradeDetailsListSettings and keeps its styles. The arrow has no column
 * of its own: it reads "close", just as the short closing text does.
 */
#include "mobile/tables/rows/ClosedTradeDetailsListSettingsPhone.h"

#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

ClosedTradeDetailsListSettingsPhone::ClosedTradeDetailsListSettingsPhone(
    const stage::Component& view, std::shared_ptr<ui::IListItemLayout> layout,
    std::shared_ptr<TradeListLabelFormatter> formatter)
    : TradeDetailsListSettings(view, std::move(layout), std::move(formatter),
                               {{TradeDetails::OpenInfoShort, "open"},
                                {TradeDetails::CloseInfoShort, "close"},
                                {TradeDetails::Arrow, "close"}}) {}

}  // namespace mobile
