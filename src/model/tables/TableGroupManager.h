// Owns the main group and holds the detailed groups that follow the server.
#pragma once

#include <utility>

#include "model/tables/ITableGroupManager.h"

namespace model {

class FXDataModel;

class TableGroupManager final : public ITableGroupManager {
public:
    explicit TableGroupManager(FXDataModel& model);
    ~TableGroupManager() override;

    TableGroup& mainGroup() const override { return *mMainGroup; }
    // This is the live list, not a copy: creating or removing a group while iterating over it
    // invalidates the iterators.
    const std::vector<std::shared_ptr<TableGroup>>& detailedGroups() const override { return mDetailedGroups; }

    std::shared_ptr<AccountTableGroup> createAccountDetails(std::string_view accountId) override;
    std::shared_ptr<ECNDateFilterGroup> createECNDateFilterGroup(std::string_view type, bool liveUpdates) override;
    std::shared_ptr<ECNZeroOutGroup> createZeroOutGroup(std::string_view symbol) override;
    void removeGroup(const TableGroup* group) override;

    // Null until one is set. Setting it doesn't add the group to the detailed ones.
    std::shared_ptr<TableGroup> loadingGroup() const override { return mLoadingGroup; }
    void setLoadingGroup(std::shared_ptr<TableGroup> group) override { mLoadingGroup = std::move(group); }

private:
    // Defined in the source file, so it can be used only there.
    template <class Group>
    std::shared_ptr<Group> enter(std::shared_ptr<Group> group);

    FXDataModel& mModel;
    // Declared before the detailed groups, so it is destroyed after the manager has let go of
    // them.
    std::unique_ptr<TableGroup> mMainGroup;
    std::shared_ptr<TableGroup> mLoadingGroup;
    std::vector<std::shared_ptr<TableGroup>> mDetailedGroups;
};

}  // namespace model
