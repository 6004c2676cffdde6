// One record of a table: the base of offers, orders, positions, accounts and their like.
//
// Screens and protocols read rows by field name, which is the column's name; code that knows the kind uses its
// typed accessors. A list resolves a column once with `fields().find(name)` and reads through the field.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "base/CivilTime.h"
#include "base/Item.h"
#include "model/rows/RowFields.h"

namespace model {

class Row;
class Table;

using RowRef = std::shared_ptr<Row>;

class Row : public base::Item, public std::enable_shared_from_this<Row> {
public:
    explicit Row(Table& table);
    ~Row() override;

    virtual const RowFields& fields() const = 0;

    Table& table() const { return *mTable; }

    // Reading by name. A value of another type gives the neutral value, and so does a name that the kind doesn't
    // have, but in a debug build that is an exception, except from `getString`. Check other names with `has`.
    std::string getString(std::string_view name) const;  // the display text, by the column's kind
    bool getBoolean(std::string_view name) const;
    double getNumber(std::string_view name) const;
    std::int32_t getInt(std::string_view name) const;  // whole numbers only: 2.5 gives 0
    std::optional<base::CivilTime> getDate(std::string_view name) const;
    base::Value getObject(std::string_view name) const;
    // Writing by name does all that the field's setter does. Derived and unknown fields stay as they are.
    void setObject(std::string_view name, const base::Value& value);

    bool has(std::string_view name) const final { return fields().find(name) != nullptr; }
    base::Value get(std::string_view name) const final { return getObject(name); }
    void set(std::string_view name, base::Value value) final { setObject(name, value); }

    virtual std::int32_t ratePrecision() const { return mRatePrecision; }
    std::int32_t fractionPipDigits() const { return mFractionPipDigits; }

    // Called when the row is added to its table, after its fields were filled and before the table binds it.
    virtual void init() {}
    // A total row sums the rows of a view: `sign` is +1 for a row that is added and -1 for one that is removed.
    virtual void resetTotal() {}
    virtual void recalcTotal(const Row& row, std::int32_t sign);
    // The offer that this row depends on has new rates or a new conversion.
    virtual void onRateChanged() {}
    // Whether the prices behind its live fields (`ColumnDesc`) are no longer the market's.
    virtual bool hasOldPrices() const;
    // Drops every reference to other rows. Called once, when the row's table is closed.
    virtual void unlink() {}

    // Notifies the table's listeners. Does nothing while the row is not in its table.
    void fireRowChanged();
    bool isInTable() const { return mIsInTable; }

    // Set while an update of this row waits in a suspended collection.
    bool isMarkedForUpdate() const { return mMarkedForUpdate; }
    void setMarkedForUpdate(bool marked) { mMarkedForUpdate = marked; }

protected:
    void setRatePrecision(std::int32_t digits) { mRatePrecision = digits; }
    void setFractionPipDigits(std::int32_t digits) { mFractionPipDigits = digits; }

private:
    friend class Table;

    std::shared_ptr<Table> mTable;
    std::int32_t mRatePrecision = 5;
    std::int32_t mFractionPipDigits = 1;
    bool mMarkedForUpdate = false;
    bool mIsInTable = false;
};

}  // namespace model
