/*
 * Builds a set of tables from a fixed list of kinds, fills it with copies of another group's rows
 * and closes it at the end. Construction and filling are separate steps, because the choice of
 * rows is a virtual method that a derived group can answer only once it is fully built. Copied
 * rows enter through the ordinary `addRow`, so they are bound to each other just like rows from
 * the server.
 */
#include "model/tables/TableGroup.h"

#include "model/FXDataModel.h"
#include "model/commands/Parties.h"
#include "model/offer/OffersTable.h"

namespace model {

namespace {

struct GroupTable {
    TableType type;
    bool takesMainStatus;  // starts with the load state of the main group's table
};

// This order becomes that of `tables()`, so moving an entry also changes the order in which the
// tables are updated and closed.
constexpr GroupTable groupTables[] = {{TableType::Offers, true},        {TableType::Accounts, true},
                                      {TableType::OpenPositions, true}, {TableType::ClosedPositions, true},
                                      {TableType::Orders, true},        {TableType::Messages, false},
                                      {TableType::SummaryECN, false},   {TableType::Summary, false},
                                      {TableType::OCOOrders, false},    {TableType::LeverageProfiles, false},
                                      {TableType::ECNOrders, false},    {TableType::Actions, false}};

// Positions come last but one, so that they find the orders that close them.
constexpr TableType copiedTables[] = {TableType::Offers,        TableType::Accounts,
                                      TableType::Orders,        TableType::ClosedPositions,
                                      TableType::OpenPositions, TableType::LeverageProfiles};

}  // namespace

TableGroup::TableGroup(std::string_view type, FXDataModel& model) : mModel(model), mType(type) {
    bool isMain = mType == TYPE_GENERAL;
    for (auto& [kind, takesMainStatus] : groupTables) {
        if (kind == TableType::Messages && !isMain) continue;
        if (kind == TableType::SummaryECN && !Parties::instance().isECNExecution) continue;
        auto table = model.tableFactory()(kind, *this, model);
        if (!table) continue;
        // The main group is left out because it is still being built at this point and can't be
        // asked for its own tables. A detailed group copies the state, so that it doesn't claim to
        // be ready while the main table is still loading.
        if (takesMainStatus && !isMain) {
            if (auto main = model.mainGroup().getTable(kind)) table->setStatus(main->status());
        }
        mTables.push_back(std::move(table));
    }
}

// All tables are closed before the first of them is released, so rows are unlinked while the
// tables of the group still exist.
TableGroup::~TableGroup() {
    for (auto& table : mTables) table->close();
}

Table* TableGroup::getTable(TableType kind) const {
    for (auto& table : mTables) {
        if (table->type() == kind) return table.get();
    }
    return nullptr;
}

void TableGroup::fillTables(const TableGroup& source) {
    for (auto kind : copiedTables) {
        auto target = getTable(kind);
        auto from = source.getTable(kind);
        // Either group may lack a kind, for example when the factory returned null for it; that
        // kind is then skipped.
        if (!target || !from) continue;
        // To offers it is one update, so that they get their conversion chains together.
        auto* offers = dynamic_cast<OffersTable*>(target);
        if (offers) offers->onBeforeServerUpdate();
        // Goes through a copy of the list, so that hooks and listeners run by `addRow` can't upset
        // the loop.
        for (auto& row : std::vector(from->rows().all())) {
            if (!isRowIncluded(*row)) continue;
            // The base `cloneRow` returns null, so a kind that doesn't override it contributes no
            // rows.
            if (auto copy = from->cloneRow(row, *target)) target->addRow(copy);
        }
        if (offers) offers->onAfterServerUpdate();
        // Both tables share one filter object from here on, until either is given another.
        target->setColumnFilter(from->columnFilter());
    }
}

}  // namespace model
