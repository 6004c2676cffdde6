#include "mobile/tables/summary/SummaryDetailedListController.h"

#include "config/options/OptionId.h"
#include "mobile/tables/TableListSortingController.h"
#include "mobile/tables/summary/SummaryColumns.h"
#include "mobile/tables/summary/SummaryHeaderController.h"
#include "mobile/tables/summary/SummaryListItemLayout.h"
#include "mobile/tables/summary/SummaryListLabelFormatter.h"
#include "ui/fields/TableUpDownController.h"

namespace mobile {

SummaryDetailedListController::SummaryDetailedListController(model::FXDataModel& dataModel, model::Table& summary,
                                                             ui::DetailedList& list, bool hedging)
    : TableListController(dataModel, summary, list, shownColumns(summaryColumns)), mHedging(hedging) {}

SummaryDetailedListController::~SummaryDetailedListController() = default;

void SummaryDetailedListController::createRows() {
    TableListController::createRows();
    mMoves = createFlashController();
}

void SummaryDetailedListController::finalize() {
    if (mMoves) mMoves->finalize();
    TableListController::finalize();
    mMoves.reset();
}

void SummaryDetailedListController::setupSorting(TableListSortingController& sorting) {
    sorting.setOptionId(config::OptionId::SummarySorting);
}

std::string_view SummaryDetailedListController::shownField(const Column& column) const {
    return column.id == SummaryDetails::NetPL ? SummaryListLabelFormatter::profitField() : column.field;
}

SummaryDetailedListController::Sort SummaryDetailedListController::createDefaultSort() {
    return [](const base::ItemRef& a, const base::ItemRef& b) {
        return a->get("defaultSortOrder").toNumber() < b->get("defaultSortOrder").toNumber();
    };
}

// ---- the texts of a row

std::vector<ui::ListItemDetail> SummaryDetailedListController::createDetails() const {
    using namespace SummaryDetails;
    return rowTexts(columns(), {{BuyShort, "_buy"},
                                {BuyAverageOpen, "avgBuy", "FldAverageOpen"},
                                {BuyClose, "closeSell", "FldClose"},
                                {SellShort, "_sell"},
                                {SellAverageOpen, "avgSell", "FldAverageOpen"},
                                {SellClose, "closeBuy", "FldClose"}});
}

std::shared_ptr<ui::IListItemLayout> SummaryDetailedListController::createItemLayout() const {
    return std::make_shared<SummaryListItemLayout>("summaryLayout");
}

std::shared_ptr<ui::IListItemLabelFormatter> SummaryDetailedListController::createLabelFormatter() const {
    return std::make_shared<SummaryListLabelFormatter>(mHedging, formats());
}

std::string_view SummaryDetailedListController::getItemStyle(const base::ItemRef& row, int fieldId) {
    return SummaryListLabelFormatter::getItemStyle(row, fieldId, mMoves.get());
}

std::shared_ptr<RowListHeaderController> SummaryDetailedListController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader> header) {
    return std::make_shared<SummaryHeaderController>(std::move(header), columns(), amountFormatter());
}

}  // namespace mobile
