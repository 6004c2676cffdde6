// What the broker says in the same way in every protocol: its rules, margins, order codes and error numbers.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/CivilTime.h"
#include "base/Result.h"
#include "broker/Instrument.h"
#include "broker/Records.h"

namespace broker {

struct Rule {
    std::string_view name;
    std::string value;
};
std::vector<Rule> systemRules(base::Instant now, bool firstInFirstOut, const std::string& httpAddress);
base::CivilTime serverTime(base::Instant now);

// The margins of an instrument, for one unit of the amount.
struct Leverage {
    int profile, offerId;
    double used, liquidationLevel, toOpen;
};
std::vector<Leverage> leverages();

std::string_view typeCode(const Order& order);
std::string_view stateCode(const Order& order);
int contingencyCode(const Order& order);
int waitingSide(const Order& order);  // 1 above the market, -1 below it, 0 for a market order

// In what amounts are counted: the first of a pair, else what the instrument is paid in.
std::string_view amountCurrency(const Instrument& instrument);

namespace error {
inline constexpr int expired = 20103, notSupported = 20110, unknown = 20112, amount = 20113, margin = 20114,
                     rate = 20115, notAllowed = 20126;
}
base::Error databaseError(const base::Error& refused);  // for a refusal of the book
std::string databaseText(const base::Error& error);     // "ORA-20112: There is no such order."

}  // namespace broker
