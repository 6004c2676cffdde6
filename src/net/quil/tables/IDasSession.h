// What the server's tables tell the session beside their rows.
#pragma once

#include "base/CivilTime.h"

namespace net {
class IMarketQuote;
}

namespace net::quil {

class IDasSession {
public:
    virtual ~IDasSession() = default;

    virtual void setServerTime(base::CivilTime time) = 0;  // the server's clock
    virtual void receiveQuote(const IMarketQuote& quote) = 0;
};

}  // namespace net::quil
