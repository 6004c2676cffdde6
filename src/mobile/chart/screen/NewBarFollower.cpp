#include "mobile/chart/screen/NewBarFollower.h"

#include <utility>

#include "chart/control/ChartControl.h"
#include "chart/host/ChartGridEvent.h"
#include "chart/host/ChartHistoryEvent.h"
#include "mobile/chart/tools/MobileChartState.h"

namespace mobile {

using chart::ChartHistoryEvent;

NewBarFollower::NewBarFollower(chart::ChartControl& control, Date newest) : mControl(control), mNewest(newest) {
    mSubscriptions += control.subscribe(ChartHistoryEvent::CREATED, [this](base::Event&) { mNewest.reset(); });
    // The last of these follows every change of the history, also a tick after the finger was lifted.
    for (const auto type :
         {ChartHistoryEvent::LOADED, ChartHistoryEvent::NEW_PERIOD, ChartHistoryEvent::END_VISIBLE})
        mSubscriptions += control.subscribe(type, [this](base::Event&) { follow(); });
    // The trader has chosen what he looks at.
    mSubscriptions +=
        control.subscribe(chart::ChartGridEvent::END_SCROLL, [this](base::Event&) { mNewest = newestBar(); });
    mSubscriptions += control.subscribe(stage::mouseDown, [this](stage::PointerEvent&) {
        if (mControl.stage()) mFinger.follow(*mControl.stage(), {}, [](stage::PointerEvent*) {});
    });
}

bool NewBarFollower::isHeld() const {
    return mFinger.isFollowing() || MobileChartState::isDrawingTool(mControl.getState());
}

NewBarFollower::Date NewBarFollower::newestBar() const {
    const auto history = mControl.getHistory();
    if (!history || history->getLength() == 0) return std::nullopt;
    return history->getDate(history->getLength() - 1);
}

void NewBarFollower::follow() {
    const auto newest = newestBar();
    if (!newest || newest <= mNewest || isHeld()) return;  // an earlier one: the last bar is being requested again
    const auto before = std::exchange(mNewest, newest);
    if (!before) return;

    const auto& history = *mControl.getHistory();
    const int known = history.getPeriod(*before);
    const auto& window = *mControl.getPriceArea()->xframe();
    if (known >= window.first() && known < window.last()) mControl.scrollBy(history.getLength() - 1 - known);
}

}  // namespace mobile
