// Moves the view of a chart along with the market: by one bar for each that begins while the newest one is in view.
//
// A trader who has scrolled back is never moved. While a finger is on the chart or a drawing is unfinished, the
// view stays where it is, and follows afterwards.
#pragma once

#include <optional>

#include "base/CivilTime.h"
#include "base/Subscriptions.h"
#include "stage/FingerWatch.h"

namespace chart {
class ChartControl;
}

namespace mobile {

class NewBarFollower {
public:
    explicit NewBarFollower(chart::ChartControl& control);  // must outlive this object

private:
    void follow();
    bool isHeld() const;
    std::optional<base::CivilTime> newestBar() const;

    chart::ChartControl& mControl;
    std::optional<base::CivilTime> mNewest;  // the newest bar when the view was last in step with the market
    stage::FingerWatch mFinger;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
