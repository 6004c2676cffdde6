// Looks whether orders that the dealer has let through have opened anything: an account may have run out of margin
// while he thought.
#pragma once

#include <chrono>
#include <functional>
#include <string>
#include <vector>

#include "base/Subscription.h"

namespace model {
class Order;
}
namespace net {
class ITradingSession;
}

namespace ui {

class ExecutionCheck {
public:
    // The order leaves before its position comes.
    static constexpr std::chrono::milliseconds patience{1000};
    using Tell = std::function<void(const std::string& symbol)>;  // nothing has come of an order for it

    ExecutionCheck(net::ITradingSession& session, Tell tell) : mSession(session), mTell(std::move(tell)) {}

    void add(const model::Order& order);  // it leaves its table, carried out

private:
    struct Entry {
        std::string orderId, tradeId, symbol;
    };
    bool isFilled(const Entry& order) const;
    void wait();
    void look();

    net::ITradingSession& mSession;
    const Tell mTell;
    std::vector<Entry> mOrders;
    base::Subscription mTimer;
};

}  // namespace ui
