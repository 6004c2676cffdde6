/*
 * Shows one chart together with its period bar, shortcuts, buttons and loading status, and lays
 * them all out. The chart control is made later than the container and can be finalized before it,
 * so the methods fetch it through `chartControl` and cope with null. `setState` decides what is
 * visible and enabled, while the wishes for labels and the share button are remembered and
 * combined with that state. `releaseFromCache` announces the withdrawal, resets the tool and
 * finalizes the chart.
 */
#include "mobile/chart/screen/ChartContainer.h"

#include <algorithm>
#include <cmath>

#include "base/LocalizedText.h"
#include "chart/control/ChartCanvas.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/screen/ChartContainerEvent.h"
#include "mobile/chart/screen/ChartPeriods.h"
#include "mobile/chart/tags/ColorSchemeTools.h"
#include "mobile/chart/tools/MobileChartState.h"
#include "stage/Bitmap.h"
#include "stage/Events.h"
#include "stage/Stage.h"
#include "stage/controls/BusyIndicator.h"
#include "stage/controls/Button.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"
#include "ui/controls/IconButtonBar.h"

namespace mobile {

namespace {

constexpr double periodBarRightPadding = 3;  // only where the bar wants more room than there is

std::shared_ptr<stage::Button> makeChartIconButton(std::string id, std::string styleName) {
    auto button = stage::make<stage::Button>();
    button->setId(std::move(id));
    button->setStyleName(std::move(styleName));
    return button;
}

// A bar size that is not in the table is returned as it is, so the picture's caption still names
// the period.
std::string chartPeriodName(const std::string& barSize) {
    const auto* found = std::ranges::find(chartPeriods, barSize, &ChartPeriod::barSize);
    return found == chartPeriods.end() ? barSize : base::localizedText(found->nameTextId);
}

}  // namespace

// The bars and buttons exist from here on, so they can be set up before `createChildren` adds
// them. The busy indicator and the status label are added and removed by `setState`.
ChartContainer::ChartContainer()
    : periodsBar(stage::make<stage::ButtonBar>()),
      shortcutsBar(stage::make<ui::IconButtonBar>()),
      customizeButton(makeChartIconButton("customizeButton", "chartCustomizeButton")),
      shareButton(makeChartIconButton("shareButton", "chartShareButton")),
      calloutContainer(stage::make<stage::Component>()),
      mBusyIndicator(stage::make<stage::BusyIndicator>()),
      mStatusLabel(stage::make<stage::Label>()) {
    addStyleType("ChartContainer");
    periodsBar->setId("periodsBar");
    periodsBar->setStyleName("chartPeriodsButtonBar");
    periodsBar->setRequireSelection(true);
    shortcutsBar->setId("shortcutsBar");
    shortcutsBar->setStyleName("chartShortcutsButtonBar");
    mStatusLabel->setStyleName("chartLoadingLabel");
}

ChartContainer::~ChartContainer() = default;

stage::StyleValue ChartContainer::schemeStyle(std::string_view name) const {
    return getStyle(ColorSchemeTools::getStyleNameInScheme(name));
}

void ChartContainer::createChildren() {
    if (const auto colour = schemeStyle("color")) setStyle("color", colour);
    mBackground = stage::Bitmap::of(schemeStyle("backgroundImage"));
    // Index 0 puts the background beneath everything else. It is optional, so later code has to
    // allow for null.
    if (mBackground) addChildAt(mBackground, 0);
    addChild(periodsBar);
    addChild(shortcutsBar);
    addChild(customizeButton);
    addChild(shareButton);
    addChild(calloutContainer);
}

// ---- the chart control

chart::ChartControl* ChartContainer::chartControl() const {
    // Null both before the control is made and after it is finalized. `mChart` alone does not
    // tell, as it stays set after a release.
    return mChart && !mChart->control()->isFinalized() ? mChart->control().get() : nullptr;
}

void ChartContainer::createChartControl() {
    // A second call does nothing. This holds after `releaseFromCache` too, which leaves `mChart`
    // set.
    if (mChart) return;
    mChart = MobileChartModule::instance().createControl();
    auto& control = *mChart->control();
    listenForDoubleTaps(control);
    // The state may have been set before there was a control, so it is applied here as well.
    control.setVisible(mState == State::shown);
    // Places the view right above the background, if there is one, and thus below the bars and
    // buttons.
    addChildAt(mChart->view(), mBackground ? 1 : 0);
    control.validateProperties();  // creates the price area
    // The share button follows the bottom of the price area.
    keep(control.getPriceArea()->getCanvas().subscribe(stage::resize,
                                                       [this](base::Event&) { invalidateDisplay(); }));
    // Applies the label wishes that `updateChartLabel` may have stored while there was no control.
    commitChartLabel();
    invalidateDisplay();
}

// Two taps of a drawing tool are a double click, too.
void ChartContainer::listenForDoubleTaps(chart::ChartControl& control) {
    keep(control.subscribe(stage::mouseDown, [this, &control](base::Event&) {
        const auto state = control.getState();
        const bool hasTool = MobileChartState::isDrawingTool(state) || state == chart::ChartState::RULER;
        // Counts successive presses without a tool, up to 2. If a press with a tool finishes a
        // drawing, the count is 0; the next press makes it 1, so a double click formed by these
        // two does not toggle the maximized view.
        mPlainTaps = hasTool ? 0 : std::min(2, mPlainTaps + 1);
    }));
    keep(control.subscribe(stage::doubleClick, [this](base::Event&) {
        if (mPlainTaps == 2) dispatch(ChartContainerEvent(ChartContainerEvent::CHART_TOGGLE_MAXIMIZED));
    }));
}

// `WITHDRAWN` goes out even if there is no chart. The other steps need a live control, so
// `finalize` comes last.
void ChartContainer::releaseFromCache() {
    dispatch(base::Event(WITHDRAWN));
    auto* control = chartControl();
    if (!control) return;
    control->dispatch(base::Event(CHART_ATTACH));
    control->setState(chart::ChartState::DEFAULT);  // the tools are shared with the next chart
    mChart->finalize();
}

// ---- loading

void ChartContainer::setState(State state) {
    // `exchange` stores the new state and returns the old one. Setting the same state again
    // changes nothing.
    if (std::exchange(mState, state) == state) return;
    const bool shown = state == State::shown;
    if (auto* control = chartControl()) control->setVisible(shown);
    customizeButton->setVisible(shown);
    shareButton->setVisible(shown && mHasShareButton);
    periodsBar->setEnabled(!isLoading());
    shortcutsBar->setEnabled(shown);  // all shortcuts need a history
    // Both are taken out first and added back as the new state needs. From loading to failed, the
    // label returns and the busy indicator stays away.
    removeChild(*mBusyIndicator);
    removeChild(*mStatusLabel);
    if (!shown) addChild(mStatusLabel);
    if (isLoading()) {
        addChild(mBusyIndicator);
        mStatusLabel->setText(base::localizedText(config::ViewResourceId::LbChartsLoading));
    }
    invalidateDisplay();
}

// The text is set outside `setState`, so a second failure in a row still replaces the message of
// the first.
void ChartContainer::displayLoadingError(std::string text) {
    setState(State::failed);
    mStatusLabel->setText(std::move(text));
}

// ---- labels and sharing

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
    // The legend needs both the wish and at least one indicator that shows a legend; with no
    // indicators `any_of` is false.
    control->settings().showLabel =
        mLegendWanted && std::ranges::any_of(control->elementsManager().getIndicatorElements(), hasLegend);
    control->updateLabel();
}

