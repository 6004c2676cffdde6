// How a list of orders stands until the trader sorts it: the greatest id first, by its text, and the orders of one
// group together. Groups stand by their numbers; a single order goes before the first group that has an older one.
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

class OrdersOrder {
public:
    explicit OrdersOrder(std::shared_ptr<const model::Table> orders) : mOrders(std::move(orders)) {}

    bool isBefore(const base::ItemRef& a, const base::ItemRef& b);
    void forgetGroups() { mKnown = false; }  // orders have joined or left one

private:
    void collectGroups();
    std::string placeOf(const model::Order& order);

    const std::shared_ptr<const model::Table> mOrders;
    // By the group's number, the greatest first: the oldest id in it and in those before it. Single orders compare
    // with that one, so that no two rules can disagree.
    std::map<std::int32_t, std::string, std::greater<>> mOldest;
    bool mKnown = false;
};

}  // namespace mobile
