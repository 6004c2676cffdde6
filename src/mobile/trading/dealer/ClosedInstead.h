// Some servers close the oldest positions first, whichever one the trader has chosen. This class then names the
// positions that his order has closed, as soon as the tables show them. There is one for each session.
#pragma once

#include <chrono>
#include <functional>
#include <list>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/Subscription.h"
#include "mobile/shell/ApplicationAccess.h"
#include "model/rows/Row.h"

namespace model {
class ITradingCommand;
}
namespace ui {
struct CommandEndEvent;
}

namespace mobile {

class ClosedInstead : private ApplicationAccess {
public:
    using Tell = std::function<void(const std::string& sentence)>;

    ClosedInstead();
    static ClosedInstead& current();

    // Call it before the order is sent, whose answer may come at once.
    void follow(const std::shared_ptr<model::ITradingCommand>& order, const model::Row& chosen, std::int32_t lots);

    // For who tells of the filled order anyway: instead of a message of its own, the sentence goes to this
    // function. It is empty if no other position was closed, or if the tables take too long. Returns false if the
    // order is not followed.
    bool describe(const model::ITradingCommand& order, Tell tell);

private:
    using Milliseconds = std::chrono::milliseconds;
    struct Holding {
        model::RowRef position;
        std::int32_t lots;
        double amountK;
    };
    struct Order {
        std::shared_ptr<model::ITradingCommand> command;
        std::string chosen;
        std::int32_t lots;            // that it closes
        std::vector<Holding> before;  // it was sent; the oldest first
        std::optional<Milliseconds> filledAt = {};
        Tell tell = {};
    };

    void onCommandEnd(const ui::CommandEndEvent& event);
    void check();
    bool isKnown(const Order& order) const;  // what it has closed
    std::string sentenceAbout(const Order& order) const;

    std::list<Order> mOrders;
    base::Subscription mEnds, mTimer;
};

}  // namespace mobile
