// The drawn elements of an instance, or the level lines of an output, in the order of their addition.
#pragma once

#include <vector>

#include "indicators/elements/IIndicatorOutputElement.h"

namespace indicators {

class IndicatorElementCollection {
public:
    int length() const { return static_cast<int>(mElements.size()); }
    IndicatorElementRef getElement(int index) const;                           // null outside the list
    IndicatorElementRef findElement(int id, IndicatorElementType type) const;  // the first one, or null

    void addElement(IndicatorElementRef element) { mElements.push_back(std::move(element)); }
    void removeElement(int id, IndicatorElementType type);  // the first one, if any
    void removeAll() { mElements.clear(); }

    auto begin() const { return mElements.begin(); }
    auto end() const { return mElements.end(); }

private:
    std::vector<IndicatorElementRef>::const_iterator find(int id, IndicatorElementType type) const;

    std::vector<IndicatorElementRef> mElements;
};

}  // namespace indicators