// Uses the same two conditions as `setState`, so the order of the two calls does not matter.
void ChartContainer::setHasShareButton(bool has) {
    mHasShareButton = has;
    shareButton->setVisible(has && mState == State::shown);
}

// Draws the live chart at the size of the stage, with its label and watermark set for the picture,
// then returns it to its usual size. The result is an empty image if there is no chart, period,
// instrument or stage.
base::Image ChartContainer::saveAsImage() {
    auto* control = chartControl();
    if (!control || !control->period() || !control->instrument() || !stage()) return {};
    auto& settings = control->settings();
    const auto watermark = schemeStyle("watermarkImage");
    if (watermark.image()) settings.watermark = {watermark.image()->name, nullptr};
    settings.priceAreaLabel =
        control->instrument()->getName() + ", " + chartPeriodName(control->period()->barSize());
    settings.showInstrumentLabel = true;
    // Has to be read before `setLayoutSize`, or the size of the stage would be restored instead.
    const base::Size usualSize{control->width(), control->height()};
    control->setLayoutSize(stage()->width(), stage()->height());
    auto picture = control->drawToBitmap();

    control->setLayoutSize(usualSize.width, usualSize.height);
    settings.watermark = {};
    settings.priceAreaLabel.reset();
    // Recomputes the label flags from the remembered wishes, which undoes the instrument label
    // forced on for the picture.
    commitChartLabel();
    return picture;
}

