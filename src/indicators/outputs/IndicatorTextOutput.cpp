/*
 * Keeps one optional item per period: setting and clearing work in place, growing adds blank
 * periods at the end, and trimming drops the oldest ones, which renumbers the rest.
 */
#include "indicators/outputs/IndicatorTextOutput.h"

#include <algorithm>

namespace indicators {

void IndicatorTextOutput::setData(int period, IndicatorTextOutputItem item) {
    if (holds(period)) mItems[period] = std::make_unique<IndicatorTextOutputItem>(std::move(item));
    mIsEmpty = false;
}

void IndicatorTextOutput::setNoData(int period) {
    if (holds(period)) mItems[period].reset();
}

void IndicatorTextOutput::growUp(int count) {
    while (getLength() < count + mSettings.extent) mItems.emplace_back();
}

// The clamp lets a count above the length empty the row and a negative one do nothing.
void IndicatorTextOutput::removeFirst(int count) {
    mItems.erase(mItems.begin(), mItems.begin() + std::clamp(count, 0, getLength()));
}

const IndicatorTextOutputItem& IndicatorTextOutput::item(int period) const {
    // A shared blank item, so that the getters can return references even for periods without
    // data.
    static const IndicatorTextOutputItem none;
    return hasData(period) ? *mItems[period] : none;
}

}  // namespace indicators
