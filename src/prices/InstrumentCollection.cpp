/*
 * Looks up and edits the list by index, name or identity. An index outside the list is answered
 * with null or clamped, not thrown.
 */
#include "prices/InstrumentCollection.h"

#include <algorithm>
#include <utility>

namespace prices {

InstrumentRef InstrumentCollection::getInstrument(int index) const {
    return index >= 0 && index < getLength() ? mInstruments[index] : nullptr;
}

InstrumentRef InstrumentCollection::find(std::string_view name) const {
    // Reads the name through each pointer up to the match, so the list must not hold null.
    const auto found = std::ranges::find(mInstruments, name, &Instrument::getName);
    return found == end() ? nullptr : *found;
}

int InstrumentCollection::getItemIndex(const InstrumentRef& instrument) const {
    const auto found = std::ranges::find(mInstruments, instrument);
    return found == end() ? -1 : static_cast<int>(found - begin());
}

void InstrumentCollection::addInstrument(InstrumentRef instrument) {
    mInstruments.push_back(std::move(instrument));
}

void InstrumentCollection::addInstrumentAt(InstrumentRef instrument, int index) {
    // In a list of 3, index 9 becomes 3 and appends, and -2 becomes 0 and inserts at the front.
    mInstruments.insert(begin() + std::clamp(index, 0, getLength()), std::move(instrument));
}

InstrumentRef InstrumentCollection::removeItemAt(int index) {
    auto removed = getInstrument(index);
    // A non-null result also proves that the index is in range, which `erase` needs.
    if (removed) mInstruments.erase(begin() + index);
    return removed;
}

}  // namespace prices
