/*
 * Ranks items for sorting: an item's index comes from a cache by item, else from the indices
 * stored by text key, else from the subclass's default, else from the end of the stored ones.
 * compare() works on these indices, and setSortIndex() writes to both maps so that they agree.
 * loadFromString() replaces only the stored indices, so an index already cached would still win
 * over a loaded one.
 */
#include "ui/trading/SortOrder.h"

#include <algorithm>
#include <optional>

#include "base/NumberText.h"
#include "base/StringUtils.h"

namespace ui {

int SortOrder::compare(const base::ItemRef& a, const base::ItemRef& b) {
    std::int32_t first = getSortIndex(a), second = getSortIndex(b);
    // Different items can share an index; then the subclass's second number decides, and if that
    // is equal too the result is 0.
    if (first == second && a != b) {
        first = getAlternativeSortOrder(a);
        second = getAlternativeSortOrder(b);
    }
    if (first == second) return 0;
    // A negative index means no place: -1 against 5 gives 1, and 5 against -1 gives -1.
    if (first < 0) return 1;
    if (second < 0) return -1;
    return first < second ? -1 : 1;
}

std::int32_t SortOrder::getSortIndex(const base::ItemRef& item) {
    if (const auto known = mKnown.find(item); known != mKnown.end()) return known->second;
    return mKnown[item] = findSortIndex(item);
}

std::int32_t SortOrder::findSortIndex(const base::ItemRef& item) {
    const std::string key = getKey(item);
    if (const auto stored = mStored.find(key); stored != mStored.end() && stored->second >= 0)
        return stored->second;
    if (const std::int32_t usual = getDefaultSortIndex(item); usual >= 0) return usual;
    // One past the highest stored index: with 3 and 1 stored, the new item gets 4.
    std::int32_t last = -1;
    for (const auto& [name, index] : mStored) {
        if (last <= index) last = index + 1;
    }
    return mStored[key] = last;
}

void SortOrder::setSortIndex(const base::ItemRef& item, std::int32_t index) {
    mKnown[item] = index;
    // The default needs no entry, so moving an item back to it also shortens the saved text.
    if (index == getDefaultSortIndex(item))
        mStored.erase(getKey(item));
    else
        mStored[getKey(item)] = index;
}

void SortOrder::reset() {
    mStored.clear();
    mKnown.clear();
}

std::string SortOrder::saveToString() const {
    std::string text;
    for (const auto& [key, index] : mStored) {
        // A key with a separator in it would be read back as another key.
        if (key.find_first_of(",=") == key.npos) text += key + "=" + std::to_string(index) + ",";
    }
    return text;
}

void SortOrder::loadFromString(std::string_view text) {
    mStored.clear();
    for (const auto piece : base::StringUtils::split(text, ',')) {
        const auto parts = base::StringUtils::split(piece, '=');
        if (parts.size() == 2) mStored[std::string(parts[0])] = base::lenientInt(parts[1]);
    }
}

}  // namespace ui
