// What the broker's book holds: accounts, open and closed trades, and orders. Money is counted in cents.
#pragma once

#include <cstdint>
#include <string>

#include "base/Instant.h"

namespace broker {

using Cents = std::int64_t;

struct Account {
    std::string id;
    std::string name;
    std::string login;  // whose account it is
    Cents balance = 0;
};

struct Trade {
    std::string id;
    std::string accountId;
    int offerId = 0;
    bool buy = true;
    int amount = 0;
    double open = 0;
    base::Instant openTime{};
    std::string openOrderId;
};

struct ClosedTrade : Trade {
    double close = 0;
    base::Instant closeTime{};
    std::string closeOrderId;
    Cents profit = 0;
};

// An order waits until the market reaches its rate. A stop waits for a worse rate than the present one, a limit
// for a better one. A closing order belongs to an open trade, or to the entry order that will open it.
struct Order {
    enum class Kind { stop, limit };

    std::string id;
    std::string tradeId;  // the trade that it will open, or that it closes
    std::string accountId;
    int offerId = 0;
    bool buy = true;
    int amount = 0;
    bool closing = false;
    Kind kind = Kind::limit;
    double rate = 0;
    int trailingStep = 0;  // in tenths of a pip; 0 stands still
    double trailedFrom = 0;
    base::Instant time{};
};

}  // namespace broker
