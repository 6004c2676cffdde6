/*
 * Holds the state that screens share and sends an event when the account or the table group
 * changes. Setting the same value again sends none.
 */
#include "mobile/shell/ViewConfig.h"

#include "base/CrashReport.h"
#include "base/Map.h"

namespace mobile {

ViewConfig::ViewConfig() = default;
ViewConfig::~ViewConfig() = default;

void ViewConfig::setSelectedAccountId(std::string_view id) {
    if (mAccountId == id) return;
    base::CrashReport::log("Begin: change trading account");
    // Set before the event, so that listeners read the new account.
    mAccountId = id;
    dispatch(base::Event(EVENT_ACCOUNT_CHANGE));
    base::CrashReport::log("End: change trading account");
}

void ViewConfig::setTableGroup(model::TableGroup* group) {
    if (mTableGroup == group) return;
    mTableGroup = group;
    dispatch(base::Event(EVENT_GROUP_CHANGE));
}

// Creates an empty map at the first request. The reference may dangle once `setViewData` replaces
// the map of this id.
base::Map& ViewConfig::getViewData(std::string_view viewId) {
    auto found = mViewData.find(viewId);
    if (found == mViewData.end()) found = mViewData.emplace(viewId, std::make_shared<base::Map>()).first;
    return *found->second;
}

}  // namespace mobile
