/*
 * Draws a strip of date labels, strokes and ticks at the bars where a calendar field changes.
 * MarkersManager keeps those bars, setMarkerLevel chooses the field, and a new level or a history
 * update invalidates the display. The painting happens in updateDisplayList, which draws the lines
 * of the stripe and has drawMarkers place the labels and call drawStrokes for each span. After
 * finalize both the manager and the owner canvas are gone, so the methods that can still be called
 * test for one of them first.
 */
#include "chart/axis/HSeparatorRule.h"

#include <algorithm>
#include <cmath>

#include "chart/axis/MarkersManager.h"
#include "chart/host/ChartHistoryEvent.h"
#include "chart/labels/ChartDateFormatter.h"
#include "chart/labels/HRuleTwoBitmapLabel.h"
#include "chart/options/ChartOptionId.h"
#include "chart/paint/DrawUtils.h"
#include "config/options/Options.h"
#include "prices/Period.h"

namespace chart {
namespace {

MarkerLevel markerLevelFor(const prices::Period& period) {
    switch (period.getUnit()) {
        case prices::PeriodUnit::TICK:
            return MarkerLevel::MINUTE;
        case prices::PeriodUnit::MINUTE:
            // Bars of 5 minutes are marked at each new hour, bars of 30 minutes at each new day.
            return period.getLength() < 15 ? MarkerLevel::HOUR : MarkerLevel::DAY;
        case prices::PeriodUnit::HOUR:
            return MarkerLevel::DAY;
        case prices::PeriodUnit::DAY:
            return MarkerLevel::MONTH;
        default:
            return MarkerLevel::YEAR;
    }
}

}  // namespace

HSeparatorRule::HSeparatorRule(IRuleCanvas& canvas)
    : Rule(canvas, ScaleDealer::XDIR, ChartOptionId::HRuleTextColor, 0xFFFFFF),
      mMarkersManager(std::make_unique<MarkersManager>(canvas)),
      mDotLayer(stage::make<DisplayObject>()) {
    mDotLayer->setPointerEnabled(false);
    mHistoryUpdate =
        canvas.canvasComponent().subscribe(ChartHistoryEvent::UPDATE, [this](auto&) { invalidateDisplay(); });
    updateHeight();
}

HSeparatorRule::~HSeparatorRule() = default;

void HSeparatorRule::finalize() {
    mHistoryUpdate.end();
    // The manager holds a plain reference to the canvas, so it goes before the base class gives
    // the canvas up.
    mMarkersManager.reset();
    Rule::finalize();
}

void HSeparatorRule::createChildren() {
    if (ownerCanvas()) ownerCanvas()->canvasComponent().addChild(mDotLayer);
}

std::shared_ptr<RuleLabel> HSeparatorRule::createLabel() const {
    return stage::make<HRuleTopLabel>(labelFormat(), textColor());
}

void HSeparatorRule::onOptionChanged(std::string_view option) {
    Rule::onOptionChanged(option);
    if (option == ChartOptionId::TextFont) updateHeight();
}

void HSeparatorRule::updateMarkers() {
    if (mMarkersManager) mMarkersManager->updateMarkers();
    invalidateDisplay();
}

void HSeparatorRule::updateMarkerLevel(const prices::Period& period) {
    // A strip hidden by an empty level stays hidden when the period changes; setMarkerLevel with a
    // level shows it again.
    if (mShowMarkers) setMarkerLevel(markerLevelFor(period));
}

void HSeparatorRule::setMarkerLevel(std::optional<MarkerLevel> level) {
    if (!ownerCanvas()) return;
    mShowMarkers = level.has_value();
    if (level)
        mMarkersManager->setLevel(*level);
    else
        setVisibleLabelCount(0);
    invalidateDisplay();
    ownerCanvas()->invalidateArea();
}

void HSeparatorRule::updateHeight() {
    mBandHeight = measureLabel().getHeight() + 2 * TEXT_PADDING;
    setHeight(mBandHeight + STRIPE_WIDTH);
}

void HSeparatorRule::updateDisplayList(double width, double height) {
    if (!ownerCanvas()) return;
    validateBackground(width, height);
    // Cleared before the test below, so that hiding the markers also removes what was drawn.
    strokes().clear();
    mDotLayer->graphics().clear();
    const auto* converter = ownerCanvas()->converter();
    if (!mShowMarkers || !converter) return;

    const double top = mBandHeight + 2, bottom = mBandHeight + STRIPE_WIDTH - 1;
    setScaleRect({0, top, width, height - top});
    strokes().stroke(crispStroke(1, marksColor()));
    addStroke({0, bottom}, {width, bottom});
    strokes().stroke(crispStroke(1, axisColor(), base::Caps::square));
    addStroke({0, top}, {width, top});
    drawMarkers(*converter);
}

// A marker whose label would overlap the previous one is left out. Past the last one, strokes go on at the average
// distance.
void HSeparatorRule::drawMarkers(const IConverter& converter) {
    const int dotOption = config::Options::getInt(ChartOptionId::MarkersType);
    const bool withDots = (dotOption == 0 || dotOption == 2) && ownerCanvas()->canShowHistory() && visible();
    ChartDateFormatter formatter(dateFormat(mMarkersManager->level()));
    formatter.setDateConverter(ownerCanvas()->getDateConverter());

    const auto& markers = mMarkersManager->markers();
    const auto xOf = [&](int bar) { return std::ceil(converter.toScreenX(bar)); };
    // Markers ascend and so do their x positions, so a binary search finds the first one not left
    // of the canvas. The one before it, off screen, gives the start of the first span.
    auto marker = std::ranges::partition_point(markers, [&](int bar) { return xOf(bar) < 0; });
    const double startX = marker == markers.begin() ? 0 : xOf(marker[-1]);
    double lastX = startX, lastRight = -1;
    std::size_t shown = 0;
    for (; marker != markers.end() && xOf(*marker) <= width() && shown < MAX_LABEL_COUNT; ++marker) {
        const double x = xOf(*marker);
        // Tested before any text is formatted: a label centred at x cannot fit if x itself lies
        // within the previous label. A marker skipped here or below leaves shown and lastX
        // unchanged, so the next marker takes over its label object and its span.
        if (x <= lastRight) continue;
        auto& label = static_cast<DateRuleLabel&>(labelAt(shown));
        label.setDateString({formatter.format(converter.getXDateByPeriod(*marker))});
        const double left = converter.toScreenX(*marker) - label.getWidth() / 2.0;
        if (left <= lastRight) continue;

        label.setPosition({std::floor(left) + 1, height() - STRIPE_WIDTH - label.getHeight() + 2});
        drawStrokes(x, x - lastX);
        if (withDots) DrawUtils::drawBitmapCircle(mDotLayer->graphics(), {x, -1}, dotColor());
        lastRight = left + label.getWidth();
        lastX = x;
        ++shown;
    }
    setVisibleLabelCount(shown);

    // Three markers shown between -20 and 430 give a gap of 150; with none shown, or a smaller
    // average, it is 100.
    const double gap = std::max(shown > 0 ? std::trunc((lastX - startX) / static_cast<double>(shown)) : 0, 100.0);
    // With no marker shown and the last one at -250, fmod gives -50, so strokes fall at 50, 150
    // and so on, in step with that marker. The last call may lie past the right edge and still
    // adds the ticks before it.
    for (double x = lastX < 0 ? std::fmod(lastX, gap) : lastX; x < width();) drawStrokes(x += gap, gap);
}

// The ticks divide the span back to the previous marker.
void HSeparatorRule::drawStrokes(double x, double span) {
    const double top = mBandHeight + 2;
    if (x >= 0 && x < width()) addStroke({x, top}, {x, height() - 1});
    forEachTick(span, [&](double distance, int length) {
        if (const double at = x - distance; at >= 0 && at <= width()) addStroke({at, top}, {at, top + length});
    });
}

}  // namespace chart
