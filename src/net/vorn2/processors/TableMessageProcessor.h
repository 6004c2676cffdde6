// Inserts, updates or deletes one row of a table, in the main group and in the detailed groups.
//
// With an "Op" of "I", "U" or "D" the row's fields are the first instance of the message's first repeating group.
// Without one the message itself is the row, and it is merged. An insert of a row that exists updates it, because
// the server repeats its messages after a relogin. What it repeats of a deleted row is ignored: the row would come
// back for a moment, and open pages would react to that.
#pragma once

#include <set>
#include <string>

#include "model/FXDataModel.h"
#include "net/session/remote/KnownKeys.h"
#include "net/vorn2/processors/TableMap.h"
#include "net/vorn2/processors/TransportMessageProcessorBase.h"

namespace net::vorn2 {

class TableMessageProcessor : public TransportMessageProcessorBase {
public:
    TableMessageProcessor(const TableMap& map, model::FXDataModel& model)
        : TransportMessageProcessorBase(map.names), mMap(map), mModel(model) {}

    void process(const TransportMessage& message, bool isAnswer) override;
    void setRepeating(bool repeats) override;

protected:
    virtual void updateRow(model::Row& row, const TransportMessage& data) { mMap.write(data, row); }
    // Tells apart rows with the same id; an empty one where there are none.
    virtual model::FXDataModel::RowTest makeRowTest(const TransportMessage&) const { return {}; }
    // The same for all messages about one row: its id, and what else tells it apart. Empty if the message lacks
    // some.
    virtual std::string makeRowKey(const TransportMessage& data) const { return data.getString(mMap.wireIdField); }
    // A row to merge or to insert whose id the table may hold already.
    virtual void processKnownRow(const TransportMessage& data);

    model::FXDataModel& dataModel() const { return mModel; }
    model::Table& table() const;  // the one that is written
    void processRowInsert(const TransportMessage& data);

private:
    model::Table* detailedLoadingTable() const;  // null unless a detailed group is being loaded
    bool isNewRow(const TransportMessage& data);
    bool processRowUpdate(const TransportMessage& data);  // false if there is no such row
    void processRowDelete(const TransportMessage& data);
    bool isGone(const TransportMessage& data, bool isDeletion);

    const TableMap& mMap;
    model::FXDataModel& mModel;
    KnownKeys mKnownKeys;                      // of the main group's table
    std::set<std::string> mDeleted, mIgnored;  // rows; the second until their deletion has been repeated
};

}  // namespace net::vorn2
