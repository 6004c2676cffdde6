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
    using Date = std::optional<base::CivilTime>;

    // The chart must outlive this object. `newest` is that of the follower before, if the page was covered
    // meanwhile.
    NewBarFollower(chart::ChartControl& control, Date newest);

    Date newest() const { return mNewest; }  // when the view was last in step with the market

private:
    void follow();
    bool isHeld() const;
    Date newestBar() const;

    chart::ChartControl& mControl;
    Date mNewest;
    stage::FingerWatch mFinger;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
