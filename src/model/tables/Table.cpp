/*
 * Stores the rows of one kind and drives their life: adding, changing, removing and the final
 * unlinking. The public methods fix the order of steps and call virtual hooks, in which a derived
 * table binds and recalculates its rows, using the static bind helpers to link rows of two tables
 * by a shared key. Lookups scan all rows in order. Column descriptions live in a separate map,
 * which answers questions about types and traits without touching a row.
 */
#include "model/tables/Table.h"

#include <algorithm>

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/AccessBasedColumnFilter.h"
#include "model/rows/DefaultRowsFilter.h"

namespace model {

namespace {

// Calls `use` for each row whose field equals the value, until it returns false.
template <class Use>
void forRowsWith(const std::vector<RowRef>& rows, std::string_view name, const base::Value& value, Use use) {
    // The field is looked up again only when a row's description differs from that of the row
    // before it. Rows of a kind that lacks the field leave it null and are skipped.
    const RowFields* kind = nullptr;
    const RowField* field = nullptr;
    for (auto& row : rows) {
        if (auto& fields = row->fields(); &fields != kind) {  // the rows of a table are mostly of one kind
            kind = &fields;
            field = fields.find(name);
        }
        if (field && field->get(*row).looselyEquals(value) && !use(row)) return;
    }
}

// Null when the field doesn't hold a collection; the callers test for that.
std::shared_ptr<RowsCollection> collectionOf(const Row& row, std::string_view field) {
    return row.getObject(field).object<RowsCollection>();
}

}  // namespace

Table::Table(TableType type, TableGroup& group, std::string_view transportName, FXDataModel& model)
    : mType(type),
      mGroup(&group),
      mDataModel(&model),
      mTransportName(transportName),
      mHasOldPrices(model.oldPricesFlag()) {}

Table::~Table() = default;

void Table::setStatus(TableStatus status) {
    if (status == mStatus) return;
    mStatus = status;
    dispatch(base::Event(tableStatusChange));
}

RowRef Table::findRow(std::string_view field, const base::Value& value) const {
    RowRef result;
    forRowsWith(mRows.all(), field, value, [&](auto& row) {
        result = row;
        return false;
    });
    return result;
}

void Table::findRows(std::string_view field, const base::Value& value, std::vector<RowRef>& result) const {
    forRowsWith(mRows.all(), field, value, [&](auto& row) {
        result.push_back(row);
        return true;
    });
}

// If rows A, B and C have the value and only B fits, the result is B; if none fits, it is A. Null
// means that no row has the value at all.
RowRef Table::findBestRow(std::string_view field, const base::Value& value,
                          const std::function<bool(const Row&)>& fits) const {
    if (!fits) return findRow(field, value);
    std::vector<RowRef> rows;
    findRows(field, value, rows);
    const auto best = std::ranges::find_if(rows, [&](const auto& row) { return fits(*row); });
    return best != rows.end() ? *best : rows.empty() ? nullptr : rows.front();
}

RowRef Table::addRowFromXML(const base::XmlNode& element) {
    auto row = createRow();
    // The row is filled before it enters the table, so a refused element leaves the table
    // untouched and no listener hears of it.
    if (!row || !fillRow(element, row)) return nullptr;
    addRowImpl(row);
    return row;
}

bool Table::fillRow(const base::XmlNode&, const RowRef&) { return false; }

RowRef Table::cloneRow(const RowRef&, Table&) const { return nullptr; }

void Table::addRowImpl(const RowRef& row) {
    // Updates are held back until the row is initialized and bound, so that listeners don't meet a
    // half-linked row. The flag is set before both steps, because the binding helpers check it.
    mRows.suspendUpdates();
    mRows.add(row);
    row->mIsInTable = true;
    row->init();
    onRowAdded(row);
    mRows.resumeUpdates();
}

void Table::removeRow(const RowRef& row) {
    RowRef kept = row;  // the caller may name the row by its place in the collection
    // Cleared before the removal is reported, so that listeners who look at the row already see it
    // as gone.
    kept->mIsInTable = false;
    mRows.remove(kept);
    onRowRemoved(kept);
    // Expired entries are swept out only when the next one would make the vector grow. With a
    // capacity of 8, the ninth removal sweeps first, and if three rows are dead by then, their
    // room is used again.
    if (mRemoved.size() == mRemoved.capacity()) {
        std::erase_if(mRemoved, [](auto& removed) { return removed.expired(); });
    }
    mRemoved.push_back(kept);
}

// Takes the first row anew each time instead of iterating, because the removal hooks and listeners
// may change the collection in between.
void Table::removeAll() {
    while (!mRows.empty()) removeRow(mRows.getRow(0));
}

void Table::finishRowUpdate(const RowRef& row) {
    onRowChanged(row);
    fireRowChanged(row);
}

void Table::fireRowChanged(const RowRef& row) { mRows.update(row); }

// A field without a description counts as text that is neither live nor totalled. In that case the
// returned name refers to the caller's characters, so it must not be kept longer than they are.
ColumnDesc Table::columnOf(std::string_view field) const {
    const auto found = mColumns.find(field);
    return found == mColumns.end() ? ColumnDesc{field, RowDataType::STRING} : found->second;
}

RowDataType Table::getFieldType(std::string_view name) const { return columnOf(name).type; }
bool Table::isLiveField(std::string_view name) const { return columnOf(name).traits.isLive; }
bool Table::isTotalField(std::string_view name) const { return columnOf(name).traits.hasTotal; }

bool Table::hasLiveFields() const {
    return std::ranges::any_of(mColumns, [](auto& column) { return column.second.traits.isLive; });
}

std::vector<std::string> Table::fields() const {
    std::vector<std::string> names;
    for (auto& [name, column] : mColumns) names.push_back(name);
    return names;
}

std::shared_ptr<IRowsFilter> Table::createDefaultFilter() const { return std::make_shared<DefaultRowsFilter>(); }

std::shared_ptr<AccessBasedColumnFilter> Table::createAccessFilter(TradingProperties& properties) const {
    return std::make_shared<AccessBasedColumnFilter>(properties.featureAccess());
}

void Table::setColumnFilter(std::shared_ptr<IColumnFilter> filter) {
    mColumnFilter = std::move(filter);
    dispatch(base::Event(columnFilterChanged));
}

// Rows removed earlier are unlinked as well, since they may still hold links to other rows. Those
// that have died meanwhile are skipped.
void Table::close() {
    for (auto& removed : mRemoved) {
        if (auto row = removed.lock()) row->unlink();
    }
    for (auto& row : mRows.all()) row->unlink();
    mRemoved.clear();
    mRows.abandon();
}

// When the master isn't there yet, the row stays unbound until the master's own addition calls
// `bindMasterToDependent`. If several masters share the key, the first one is taken. A master
// without a collection still becomes the row's back reference.
void Table::bindDependentToMaster(const Table& masters, const RowRef& row, std::string_view keyField,
                                  std::string_view collectionField, std::string_view backField) {
    auto master = masters.findRow(keyField, row->getObject(keyField));
    if (!master) return;
    if (auto dependents = collectionOf(*master, collectionField)) dependents->add(row);
    row->setObject(backField, master);
}

void Table::bindMasterToDependent(const Table& dependents, const RowRef& master, std::string_view keyField,
                                  std::string_view collectionField, std::string_view backField) {
    // The matches are gathered first, because binding may notify listeners who change the table
    // that is being searched.
    std::vector<RowRef> found;
    dependents.findRows(keyField, master->getObject(keyField), found);
    auto collection = collectionOf(*master, collectionField);
    for (auto& row : found) {
        // A master that is gone ends the work, while a dependent that is gone is merely passed
        // over.
        if (!master->isInTable()) return;  // a listener may have removed it, or the row, meanwhile
        if (!row->isInTable()) continue;
        if (collection) collection->add(row);
        row->setObject(backField, master);
    }
}

void Table::unbindMasterFromDependent(const RowRef& master, std::string_view collectionField,
                                      std::string_view backField) {
    auto collection = collectionOf(*master, collectionField);
    if (!collection) return;
    // Goes through a copy, so that the loop survives a change to the collection while the back
    // fields are being reset. The collection itself is emptied only afterwards.
    for (auto& row : std::vector(collection->all())) row->setObject(backField, nullptr);
    collection->clear();
}

// A later description of the same name replaces the earlier one. The stored description still
// refers to the original characters of the name, so these must outlive the table.
void Table::addColumnDesc(const ColumnDesc& column) { mColumns.insert_or_assign(std::string(column.name), column); }

void Table::addColumns(std::span<const ColumnDesc> columns) {
    for (auto& column : columns) addColumnDesc(column);
}

}  // namespace model
