/*
 * Sets up the lists of closed positions for both the wide screen and the phone. The two
 * controllers have different bases but take their row texts and their formatter from the same two
 * helpers, so a change there reaches both. The phone then drops one text from its copy.
 */
#include "mobile/tables/trades/ClosedTradeDetailedListController.h"

#include "config/options/OptionId.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/TableListSortingController.h"
#include "mobile/tables/trades/ClosedTradeDetailedListPhoneController.h"
#include "mobile/tables/trades/ClosedTradeListLabelFormatter.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

namespace {

// The last three have no field, since the formatter builds them from other fields of the row or
// from a fixed text.
std::vector<ui::ListItemDetail> closedTradeDetails() {
    return {{TradeDetails::Symbol, "currency"}, {TradeDetails::Side, "isBuy"},
            {TradeDetails::Amount, "amountK"},  {TradeDetails::PL, "visiblePL"},
            {TradeDetails::GrossPL, "grossPL"}, {TradeDetails::OpenInfoShort, ""},
            {TradeDetails::CloseInfoShort, ""}, {TradeDetails::Arrow, ""}};
}

// Each call makes a new formatter, so no two lists share one. The application's view configuration
// must exist by then, as the date converter comes from it.
std::shared_ptr<ui::IListItemLabelFormatter> closedTradeFormatter() {
    auto formatter = std::make_shared<ClosedTradeListLabelFormatter>();
    formatter->setDateConverter(TradingApplication::instance().viewConfig().dateConverter);
    return formatter;
}

}  // namespace

// The base sets an option by the type of its table; this call comes after it so that ClosedSorting
// is the one that stays.
void ClosedTradeDetailedListController::setupSorting(TableListSortingController& sorting) {
    TradeDetailedListController::setupSorting(sorting);
    sorting.setOptionId(config::OptionId::ClosedSorting);
}

std::vector<ui::ListItemDetail> ClosedTradeDetailedListController::createDetails() const {
    return closedTradeDetails();
}

std::shared_ptr<ui::IListItemLabelFormatter> ClosedTradeDetailedListController::createLabelFormatter() const {
    return closedTradeFormatter();
}

// ---- the phone

void ClosedTradeDetailedListPhoneController::setupSorting(TableListSortingController& sorting) {
    TradeDetailedListPhoneController::setupSorting(sorting);
    sorting.setOptionId(config::OptionId::ClosedSorting);
}

std::vector<ui::ListItemDetail> ClosedTradeDetailedListPhoneController::createDetails() const {
    auto details = closedTradeDetails();
    // The phone shows money or pips in the one GrossPL column, so a separate text for pips has no
    // place there.
    std::erase_if(details, [](auto& each) { return each.fieldId == TradeDetails::PL; });
    return details;
}

std::shared_ptr<ui::IListItemLabelFormatter> ClosedTradeDetailedListPhoneController::createLabelFormatter() const {
    return closedTradeFormatter();
}

}  // namespace mobile
