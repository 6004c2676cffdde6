/*
 * Keeps the running flow in the session's scope and ends it once the navigator is back at the
 * depth where the flow began, whether the flow popped its pages or something else did.
 */
#include "mobile/chart/indicators/IndicatorFlowController.h"

#include "base/Lifetime.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/SessionScope.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

namespace {

struct RunningIndicatorFlow {
    std::unique_ptr<IndicatorFlowController> flow;
};

std::unique_ptr<IndicatorFlowController>& runningIndicatorFlow() {
    return SessionScope::current().get<RunningIndicatorFlow>().flow;
}

}  // namespace

void IndicatorFlowController::run(std::unique_ptr<IndicatorFlowController> flow) {
    // Assigning destroys a flow that is still held here.
    runningIndicatorFlow() = std::move(flow);
}

IndicatorFlowController::IndicatorFlowController(int startViewIndent)
    : mNavigator(application().view().navigator()),
      mStartDepth(mNavigator.length()),
      mChartDepth(mStartDepth - static_cast<std::size_t>(startViewIndent)) {
    mSubscriptions += mNavigator.subscribe(stage::lengthChanged, [this](base::Event&) {
        if (mNavigator.length() <= mStartDepth) finish();
    });
}

void IndicatorFlowController::returnToOpener(IViewFactory::Transition transition) {
    popTo(mStartDepth, transition);
}

void IndicatorFlowController::returnToChart(IViewFactory::Transition transition) { popTo(mChartDepth, transition); }

void IndicatorFlowController::popTo(std::size_t depth, const IViewFactory::Transition& transition) {
    // From length 5 to depth 3 this pops twice, counting by itself instead of asking the navigator
    // again.
    for (auto length = mNavigator.length(); length > depth; --length) mNavigator.pop(transition);
    finish();
}

void IndicatorFlowController::finish() {
    mSubscriptions.clear();
    // `finish` is called from the flow's own handlers, so the flow must outlive the current call.
    base::destroyLater(ports().loop, runningIndicatorFlow());
}

}  // namespace mobile
