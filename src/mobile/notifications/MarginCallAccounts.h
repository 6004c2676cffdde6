// Remembers which accounts are in margin call, so that each margin call is reported once.
#pragma once

#include <set>
#include <string>

#include "model/rows/Row.h"

namespace mobile {

class MarginCallAccounts {
public:
    // To be called with every update of an account. True when this one begins a margin call.
    bool enters(const model::Row& account) {
        const auto id = account.getString("accountId");
        if (account.getString("mc") == "Y") return mIds.insert(id).second;
        mIds.erase(id);
        return false;
    }

private:
    std::set<std::string> mIds;
};

}  // namespace mobile
