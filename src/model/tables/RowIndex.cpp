/*
 * Groups rows by the text of one field and orders each group by a number that a row gets when it
 * is first reported. Updates move a row between groups through the place remembered for it;
 * lookups read a single group. Rows are held weakly, so the index keeps none alive.
 */
#include "model/tables/RowIndex.h"

namespace model {

void RowIndex::update(const RowRef& row) {
    // A known row keeps its number, so a new key doesn't move it: row 1 joining rows 0 and 2 is
    // listed between them.
    const auto [entry, isNew] = mPlaces.try_emplace(row.get(), Place{{}, mNextSequence});
    if (isNew) ++mNextSequence;
    auto& place = entry->second;
    if (!row->isInTable()) {
        unlist(place);
        mPlaces.erase(entry);
        return;
    }
    auto key = row->getObject(mField).toText();
    if (key == place.key) return;
    // The old key is needed to find the old group, so this comes before the key is overwritten.
    unlist(place);
    place.key = std::move(key);
    if (!place.key.empty()) mRowsByKey[place.key].emplace(place.sequence, row);
}

void RowIndex::unlist(const Place& place) {
    const auto rows = mRowsByKey.find(place.key);
    if (rows == mRowsByKey.end()) return;
    rows->second.erase(place.sequence);
    if (rows->second.empty()) mRowsByKey.erase(rows);
}

std::vector<RowRef> RowIndex::find(std::string_view key) const {
    std::vector<RowRef> found;
    const auto rows = mRowsByKey.find(std::string(key));
    if (rows == mRowsByKey.end()) return found;
    for (const auto& [sequence, weak] : rows->second) {
        // Listeners are notified of a removal before the table reports it here.
        if (auto row = weak.lock(); row && row->isInTable()) found.push_back(std::move(row));
    }
    return found;
}

RowRef RowIndex::findFirst(std::string_view key) const {
    const auto rows = mRowsByKey.find(std::string(key));
    if (rows == mRowsByKey.end()) return nullptr;
    for (const auto& [sequence, weak] : rows->second) {
        if (auto row = weak.lock(); row && row->isInTable()) return row;
    }
    return nullptr;
}

}  // namespace model
