#include "mobile/chart/screen/NewBarFollower.h"

#include <utility>

#include "chart/control/ChartControl.h"
#include "chart/host/ChartGridEvent.h"
#include "chart/host/ChartHistoryEvent.h"
#include "mobile/chart/tools/MobileChartState.h"

namespace mobile {

using chart::ChartHistoryEvent;

NewBarFollower::NewBarFollower(chart::ChartControl& control, NewestBar newest)
    : mControl(control), mNewest(std::move(newest)) {
    // The last of these follows every change of the history, also a tick after the finger was lifted.
    for (const auto type :
         {ChartHistoryEvent::LOADED, ChartHistoryEvent::NEW_PERIOD, ChartHistoryEvent::END_VISIBLE})
        mSubscriptions += control.subscribe(type, [this](base::Event&) {
            if (!isHeld()) follow(true);
        });
    // The trader has chosen what he looks at.
    mSubscriptions += control.subscribe(chart::ChartGridEvent::END_SCROLL, [this](base::Event&) { follow(false); });
    mSubscriptions += control.subscribe(stage::mouseDown, [this](stage::PointerEvent&) {
        if (mControl.stage()) mFinger.follow(*mControl.stage(), {}, [](stage::PointerEvent*) {});
    });
}

bool NewBarFollower::isHeld() const {
    return mFinger.isFollowing() || MobileChartState::isDrawingTool(mControl.getState());
}

void NewBarFollower::follow(bool mayScroll) {
    const auto history = mControl.getHistory();
    if (!history || history->getLength() == 0) return;
    const int newest = history->getLength() - 1;
    const bool isKnown = mNewest.history.lock() == history;
    const int place = isKnown ? history->getPeriod(mNewest.historyStart) + mNewest.index : newest;
    mNewest = {history, history->getDate(0), newest};
    const auto& window = *mControl.getPriceArea()->xframe();
    if (mayScroll && place >= window.first() && place < window.last()) mControl.scrollBy(newest - place);
}

}  // namespace mobile
