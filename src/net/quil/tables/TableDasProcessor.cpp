/*
 * Applies records to the model as inserts, changes and deletions, finding rows by the table's key
 * field. Records of an answer are applied at once; updates only when the table is ready or known
 * to be incomplete, and otherwise they wait in a queue that the next status change replays in
 * order. A full table or a full queue sets mHasDropped, which endText turns into the status Error
 * once the table is ready. The search state in mKnownRows and mSearches lasts for one text, so
 * endText must close each.
 */
#include "net/quil/tables/TableDasProcessor.h"

#include <algorithm>
#include <utility>

#include "base/NumberText.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "net/session/RowLimit.h"

namespace net::quil {

namespace {

// 16 shifted by 20 bits is 16,777,216 bytes, compared with an estimate from the entries and their
// texts.
constexpr std::size_t mostPendingBytes = 16u << 20;

}  // namespace

TableDasProcessor::TableDasProcessor(const ServerTable& description, model::FXDataModel& model)
    : mDescription(description), mModel(model), mTable(*model.mainGroup().getTable(description.type)) {
    mStatusChange = mTable.subscribe(model::tableStatusChange, [this](base::Event&) { onTableStatusChange(); });
}

bool TableDasProcessor::canProcess(int commandId) const {
    return std::ranges::find(mDescription.answers, commandId) != mDescription.answers.end();
}

void TableDasProcessor::endText() {
    mIsAnswer = false;
    mSearches = 0;
    mKnownRows.reset();
    if (!mHasDropped || mTable.status() != model::TableStatus::Ready) return;
    mTable.setStatus(model::TableStatus::Error);
    // Set after the status, because onTableStatusChange clears it. Without it, later updates would
    // be queued, as the table is no longer ready.
    mIsIncomplete = true;
}

void TableDasProcessor::finalize() {
    mStatusChange.end();
    mPending.clear();
}

void TableDasProcessor::processUpdate(DasOperation operation, const DasRecord& record) {
    if (mTable.status() == model::TableStatus::Ready || mIsIncomplete) return apply(operation, record);
    postpone(operation, record);
}

void TableDasProcessor::postpone(DasOperation operation, const DasRecord& record) {
    mPendingBytes += sizeof(PendingTableUpdate);
    for (const auto& field : record.fields())
        mPendingBytes += sizeof(std::pair<int, std::string>) + field.text.size();
    // The count isn't lowered when an update is dropped, so all later ones are dropped too until
    // the status changes. The queue thus lacks its end, but has no gaps in between.
    if (mPendingBytes > mostPendingBytes) {
        mHasDropped = true;
        return;
    }
    auto& pending = mPending.emplace_back(PendingTableUpdate{operation, {}});
    for (const auto& [index, text] : record.fields()) pending.fields.emplace_back(index, text);
}

void TableDasProcessor::onTableStatusChange() {
    mIsIncomplete = false;
    if (mTable.status() == model::TableStatus::Loading && std::exchange(mHasDropped, false))
        mPending.clear();  // the new answer replaces them
    mPendingBytes = 0;
    // A listener may set the table to loading again: then the rest goes back to wait, in its order.
    DasRecord record;
    // The queue is emptied before the loop, because processUpdate may append to it again. If the
    // table is loading and nothing was dropped, every update simply goes back to wait.
    for (const auto& pending : std::exchange(mPending, {})) {
        record.clear();
        for (const auto& [index, text] : pending.fields) record.add(index, text);
        processUpdate(pending.operation, record);
    }
    // Updates dropped while the table was loading are reported here, once it is ready.
    endText();
}

void TableDasProcessor::apply(DasOperation operation, const DasRecord& record) {
    if (record.key().empty()) return;
    const auto key = keyValue(record.key());
    if (operation == DasOperation::Delete) {
        mModel.deleteRow(mDescription.type, mDescription.keyField, key);
        return;
    }
    // An insert whose key exists goes on as a change. An update comes here without a search; if no
    // row matches, changed stays null and onRowProcessed isn't called.
    if (operation == DasOperation::Insert && !hasRow(key)) return insert(key, record);

    model::RowRef changed;
    mModel.changeRow(mDescription.type, mDescription.keyField, key, [&](model::Row& row) {
        if (!changed) changed = row.shared_from_this();  // the main group comes first
        write(row, record);
    });
    if (changed) onRowProcessed(changed);
}

bool TableDasProcessor::admitRow() {
    if (!isFull(mTable)) return true;
    mHasDropped = true;
    return false;
}

void TableDasProcessor::insert(const base::Value& key, const DasRecord& record) {
    if (!admitRow()) return;
    const auto row = mTable.createRow();
    write(*row, record);
    // A second record with this key in the same text must find the row and change it. Assigning
    // also replaces the entry of a row that was removed.
    if (mKnownRows) mKnownRows->insert_or_assign(key.toText(), row);
    mModel.insertRow(row);
    onRowProcessed(row);
}

// Walks both lists once, so the record's fields must ascend as well. If the table lists 0, 4 and
// 5, a record's field 3 moves on to 4 and writes nothing, and its field 4 is then written.
void TableDasProcessor::write(model::Row& row, const DasRecord& record) {
    auto field = mDescription.fields.begin();
    for (const auto& [index, text] : record.fields()) {
        while (field != mDescription.fields.end() && field->index < index) ++field;
        if (field == mDescription.fields.end()) return;
        if (field->index == index) row.setObject(field->name, field->read(text));
    }
}

// Offers count by a number, so that "7" and "07" name one; all else by its exact text.
base::Value TableDasProcessor::keyValue(std::string_view key) const {
    if (mDescription.type == model::TableType::Offers) return base::toInt32(base::toNumber(key));
    return key;
}

bool TableDasProcessor::hasRow(const base::Value& key) {
    constexpr int fewSearches = 5;  // cost less than the preparation for many
    // In a poll, three processors insert offers, and none would know the rows of the others.
    const bool isOnlyWriter = mIsAnswer || mDescription.type != model::TableType::Offers;
    // The first five searches of a text go through the table, and the sixth builds the map.
    // Searches by one of several writers aren't counted.
    if (!isOnlyWriter || ++mSearches <= fewSearches) return mTable.findRow(mDescription.keyField, key) != nullptr;
    if (!mKnownRows) {
        mKnownRows.emplace();
        for (const auto& row : mTable.rows().all()) {
            // If two rows share a key, the first one stays. The map holds weak references, so it
            // doesn't keep removed rows alive.
            mKnownRows->try_emplace(row->getObject(mDescription.keyField).toText(), row);
        }
    }
    const auto known = mKnownRows->find(key.toText());
    const auto row = known == mKnownRows->end() ? nullptr : known->second.lock();
    return row && row->isInTable();  // a listener may have removed it meanwhile
}

}  // namespace net::quil
