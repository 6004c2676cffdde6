// Carries out the order requests of both protocols for one user, who can only touch orders of their own accounts.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "broker/Desk.h"
#include "broker/Users.h"

namespace broker::vorn {

class Orders {
public:
    // Reads a field of the request by its vorn name; empty if it is missing.
    using Fields = std::function<std::string(std::string_view name)>;
    using Outcome = base::Result<Dealer::Placed>;

    Orders(const Desk& desk, const User& user) : mDesk(desk), mUser(user) {}

    Outcome order(const Fields& fields);  // a new one, a change or a deletion
    Outcome accept(const Fields& fields);
    Outcome addToGroup(const Fields& fields);
    Outcome removeFromGroup(const Fields& fields);
    // Each member is a new entry order or names an existing one. If one is refused, no new order remains.
    std::vector<Outcome> createGroup(const std::vector<Fields>& members);

private:
    std::optional<base::Error> refuses(const std::string& accountId) const;
    Outcome withOwnOrder(const Fields& fields,
                         const std::function<base::Result<void>(const std::string& id)>& action);
    Outcome create(const Fields& fields);
    Outcome placeAtMarket(const Fields& fields, const Order& order);
    Outcome protect(const Fields& fields, const Order& order);

    const Desk& mDesk;
    const User& mUser;
};

}  // namespace broker::vorn
