// The layout of a closed position on its page: like that of an open one, with the ticket first.
#pragma once

#include "mobile/tables/rows/TradeDetailsItemPhoneLayout.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

class ClosedTradeDetailsItemPhoneLayout final : public TradeDetailsItemPhoneLayout {
public:
    explicit ClosedTradeDetailsItemPhoneLayout(std::string_view styleName)
        : TradeDetailsItemPhoneLayout(styleName, {{TradeDetails::TicketLabel, TradeDetails::Ticket},
                                                  {TradeDetails::AccountLabel, TradeDetails::Account}}) {}
};

}  // namespace mobile
