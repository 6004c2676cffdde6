/*
 * Answers from a map of permission ids, where a missing id means unknown and is refused. A closed
 * trading status overrides the map for market orders.
 */
#include "model/access/PermissionSet.h"

#include "model/access/PermissionId.h"

namespace model {

PermissionSet::PermissionSet(std::optional<UserKind> userKind) : mUserKind(userKind) { reset(); }

bool PermissionSet::isClosedFor(std::int32_t id) const {
    return mTradingStatus == TradingStatus::Closed && id == PermissionId::MarketOrder;
}

bool PermissionSet::checkPermission(std::int32_t id) const {
    auto found = mAllowed.find(id);
    return !isClosedFor(id) && found != mAllowed.end() && found->second;
}

// Closed trading counts as an answer even without an entry, so an instrument's set can refuse
// market orders.
bool PermissionSet::isDefined(std::int32_t id) const { return isClosedFor(id) || mAllowed.contains(id); }

void PermissionSet::reset() {
    mAllowed.clear();
    // An instrument's set stops here too, because an empty optional differs from every user kind.
    if (mUserKind != UserKind::Trader) return;
    for (auto id : {PermissionId::ChangeEntryOrder, PermissionId::ChangeSubscription, PermissionId::OpenPosition,
                    PermissionId::ClosePosition, PermissionId::CreateEntryOrder, PermissionId::StopLimit,
                    PermissionId::MarketOrder}) {
        mAllowed[id] = true;
    }
}

}  // namespace model
