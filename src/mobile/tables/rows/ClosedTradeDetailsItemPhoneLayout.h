// Where the texts of a closed position stand on its page: as those of an open one, its ticket first.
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
