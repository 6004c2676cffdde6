// A period that a transport offers, with the id under which its server knows it.
#pragma once

#include <string>
#include <utility>

#include "prices/Period.h"

namespace prices {

class ServerSupportedPeriod : public Period {
public:
    ServerSupportedPeriod(std::string id, int length, PeriodUnit unit) : Period(length, unit), mID(std::move(id)) {}

    const std::string& getID() const { return mID; }

    friend bool operator==(const ServerSupportedPeriod&, const ServerSupportedPeriod&) = default;

private:
    std::string mID;
};

}  // namespace prices
