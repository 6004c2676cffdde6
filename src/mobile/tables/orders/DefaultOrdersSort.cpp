/*
 * Compares two orders by a key made of a place, a single-order flag, the group number and the
 * order id. The place of a grouped order comes from a map of groups, built from the table on first
 * need and again after forgetGroups or when a number is not in it.
 */
#include "mobile/tables/orders/DefaultOrdersSort.h"

#include <algorithm>
#include <tuple>

#include "model/order/Order.h"
#include "model/tables/Table.h"

namespace mobile {

namespace {
bool isSingle(const model::Order& order) {
    return order.contingencyType() == model::ContingencyType::NoContingency;
}
}  // namespace

bool DefaultOrdersSort::isBefore(const base::ItemRef& a, const base::ItemRef& b) {
    const auto &first = static_cast<const model::Order&>(*a), &second = static_cast<const model::Order&>(*b);
    const auto key = [this](const model::Order& order) {
        return std::tuple(placeOf(order), isSingle(order), isSingle(order) ? 0 : order.ocoBulkId(),
                          std::string_view(order.orderId()));
    };
    // Greater keys come first, and equal keys give false, as a sort needs. At equal places the
    // flag puts a single order before a group.
    return key(first) > key(second);
}

// Some contingent orders have no group number: each is sorted on its own, after all groups.
std::string DefaultOrdersSort::placeOf(const model::Order& order) {
    if (isSingle(order)) return order.orderId();
    const auto number = order.ocoBulkId();
    if (!mKnown || (number != 0 && !mOldest.contains(number))) collectGroups();
    if (const auto group = mOldest.find(number); group != mOldest.end()) return group->second;
    return mOldest.empty() ? order.orderId() : std::min(order.orderId(), mOldest.rbegin()->second);
}

void DefaultOrdersSort::collectGroups() {
    mOldest.clear();
    mKnown = true;
    const auto filter = mOrders->createDefaultFilter();
    for (const auto& row : mOrders->rows().all()) {
        const auto& order = static_cast<const model::Order&>(*row);
        if (isSingle(order) || order.ocoBulkId() == 0 || (filter && !filter->isRowVisible(order))) continue;
        auto& oldest = mOldest.try_emplace(order.ocoBulkId(), order.orderId()).first->second;
        oldest = std::min(oldest, order.orderId());
    }
    const std::string* before = nullptr;
    for (auto& [number, oldest] : mOldest) {
        // With the oldest order of group 7 at 120 and that of group 5 at 150, group 5 also gets
        // 120. A single order 130 then precedes both, and the group number puts 7 before 5.
        if (before) oldest = std::min(oldest, *before);
        before = &oldest;
    }
}

}  // namespace mobile