// ---- layout

void ChartContainer::updateDisplayList(double width, double height) {
    setClip(base::Rect{0, 0, width, height});
    if (mBackground) mBackground->setLayoutBounds({0, 0, width, height});
    const auto padding = [this](std::string_view name) { return getStyle(name).number(); };
    const double left = padding("chartPaddingLeft"), top = padding("chartPaddingTop");
    // The bottom padding is also the height of the period bar. At a height of 600 with no top
    // padding and a bottom padding of 40, the chart is 560 high and the bar starts at 560.
    const double barHeight = padding("chartPaddingBottom");
    // `max` keeps the size from becoming negative when the container is smaller than its paddings,
    // as it can be early in a layout.
    const base::Rect room{left, top, std::max(0.0, width - left - padding("chartPaddingRight")),
                          std::max(0.0, height - top - barHeight)};
    if (auto* control = chartControl()) control->setLayoutBounds(room);
    // A bar that prefers 340 in a width of 300 gets 297; one that fits gets the full width.
    const double barWidth = width < periodsBar->preferredWidth() ? width - periodBarRightPadding : width;
    periodsBar->setLayoutBounds({0, height - barHeight, barWidth, barHeight});
    if (mState != State::shown) layoutStatus(room);
    // Comes after the chart has its bounds, because the share button is placed by the price area.
    // When the canvas resizes later, the listener from `createChartControl` asks for another pass.
    layoutButtons(height);
}

void ChartContainer::layoutStatus(const base::Rect& room) {
    const double gap = stage::byDensity(12, 18, 24);
    const double textHeight = mStatusLabel->preferredHeight();
    const double top = room.y + std::round((room.height - textHeight) / 2);
    // An error text gets the width between two gaps and all the height below its first line, so a
    // long message can wrap downwards.
    if (!isLoading()) return mStatusLabel->setLayoutBounds({gap, top, room.width - 2 * gap, room.height - top});

    const double textWidth = mStatusLabel->preferredWidth();
    const double busyWidth = mBusyIndicator->preferredWidth(), busyHeight = mBusyIndicator->preferredHeight();
    // Centres the indicator, gap and text as one group. In a room 300 wide at x 0, with widths of
    // 20, 12 and 68, `left` is 100 and the text starts at 132.
    const double left = room.x + std::round((room.width - busyWidth - gap - textWidth) / 2);
    mBusyIndicator->setLayoutBounds(
        {left, room.y + std::round((room.height - busyHeight) / 2), busyWidth, busyHeight});
    mStatusLabel->setLayoutBounds({left + busyWidth + gap, top, textWidth, textHeight});
}

void ChartContainer::layoutButtons(double height) {
    const double left = stage::byDevice({.phone = {10, 10, 32}, .tablet = {6, 10, 12}}),
                 top = stage::byDevice({.phone = {10, 10, 26}, .tablet = {6, 10, 12}});
    const double side = getStyle("iconButtonSize").number();
    customizeButton->setLayoutBounds({left, top, side, side});
    // Leaves the same space after the customize button as before it: with `left` 10 and `side` 30
    // the button ends at 40 and the shortcuts start at 50.
    shortcutsBar->setLayoutBounds({2 * left + side, top, shortcutsBar->preferredWidth(), side});

    // Without a chart the share button is placed from the bottom of the container.
    double bottom = height;
    if (const auto* control = chartControl()) {
        const auto& canvas = control->getPriceArea()->getCanvas();
        // The canvas is nested inside the chart's view, so its lower edge goes through global
        // coordinates to become a position in this container.
        bottom = globalToLocal(canvas.localToGlobal({0, canvas.height()})).y;
    }
    shareButton->setLayoutBounds({left, bottom - stage::byDensity(1, 1, 2) - side, side, side});
}

}  // namespace mobile
