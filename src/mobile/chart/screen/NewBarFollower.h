// Moves the view of a chart along with the market: the newest bar stays where it is in view, also when bars that
// were missing before it are loaded.
//
// A trader who has scrolled back is never moved. While a finger is on the chart or a drawing is unfinished, the
// view stays where it is, and follows afterwards.
#pragma once

#include <memory>

#include "base/CivilTime.h"
#include "base/Subscriptions.h"
#include "stage/FingerWatch.h"

namespace chart {
class ChartControl;
}
namespace prices {
class IHistory;
}

namespace mobile {

class NewBarFollower {
public:
    struct NewestBar {
        std::weak_ptr<const prices::IHistory> history;
        base::CivilTime historyStart;  // older bars may be put in front
        int index = 0;
    };

    // The chart must outlive this object. `newest` is that of the follower before, if the page was covered
    // meanwhile.
    NewBarFollower(chart::ChartControl& control, NewestBar newest);

    const NewestBar& newest() const { return mNewest; }  // when the view was last in step with the market

private:
    void follow(bool mayScroll);
    bool isHeld() const;

    chart::ChartControl& mControl;
    NewestBar mNewest;
    stage::FingerWatch mFinger;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
