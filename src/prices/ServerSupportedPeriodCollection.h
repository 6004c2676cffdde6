// The periods that a transport offers, in the transport's order.
#pragma once

#include <algorithm>
#include <initializer_list>
#include <utility>
#include <vector>

#include "prices/ServerSupportedPeriod.h"

namespace prices {

class ServerSupportedPeriodCollection {
public:
    ServerSupportedPeriodCollection() = default;
    ServerSupportedPeriodCollection(std::initializer_list<ServerSupportedPeriod> periods) : mPeriods(periods) {}

    int getLength() const { return static_cast<int>(mPeriods.size()); }
    // Null outside the list.
    const ServerSupportedPeriod* getSupportedPeriod(int index) const {
        return index >= 0 && index < getLength() ? &mPeriods[index] : nullptr;
    }
    // The first one with that unit and length, or null.
    const ServerSupportedPeriod* find(const Period& period) const {
        const auto found = std::find(begin(), end(), period);
        return found == end() ? nullptr : &*found;
    }
    void addSupportedPeriod(ServerSupportedPeriod period) { mPeriods.push_back(std::move(period)); }

    std::vector<ServerSupportedPeriod>::const_iterator begin() const { return mPeriods.begin(); }
    std::vector<ServerSupportedPeriod>::const_iterator end() const { return mPeriods.end(); }

private:
    std::vector<ServerSupportedPeriod> mPeriods;
};

}  // namespace prices
