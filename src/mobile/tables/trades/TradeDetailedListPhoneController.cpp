/*
 * Adapts the list of positions to the phone, where one column shows money or pips. The GrossPLMode
 * option decides which field that column reads, and the head is given the list's own label
 * formatter.
 */
#include "mobile/tables/trades/TradeDetailedListPhoneController.h"

#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "mobile/tables/trades/TradeListItemPhoneLayout.h"
#include "mobile/tables/trades/TradeListLabelFormatter.h"
#include "mobile/tables/trades/TradesHeaderController.h"

namespace mobile {

void TradeDetailedListPhoneController::initialize() {
    TradeDetailedListController::initialize();
    updateTotalRow();  // the head has chosen between money and pips meanwhile
}

// The option is read on each call, so a new choice counts from the next one; other columns keep
// their field.
std::string_view TradeDetailedListPhoneController::shownField(const Column& column) const {
    return column.id == TradeDetails::GrossPL
               ? TradeListLabelFormatter::profitField(config::Options::getString(config::OptionId::GrossPLMode))
               : column.field;
}

std::shared_ptr<ui::IListItemLayout> TradeDetailedListPhoneController::createItemLayout() const {
    return std::make_shared<TradeListItemPhoneLayout>("tradeLayout");
}

std::string_view TradeDetailedListPhoneController::getItemStyle(const base::ItemRef& item, int fieldId) {
    // Answered before the base is asked, so stop and limit rates keep one plain style here.
    if (fieldId == TradeDetails::StopRate || fieldId == TradeDetails::LimitRate) return "symbolTime";
    return TradeDetailedListController::getItemStyle(item, fieldId);
}

std::shared_ptr<RowListHeaderController> TradeDetailedListPhoneController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader> header) {
    // The cast gives null for a formatter of another kind; the one for closed positions passes, as
    // it derives from TradeListLabelFormatter.
    return std::make_shared<TradesHeaderController>(
        std::move(header), std::dynamic_pointer_cast<TradeListLabelFormatter>(labelFormatter()), amountFormatter());
}

}  // namespace mobile
