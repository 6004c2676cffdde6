// The default sort of an orders list: the greatest id first, compared as text, with the orders of one group
// adjacent. Groups are ordered by their numbers; a single order comes before the first group that has an older
// order.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "base/Item.h"

namespace model {
class Order;
class Table;
}  // namespace model

namespace mobile {

class DefaultOrdersSort {
public:
    explicit DefaultOrdersSort(std::shared_ptr<const model::Table> orders) : mOrders(std::move(orders)) {}

    bool isBefore(const base::ItemRef& a, const base::ItemRef& b);
    void forgetGroups() { mKnown = false; }  // call it when orders have joined or left a group

private:
    void collectGroups();
    std::string placeOf(const model::Order& order);

    const std::shared_ptr<const model::Table> mOrders;
    // By group number, greatest first: the oldest id in that group and all groups before it. Single orders are
    // compared with this id, which keeps the ordering consistent.
    std::map<std::int32_t, std::string, std::greater<>> mOldest;
    bool mKnown = false;
};

}  // namespace mobile
