// A table of rows with one field of each type, and a listener that records its notifications.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "model/FXDataModel.h"
#include "model/tables/TableGroup.h"

namespace model {

class PlainRow : public Row {
public:
    using Row::Row;

    const RowFields& fields() const override;
    // A master and its dependents hold each other through these two members; unless they let go,
    // the ring keeps the rows alive after their tables.
    void unlink() override {
        mMaster.reset();
        mDependents.clear();
    }

    const std::string& name() const { return mName; }
    void setName(std::string_view name) { mName = name; }
    std::int32_t number() const { return mNumber; }
    void setNumber(std::int32_t number) { mNumber = number; }
    double rate() const { return mRate; }
    void setRate(double rate) { mRate = rate; }
    bool subscribed() const { return mSubscribed; }
    void setSubscribed(bool subscribed) { mSubscribed = subscribed; }
    std::optional<base::CivilTime> time() const { return mTime; }
    void setTime(std::optional<base::CivilTime> time) { mTime = time; }
    std::shared_ptr<PlainRow> master() const { return mMaster; }
    void setMaster(std::shared_ptr<PlainRow> master) { mMaster = std::move(master); }
    const RowsCollection& dependents() const { return mDependents; }

    void resetTotal() override { mRate = 0; }
    // Adds the rate for sign 1 and takes it away for -1: a total of 5 less a row of 2 gives 3. It
    // reads the rate that the row has now, so taking out a row whose rate has changed since needs
    // the earlier value.
    void recalcTotal(const Row& row, std::int32_t sign) override { mRate += sign * row.getNumber("rate"); }

    using Row::setRatePrecision;

private:
    std::string mName;
    std::int32_t mNumber = 0;
    double mRate = 0;
    // New rows pass a filter on this field until a test turns it off.
    bool mSubscribed = true;
    std::optional<base::CivilTime> mTime;
    std::shared_ptr<PlainRow> mMaster;
    RowsCollection mDependents;
};

// The using lines below let tests bind rows and suspend notices directly.
class PlainTable : public Table {
public:
    PlainTable(TableType type, TableGroup& group, FXDataModel& model);

    // Has the shape of a TableFactory. It makes a PlainTable whatever the type, which is why tests
    // may use static_cast on the tables of a model built with it.
    static std::shared_ptr<Table> create(TableType type, TableGroup& group, FXDataModel& model) {
        return std::make_shared<PlainTable>(type, group, model);
    }

    RowRef createRow() override { return std::make_shared<PlainRow>(*this); }
    RowRef cloneRow(const RowRef& row, Table& target) const override;
    std::shared_ptr<PlainRow> add(std::string_view name, std::int32_t number = 0, double rate = 0);

    using Table::bindDependentToMaster;
    using Table::bindMasterToDependent;
    using Table::tableRows;
    using Table::unbindMasterFromDependent;

    std::vector<std::string> hooks;  // the server brackets that it saw

    void onBeforeServerUpdate() override { hooks.push_back("before"); }
    void onAfterServerUpdate() override { hooks.push_back("after"); }
};

// Writes "+name", "*name" and "-name".
class Heard : public IRowsCollectionListener {
public:
    std::string text;

    void onRowAdded(const RowRef& row) override { note('+', row); }
    void onRowUpdate(const RowRef& row) override { note('*', row); }
    void onRowRemoved(const RowRef& row) override { note('-', row); }

private:
    void note(char what, const RowRef& row) {
        // The inner brackets matter: without them the char would be added to a const char pointer
        // and move it, instead of joining the text.
        text += (text.empty() ? "" : " ") + (what + row->getObject("name").toText());
    }
};

}  // namespace model
