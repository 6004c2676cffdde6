// Finds out from the position tables what became of an order that the dealer held. The order's last status is not
// enough: a filled order may be deleted while still "In Process", and an executing one may fail for lack of margin,
// or because somebody else has closed a part of its position.
#pragma once

#include <chrono>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "base/CivilTime.h"
#include "base/Subscription.h"

namespace model {
class FXDataModel;
class Order;
class Row;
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
        filled,   // its position exists, or what it was to close is closed
        unknown,  // something else was closed, perhaps by this order
        nothingTraded
    };
    // An order as it was last seen.
    struct SeenOrder {
        explicit SeenOrder(const model::Order& order);

        std::string id, tradeId, accountId, symbol;
        std::int32_t offerId, lots;
        std::optional<base::CivilTime> time;
        bool isBuy, isNet;
        bool opensPosition;
        bool namesPosition;         // that it closes
        bool mayClosePositions;     // also an opening order, on an account that nets
        std::int32_t closableLots;  // that were open then, of what it closes
        bool wasExecuting;
    };
    using Report = std::function<void(const SeenOrder&, Outcome)>;

    ExecutionCheck(net::ITradingSession& session, Report report) : mSession(session), mReport(std::move(report)) {}

    // Reports as soon as the order is filled, or else after `patience`, once the position tables are loaded.
    void add(SeenOrder order);
    void cancel();

    static Outcome outcomeNow(const SeenOrder& order, const model::FXDataModel& model);

private:
    struct Entry {
        SeenOrder order;
        std::chrono::milliseconds deadline;
    };
    void check();

    net::ITradingSession& mSession;
    const Report mReport;
    std::vector<Entry> mEntries;
    base::Subscription mTimer;
};

// Whether this removed order was executed, as far as the tables show it by now.
bool isExecuted(const model::Row& order);

}  // namespace ui
