/*
 * Binds the rows of a table view to a list on the screen, with sorting, a total row and a
 * remembered selection. initialize prepares the sorting first, since createSort reads it, then the
 * way rows are drawn, then the rows themselves. A new order, or a new choice in the heads, leads
 * to sortRows, and createSort supplies the comparison. Changes of the rows arrive in
 * onCollectionChange, which corrects the scroll position or rewrites the total. finalize takes all
 * of this off the list again, so that another controller can use it.
 */
#include "mobile/tables/TableListController.h"

#include <algorithm>
#include <compare>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/DefaultListLabelFormatter.h"
#include "mobile/tables/RowListHeaderController.h"
#include "mobile/tables/RowValuesCache.h"
#include "mobile/tables/TableListSortingController.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/view/ITableView.h"
#include "stage/controls/DataGroup.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/TableUpDownController.h"
#include "ui/format/SymbolAmountFormatter.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/OldPrices.h"

namespace mobile {

namespace {

// Every type but STRING is compared as a number; a date becomes its milliseconds in
// RowValuesCache::getNumber.
bool isNumeric(model::RowDataType type) { return type != model::RowDataType::STRING; }

// The component must already be owned by a shared_ptr, otherwise shared_from_this throws
// std::bad_weak_ptr. Null stays null, as for a list without a header.
template <class T>
std::shared_ptr<T> shared(T* component) {
    return component ? std::static_pointer_cast<T>(component->shared_from_this()) : nullptr;
}

// When rows leave, or the list grows, a trader at its end isn't left before an empty one.
void stayInContent(ui::DetailedList& list) {
    list.callLater([&list] {
        auto* rows = list.dataGroup();
        if (!rows || list.isItemUpdateDisabled()) return;
        // With rows 900 high in a view of 600 the last position is 300, so a list at 420 moves
        // back to 300. Rows of 400 would give -200, which max raises to 0.
        const double last = std::max(0.0, rows->contentHeight() - rows->height());
        if (rows->verticalScrollPosition() > last) rows->setVerticalScrollPosition(last);
    });
}

// By the values that the rows had when they were first compared; equal ones by their ids.
class ColumnOrder {
public:
    ColumnOrder(const model::Table& table, std::string field, bool descending)
        : mField(std::move(field)),
          mNumeric(isNumeric(table.getFieldType(mField))),
          mDescending(descending),
          mValues(std::make_shared<RowValuesCache>(table.keyField())) {}

    bool operator()(const base::ItemRef& a, const base::ItemRef& b) const {
        const auto order = compareRows(static_cast<const model::Row&>(*a), static_cast<const model::Row&>(*b));
        // Descending turns the whole comparison round, ids included. Equal rows give false either
        // way, as a sort requires.
        return mDescending ? order > 0 : order < 0;
    }

private:
    std::weak_ordering compareRows(const model::Row& a, const model::Row& b) const {
        // std::weak_order gives even NaN a fixed place. A plain comparison of doubles would leave
        // it unordered, and the sort would have no consistent order to work with.
        const auto order =
            mNumeric ? std::weak_order(mValues->getNumber(a, mField), mValues->getNumber(b, mField))
                     : std::weak_ordering(mValues->getString(a, mField) <=> mValues->getString(b, mField));
        // Ids are compared as text, so "10" comes before "9". What counts is that equal values
        // come out in the same order each time.
        return order != 0 ? order : mValues->getRowId(a) <=> mValues->getRowId(b);
    }

