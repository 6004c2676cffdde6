#include "mobile/tables/rows/ClosedTradeDetailsListSettingsPhone.h"

#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

ClosedTradeDetailsListSettingsPhone::ClosedTradeDetailsListSettingsPhone(
    const stage::Component& view, std::shared_ptr<ui::IListItemLayout> layout,
    std::shared_ptr<TradeListLabelFormatter> formatter)
    : TradeDetailsListSettings(view, std::move(layout), std::move(formatter)) {
    setDetails({{TradeDetails::Symbol, "currency"},
                {TradeDetails::Side, "isBuy"},
                {TradeDetails::Amount, "amountK"},
                {TradeDetails::GrossPL, "grossPL"},
                {TradeDetails::OpenInfoShort, "open"},
                {TradeDetails::CloseInfoShort, "close"},
                {TradeDetails::Arrow, "close"},
                {TradeDetails::AccountLabel, "accountName"},
                {TradeDetails::Account, "accountName"},
                {TradeDetails::RollLabel, "roll"},
                {TradeDetails::Roll, "roll"},
                {TradeDetails::TicketLabel, "tradeId"},
                {TradeDetails::Ticket, "tradeId"},
                {TradeDetails::CommLabel, "com"},
                {TradeDetails::Comm, "com"}});
}

}  // namespace mobile
