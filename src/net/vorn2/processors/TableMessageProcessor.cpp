#include "net/vorn2/processors/TableMessageProcessor.h"

#include "model/tables/ITableGroupManager.h"
#include "model/tables/TableGroup.h"
#include "net/session/RowLimit.h"

namespace net::vorn2 {

void TableMessageProcessor::process(const TransportMessage& message, bool) {
    const auto operation = message.getString("Op");
    const auto* rows = message.getRepeatingGroup(0);
    const auto* data = operation.empty() ? &message : rows ? rows->getGroup(0).get() : nullptr;
    if (!data || isGone(*data, operation == "D")) return;

    if (operation.empty() || operation == "I") {
        if (isNewRow(*data))
            processRowInsert(*data);
        else
            processKnownRow(*data);
    } else if (operation == "U") {
        processRowUpdate(*data);
    } else if (operation == "D") {
        processRowDelete(*data);
    }
}

void TableMessageProcessor::setRepeating(bool repeats) { mIgnored = repeats ? mDeleted : std::set<std::string>(); }

bool TableMessageProcessor::isGone(const TransportMessage& data, bool isDeletion) {
    const auto key = makeRowKey(data);
    if (mMap.repeatsIds || key.empty()) return false;
    const auto ignored = mIgnored.find(key);
    if (ignored == mIgnored.end()) {
        isDeletion ? void(mDeleted.insert(key)) : void(mDeleted.erase(key));
        return false;
    }
    if (isDeletion) mIgnored.erase(ignored);
    return true;
}

model::Table* TableMessageProcessor::detailedLoadingTable() const {
    const auto group = mModel.tableGroupManager().loadingGroup();
    return group && group->type() != model::TableGroup::TYPE_GENERAL ? group->getTable(mMap.table) : nullptr;
}

model::Table& TableMessageProcessor::table() const {
    auto* loading = detailedLoadingTable();
    return loading ? *loading : *mModel.mainGroup().getTable(mMap.table);
}

bool TableMessageProcessor::isNewRow(const TransportMessage& data) {
    if (mMap.repeatsIds || data.getString(mMap.wireIdField).empty()) return true;
    return !detailedLoadingTable() &&
           mKnownKeys.addIfNew(table(), mMap.rowIdField, data.getString(mMap.wireIdField));
}

void TableMessageProcessor::processRowInsert(const TransportMessage& data) {
    if (!admitRow(table())) return;
    const auto row = table().createRow();
    updateRow(*row, data);
    if (auto* loading = detailedLoadingTable()) return loading->addRow(row);
    mModel.insertRow(row);
}

void TableMessageProcessor::processKnownRow(const TransportMessage& data) {
    if (!processRowUpdate(data)) processRowInsert(data);
}

bool TableMessageProcessor::processRowUpdate(const TransportMessage& data) {
    const base::Value id = data.getString(mMap.wireIdField);
    auto* loading = detailedLoadingTable();
    if (!loading)
        return mModel.changeRow(
            mMap.table, mMap.rowIdField, id, [&](auto& row) { updateRow(row, data); }, makeRowTest(data));

    const auto row = loading->findBestRow(mMap.rowIdField, id, makeRowTest(data));
    if (!row) return false;
    loading->startRowUpdate(row);
    updateRow(*row, data);
    loading->finishRowUpdate(row);
    return true;
}

void TableMessageProcessor::processRowDelete(const TransportMessage& data) {
    const base::Value id = data.getString(mMap.wireIdField);
    auto* loading = detailedLoadingTable();
    if (!loading) {
        mModel.deleteRow(mMap.table, mMap.rowIdField, id, makeRowTest(data));
    } else if (const auto row = loading->findBestRow(mMap.rowIdField, id, makeRowTest(data))) {
        loading->removeRow(row);
    }
}

}  // namespace net::vorn2
