/*
 * Keeps shared elements in a plain list and searches it from the front. Lookup and removal both go
 * through find, so they agree on which element a pair of id and type means.
 */
#include "indicators/elements/IndicatorElementCollection.h"

#include <algorithm>

namespace indicators {

IndicatorElementRef IndicatorElementCollection::getElement(int index) const {
    return index >= 0 && index < length() ? mElements[index] : nullptr;
}

IndicatorElementRef IndicatorElementCollection::findElement(int id, IndicatorElementType type) const {
    const auto found = find(id, type);
    return found == end() ? nullptr : *found;
}

// Only the list's reference goes; a holder of the element can go on using it.
void IndicatorElementCollection::removeElement(int id, IndicatorElementType type) {
    if (const auto found = find(id, type); found != end()) mElements.erase(found);
}

std::vector<IndicatorElementRef>::const_iterator IndicatorElementCollection::find(int id,
                                                                                  IndicatorElementType type) const {
    // The type must match too, because a line and a label may have the same id.
    return std::ranges::find_if(
        mElements, [&](const auto& element) { return element->id() == id && element->type() == type; });
}

}  // namespace indicators
