// The rows of one kind within one group, with the hooks through which each kind creates, fills, binds and
// recalculates them.
//
// The order is part of the contract:
//   add     the row is appended and initialized, `onRowAdded` binds it to its relatives, then listeners are
//   notified; change  `startRowUpdate`, the fields, `finishRowUpdate`: `onRowChanged` recalculates, listeners are
//   notified; remove  listeners are notified, then `onRowRemoved` unbinds it.
// Keys are not checked: the caller decides between adding a row and changing one.
#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "base/EventDispatcher.h"
#include "model/enums/RowDataType.h"
#include "model/enums/TableStatus.h"
#include "model/enums/TableType.h"
#include "model/rows/IRowsFilter.h"
#include "model/rows/RowsCollection.h"
#include "model/tables/IColumnFilter.h"

namespace base {
class XmlNode;
}

namespace model {

class AccessBasedColumnFilter;
class FXDataModel;
class TableGroup;
class TradingProperties;

inline constexpr base::EventType<base::Event> tableStatusChange{"tableStatusChange"};
inline constexpr base::EventType<base::Event> columnFilterChanged{"columnFilterChanged"};
inline constexpr base::EventType<base::Event> oldPricesChange{"oldPricesChange"};  // of the main group's offers

struct ColumnDesc {
    struct Traits {
        bool isLive;    // it follows the market's prices: while `Row::hasOldPrices` is true, nobody knows it
        bool hasTotal;  // the total row sums it up
    };

    std::string_view name;
    RowDataType type;
    Traits traits = {false, false};
};

class Table : public base::EventDispatcher, public std::enable_shared_from_this<Table> {
public:
    Table(TableType type, TableGroup& group, std::string_view transportName, FXDataModel& model);
    ~Table() override;

    virtual TableType type() const { return mType; }
    // Both are valid only as long as the group exists; a row or a listener may keep the table alive longer.
    TableGroup& group() const { return *mGroup; }
    FXDataModel& dataModel() const { return *mDataModel; }
    const std::string& transportName() const { return mTransportName; }
    const std::string& keyField() const { return mKeyField; }  // empty for a kind without keys

    TableStatus status() const { return mStatus; }
    void setStatus(TableStatus status);  // dispatches "tableStatusChange" when it differs

    // Whether the client is cut off from the price server. It changes only how figures look: what can be traded
    // stays so.
    bool hasOldPrices() const { return *mHasOldPrices; }

    IRowsCollection& rows() { return mRows; }
    const IRowsCollection& rows() const { return mRows; }
    std::size_t rowCount() const { return mRows.length(); }
    RowRef getRow(std::ptrdiff_t index) const { return mRows.getRow(index); }
    // By loose equality: the text "12" finds the number 12.
    virtual RowRef findRow(std::string_view field, const base::Value& value) const;
    void findRows(std::string_view field, const base::Value& value, std::vector<RowRef>& result) const;
    // Where several rows may have the value: the first that fits, or else the first.
    RowRef findBestRow(std::string_view field, const base::Value& value,
                       const std::function<bool(const Row&)>& fits) const;

    RowRef addRowFromXML(const base::XmlNode& element);  // none when the kind refuses the element
    void addRow(const RowRef& row) { addRowImpl(row); }
    void removeRow(const RowRef& row);
    void removeAll();
    virtual RowRef cloneRow(const RowRef& row, Table& target) const;  // a copy made for a table of another group

    void startRowUpdate(const RowRef&) {}
    void finishRowUpdate(const RowRef& row);
    virtual void onBeforeServerUpdate() {}
    virtual void onAfterServerUpdate() {}
    virtual void fireRowChanged(const RowRef& row);

    RowDataType getFieldType(std::string_view name) const;
    std::vector<std::string> fields() const;  // the described columns, in no order
    bool isLiveField(std::string_view name) const;
    bool hasLiveFields() const;
    bool isTotalField(std::string_view name) const;

    virtual RowRef createRow() { return nullptr; }
    virtual bool fillRow(const base::XmlNode& element, const RowRef& row);
    virtual std::string mapTransportColumnName(std::string_view name) const { return std::string(name); }
    virtual std::shared_ptr<IRowsFilter> createDefaultFilter() const;
    // The filter that hides the columns of features which the user hasn't got.
    virtual std::shared_ptr<AccessBasedColumnFilter> createAccessFilter(TradingProperties& properties) const;

    const std::shared_ptr<IColumnFilter>& columnFilter() const { return mColumnFilter; }
    void setColumnFilter(std::shared_ptr<IColumnFilter> filter);  // always dispatches "columnFilterChanged"

    // Unlinks and removes all rows without notifications, before the group is destroyed.
    void close();

protected:
    // Links rows by a key that both have: the master keeps its dependents in a collection field, and each dependent
    // refers to its master in a back field. Whichever row is added second binds both.
    static void bindDependentToMaster(const Table& masters, const RowRef& row, std::string_view keyField,
                                      std::string_view collectionField, std::string_view backField);
    static void bindMasterToDependent(const Table& dependents, const RowRef& master, std::string_view keyField,
                                      std::string_view collectionField, std::string_view backField);
    static void unbindMasterFromDependent(const RowRef& master, std::string_view collectionField,
                                          std::string_view backField);

    RowsCollection& tableRows() { return mRows; }
    virtual void addRowImpl(const RowRef& row);
    virtual void onRowAdded(const RowRef&) {}
    virtual void onRowChanged(const RowRef&) {}
    virtual void onRowRemoved(const RowRef&) {}

    void setKeyField(std::string_view name) { mKeyField = name; }
    void addColumnDesc(const ColumnDesc& column);
    void addColumns(std::span<const ColumnDesc> columns);

private:
    ColumnDesc columnOf(std::string_view field) const;  // a text where the field isn't described

    struct NameHash {
        using is_transparent = void;
        std::size_t operator()(std::string_view name) const { return std::hash<std::string_view>()(name); }
    };

    const TableType mType;
    TableGroup* const mGroup;
    FXDataModel* const mDataModel;
    const std::string mTransportName;
    std::string mKeyField;
    TableStatus mStatus = TableStatus::Ready;
    const std::shared_ptr<const bool> mHasOldPrices;  // of the data model, which the table may outlive
    std::shared_ptr<IColumnFilter> mColumnFilter;
    std::unordered_map<std::string, ColumnDesc, NameHash, std::equal_to<>> mColumns;
    RowsCollection mRows;
    std::vector<std::weak_ptr<Row>> mRemoved;  // removed rows that may still be linked to other rows
};

}  // namespace model
