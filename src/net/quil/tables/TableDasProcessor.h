// Writes the records of one server table into the rows of the data model, in the main group and in all detailed
// ones.
//
// An insert for an existing row changes it; a change or deletion of a missing row does nothing. Updates are queued
// while the model's table is loading, because they apply on top of the pending answer.
//
// The rows of a table and the updates that wait for it are limited. A table that had to drop some gets the status
// Error, so that the trader is told that it is incomplete.
#pragma once

#include <deque>
#include <memory>
#include <string>
#include <unordered_map>

#include "base/Subscription.h"
#include "model/rows/Row.h"
#include "net/quil/tables/ServerTable.h"
#include "net/quil/tables/TableDasProcessorBase.h"

namespace model {
class FXDataModel;
}

namespace net::quil {

class TableDasProcessor : public TableDasProcessorBase {
public:
    TableDasProcessor(const ServerTable& description, model::FXDataModel& model);

    std::string_view tableId() const override { return mDescription.id; }
    bool canProcess(int commandId) const override;

    void startAnswer() override { mIsAnswer = true; }
    void processAnswer(const DasRecord& record) override { apply(DasOperation::Insert, record); }
    void processUpdate(DasOperation operation, const DasRecord& record) override;
    void endText() override;

    void finalize() override;

protected:
    const ServerTable& description() const { return mDescription; }
    model::FXDataModel& dataModel() const { return mModel; }
    model::Table& table() const { return mTable; }  // that of the main group

    bool admitRow();  // false when the table is full; it then counts as incomplete

    virtual void apply(DasOperation operation, const DasRecord& record);
    // Runs for the row of each group, before its table recalculates it; for a new one before it joins its table.
    virtual void write(model::Row& row, const DasRecord& record);
    // The main group's row after a record was applied to it.
    virtual void onRowProcessed(const model::RowRef&) {}

private:
    struct PendingTableUpdate {
        DasOperation operation;
        std::vector<std::pair<int, std::string>> fields;
    };

    base::Value keyValue(std::string_view key) const;
    bool hasRow(const base::Value& key);
    void insert(const base::Value& key, const DasRecord& record);
    void postpone(DasOperation operation, const DasRecord& record);
    void onTableStatusChange();

    const ServerTable& mDescription;
    model::FXDataModel& mModel;
    model::Table& mTable;
    // By key, and only during a long text, whose rows would otherwise each search the whole table.
    std::optional<std::unordered_map<std::string, std::weak_ptr<model::Row>>> mKnownRows;
    bool mIsAnswer = false;
    int mSearches = 0;           // during this text
    bool mHasDropped = false;    // since the table's last load began
    bool mIsIncomplete = false;  // loaded, but for what was dropped
    std::size_t mPendingBytes = 0;
    std::deque<PendingTableUpdate> mPending;
    base::Subscription mStatusChange;
};

}  // namespace net::quil
