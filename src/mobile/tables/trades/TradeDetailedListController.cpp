/*
 * Runs one list for both kinds of positions: the type of the table decides the sorting option, the
 * default order, the texts of a row and their formatter. The columns are the same for both. Once
 * the rows exist, a flash controller joins in, and getItemStyle() hands it to the styles until
 * finalize() lets it go.
 */
#include "mobile/tables/trades/TradeDetailedListController.h"

#include "config/options/OptionId.h"
#include "mobile/tables/RowListHeaderController.h"
#include "mobile/tables/TableListSortingController.h"
#include "mobile/tables/trades/ClosedTradeListLabelFormatter.h"
#include "mobile/tables/trades/TradeColumns.h"
#include "mobile/tables/trades/TradeListItemLayout.h"
#include "mobile/tables/trades/TradeListLabelFormatter.h"
#include "mobile/tables/trades/TradeStyles.h"
#include "model/tables/Table.h"
#include "ui/fields/TableUpDownController.h"

namespace mobile {

namespace {

// The latest first, those without a time last; of one time the greater ticket first, compared as text.
struct LatestFirst {
    // Only a view, so the name must outlive the comparator; createDefaultSort() passes literals.
    std::string_view field;

    // The rows must be model::Row, since the casts are unchecked. As the tickets are compared as
    // text, "9" comes before "10" when the times are equal. Two rows with the same time and ticket
    // give false both ways, as sorting requires.
    bool operator()(const base::ItemRef& a, const base::ItemRef& b) const {
        const auto &first = static_cast<const model::Row&>(*a), &second = static_cast<const model::Row&>(*b);
        const auto time = first.getDate(field), other = second.getDate(field);
        return time != other ? time > other : first.getString("tradeId") > second.getString("tradeId");
    }
};

}  // namespace

TradeDetailedListController::TradeDetailedListController(model::FXDataModel& dataModel, model::Table& table,
                                                         ui::DetailedList& list)
    : TableListController(dataModel, table, list, shownColumns(tradeColumns)) {}

TradeDetailedListController::~TradeDetailedListController() = default;

bool TradeDetailedListController::showsOpenPositions() const {
    return table().type() == model::TableType::OpenPositions;
}

void TradeDetailedListController::createRows() {
    TableListController::createRows();
    mFlashController = createFlashController();
}

void TradeDetailedListController::finalize() {
    // The check covers a list that is finalized before createRows() has run. The pointer is
    // dropped last, so a style asked for while the base finalizes still finds the object;
    // afterwards the styles get null.
    if (mFlashController) mFlashController->finalize();
    TableListController::finalize();
    mFlashController.reset();
}

// ---- the order of the rows

void TradeDetailedListController::setupSorting(TableListSortingController& sorting) {
    // Open and closed positions keep their order under separate options, so sorting one list
    // leaves the other as it was.
    sorting.setOptionId(showsOpenPositions() ? config::OptionId::TradesSorting : config::OptionId::ClosedSorting);
}

TradeDetailedListController::Sort TradeDetailedListController::createDefaultSort() {
    return LatestFirst{showsOpenPositions() ? "time" : "closeTime"};
}

// ---- the texts of a row

std::vector<ui::ListItemDetail> TradeDetailedListController::listDetails(bool isOpen) {
    using namespace TradeDetails;
    // The columns bring their own texts; the ids added below are those that stand in a row without
    // having a column. For closed positions three of them have no field, because
    // ClosedTradeListLabelFormatter makes up their text.
    const auto columns = shownColumns(tradeColumns);
    if (!isOpen)
        return rowTexts(columns, {{Side, "isBuy"}, {OpenInfoShort, ""}, {CloseInfoShort, ""}, {Arrow, ""}});
    return rowTexts(columns, {{Side, "isBuy"},
                              {Close, "close", "FldClose"},
                              {Time, "time"},
                              {OpenRate, "open"},
                              {StopRate, "stop"},
                              {LimitRate, "limit"}});
}

std::shared_ptr<ui::IListItemLayout> TradeDetailedListController::createItemLayout() const {
    return std::make_shared<TradeListItemLayout>("tradeLayout");
}

std::shared_ptr<ui::IListItemLabelFormatter> TradeDetailedListController::createLabelFormatter() const {
    if (showsOpenPositions()) return std::make_shared<TradeListLabelFormatter>(formats());
    return std::make_shared<ClosedTradeListLabelFormatter>(formats());
}

// The controller is null before createRows(), so the styles must cope with that.
std::string_view TradeDetailedListController::getItemStyle(const base::ItemRef& item, int fieldId) {
    return TradeStyles::getItemStyle(item, fieldId, mFlashController.get());
}

std::shared_ptr<RowListHeaderController> TradeDetailedListController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader> header) {
    return std::make_shared<RowListHeaderController>(std::move(header), columns(), amountFormatter());
}

}  // namespace mobile
