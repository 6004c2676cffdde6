// Keeps the list of the bars of a canvas at which a calendar field changes. A new bar costs one comparison.
#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "base/Subscriptions.h"
#include "chart/axis/IRuleCanvas.h"
#include "chart/axis/MarkerLevel.h"

namespace prices {
class Period;
}

namespace chart {

class MarkersManager {
public:
    struct Choice {
        std::string_view label;
        MarkerLevel level;
    };

    explicit MarkersManager(IRuleCanvas& canvas);

    static std::span<const Choice> getMarkerLevels(const prices::Period& period);  // those that make sense for it

    MarkerLevel level() const { return mLevel; }
    void setLevel(MarkerLevel level);
    const std::vector<int>& markers() const { return mMarkers; }  // bar indexes, ascending
    void updateMarkers();                                         // called by the canvas's history events

private:
    IRuleCanvas& mCanvas;
    base::Subscriptions mHistoryEvents;
    MarkerLevel mLevel = MarkerLevel::HOUR;
    std::vector<int> mMarkers;

    std::weak_ptr<const prices::IHistory> mHistory;  // that the list belongs to
    int mFirstSerial = 0;                            // changes when older bars are prepended
    int mLastExamined = -1;                          // a bar with data
    int mLastExaminedSerial = 0;                     // changes when a reload replaces that bar
};

}  // namespace chart
