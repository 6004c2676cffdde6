// What the phone's flows and the tablet's popups share as hosts of the indicator pages.
#pragma once

#include <functional>

#include "mobile/chart/indicators/IndicatorTarget.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

// Subscribes to a request of the navigator's top page. A request of a page that is being left is ignored, so that
// a double tap moves one page only.
template <class Request>
[[nodiscard]] base::Subscription onPageRequest(stage::ViewNavigator& navigator, base::EventType<Request> type,
                                               std::function<void()> handler) {
    return navigator.subscribe(type, [&navigator, handler = std::move(handler)](base::Event& event) {
        const auto* sender = dynamic_cast<const stage::DisplayObject*>(event.target());
        const auto* top = navigator.activeView();
        if (sender && top && sender->isIn(*top) && !navigator.isAskedToChange()) handler();
    });
}

inline void showRefusal(const IndicatorTarget::Refusal& refusal) {
    if (refusal) TradingApplication::instance().viewFactory().environment()->alerts().error(*refusal);
}

}  // namespace mobile