    std::string mField;
    bool mNumeric, mDescending;
    // Shared, so that copies of this order compare by the same remembered values. A new
    // ColumnOrder starts with an empty cache and reads them afresh.
    std::shared_ptr<RowValuesCache> mValues;
};

}  // namespace

TableListController::TableListController(model::FXDataModel& dataModel, model::Table& table, ui::DetailedList& list,
                                         std::vector<Column> columns)
    : TableViewControllerBase(dataModel, table), mList(shared(&list)), mColumns(std::move(columns)) {}

TableListController::~TableListController() = default;

// ---- from the screen's coming to its going

void TableListController::initialize() {
    mAmountFormatter = formats().amounts;
    mList->setHasHeader(true);
    mList->setHeaderLabels(columnHeads(mColumns, mAmountFormatter.get()));
    const auto header = shared(mList->header());
    mSorting = std::make_shared<TableListSortingController>(header);
    std::vector<std::string> sortFields;
    // One entry per column, even where the name is empty, because the sorting controller finds the
    // field by the index of the tapped column.
    for (const auto& column : mColumns) sortFields.emplace_back(column.sortName);
    mSorting->setSortFields(std::move(sortFields));
    setupSorting(*mSorting);
    mSorting->initialize();
    TableViewControllerBase::initialize();

    mList->setDetails(createDetails());
    mList->setItemStyleFunction([this](auto& item, int fieldId) { return getItemStyle(item, fieldId); });
    mList->setItemLayout(createItemLayout());
    // Has to be set before updateTotalRow below, which formats through mLabelFormatter.
    mList->setLabelFormatter(mLabelFormatter = createLabelFormatter());
    mList->setController(this);
    mSelection = mList->subscribe(stage::valueCommit, [this](base::Event&) { onRowSelectionChange(); });
    if (hasTotals()) {
        tableView()->createTotalRow(false);
        updateTotalRow();
    }
    // The rows follow the details, layout and formatter, so that the first row drawn finds them in
    // place.
    mList->setDataProvider(rows());
    const auto stay = [this](base::Event&) { stayInContent(*mList); };
    mResize = mList->subscribe(stage::resize, stay);
    mRest = mList->subscribe(stage::touchInteractionEnd, stay);
    stayInContent(*mList);  // it may have been longer when its screen was left

    if (header) mHeaderController = createHeaderController(header);
    if (mHeaderController) {
        mHeaderController->setRows(rows());
        mHeaderController->initialize();
        mHeaderChange =
            mHeaderController->subscribe(ui::FXChangeEvent::CHANGE, [this](auto&) { onHeaderChange(); });
    }
    // Subscribed after mSorting was initialized, so the change dispatched when a stored order is
    // restored doesn't sort and scroll here.
    mSortingChange = mSorting->subscribe(ui::FXChangeEvent::CHANGE, [this](auto&) { onSortingChange(); });
}

void TableListController::finalize() {
    mSortingChange.end();
    mHeaderChange.end();
    if (const auto sorting = std::exchange(mSorting, nullptr)) sorting->finalize();
    if (const auto header = std::exchange(mHeaderController, nullptr)) header->finalize();
    // Ended before the data provider is taken away, so that a selection lost with it can't
    // overwrite mSelected.
    mSelection.end();
    mResize.end();
    mRest.end();
    mList->setDataProvider(nullptr);
    mList->setItemStyleFunction(nullptr);
    mList->setController(nullptr);
    TableViewControllerBase::finalize();
}

// ---- the selected row

base::ItemRef TableListController::selectedItem() const {
    const auto& data = mList->dataProvider();
    // Without data the remembered row is returned, so the selection can still be asked for after
    // finalize.
    if (!data) return mSelected;
    const auto item = mList->selectedItem();
    return item && data->indexOf(item) >= 0 ? item : nullptr;
}

void TableListController::setSelectedItem(base::ItemRef item) {
    mSelected = std::move(item);
    mList->setSelectedItem(mSelected);
}

void TableListController::onRowSelectionChange() { mSelected = mList->selectedItem(); }

// ---- the order of the rows

TableListController::Sort TableListController::createSort() {
    // The column is found by its sort name but sorted by the field it shows, which can differ.
    // Direction -1 gives a descending ColumnOrder, 1 an ascending one and 0 the default order.
    const auto column = std::ranges::find(mColumns, mSorting->sortingField(), &Column::sortName);
    if (column == mColumns.end() || mSorting->sortingDirection() == 0) return createDefaultSort();
    return ColumnOrder(table(), std::string(shownField(*column)), mSorting->sortingDirection() < 0);
}

void TableListController::onSortingChange() {
    sortRows();
    mList->callLater([list = mList.get()] { list->ensureIndexIsVisible(0); });
}

// Both steps depend on the choice: formatTotal blanks amounts in PointTrade, and shownField may
// name another field.
void TableListController::onHeaderChange() {
    updateTotalRow();
    if (mSorting->sortingDirection() != 0) sortRows();  // perhaps by another figure
}

std::shared_ptr<ui::TableUpDownController> TableListController::createFlashController() const {
    auto controller = std::make_shared<ui::TableUpDownController>(rows(), dataModel().loop(),
                                                                  std::chrono::milliseconds(UPDATE_PERIOD));
    controller->setFlashStatesEnabled(false);
    controller->initialize();
    return controller;
}

// ---- what a list must or may say

std::shared_ptr<ui::IListItemLabelFormatter> TableListController::createLabelFormatter() const {
    return std::make_shared<DefaultListLabelFormatter>(formats());
}

std::shared_ptr<RowListHeaderController> TableListController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader>) {
    // Null leaves the heads without choices, and initialize then skips the subscription.
    return nullptr;
}

// ---- totals

bool TableListController::hasTotals() const { return std::ranges::any_of(mColumns, &Column::hasTotal); }

void TableListController::updateTotalRow() {
    const base::ItemRef total = tableView() ? tableView()->totalRow() : nullptr;
    if (!hasTotals() || !total) return;
    mLabelFormatter->cacheValues(total);
    for (std::size_t i = 0; i < mColumns.size(); ++i) {
        const auto& column = mColumns[i];
        const bool isOld = tableView()->hasOldPrices() && table().isLiveField(column.field);
        mList->setFooterLabelAlpha(i, isOld ? ui::oldPriceAlpha : 1);
        // A sign value of 0 takes the positive style.
        if (!column.sign.empty())  // the style takes effect with the text that follows
            mList->setFooterLabelStyle(
                i, total->get(column.sign).toNumber() >= 0 ? "listFooterValuePos" : "listFooterValueNeg");
        // The first column holds the word for the total, so a sum of its own isn't shown there.
        mList->setFooterLabel(
            i, i == 0 ? base::localizedText(config::ViewResourceId::LbTotal) : formatTotal(total, column));
    }
}

// Money per pip of several instruments has no sum.
std::string TableListController::formatTotal(const base::ItemRef& totalRow, const Column& column) const {
    const bool inPoints = mAmountFormatter->forexFormatter()->amountMode() == ui::AmountMode::PointTrade;
    const bool isAmount = table().getFieldType(column.field) == model::RowDataType::AMOUNTK;
    if (!column.hasTotal || (inPoints && isAmount)) return "";
    return mLabelFormatter->format(totalRow, {column.id, std::string(column.field)});
}

void TableListController::onCollectionChange(base::ListEvent& change) {
    TableViewControllerBase::onCollectionChange(change);
    if (change.change != base::ListChange::update) stayInContent(*mList);
    // Rows that come or go don't rewrite the total here; that waits for an update that contains
    // the total row itself.
    if (change.change != base::ListChange::update || !hasTotals()) return;
    const base::ItemRef total = tableView()->totalRow();
    for (const auto& item : change.items) {
        // One call rewrites all columns, so the search can stop.
        if (item == total) return updateTotalRow();
    }
}

}  // namespace mobile
