// What the table readers report to the session besides rows.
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
