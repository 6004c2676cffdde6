// One level of an instrument's market depth: a rate and the amount that somebody offers at it.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "model/enums/MarketSide.h"

namespace model {

class PriceLadder {
public:
    std::optional<MarketSide> side;  // BUY for an ask level, SELL for a bid level
    double amount = 0;
    std::string counterParty;

    double rate() const { return mRate; }  // as received, with the markup of its side
    void setRate(double rate) { mRate = mReceivedRate = rate; }
    void applyMarkup(double markup, std::int32_t digits);  // replaces an earlier one

private:
    double mRate = 0;
    double mReceivedRate = 0;
};

}  // namespace model
