/*
 * Sets up one chart control for a host and hands it finished series to draw. The constructor
 * applies the formatters and settings while the control has no area yet, and can put the control
 * into a group that becomes the view. Released keys go to the state controller that matches the
 * control's current state.
 */
#include "chart/control/ChartControlImpl.h"

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartComponent.h"
#include "chart/control/StateControllerFactory.h"
#include "stage/Group.h"

namespace chart {

namespace {
void fillParent(stage::Component& component) {
    component.setPercentWidth(100);
    component.setPercentHeight(100);
}
}  // namespace

ChartControlImpl::ChartControlImpl(HScrollableRule::Formatter horzFormatter,
                                   VScrollableRule::Formatter vertFormatter, bool wrap) {
    mControl->setHorzRuleFormatter(std::move(horzFormatter));
    mControl->setVertRuleFormatter(std::move(vertFormatter));
    fillParent(*mControl);

    auto& settings = mControl->settings();
    settings.setShowMarketPrice(false);
    settings.isContextMenuEnabled = settings.isTradingEnabled = false;
    settings.showLabel = settings.showMarkers = settings.isHistoryExtendable = false;

    // The control keeps only a weak reference, so this does not prolong the component's life.
    if (auto* component = ChartComponent::instance()) mControl->setComponent(component->shared_from_this());
    mKeyUp = mControl->subscribe(stage::keyUp, this, &ChartControlImpl::onKeyUp);
    if (!wrap) return;
    mView = stage::make<stage::Group>();
    fillParent(*mView);
    mView->addChild(mControl);
}

void ChartControlImpl::display(const ChartSeriesCollection& series, bool keepScale) {
    mControl->displaySeries(series, keepScale);
    mControl->enableChart(true);
}

void ChartControlImpl::finalize() {
    // The history goes first, while the control still has its areas.
    mControl->removeHistory();
    mControl->finalize();
}

void ChartControlImpl::onKeyUp(stage::KeyEvent& event) {
    // There is no price area before the first display, so keys released until then are ignored.
    if (const auto* area = mControl->getPriceArea())
        StateControllerFactory::getStateController(mControl->getState(), area->getCanvas())
            ->onKeyUp(event, *mControl);
}

}  // namespace chart
