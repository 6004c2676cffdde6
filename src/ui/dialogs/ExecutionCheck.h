// Finds out from the position tables what became of orders that the dealer held. The order's last status is not
// enough: a filled order may be deleted while still "In Process", and an executing one may fail for lack of margin.
#pragma once

#include <chrono>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "base/CivilTime.h"
#include "base/Subscription.h"

namespace base {
class Item;
}
namespace model {
class FXDataModel;
class Order;
}  // namespace model
namespace net {
class ITradingSession;
}

namespace ui {

class ExecutionCheck {
public:
    // How long a position may arrive after its order was deleted.
    static constexpr std::chrono::milliseconds patience{1000};

    enum class Outcome {
        filled,   // its position exists
        unknown,  // a position of its account and symbol was closed meanwhile, perhaps by this order
        nothingTraded
    };
    struct RemovedOrder {
        explicit RemovedOrder(const model::Order& order);

        std::string id, tradeId, accountId, symbol;
        int offerId;
        std::optional<base::CivilTime> time;
        bool isNet;
        bool opensPosition;
        bool mayClosePositions;  // also an opening order, on an account that nets
        bool wasExecuting;
    };
    using Report = std::function<void(const RemovedOrder&, Outcome)>;

    ExecutionCheck(net::ITradingSession& session, Report report) : mSession(session), mReport(std::move(report)) {}

    // Reports as soon as the position is there, or else after `patience`, once the position tables are loaded.
    void add(RemovedOrder order);
    void cancel();

    static Outcome outcomeNow(const RemovedOrder& order, const model::FXDataModel& model);

private:
    struct Entry {
        RemovedOrder order;
        std::chrono::milliseconds deadline;
    };
    void check();

    net::ITradingSession& mSession;
    const Report mReport;
    std::vector<Entry> mEntries;
    base::Subscription mTimer;
};

// Whether this removed order has opened a position, as far as the tables show it by now.
bool isExecuted(const base::Item& order);

}  // namespace ui
