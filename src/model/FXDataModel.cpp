#include "model/FXDataModel.h"

#include <algorithm>

#include "base/Loop.h"
#include "base/TimeZoneManager.h"
#include "model/CalculationSettings.h"
#include "model/TradingProperties.h"
#include "model/access/AccessBasedColumnFilter.h"
#include "model/history/CommandHistoryRegistry.h"
#include "model/offer/OffersTable.h"
#include "model/restrictions/StopLimitRestrictionSet.h"
#include "model/tables/ColumnFilterChain.h"
#include "model/tables/DefaultColumnFilter.h"
#include "model/tables/TableGroup.h"
#include "model/tables/TableGroupManager.h"
#include "model/view/TableViewManager.h"

namespace model {

namespace {

struct FeatureColumn {
    std::string_view column;
    Feature feature;
};

constexpr FeatureColumn featureColumns[] = {{"stop", Feature::ShowStopLimit},
                                            {"stopMove", Feature::ShowStopLimit},
                                            {"limit", Feature::ShowStopLimit},
                                            {"valueDate", Feature::DayNetting},
                                            {"expireDate", Feature::DayTimeInForce}};

}  // namespace

FXDataModel::FXDataModel(base::Loop& loop, TableFactory factory)
    : mLoop(loop),
      mTableFactory(std::move(factory)),
      mViewManager(std::make_unique<TableViewManager>(loop)),
      mProperties(std::make_unique<TradingProperties>(*this)),
      mTableGroupManager(std::make_unique<TableGroupManager>(*this)),
      mCalculationSettings(std::make_unique<CalculationSettings>(*this)),
      mStopLimitRestrictions(std::make_unique<StopLimitRestrictionSet>(*this)) {}

FXDataModel::~FXDataModel() = default;

base::CivilTime FXDataModel::utcNow() const {
    constexpr std::chrono::seconds mostDifference{10};  // servers send whole seconds, and late
    const auto device = base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(mLoop.wallClock());
    const auto server = mServerClock ? mServerClock() : std::nullopt;
    return server && std::chrono::abs(*server - device) > mostDifference ? *server : device;
}

ITableGroupManager& FXDataModel::tableGroupManager() const { return *mTableGroupManager; }

TableGroup& FXDataModel::mainGroup() const { return mTableGroupManager->mainGroup(); }
Table* FXDataModel::offers() const { return mainGroup().offers(); }
Table* FXDataModel::accounts() const { return mainGroup().accounts(); }
Table* FXDataModel::openPositions() const { return mainGroup().openPositions(); }
Table* FXDataModel::closedPositions() const { return mainGroup().closedPositions(); }
Table* FXDataModel::orders() const { return mainGroup().orders(); }
Table* FXDataModel::messages() const { return mainGroup().getTable(TableType::Messages); }
Table* FXDataModel::summaries() const { return mainGroup().summary(); }
Table* FXDataModel::summaryECN() const { return mainGroup().summaryECN(); }
Table* FXDataModel::ocoOrders() const { return mainGroup().ocoOrders(); }
Table* FXDataModel::ecnOrders() const { return mainGroup().ecnOrders(); }
Table* FXDataModel::leverageProfiles() const { return mainGroup().leverageProfiles(); }
CommandHistoryRegistry* FXDataModel::commandRegistry() const { return mainGroup().get<CommandHistoryRegistry>(); }

std::vector<RowRef> FXDataModel::sortedOffers() const {
    if (!offers()) return {};
    auto rows = offers()->rows().all();
    std::ranges::stable_sort(rows, {}, [](auto& row) { return row->getNumber("defaultSortOrder"); });
    return rows;
}

std::vector<std::string> FXDataModel::availableCurrencies() const {
    std::vector<std::string> symbols;
    for (auto& offer : sortedOffers()) {
        if (auto symbol = offer->getString("currency"); !symbol.empty()) symbols.push_back(std::move(symbol));
    }
    return symbols;
}

std::vector<std::string> FXDataModel::subscribedCurrencies() const {
    std::vector<std::string> symbols;
    for (auto& offer : sortedOffers()) {
        if (offer->getBoolean("subscribed")) symbols.push_back(offer->getString("currency"));
    }
    return symbols;
}

// A copy, main group first: a listener may make or remove a group inside the bracket.
std::vector<std::shared_ptr<Table>> FXDataModel::allTables() const {
    auto tables = mainGroup().tables();
    for (auto& group : mTableGroupManager->detailedGroups()) {
        tables.insert(tables.end(), group->tables().begin(), group->tables().end());
    }
    return tables;
}

void FXDataModel::onBeforeServerUpdate() {
    for (auto& table : allTables()) table->onBeforeServerUpdate();
}

void FXDataModel::onAfterServerUpdate() {
    for (auto& table : allTables()) table->onAfterServerUpdate();
}

void FXDataModel::insertRow(const RowRef& row) {
    auto& source = row->table();
    source.addRow(row);
    for (auto& group : std::vector(mTableGroupManager->detailedGroups())) {
        auto target = group->getTable(source.type());
        if (!target || !group->isRowIncluded(*row)) continue;
        if (auto copy = source.cloneRow(row, *target)) target->addRow(copy);
    }
}

// Two rows may share a key. In a detailed group the row is meant that copies the main group's first one, so nothing
// happens in a group that leaves that one out.
template <class Use>
bool FXDataModel::forRowInAllGroups(TableType type, std::string_view keyField, const base::Value& key,
                                    const RowTest& fits, Use use) {
    auto find = [&](const TableGroup& group) {
        auto table = group.getTable(type);
        return table ? table->findBestRow(keyField, key, fits) : nullptr;
    };
    auto main = find(mainGroup());
    std::vector<RowRef> rows;
    if (main) rows.push_back(main);
    for (auto& group : mTableGroupManager->detailedGroups()) {
        if (main && !group->isRowIncluded(*main)) continue;
        if (auto row = find(*group)) rows.push_back(std::move(row));
    }
    for (auto& row : rows) use(row->table(), row);
    return main != nullptr;
}

bool FXDataModel::changeRow(TableType type, std::string_view keyField, const base::Value& key,
                            const std::function<void(Row&)>& write, const RowTest& fits) {
    return forRowInAllGroups(type, keyField, key, fits, [&](Table& table, const RowRef& row) {
        table.startRowUpdate(row);
        write(*row);
        table.finishRowUpdate(row);
    });
}

bool FXDataModel::deleteRow(TableType type, std::string_view keyField, const base::Value& key,
                            const RowTest& fits) {
    return forRowInAllGroups(type, keyField, key, fits,
                             [](Table& table, const RowRef& row) { table.removeRow(row); });
}

void FXDataModel::clearTable(TableType type) {
    for (auto& table : allTables()) {
        if (table->type() == type) table->removeAll();
    }
}

void FXDataModel::clearTables() {
    for (auto& table : allTables()) table->removeAll();
}

void FXDataModel::setOldPrices(bool old) {
    if (std::exchange(*mHasOldPrices, old) == old) return;
    onBeforeServerUpdate();
    for (auto& table : allTables()) {
        if (!table->hasLiveFields()) continue;
        for (auto& row : std::vector(table->rows().all())) row->fireRowChanged();
    }
    onAfterServerUpdate();
    if (offers()) offers()->dispatch(base::Event(oldPricesChange));
}

void FXDataModel::applyTradingProperties(UserKind userKind) {
    mProperties->initPermissions(userKind);
    applyColumnFilters(userKind);
    mCalculationSettings->refreshProperties();
    mStopLimitRestrictions->bind();
}

void FXDataModel::applyColumnFilters(UserKind userKind) {
    auto letter = userKind == UserKind::Customer ? "C" : userKind == UserKind::Dealer ? "D" : "T";
    for (auto& table : mainGroup().tables()) {
        auto access = table->createAccessFilter(*mProperties);
        for (auto& [column, feature] : featureColumns) access->bindColumnToFeature(column, feature);
        auto chain = std::make_shared<ColumnFilterChain>();
        chain->addFilter(std::move(access));
        chain->addFilter(DefaultColumnFilter::createFromProperties(letter, *table, *mProperties));
        table->setColumnFilter(std::move(chain));
    }
}

bool FXDataModel::isTradingDisabled() const { return mProperties->isTradingDisabled(); }

void FXDataModel::setTradingDisabled(bool disabled) {
    mProperties->setTradingDisabled(disabled);
    if (auto offers = mainGroup().get<OffersTable>()) offers->recalcExpired();
}

}  // namespace model
