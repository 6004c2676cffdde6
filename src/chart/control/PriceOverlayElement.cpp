/*
 * Holds the history of a second instrument and offers it in several views: the chosen side, one
 * price per bar, or indexed like the main history. The adapted view is cached, and new settings or
 * a new history discard it. Loading and extending are tracked by flags and counters that the
 * registry reads before it asks for older bars. Drawing, pointing and moving of the label share
 * the overlay's converter, which maps bars and prices to pixels.
 */
#include "chart/control/PriceOverlayElement.h"

#include <algorithm>
#include <cctype>

#include "chart/commands/ContextMenuWrapper.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/ElementGeometry.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/elements/labels/TextLabel.h"
#include "chart/frames/PriceUtils.h"
#include "chart/host/ChartsBundle.h"
#include "chart/paint/FontUtils.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "prices/history/IHistoryPriceBar.h"

namespace chart {

using base::Point;
using prices::HistoryInfo;
using prices::PriceType;

namespace {

// A source that is not in the table is named as the close price.
std::string priceSourceText(const HistoryInfo& source) {
    constexpr std::pair<std::string_view, std::string_view> texts[]{
        {HistoryInfo::SOURCE_OPEN, "StrOpen"},     {HistoryInfo::SOURCE_HIGH, "StrHigh"},
        {HistoryInfo::SOURCE_LOW, "StrLow"},       {HistoryInfo::SOURCE_TYPICAL, "StrTypical"},
        {HistoryInfo::SOURCE_MEDIAN, "StrMedian"}, {HistoryInfo::SOURCE_WEIGHTED, "StrWeighted"},
    };
    const auto found = std::ranges::find(texts, source.sourceId(), [](const auto& row) { return row.first; });
    return ChartsBundle::text(found == std::end(texts) ? "StrClose" : found->second);
}

// Where in its bar a value of the line is drawn.
double alignmentOffset(const prices::IHistoryTick& ticks) {
    using enum prices::TickPeriodAlign;
    // In units of bars: the value of bar 10 is drawn at 9.5 when aligned to the open, at 10.5 when
    // aligned to the close, and otherwise at 10.
    return ticks.getTickAlign() == Open ? -0.5 : ticks.getTickAlign() == Close ? 0.5 : 0;
}

}  // namespace

PriceOverlayElement::PriceOverlayElement(PriceOverlaySettings settings, ChartArea& area)
    : mSettings(std::move(settings)) {
    assignArea(area);
    // An overlay in an area of its own cannot be selected.
    mSelectable = area.areaType() == ChartAreaType::Price;
    setName(mSettings.instrument->getName());
}

ChartArea* PriceOverlayElement::chartArea() const {
    auto* own = static_cast<ChartArea*>(area());
    // An area without a control counts as removed, so callers need just one null test before they
    // use either.
    return own && own->chartCtrl() ? own : nullptr;
}

void PriceOverlayElement::setSettings(PriceOverlaySettings settings) {
    mSettings = std::move(settings);
    // The cached view was built for the former side and price source.
    mAdaptedHistory.reset();
    if (auto* own = chartArea()) own->getCanvas().postloadOverlayHistory(*this);
}

// Starts the bookkeeping of extensions afresh, since the counts belong to the former history. The
// loading flag is left to the caller, which sets it next.
void PriceOverlayElement::setHistory(prices::HistoryRef history) {
    mHistory = std::move(history);
    mAdaptedHistory.reset();
    mExtending = false;
    mEmptyResponseCount = mExtendRequests = 0;
    setElementHistory(mHistory);
}

std::string PriceOverlayElement::description() const {
    auto text = mSettings.instrument->getName() + "(" +
                ChartsBundle::text(mSettings.marketSide == PriceType::ASK ? "RadioOverlayAsk" : "RadioOverlayBid");
    // The opening bracket comes from above; both branches have to close it.
    text += mSettings.showInPriceArea ? ", " + priceSourceText(mSettings.historyType) + ")" : ")";
    return mLoading ? ChartsBundle::text("StrOverlayLoading", {text}) : text;
}

bool PriceOverlayElement::visible() const {
    return chartArea() && std::ranges::none_of(chartArea()->indicatorElements(), [&](const auto& element) {
               const auto& instance = *element->instance();
               return element->isVisible() && ChartCanvas::candleGroupOf(instance) &&
                      instance.source()->getInstrument()->getName() == mSettings.instrument->getName();
           });
}

OverlayLook PriceOverlayElement::look() const {
    using Settings = PriceOverlaySettings;
    // In the price area each bar is reduced to one price, so only a line is possible. Elsewhere a
    // bar history is drawn with its bars.
    return {.asLine = mSettings.showInPriceArea || mHistory->getType() != prices::HistoryType::BAR,
            .lineColor = mSettings.getColor(Settings::CLR_LINE),
            .lineWidth = mSettings.lineWidth,
            .ascendingColor = mSettings.getColor(Settings::CLR_ASC_CANDLE),
            .descendingColor = mSettings.getColor(Settings::CLR_DESC_CANDLE),
            .closeColor = mSettings.closeColor(),
            .highColor = mSettings.getColor(Settings::CLR_HIGH_LINE),
            .lowColor = mSettings.getColor(Settings::CLR_LOW_LINE)};
}

// ---- Views of the history

prices::HistoryRef PriceOverlayElement::outputRootHistory() const {
    const bool ask = mSettings.marketSide == PriceType::ASK;
    // Bars and ticks both carry two sides, from which the market side picks one. A history of
    // another kind has no sides and is returned whole.
    if (const auto* bars = dynamic_cast<const prices::IHistoryPriceBar*>(mHistory.get()))
        return ask ? bars->askHistory() : bars->bidHistory();
    if (const auto* ticks = dynamic_cast<const prices::IHistoryPrice*>(mHistory.get()))
        return ask ? ticks->askHistory() : ticks->bidHistory();
    return mHistory;
}

prices::HistoryRef PriceOverlayElement::outputHistory() const {
    const auto root = outputRootHistory();
    // Only bars need reducing to a single price; other histories pass through unchanged.
    if (!mSettings.showInPriceArea || root->getType() != prices::HistoryType::BAR) return root;
    return PriceUtils::createHistoryWrapper(root, mSettings.historyType.sourceId());
}

const std::shared_ptr<HistoryAdapterBase>& PriceOverlayElement::createPriceAreaOutput() const {
    const auto main = area()->elementChart().getHistory();
    // The cache is checked against the main history alone. Whatever else alters the output must
    // reset `mAdaptedHistory`, as `setSettings` and `setHistory` do.
    if (!mAdaptedHistory || mAdaptedHistory->mainHistory() != main)
        mAdaptedHistory = HistoryAdapterRegistry::getAdapter(main, outputHistory(), outputRootHistory());
    return mAdaptedHistory;
}

std::shared_ptr<HistoryAdapterBase> PriceOverlayElement::createTableOutput() const {
    const auto main = area()->elementChart().getHistory();
    const auto mainTicks = std::dynamic_pointer_cast<prices::IHistoryPrice>(main);
    // Two tick histories are combined by a special adapter, which is given the market side itself.
    // Other pairs use the registry's adapter, and without a main history there is no table output.
    if (const auto* ticks = dynamic_cast<const prices::IHistoryPrice*>(mHistory.get()); ticks && mainTicks)
        return std::make_shared<OverlayPriceHistoryTableAdapter>(mainTicks, *ticks, mSettings.marketSide);
    return main ? HistoryAdapterRegistry::getAdapter(main, outputRootHistory()) : nullptr;
}

// ---- Loading

void PriceOverlayElement::setHistoryLoading(bool loading) {
    mLoading = loading;
    // A new load gives the overlay its full number of attempts again.
    if (loading) mEmptyResponseCount = 0;
    auto* own = chartArea();
    if (!own) return;
    own->getCanvas().postloadOverlayHistory(*this);
    // The vertical fit is put off with `callLater` rather than done inside this notice, and only
    // follows the end of a load.
    if (!loading) own->callLater([own] { own->fitVertically(); });
}

void PriceOverlayElement::setHistoryExtending(bool extending) {
    // A repeated call with the same value is ignored, so an extension that is reported as ended
    // twice is counted once.
    if (std::exchange(mExtending, extending) == extending) return;
    // An empty history has no first bar to ask, so -1 stands for it.
    const int zeroSerial = mHistory->getLength() > 0 ? mHistory->getSerial(0) : -1;
    if (extending) {
        mHistoryZeroSerial = zeroSerial;
        return;
    }
    // The serial of the first bar shows whether older bars came. If it was 500 at the start and is
    // still 500, the count rises by one; if it is now 480, the count returns to 0.
    mEmptyResponseCount = zeroSerial != mHistoryZeroSerial ? 0 : mEmptyResponseCount + 1;
    // This one rises even when bars did come, as long as the overlay still begins later than the
    // main history. Reaching the main history's start resets it.
    mExtendRequests = isExtendRequired() ? mExtendRequests + 1 : 0;
    if (auto* own = chartArea()) own->getCanvas().postloadOverlayHistory(*this);
}

bool PriceOverlayElement::isExtendRequired() const {
    const auto main = area() ? area()->elementChart().getHistory() : nullptr;
    // Both lengths are tested first, because bar 0 exists only in a history that is not empty.
    return main && main->getLength() > 0 && mHistory->getLength() > 0 && mHistory->getDate(0) > main->getDate(0);
}

// ---- The label

const IConverter& PriceOverlayElement::overlayConverter() const {
    // When the canvas has no converter for this instrument, the surface's own is used.
    const auto* own = area()->elementCanvas().overlayConverter(*mSettings.instrument);
    return own ? *own : *mSurface->getConverter();
}

void PriceOverlayElement::draw() {
    if (isRemoved() || !readyConverter()) return;
    if (!mSettings.showLabel || !mSettings.showInPriceArea || mLoading || !visible()) {
        // The connector is a shape of its own beside the label, so hiding has to remove both.
        mConnector.remove();
        return removeLabel();
    }
    if (!mLabel) {
        base::TextFormat format;
        FontUtils::updateTextFormat(DEFAULT_LABEL_FONT, format);
        createLabel(LABEL_COLOR, format);
    }
    attachLabel();
    mConnector.place(mSurface, ChartElementContainerLayer::BOTTOM_LEVEL);
    mLabel->setText(description());
    mLabel->setPosition(roundedPoint(mLabelOffset));
    drawConnector();
    mLabel->draw();
}

// It points at the nearest bar with a price, or else at the one that it pointed at before.
void PriceOverlayElement::drawConnector() {
    // The middle of the label, on a whole pixel: x 150 and width 81 give 190.5, which rounds to
    // 191.
    const double anchorX = roundHalfUp(mLabel->x() + mLabel->getWidth() / 2.0);
    // Right of the last bar of the output the search starts at that last bar.
    const int below = std::min(overlayConverter().barAt(anchorX), createPriceAreaOutput()->getLength() - 1);
    // From bar 20 this tries 20, 19, 21, 18, 22 and so on up to 16 and 24; at equal distance the
    // earlier bar wins. If none has a price, `mConnectorBar` keeps its value.
    for (const int step : {0, -1, 1, -2, 2, -3, 3, -4, 4}) {
        if (!pointOfBar(below + step)) continue;
        mConnectorBar = below + step;
        break;
    }
    auto& graphics = mConnector->graphics();
    // Cleared before the test below, so that no old line remains when there is no target.
    graphics.clear();
    const auto target = pointOfBar(mConnectorBar);
    if (!target) return;
    // Screen y grows downwards, so a greater y of the target means that the label is above it. The
    // connector then starts at the label's bottom edge, otherwise near its top.
    const bool isAbove = target->y > mLabel->y();
    mLabel->setLocation(isAbove ? Location::TOP : Location::BOTTOM);
    graphics.stroke(crispStroke(CONNECTOR_WIDTH, LABEL_COLOR));
    DrawUtils::drawPatternLine(graphics, {anchorX, mLabel->y() + (isAbove ? mLabel->getHeight() : 1)},
                               roundedPoint(*target), {}, {}, DrawUtils::screenWithOverrun(overlayConverter()));
}

std::optional<Point> PriceOverlayElement::pointOfBar(int bar) const {
    const auto* ticks = dynamic_cast<const prices::IHistoryTick*>(createPriceAreaOutput().get());
    // Bars without data, and outputs that are not ticks, give no point; callers treat that as a
    // gap.
    if (!ticks || !ticks->hasData(bar)) return {};
    return overlayConverter().toScreen({bar + alignmentOffset(*ticks), ticks->getTick(bar)});
}

void PriceOverlayElement::move(int bars, double price, ElementPart part) {
    const auto* converter = readyConverter();
    if (part != LinePart::LABEL || !converter) return;
    // The pixel offset is turned into a bar and a price, shifted there and turned back, because
    // the drag arrives in bars and price. Only the label can be moved.
    mLabelOffset = converter->toScreen(
        {converter->fromScreenXFloat(mLabelOffset.x) + bars, converter->fromScreenY(mLabelOffset.y) + price});
}

void PriceOverlayElement::onShowLabel(bool show) {
    // A label that is shown again starts from its first position, not from where it was dragged
    // to.
    if (show) mLabelOffset = firstLabelPosition;
    LabeledChartElement::onShowLabel(show);
}

// ---- Pointing

bool PriceOverlayElement::hit(double x, double y) {
    if (!readyConverter() || !visible()) return false;
    // Both labels are tested before the plot's bounds, so they can be hit outside the plot too.
    // The canvas is asked by text, which therefore has to match `description` exactly.
    if (chartArea()->getCanvas().hitElementLabel(description(), x, y) || hitLabel({x, y})) return true;
    if (!isOnPlot({x, y}, overlayConverter())) return false;
    return createPriceAreaOutput()->getType() == prices::HistoryType::BAR ? hitBar({x, y}) : hitLine({x, y});
}

// Tests the segment of the line that lies above or below the point.
bool PriceOverlayElement::hitLine(Point point) const {
    // The cast to a reference throws for an output without ticks; `hit` sends bar histories to
    // `hitBar` instead.
    const auto& ticks = dynamic_cast<const prices::IHistoryTick&>(*createPriceAreaOutput());
    // The offset is taken off before rounding down. With close alignment a point at 10.2 gives 9.7
    // and so bar 9, whose segment runs from 9.5 to 10.5.
    const int left = wholePart(std::floor(overlayConverter().fromScreenXFloat(point.x) - alignmentOffset(ticks)));
    const auto a = pointOfBar(left), b = pointOfBar(left + 1);
    // A missing end means a gap in the line, which cannot be hit.
    return a && b && std::abs(MathUtils::getDistanceToLine(*a, *b, point)) < hitDistance();
}

bool PriceOverlayElement::hitBar(Point point) const {
    const auto& bars = *createPriceAreaOutput();
    const auto& converter = overlayConverter();
    const int bar = converter.barAt(point.x);
    // The maximum has the smaller y, so it bounds the bar from above. The whole height from high
    // to low counts, whatever the candle's body.
    return bars.hasData(bar) && point.y >= converter.toScreenY(bars.getMaximum(bar)) &&
           point.y <= converter.toScreenY(bars.getMinimum(bar));
}

ElementPart PriceOverlayElement::getHitPart(double x, double y) {
    if (!readyConverter()) return noPart;
    // This does not test the line again: a point off the label is taken as the whole element.
    return hitLabel({x, y}) ? LinePart::LABEL : LinePart::WHOLE;
}

void PriceOverlayElement::select(bool on) {
    LabeledChartElement::select(on);
    // The prices are painted by the canvas, so the area has to be repainted to show the selection.
    if (auto* own = chartArea()) own->invalidate();
}

void PriceOverlayElement::beforeRemove(IElementArea& area) {
    LabeledChartElement::beforeRemove(area);
    // `mConnector` belongs to this class, so it is removed here in addition to what the base class
    // does.
    mConnector.remove();
}

// ---- The menu

void PriceOverlayElement::buildContextMenu(ContextMenuWrapper& menu) {
    LabeledChartElement::buildContextMenu(menu);
    if (!chartArea()) return;
    auto* control = chartArea()->chartCtrl();
    const auto instrument = mSettings.instrument->getName();
    for (const bool show : {true, false}) {
        // At most one of the two items is visible: while the volume is shown, `show` differs from
        // that state only for the hiding item.
        menu.addItem({.id = show ? MENU_ITEM_SHOW_VOLUME : MENU_ITEM_HIDE_VOLUME,
                      .caption = ChartsBundle::text(show ? "ChartsShowVolume" : "ChartsHideVolume"),
                      .handler = menuHandler([=](IElementArea&) { control->showVolume(instrument, show); }),
                      .separatorBefore = true,
                      .visible = control->isVolumeSupported() && show != control->isInstrVolumeVisible(instrument),
                      .beforeId = MENU_ITEM_ELEMENTS});
    }
}

std::string PriceOverlayElement::getMenuItemCaption(int id) const {
    // Any id other than the change item gets the caption for removal.
    return id == MENU_ITEM_CHANGE ? loadStringWithName("ChartsOverlayProperties") : ChartsBundle::text("BtnRemove");
}

}  // namespace chart
