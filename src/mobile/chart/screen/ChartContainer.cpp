#include "mobile/chart/screen/ChartContainer.h"

#include <algorithm>
#include <cmath>
#include "base/LocalizedText.h"

#include "base/Lifetime.h"
#include "base/ResourceManager.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/screen/ChartContainerEvent.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"
#include "stage/controls/BusyIndicator.h"
#include "stage/controls/Button.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"
#include "ui/controls/IconButtonBar.h"

namespace mobile {

ChartContainer::ChartContainer()
    : periodsBar(stage::make<stage::ButtonBar>()),
      shortcutsBar(stage::make<ui::IconButtonBar>()),
      customizeButton(stage::make<stage::Button>()),
      mBusyIndicator(stage::make<stage::BusyIndicator>()),
      mStatusLabel(stage::make<stage::Label>()) {
    addStyleType("ChartContainer");
    periodsBar->setStyleName("chartPeriodsButtonBar");
    periodsBar->setRequireSelection(true);
    shortcutsBar->setStyleName("chartShortcutsButtonBar");
    customizeButton->setId("customizeButton");
    customizeButton->setStyleName("chartCustomizeButton");
    customizeButton->setAlpha(0.8);
    mStatusLabel->setStyleName("chartLoadingLabel");
}

ChartContainer::~ChartContainer() = default;

void ChartContainer::createChildren() {
    addChild(periodsBar);
    addChild(shortcutsBar);
    if (TradingApplication::instance().viewFactory().has(Screen::chartMenu)) addChild(customizeButton);
}

chart::ChartControl* ChartContainer::chartControl() const {
    return mChart && !mChart->control()->isFinalized() ? mChart->control().get() : nullptr;
}

void ChartContainer::createChartControl() {
    if (mChart) return;
    mChart = MobileChartModule::instance().createControl();
    auto& control = *mChart->control();
    keep(control.subscribe(stage::doubleClick, [this](base::Event&) {
        dispatch(ChartContainerEvent(ChartContainerEvent::CHART_TOGGLE_MAXIMIZED));
    }));
    control.setVisible(mState == State::shown);
    addChildAt(mChart->view(), 0);
    commitChartLabel();
    invalidateDisplay();
}

void ChartContainer::releaseFromCache() {
    if (!chartControl()) return;
    chartControl()->dispatch(base::Event(CHART_ATTACH));
    mChart->finalize();
}

void ChartContainer::setState(State state) {
    if (std::exchange(mState, state) == state) return;
    if (auto* control = chartControl()) control->setVisible(state == State::shown);
    customizeButton->setVisible(state == State::shown);
    periodsBar->setEnabled(!isLoading());
    shortcutsBar->setEnabled(state == State::shown);
    removeChild(*mBusyIndicator);
    removeChild(*mStatusLabel);
    if (state != State::shown) addChild(mStatusLabel);
    if (isLoading()) {
        addChild(mBusyIndicator);
        mStatusLabel->setText(base::localizedText(config::ViewResourceId::LbChartsLoading));
    }
    invalidateDisplay();
}

void ChartContainer::displayLoadingError(std::string text) {
    setState(State::failed);
    mStatusLabel->setText(std::move(text));
}

void ChartContainer::updateChartLabel(bool legendWanted, bool instrumentWanted) {
    if (legendWanted == mLegendWanted && instrumentWanted == mInstrumentWanted) return;
    mLegendWanted = legendWanted;
    mInstrumentWanted = instrumentWanted;
    commitChartLabel();
}

void ChartContainer::commitChartLabel() {
    auto* control = chartControl();
    if (!control) return;
    const auto hasLegend = [](const auto& indicator) { return indicator->showLegend(); };
    control->settings().showInstrumentLabel = mInstrumentWanted;
    control->settings().showLabel =
        mLegendWanted && std::ranges::any_of(control->elementsManager().getIndicatorElements(), hasLegend);
    control->updateLabel();
}

void ChartContainer::updateDisplayList(double width, double height) {
    setClip(base::Rect{0, 0, width, height});
    const double barHeight = getStyle("chartPaddingBottom").number();
    const double chartHeight = std::max(0.0, height - barHeight);
    if (auto* control = chartControl()) control->setLayoutBounds({0, 0, width, chartHeight});
    periodsBar->setLayoutBounds({0, height - barHeight, width, barHeight});
    layoutStatus(width, chartHeight);
    layoutButtons();
}

void ChartContainer::layoutStatus(double width, double height) {
    if (mState == State::shown) return;
    const double gap = stage::byDensity(5, 12, 16);
    const double textHeight = mStatusLabel->preferredHeight(), top = std::round((height - textHeight) / 2);
    if (!isLoading()) return mStatusLabel->setLayoutBounds({gap, top, width - 2 * gap, height - top});

    const double textWidth = mStatusLabel->preferredWidth();
    const double busyWidth = mBusyIndicator->preferredWidth(), busyHeight = mBusyIndicator->preferredHeight();
    const double left = std::round((width - busyWidth - gap - textWidth) / 2);
    mBusyIndicator->setLayoutBounds({left, std::round((height - busyHeight) / 2), busyWidth, busyHeight});
    mStatusLabel->setLayoutBounds({left + busyWidth + gap, top, textWidth, textHeight});
}

void ChartContainer::layoutButtons() {
    const double left = stage::byDevice({32, 12, 10, 10, 6}), top = stage::byDevice({26, 12, 10, 10, 6});
    const double side = getStyle("iconButtonSize").number();
    customizeButton->setLayoutBounds({left, top, side, side});
    shortcutsBar->setLayoutBounds({2 * left + side, top, shortcutsBar->preferredWidth(), side});
}

}  // namespace mobile
