/*
 * Supplies the base class with the table and the wording for positions. Both centres share one
 * list of details and one kind of formatter, and differ only in table and text.
 */
#include "mobile/notifications/TradesNotificationCenter.h"

#include <memory>
#include <string_view>

#include "config/texts/MessagesResourceId.h"
#include "mobile/tables/DefaultListLabelFormatter.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {
namespace {

// The details fill the placeholders in this order, so both texts must expect the trade's number
// first and the account last. textId is kept as a view and must stay valid as long as the centre.
TableNotificationCenter::Wording tradeWording(std::string_view textId) {
    return {textId,
            std::make_shared<DefaultListLabelFormatter>(),
            {{TradeDetails::Ticket, "tradeId"},
             {TradeDetails::OpenRate, "open"},
             {TradeDetails::Symbol, "currency"},
             {TradeDetails::Side, "isBuy"},
             {TradeDetails::Amount, "amountK"},
             {TradeDetails::Account, "accountName"}}};
}

}  // namespace

TradesNotificationCenter::TradesNotificationCenter(net::ITradingSession& session, model::Table& openPositions,
                                                   GlobalNotificationCenter& globalCenter)
    : TableNotificationCenter(session, openPositions, globalCenter,
                              tradeWording(config::MessagesResourceId::TradeNotificationText)) {}

// An alert on a closed position carries the open rate too, as the details are shared.
ClosedTradesNotificationCenter::ClosedTradesNotificationCenter(net::ITradingSession& session,
                                                               model::Table& closedPositions,
                                                               GlobalNotificationCenter& globalCenter)
    : TableNotificationCenter(session, closedPositions, globalCenter,
                              tradeWording(config::MessagesResourceId::CloseTradeNotificationText)) {}

}  // namespace mobile
