// The data of one session: its accounts and the market.
//
// Server data is applied in batches: `onBeforeServerUpdate`, then `insertRow`, `changeRow` and `deleteRow` for each
// row, then `onAfterServerUpdate`, in which the tables do the work that spans many rows. Listeners are notified of
// each row at once; views do their own batching.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/CivilTime.h"
#include "model/enums/UserKind.h"
#include "model/tables/TableFactory.h"

namespace base {
class Loop;
class Value;
}  // namespace base

namespace model {

class CalculationSettings;
class CommandHistoryRegistry;
class ITableGroupManager;
class Row;
class StopLimitRestrictionSet;
class TableGroupManager;
class TableViewManager;
class TradingProperties;

class FXDataModel {
public:
    using RowTest = std::function<bool(const Row&)>;  // an empty one fits all

    explicit FXDataModel(base::Loop& loop, TableFactory factory = createTradingTable);
    FXDataModel(const FXDataModel&) = delete;
    FXDataModel& operator=(const FXDataModel&) = delete;
    ~FXDataModel();  // unlinks all rows; a row that is still held elsewhere keeps its own fields

    base::Loop& loop() const { return mLoop; }
    // The present time in UTC. A device's clock may be wrong: if it differs from the server's by more than some
    // seconds, the server's counts.
    base::CivilTime utcNow() const;
    using Clock = std::function<std::optional<base::CivilTime>()>;  // none while its time is unknown
    void setServerClock(Clock utc) { mServerClock = std::move(utc); }
    const TableFactory& tableFactory() const { return mTableFactory; }

    TableViewManager& viewManager() const { return *mViewManager; }
    TradingProperties& properties() const { return *mProperties; }
    ITableGroupManager& tableGroupManager() const;
    // A table's constructor may use only the properties: the manager and the settings are created after the main
    // group.
    CalculationSettings& calculationSettings() const { return *mCalculationSettings; }
    const StopLimitRestrictionSet& stopLimitRestrictions() const { return *mStopLimitRestrictions; }

    // The main group's tables, null for a kind that it lacks. By class: mainGroup().get<OffersTable>()
    TableGroup& mainGroup() const;
    Table* offers() const;
    Table* accounts() const;
    Table* openPositions() const;
    Table* closedPositions() const;
    Table* orders() const;
    Table* messages() const;
    Table* summaries() const;
    Table* summaryECN() const;
    Table* ocoOrders() const;
    Table* ecnOrders() const;
    Table* leverageProfiles() const;
    CommandHistoryRegistry* commandRegistry() const;  // the actions log

    UserKind userKind() const { return mUserKind; }
    void setUserKind(UserKind kind) { mUserKind = kind; }

    std::vector<std::string> availableCurrencies() const;  // the symbols, in their default order
    std::vector<std::string> subscribedCurrencies() const;

    void onBeforeServerUpdate();
    void onAfterServerUpdate();
    // One change of the server, for the main group and for every detailed group that it concerns.
    // The row must be filled, and created by a table of the main group.
    void insertRow(const std::shared_ptr<Row>& row);
    // Writes the fields of the row with that key in each group; false where the main group has none. Where several
    // have it, of the first that fits, or else of the first.
    bool changeRow(TableType type, std::string_view keyField, const base::Value& key,
                   const std::function<void(Row&)>& write, const RowTest& fits = {});
    bool deleteRow(TableType type, std::string_view keyField, const base::Value& key, const RowTest& fits = {});
    void clearTable(TableType type);  // in every group, before the table is reloaded
    void clearTables();               // at each login, before the new data

    // Whether the client is cut off from the price server.
    bool hasOldPrices() const { return *mHasOldPrices; }
    void setOldPrices(bool old);  // notifies the listeners of all rows that depend on prices
    std::shared_ptr<const bool> oldPricesFlag() const { return mHasOldPrices; }  // for tables

    // Applies the stored properties: permissions, hidden columns, base unit size, and the stop and limit rules.
    void applyTradingProperties(UserKind userKind);
    bool isTradingDisabled() const;
    void setTradingDisabled(bool disabled);

private:
    std::vector<std::shared_ptr<Row>> sortedOffers() const;
    std::vector<std::shared_ptr<Table>> allTables() const;
    // Calls `use(table, row)` for the row with that key in each group.
    template <class Use>
    bool forRowInAllGroups(TableType type, std::string_view keyField, const base::Value& key, const RowTest& fits,
                           Use use);
    void applyColumnFilters(UserKind userKind);

    base::Loop& mLoop;
    Clock mServerClock;
    const TableFactory mTableFactory;
    const std::shared_ptr<bool> mHasOldPrices = std::make_shared<bool>(false);
    std::unique_ptr<TableViewManager> mViewManager;
    std::unique_ptr<TradingProperties> mProperties;
    std::unique_ptr<TableGroupManager> mTableGroupManager;
    std::unique_ptr<CalculationSettings> mCalculationSettings;
    std::unique_ptr<StopLimitRestrictionSet> mStopLimitRestrictions;
    UserKind mUserKind = UserKind::Trader;
};

}  // namespace model
