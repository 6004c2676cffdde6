#include "mobile/tables/rows/TradeDetailsListSettings.h"

#include "mobile/tables/trades/TradeColumns.h"
#include "mobile/tables/trades/TradeListLabelFormatter.h"
#include "mobile/tables/trades/TradeStyles.h"

namespace mobile {

TradeDetailsListSettings::TradeDetailsListSettings(const stage::Component& view,
                                                   std::shared_ptr<ui::IListItemLayout> layout,
                                                   std::shared_ptr<TradeListLabelFormatter> formatter)
    : TradeDetailsListSettings(view, std::move(layout), std::move(formatter),
                               {{TradeDetails::Time, "time"},
                                {TradeDetails::OpenRate, "open"},
                                {TradeDetails::StopRate, "stop"},
                                {TradeDetails::LimitRate, "limit"},
                                {TradeDetails::CloseLabel, "close"},
                                {TradeDetails::Close, "close"}}) {}

TradeDetailsListSettings::TradeDetailsListSettings(const stage::Component& view,
                                                   std::shared_ptr<ui::IListItemLayout> layout,
                                                   std::shared_ptr<TradeListLabelFormatter> formatter,
                                                   std::vector<ui::ListItemDetail> texts)
    : DefaultDetailedListSettings(view) {
    using namespace TradeDetails;
    texts.insert(texts.end(), {{Side, "isBuy"},
                               {AccountLabel, "accountName"},
                               {Account, "accountName"},
                               {TicketLabel, "tradeId"},
                               {Ticket, "tradeId"},
                               {RollLabel, "roll"},
                               {Roll, "roll"},
                               {CommLabel, "com"},
                               {Comm, "com"}});
    setDetails(rowTexts(shownColumns(tradeColumns), texts));
    setItemLayout(std::move(layout));
    setLabelFormatter(std::move(formatter));
    setItemStyleFunction(
        [this](const base::ItemRef& position, int fieldId) { return getItemStyle(position, fieldId); });
}

std::string_view TradeDetailsListSettings::getItemStyle(const base::ItemRef& position, int fieldId) const {
    using namespace TradeDetails;
    switch (fieldId) {
        case AccountLabel:
        case TicketLabel:
        case RollLabel:
        case CommLabel:
            return "detailsRowName";
        case Roll:
            return getSignedValueStyle(position, "roll");
        case Account:
        case Ticket:
        case Comm:
            return "detailsRowValue";
        default:
            return TradeStyles::getItemStyle(position, fieldId, mMoves.get());
    }
}

}  // namespace mobile
