// One live quote of one instrument, and the listener for quotes.
#pragma once

#include <string>

#include "base/CivilTime.h"

namespace net {

class IMarketQuote {
public:
    virtual ~IMarketQuote() = default;

    virtual const std::string& instrument() const = 0;  // the symbol
    virtual base::CivilTime date() const = 0;           // reads UTC
    virtual double bid() const = 0;
    virtual double ask() const = 0;
    virtual double volume() const = 0;
};

class IMarketQuoteListener {
public:
    virtual ~IMarketQuoteListener() = default;
    virtual void receiveMarketQuote(const IMarketQuote& quote) = 0;
};

}  // namespace net
