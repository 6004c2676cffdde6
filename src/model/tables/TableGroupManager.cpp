/*
 * Creates detailed groups, fills each from the main group and registers it, so that it can be
 * found among those that receive further changes. Every creating method ends up in `enter`, which
 * does the filling and registering; whatever affects the choice of rows must be set before it, and
 * whatever works on the copied rows comes after it.
 */
#include "model/tables/TableGroupManager.h"

#include <algorithm>
#include <chrono>
#include <optional>

#include "base/Loop.h"
#include "base/TimeZoneManager.h"
#include "model/FXDataModel.h"
#include "model/ecn/ECNSummariesTable.h"
#include "model/tables/AccountTableGroup.h"
#include "model/tables/ECNDateFilterGroup.h"
#include "model/tables/ECNZeroOutGroup.h"

namespace model {

namespace {

// An empty optional is less than any date, so the first date found replaces it and rows without a
// date change nothing. The result is empty when no row has a date.
std::optional<base::CivilTime> latestDate(const TableGroup& group) {
    std::optional<base::CivilTime> latest;
    for (auto& table : group.tables()) {
        auto field = ECNZeroOutGroup::dateField(table->type());
        if (field.empty()) continue;
        for (auto& row : table->rows().all()) latest = std::max(latest, row->getDate(field));
    }
    return latest;
}

}  // namespace

TableGroupManager::TableGroupManager(FXDataModel& model)
    : mModel(model), mMainGroup(std::make_unique<TableGroup>(TableGroup::TYPE_GENERAL, model)) {}

TableGroupManager::~TableGroupManager() = default;

template <class Group>
std::shared_ptr<Group> TableGroupManager::enter(std::shared_ptr<Group> group) {
    // Filled before it is registered, so a group in the list already has its initial rows.
    group->fillTables(*mMainGroup);
    mDetailedGroups.push_back(group);
    return group;
}

std::shared_ptr<AccountTableGroup> TableGroupManager::createAccountDetails(std::string_view accountId) {
    return enter(std::make_shared<AccountTableGroup>(accountId, mModel));
}

std::shared_ptr<ECNDateFilterGroup> TableGroupManager::createECNDateFilterGroup(std::string_view type,
                                                                                bool liveUpdates) {
    auto group = std::make_shared<ECNDateFilterGroup>(type, mModel);
    // Set before `enter`, so that the setting is already in force while the rows are copied.
    group->setLiveUpdates(liveUpdates);
    return enter(std::move(group));
}

std::shared_ptr<ECNZeroOutGroup> TableGroupManager::createZeroOutGroup(std::string_view symbol) {
    auto latest = latestDate(*mMainGroup);
    // One millisecond past the latest date puts the moment after every dated row: 10:00:00.000
    // gives 10:00:00.001. Without any dates, the current time is used, converted to UTC.
    auto zeroDate = latest ? *latest + std::chrono::milliseconds(1)
                           : base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(mModel.loop().wallClock());
    auto group = enter(std::make_shared<ECNZeroOutGroup>(mModel, zeroDate));
    // The summaries exist only after `enter` has filled the group, and the table itself is missing
    // where ECN execution is off.
    if (auto* summaries = group->get<ECNSummariesTable>()) summaries->zeroOutPosition(symbol);
    return group;
}

// An unknown or null pointer changes nothing. A caller who still holds the group keeps it alive;
// only its registration ends.
void TableGroupManager::removeGroup(const TableGroup* group) {
    auto found = std::ranges::find(mDetailedGroups, group, [](auto& held) { return held.get(); });
    if (found == mDetailedGroups.end()) return;
    auto kept = std::move(*found);  // destroyed last, because its destructor may call listeners
    mDetailedGroups.erase(found);
}

}  // namespace model
