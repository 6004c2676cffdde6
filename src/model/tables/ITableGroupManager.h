// Provides the main group and creates detailed groups. The caller owns a detailed group and removes it when done.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace model {

class AccountTableGroup;
class ECNDateFilterGroup;
class ECNZeroOutGroup;
class TableGroup;

class ITableGroupManager {
public:
    virtual ~ITableGroupManager() = default;

    virtual TableGroup& mainGroup() const = 0;
    virtual const std::vector<std::shared_ptr<TableGroup>>& detailedGroups() const = 0;

    // Filled from the main group and registered, so that it follows the server from now on.
    virtual std::shared_ptr<AccountTableGroup> createAccountDetails(std::string_view accountId) = 0;
    virtual std::shared_ptr<ECNDateFilterGroup> createECNDateFilterGroup(std::string_view type,
                                                                         bool liveUpdates) = 0;
    virtual std::shared_ptr<ECNZeroOutGroup> createZeroOutGroup(std::string_view symbol) = 0;
    virtual void removeGroup(const TableGroup* group) = 0;

    // Where a protocol may load tables instead of the main group; usually null.
    virtual std::shared_ptr<TableGroup> loadingGroup() const = 0;
    virtual void setLoadingGroup(std::shared_ptr<TableGroup> group) = 0;
};

}  // namespace model
