#include "mobile/tables/trades/TradeDetailedListController.h"

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/texts/CommonResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/RowListHeaderController.h"
#include "mobile/tables/TableListSortingController.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "mobile/tables/trades/TradeListItemLayout.h"
#include "mobile/tables/trades/TradeListLabelFormatter.h"
#include "mobile/tables/trades/TradeStyles.h"
#include "model/tables/Table.h"
#include "model/view/ITableView.h"
#include "ui/fields/TableUpDownController.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

namespace {

// The latest first, those without a time last; of one time the greater ticket first, compared as text.
struct LatestFirst {
    std::string_view field;

    bool operator()(const base::ItemRef& a, const base::ItemRef& b) const {
        const auto &first = static_cast<const model::Row&>(*a), &second = static_cast<const model::Row&>(*b);
        const auto time = first.getDate(field), other = second.getDate(field);
        return time != other ? time > other : first.getString("tradeId") > second.getString("tradeId");
    }
};

}  // namespace

TradeDetailedListController::TradeDetailedListController(model::FXDataModel& dataModel, model::Table& table,
                                                         ui::DetailedList& list)
    : TableListController(dataModel, table, list) {}

TradeDetailedListController::~TradeDetailedListController() = default;

std::vector<std::string> TradeDetailedListController::headerLabels() {
    using config::CommonResourceId;
    return {base::localizedText(CommonResourceId::HdrSymbol), amountColumnTitle(),
            base::localizedText(config::ViewResourceId::LbPL), base::localizedText(CommonResourceId::HdrGrossPL)};
}

// ---- from the screen's coming to its going

void TradeDetailedListController::initialize() {
    listControl().setHasHeader(true);
    listControl().setHeaderLabels(headerLabels());
    TableListController::initialize();
}

void TradeDetailedListController::createRows() {
    TableListController::createRows();
    mFlashController = createFlashController();
}

void TradeDetailedListController::finalize() {
    if (mFlashController) mFlashController->finalize();
    TableListController::finalize();
    mFlashController.reset();
}

// ---- the order of the rows

void TradeDetailedListController::setupSorting(TableListSortingController& sorting) {
    sorting.setOptionId(config::OptionId::TradesSorting);
    sorting.setSortFields({"currency", "amountK", "pl", "grossPL"});
}

TradeDetailedListController::Sort TradeDetailedListController::createDefaultSort() {
    return LatestFirst{table().type() == model::TableType::OpenPositions ? "time" : "closeTime"};
}

// ---- the texts of a row

std::vector<ui::ListItemDetail> TradeDetailedListController::createDetails() const {
    return {
        {TradeDetails::Symbol, "currency"}, {TradeDetails::Side, "isBuy"},      {TradeDetails::Amount, "amountK"},
        {TradeDetails::PL, "visiblePL"},    {TradeDetails::GrossPL, "grossPL"}, {TradeDetails::CloseLabel, "close"},
        {TradeDetails::Close, "close"},     {TradeDetails::Time, "time"},       {TradeDetails::OpenRate, "open"},
        {TradeDetails::StopRate, "stop"},   {TradeDetails::LimitRate, "limit"}};
}

std::shared_ptr<ui::IListItemLayout> TradeDetailedListController::createItemLayout() const {
    return std::make_shared<TradeListItemLayout>("tradeLayout");
}

std::shared_ptr<ui::IListItemLabelFormatter> TradeDetailedListController::createLabelFormatter() const {
    auto formatter = std::make_shared<TradeListLabelFormatter>();
    formatter->setDateConverter(TradingApplication::instance().viewConfig().dateConverter);
    return formatter;
}

std::string_view TradeDetailedListController::getItemStyle(const base::ItemRef& item, int fieldId) {
    return TradeStyles::getItemStyle(item, fieldId, mFlashController.get());
}

// ---- header and footer

std::shared_ptr<RowListHeaderController> TradeDetailedListController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader> header) {
    return std::make_shared<RowListHeaderController>(std::move(header), 1, amountFormatter());
}

void TradeDetailedListController::setupTotalFields() {
    addTotalField(totalCaption);
    addTotalField("amountK", TradeDetails::Amount);
    addTotalField("visiblePL", TradeDetails::PL);
    addTotalField("grossPL", TradeDetails::GrossPL);
}

void TradeDetailedListController::updateTotalRow() {
    const auto total = tableView() ? tableView()->totalRow() : nullptr;
    const bool gain = !total || total->getNumber("grossPL") >= 0;
    for (const std::size_t cell : {2, 3})  // the style counts with the text that follows
        listControl().setFooterLabelStyle(cell, gain ? "listFooterValuePos" : "listFooterValueNeg");
    TableListController::updateTotalRow();
}

}  // namespace mobile
