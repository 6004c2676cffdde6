// What both binary forms of price data do with an entry.
#pragma once

#include <string>

#include "net/session/price/IPriceDecoder.h"

namespace net {

class MarketDataMessage;

struct MDEntry {
    int entryType = 0;
    double price = 0;
    double amount = 0;
    bool tradable = false;
    std::string counterParty;
    std::string condition;
};

class ArrayPriceDecoder : public IPriceDecoder {
protected:
    // The first entry of each side is the rate; all of them are the market depth.
    static void processEntry(MarketDataMessage& message, bool first, MDEntry entry);
};

}  // namespace net
