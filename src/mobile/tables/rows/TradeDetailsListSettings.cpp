#include "mobile/tables/rows/TradeDetailsListSettings.h"

#include "base/DeviceClass.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "mobile/tables/trades/TradeListLabelFormatter.h"
#include "mobile/tables/trades/TradeStyles.h"

namespace mobile {

TradeDetailsListSettings::TradeDetailsListSettings(const stage::Component& view,
                                                   std::shared_ptr<ui::IListItemLayout> layout,
                                                   std::shared_ptr<TradeListLabelFormatter> formatter)
    : DefaultDetailedListSettings(view) {
    std::vector<ui::ListItemDetail> details{{TradeDetails::Symbol, "currency"},
                                            {TradeDetails::Side, "isBuy"},
                                            {TradeDetails::Amount, "amountK"},
                                            {TradeDetails::GrossPL, "grossPL"},
                                            {TradeDetails::Time, "time"},
                                            {TradeDetails::OpenRate, "open"},
                                            {TradeDetails::StopRate, "stop"},
                                            {TradeDetails::LimitRate, "limit"},
                                            {TradeDetails::AccountLabel, "accountName"},
                                            {TradeDetails::Account, "accountName"},
                                            {TradeDetails::TicketLabel, "tradeId"},
                                            {TradeDetails::Ticket, "tradeId"},
                                            {TradeDetails::CloseLabel, "close"},
                                            {TradeDetails::Close, "close"},
                                            {TradeDetails::RollLabel, "roll"},
                                            {TradeDetails::Roll, "roll"},
                                            {TradeDetails::CommLabel, "com"},
                                            {TradeDetails::Comm, "com"}};
    if (!base::DeviceClass::current().isPhone()) details.push_back({TradeDetails::PL, "visiblePL"});
    setDetails(std::move(details));
    setItemLayout(std::move(layout));
    setLabelFormatter(std::move(formatter));
    setItemStyleFunction(
        [this](const base::ItemRef& position, int fieldId) { return getItemStyle(position, fieldId); });
}

std::string_view TradeDetailsListSettings::getItemStyle(const base::ItemRef& position, int fieldId) const {
    switch (fieldId) {
        case TradeDetails::AccountLabel:
        case TradeDetails::TicketLabel:
        case TradeDetails::RollLabel:
        case TradeDetails::CommLabel:
            return "detailsRowName";
        case TradeDetails::Roll:
            return getSignedValueStyle(position, "roll");
        case TradeDetails::Account:
        case TradeDetails::Ticket:
        case TradeDetails::Comm:
            return "detailsRowValue";
        default:
            return TradeStyles::getItemStyle(position, fieldId, mMoves.get());
    }
}

}  // namespace mobile
