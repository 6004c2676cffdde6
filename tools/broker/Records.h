// What the broker's book holds: accounts, open and closed trades, and orders. Money is counted in cents.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "base/Instant.h"

namespace broker {

using Cents = std::int64_t;

struct Account {
    std::string id;
    std::string name;
    std::string login;  // whose account it is
    Cents balance = 0;
    char hedging = 'Y';  // 'Y': trades of both sides coexist; 'D': until the end of the day; '0': they are netted
    std::string kind = "32";       // "36" is a manager's; clients hide kinds other than "32", "36" and "40"
    int marginPercent = 100;       // of what its instruments ask for
    bool marginCall = false;       // all its trades had to be closed; until it opens another one
    bool firstInFirstOut = false;  // no single trade can be closed; an opposite order closes the oldest
    Cents dayBegin = 0;            // its equity when the trading day began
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
    Cents roll = 0;  // interest for the nights
};

struct ClosedTrade : Trade {
    double close = 0;
    base::Instant closeTime{};
    std::string closeOrderId;
    Cents profit = 0;  // without the interest
};

// A distance in pips that becomes a rate when the trade opens.
struct Peg {
    enum class From { open = 0, close = 1 };
    double pips = 0;
    From from = From::open;
};

// A stop waits for a worse rate than the current one, a limit for a better one; a market order waits only for the
// dealer. A closing order belongs to an open trade, or to the entry order that will open it.
struct Order {
    enum class Kind { stop, limit, market };
    enum class State { waiting, executing, held, requoted };

    std::string id;
    std::string tradeId;  // the trade that it will open, or that it closes
    std::string accountId;
    int offerId = 0;
    bool buy = true;
    int amount = 0;
    bool closing = false;
    bool net = false;  // closes all trades of the other side
    Kind kind = Kind::limit;
    State state = State::waiting;
    double rate = 0;
    std::optional<Peg> peg;
    int trailingStep = 0;    // 0: none; 1: dynamic; otherwise the step in pips
    double trailedFrom = 0;  // the market rate when it last moved
    std::string timeInForce = "GTC";
    std::optional<base::Instant> expires;
    int group = 0;          // of orders of which one cancels the others; 0 for none
    std::string primaryId;  // the entry order that it was attached to as an order of its own
    base::Instant time{};
    int lifetime = 0;  // seconds in which a requote can be accepted

    // Whether its rate lies above the market until it is reached.
    bool waitsAbove() const { return buy == (kind == Kind::stop); }
};

}  // namespace broker
