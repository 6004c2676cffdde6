// What the server allows: for a kind of user, or for one instrument, whose answers override the user's.
#pragma once

#include <cstdint>
#include <map>
#include <optional>

#include "base/Object.h"
#include "model/enums/TradingStatus.h"
#include "model/enums/UserKind.h"

namespace model {

class PermissionSet : public base::Object {
public:
    // Without a user kind it is an instrument's set, which is empty until permissions are set.
    explicit PermissionSet(std::optional<UserKind> userKind = std::nullopt);

    void setPermission(std::int32_t id, bool allowed) { mAllowed[id] = allowed; }
    bool checkPermission(std::int32_t id) const;  // false where nothing is known
    bool isDefined(std::int32_t id) const;
    void reset();  // to the user kind's defaults; the trading status stays

    // While trading is closed, market orders are refused whatever else is set.
    std::int32_t tradingStatus() const { return mTradingStatus; }
    void setTradingStatus(std::int32_t status) { mTradingStatus = status; }

private:
    bool isClosedFor(std::int32_t id) const;

    std::optional<UserKind> mUserKind;
    std::int32_t mTradingStatus = TradingStatus::Undefined;
    std::map<std::int32_t, bool> mAllowed;
};

}  // namespace model
