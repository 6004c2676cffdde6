/*
 * Refreshes the database type that every rule object caches for itself. A rule object added to the
 * set must join this list, or it keeps its old type.
 */
#include "model/restrictions/StopLimitRestrictionSet.h"

#include <initializer_list>

namespace model {

void StopLimitRestrictionSet::bind() {
    const std::initializer_list<AStopLimitRestrictions*> all{
        &mMarket, &mPosition, &mEntry, &mNet, &mMarketPegged, &mPositionPegged, &mEntryPegged, &mNetPegged};
    for (auto* restrictions : all) restrictions->bind();
}

}  // namespace model
