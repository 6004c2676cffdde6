/*
 * Pairs orders with their fills as rows enter the table and passes both on to the summaries. Rows
 * with the same order id are matched by kind, a fill with an order, so either can arrive first.
 * After a match both rows are recomputed and reported as changed. Removal undoes this: the row
 * leaves the summaries and its order's child rows, and its own pending row is dropped.
 */
#include "model/ecn/ECNOrdersTable.h"

#include <vector>

#include "model/ecn/ECNOrdersFilter.h"
#include "model/ecn/ECNSummariesTable.h"
#include "model/tables/TableGroup.h"

namespace model {

namespace {

constexpr ColumnDesc ecnOrderColumns[] = {
    {"roll", RowDataType::MONEY},
    {"com", RowDataType::MONEY},
    {"quoteID", RowDataType::STRING},
    {"usedMargin", RowDataType::MONEY},
    {"openTime", RowDataType::DATETIME},
    {"grossPL", RowDataType::MONEY},
    {"close", RowDataType::RATE},
    {"counterAmountPrecision", RowDataType::INTEGER},
    {"filledAmountK", RowDataType::AMOUNTK},
    {"counterAmountK", RowDataType::AMOUNTK},
    {"dealtSymbol", RowDataType::STRING},
    {"limitRate", RowDataType::RATE},
    {"triggerRate", RowDataType::RATE},
    {"filledRate", RowDataType::RATE},
    {"orderTime", RowDataType::DATETIME},
    {"slippage", RowDataType::QUANTITY},
};

ECNOrder::Ref asECNOrder(const RowRef& row) { return std::static_pointer_cast<ECNOrder>(row); }

}  // namespace

ECNOrdersTable::ECNOrdersTable(TableGroup& group, FXDataModel& model) : OrdersTable(group, model, TYPE) {
    addColumns(ecnOrderColumns);
}

// Gives null for a row that is no ECN order. The copy is built for the target table but not added
// to it.
RowRef ECNOrdersTable::cloneRow(const RowRef& row, Table& target) const {
    const auto source = std::dynamic_pointer_cast<ECNOrder>(row);
    if (!source) return nullptr;
    auto copy = std::make_shared<ECNOrder>(target);
    copy->copyECNData(*source);
    return copy;
}

std::shared_ptr<IRowsFilter> ECNOrdersTable::createDefaultFilter() const {
    return std::make_shared<ECNOrdersFilter>();
}

void ECNOrdersTable::onRowAdded(const RowRef& row) {
    OrdersTable::onRowAdded(row);
    const auto added = asECNOrder(row);
    // The row's own figures must be ready before an order sums them up.
    added->commitChanges();

    const bool isFill = added->filledAmount() > 0;
    std::vector<RowRef> relatives;
    findRows("orderId", added->orderId(), relatives);
    for (const auto& relative : relatives) {
        const auto other = asECNOrder(relative);
        // Skips rows of the same kind, which includes the added row itself if the search returns
        // it.
        if (other->isPartialFill() == isFill) continue;
        // A fill has one order, so the search ends there. An order goes on and collects each fill
        // that came before it.
        if (isFill) {
            attachFill(added, other);
            break;
        }
        attachFill(other, added);
    }
    if (auto* summaries = group().get<ECNSummariesTable>()) summaries->addExecution(added);
}

// The fill is recomputed before the order, because the order's totals read the fill's amount and
// commission. Each row is recomputed before it is reported, so listeners see the new figures.
void ECNOrdersTable::attachFill(const ECNOrder::Ref& fill, const ECNOrder::Ref& order) {
    order->attachFilledOrder(fill);
    for (const auto& changed : {fill, order}) {
        changed->commitChanges();
        fireRowChanged(changed);
    }
}

void ECNOrdersTable::onRowChanged(const RowRef& row) {
    OrdersTable::onRowChanged(row);
    asECNOrder(row)->commitChanges();
}

void ECNOrdersTable::onRowRemoved(const RowRef& row) {
    OrdersTable::onRowRemoved(row);
    const auto removed = asECNOrder(row);
    if (auto* summaries = group().get<ECNSummariesTable>()) summaries->removeExecution(removed);
    // Set for fills that are child rows; an order itself has none.
    if (const auto order = removed->originalOrder()) order->childRows().remove(removed);
    removed->dropPendingRow();
}

}  // namespace model
