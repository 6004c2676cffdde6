/*
 * Supplies the list of pending orders with its texts, layout and default sort, and sorts it again
 * when group membership changes. Changes arrive from two sides: the shown rows and the table of
 * contingency groups. Both are checked against the type and number remembered for each order id,
 * and a difference schedules one deferred refresh. The sort object and the scheduling flags are
 * shared with callbacks that may run after this controller is gone.
 */
#include "mobile/tables/orders/OrderDetailedListController.h"

#include <algorithm>

#include "config/options/OptionId.h"
#include "mobile/tables/RowListHeaderController.h"
#include "mobile/tables/TableListSortingController.h"
#include "mobile/tables/orders/DefaultOrdersSort.h"
#include "mobile/tables/orders/OrderColumns.h"
#include "mobile/tables/orders/OrderListItemLayout.h"
#include "mobile/tables/orders/OrderListItemRenderer.h"
#include "mobile/tables/orders/OrderListLabelFormatter.h"
#include "model/commands/ContingencyType.h"
#include "model/rows/IRowsGroup.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

namespace {

bool belongsToGroup(const base::ItemRef& order) {
    return order->get("contingencyType") != base::Value(model::ContingencyType::NoContingency);
}

}  // namespace

// Where the table group has no OCO orders, mGroups stays null and `initialize` subscribes to no
// groups.
OrderDetailedListController::OrderDetailedListController(model::FXDataModel& dataModel, model::Table& orders,
                                                         ui::DetailedList& list)
    : TableListController(dataModel, orders, list, shownColumns(orderColumns)),
      mGroups(orders.group().ocoOrders() ? orders.group().ocoOrders()->shared_from_this() : nullptr),
      mOrder(std::make_shared<DefaultOrdersSort>(orders.shared_from_this())) {}

// ---- from the screen's coming to its going

void OrderDetailedListController::initialize() {
    listControl().setItemRenderer(stage::factory<OrderListItemRenderer>());
    TableListController::initialize();
    if (mGroups) mGroupsChange = mGroups->rows().subscribe(*this);
    // Orders already listed are recorded now; otherwise the first update of each would count as a
    // change of group and cause a refresh.
    for (const auto& order : rows()->items()) rememberGroup(*order);
}

void OrderDetailedListController::finalize() {
    mGroupsChange.end();
    TableListController::finalize();
}

// ---- the order of the rows

void OrderDetailedListController::setupSorting(TableListSortingController& sorting) {
    sorting.setOptionId(config::OptionId::OrdersSorting);
}

OrderDetailedListController::Sort OrderDetailedListController::createDefaultSort() {
    mOrder->forgetGroups();
    // It holds the sort object itself, not this controller. Earlier sorts share that object, so
    // forgetting the groups once serves them all.
    return [order = mOrder](const base::ItemRef& a, const base::ItemRef& b) { return order->isBefore(a, b); };
}

// Type and number are compared together. An id seen for the first time also returns true.
bool OrderDetailedListController::rememberGroup(const base::Item& order) {
    const Group now{order.get("contingencyType").toInt(), order.get("ocoBulkId").toInt()};
    const auto [known, isNew] = mGroupsOfOrders.try_emplace(order.get("orderId").toText(), now);
    return isNew || std::exchange(known->second, now) != now;
}

// Deferred until the current notification has reached its other listeners, and once for many changes.
void OrderDetailedListController::arrangeLater(bool isNeeded) {
    mOrder->forgetGroups();
    // Recorded before the early return, so a later, stronger request is kept: an added row
    // followed by a change of group gives one refresh, which runs even if no grouped order is
    // left.
    mArranging->isNeeded |= isNeeded;
    if (std::exchange(mArranging->isScheduled, true)) return;
    listControl().callLater([rows = rows(), arranging = mArranging] {
        // Both flags are cleared before the refresh, so a change during it can schedule another.
        const bool isNeeded = std::exchange(*arranging, {}).isNeeded;
        if (isNeeded || std::ranges::any_of(rows->items(), belongsToGroup)) rows->refresh();
    });
}

void OrderDetailedListController::onRowUpdate(const model::RowRef& row) {
    auto* group = dynamic_cast<model::IRowsGroup*>(row.get());
    if (!group || !rows()) return;
    bool changed = false;
    std::vector<base::ItemRef> shown;
    for (const auto& order : group->childRows().all()) {
        // Each member is recorded, even one that is not shown; only the shown ones are passed to
        // `update`.
        changed |= rememberGroup(*order);
        if (rows()->indexOf(order.get()) >= 0) shown.push_back(order);
    }
    rows()->update(std::move(shown));
    if (changed) arrangeLater(true);
}

// An order that has left its group is no longer its member. Adding or removing a row changes the lines between the
// others.
void OrderDetailedListController::onCollectionChange(base::ListEvent& change) {
    TableListController::onCollectionChange(change);
    using enum base::ListChange;
    if (change.change == update) {
        // Counted rather than searched with any_of, which would stop at the first change and leave
        // the later orders unrecorded.
        const auto moved = std::ranges::count_if(change.items, [this](auto& each) { return rememberGroup(*each); });
        if (moved > 0) arrangeLater(true);
    } else if (change.change == add || change.change == remove) {
        arrangeLater(false);
    }
}

// ---- the texts of a row

std::vector<ui::ListItemDetail> OrderDetailedListController::listDetails() {
    using namespace OrderDetails;
    // The rate is one field in three texts: the columns bring RateSmall, and the other two are
    // added here. The view of a single order uses the same list.
    return rowTexts(shownColumns(orderColumns), {{Side, "isBuy"},
                                                 {OrderId, "orderId"},
                                                 {Time, "time"},
                                                 {Status, "status"},
                                                 {RateLarge, "rate"},
                                                 {RateHalfPip, "rate"},
                                                 {GroupType, "contingencyType"}});
}

std::shared_ptr<ui::IListItemLayout> OrderDetailedListController::createItemLayout() const {
    return std::make_shared<OrderListItemLayout>("orderLayout");
}

std::shared_ptr<ui::IListItemLabelFormatter> OrderDetailedListController::createLabelFormatter() const {
    return std::make_shared<OrderListLabelFormatter>(formats());
}

std::string_view OrderDetailedListController::getItemStyle(const base::ItemRef& item, int fieldId) {
    return OrderListLabelFormatter::getItemStyle(item, fieldId);
}

std::shared_ptr<RowListHeaderController> OrderDetailedListController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader> header) {
    return std::make_shared<RowListHeaderController>(std::move(header), columns(), amountFormatter());
}

}  // namespace mobile
