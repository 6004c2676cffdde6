// One complete set of tables. The main group holds all that the server sends; detailed groups hold copies of the
// rows of a narrower scope and receive the same changes as long as they are registered.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "model/tables/Table.h"
#include "model/tables/TableFactory.h"

namespace model {

class TableGroup {
public:
    static constexpr std::string_view TYPE_GENERAL = "General";
    static constexpr std::string_view TYPE_ACCOUNT = "Account";
    static constexpr std::string_view TYPE_ECN_ORDERS_DATE = "ECNOrdersDate";
    static constexpr std::string_view TYPE_ECN_ZERO_OUT = "ECNZeroOut";

    TableGroup(std::string_view type, FXDataModel& model);
    TableGroup(const TableGroup&) = delete;
    TableGroup& operator=(const TableGroup&) = delete;
    virtual ~TableGroup();  // unlinks its rows, so that none keeps another alive

    FXDataModel& dataModel() const { return mModel; }
    const std::string& type() const { return mType; }

    // In the order in which they were made, which is that of the server update bracket.
    const std::vector<std::shared_ptr<Table>>& tables() const { return mTables; }
    Table* getTable(TableType kind) const;  // null where the group has none
    // The same by class, which names its kind as `T::TYPE`: group.get<OffersTable>()->initOffer(offer)
    template <class T>
    T* get() const {
        return dynamic_cast<T*>(getTable(T::TYPE));
    }

    Table* offers() const { return getTable(TableType::Offers); }
    Table* accounts() const { return getTable(TableType::Accounts); }
    Table* openPositions() const { return getTable(TableType::OpenPositions); }
    Table* closedPositions() const { return getTable(TableType::ClosedPositions); }
    Table* summary() const { return getTable(TableType::Summary); }
    Table* summaryECN() const { return getTable(TableType::SummaryECN); }
    Table* orders() const { return getTable(TableType::Orders); }
    Table* ocoOrders() const { return getTable(TableType::OCOOrders); }
    Table* leverageProfiles() const { return getTable(TableType::LeverageProfiles); }
    Table* ecnOrders() const { return getTable(TableType::ECNOrders); }
    Table* actions() const { return getTable(TableType::Actions); }

    // Copies the rows of the main group that belong here, through all hooks of this group's tables.
    void fillTables(const TableGroup& source);
    virtual bool isRowIncluded(const Row&) const { return true; }

private:
    FXDataModel& mModel;
    const std::string mType;
    std::vector<std::shared_ptr<Table>> mTables;
};

}  // namespace model
