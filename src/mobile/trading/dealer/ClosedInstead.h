// Some servers close the oldest positions first, whichever one the trader has chosen. This class then names the
// positions that his order has closed, as soon as the tables show them. There is one for each session.
#pragma once

#include <chrono>
#include <functional>
#include <list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Lifetime.h"
#include "base/Subscription.h"
#include "mobile/shell/ApplicationAccess.h"
#include "model/rows/Row.h"

namespace model {
class ITradingCommand;
}

namespace mobile {

class ClosedInstead : private ApplicationAccess {
public:
    using Settled = std::function<void(bool isFilled, bool isTold)>;  // see ui::LeftCommands
    using Tell = std::function<void(const std::string& sentence)>;

    static ClosedInstead& current();

    // Call it before the order is sent, whose answer may come at once.
    void follow(const std::shared_ptr<model::ITradingCommand>& order, const model::Row& chosen, std::int32_t lots);

    // For who tells of the filled order anyway: instead of a message of its own, the sentence goes to this
    // function. It is empty if no other position was closed, or if the tables take too long. Returns false if the
    // order is not followed.
    bool handOver(std::string_view orderId, Tell tell);
    // The same for ui::LeftCommands, which tells of orders whose page was left.
    bool whenSettled(const model::ITradingCommand& command, Settled settled);

private:
    using Milliseconds = std::chrono::milliseconds;
    struct Holding {
        model::RowRef position;
        std::int32_t lots;
        double amountK;
    };
    struct Order {
        std::string id, chosen;
        std::int32_t lots;            // that it closes
        std::vector<Holding> before;  // it was sent; the oldest first
        std::optional<Milliseconds> filledAt = {};
        Tell tell = {};
        base::Subscription completed = {}, failed = {};
    };
    using OrderRef = std::list<Order>::iterator;

    void onCompleted(OrderRef order, const model::ITradingCommand& command);
    void watch(Order& order);
    void check();
    bool isKnown(const Order& order) const;  // what it has closed
    std::string describe(const Order& order) const;

    std::list<Order> mOrders;
    base::Subscription mTimer;
    base::Lifetime mLifetime;
};

}  // namespace mobile
