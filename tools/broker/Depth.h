// The depth behind a quote: who would deal how much at which rate. The first level of each side is the quote
// itself.
#pragma once

#include <string_view>
#include <vector>

#include "broker/Market.h"

namespace broker {

struct DepthLevel {
    bool buy = false;  // the trader buys here: a level of the ask
    double rate = 0;
    int amount = 0;
    std::string_view counterParty;
};

// Bids from the highest down, then asks from the lowest up.
std::vector<DepthLevel> depthOf(const Quote& quote, int levels = 3);

}  // namespace broker
