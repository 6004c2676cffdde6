/*
 * Draws the latest bid and ask of a history as horizontal lines, each with a tag on the price
 * axis, and if asked a further tag for an overlaid instrument. The two axis tags are made when the
 * element enters the price area, and nothing is drawn without them. Each redraw clears the shape
 * and sends one side after the other through the same steps: find the price, show or hide the tag,
 * draw the line. CustomPrice uses the last of these steps with a price of its own.
 */
#include "chart/elements/prices/MarketPrice.h"

#include "chart/axis/VScrollableRule.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/elements/IElementChart.h"
#include "chart/elements/ITagFactory.h"
#include "chart/frames/PriceUtils.h"
#include "chart/labels/VTag.h"
#include "chart/options/ChartOptionId.h"
#include "chart/paint/ColorUtils.h"
#include "chart/paint/DrawUtils.h"
#include "config/options/Options.h"
#include "prices/history/IHistoryPrice.h"

namespace chart {

using prices::PriceType;

namespace {

// The latest price of one side; none if the history does not show that side.
std::optional<double> latestPriceOfSide(const prices::IHistory& history, PriceType side) {
    // A history of one side answers only for that side, so a bid history yields no ask price and
    // the ask tag is hidden. A history of both sides must offer them separately.
    if (history.getPriceType() == side) return PriceUtils::getLatestPrice(history);
    const auto* ticks = dynamic_cast<const prices::IHistoryPrice*>(&history);
    if (!ticks || history.getPriceType() != PriceType::BOTH) return {};
    return PriceUtils::getLatestPrice(side == PriceType::ASK ? *ticks->askHistory() : *ticks->bidHistory());
}

}  // namespace

MarketPrice::MarketPrice() {
    mSelectable = false;
    updateOptions();
}

void MarketPrice::updateOptions() {
    using config::Options;
    setColor(Options::getUint(ChartOptionId::MarketPriceLineColor, DEFAULT_MARKET_PRICE_COLOR));
    mLineVisible = Options::getBoolean(ChartOptionId::ShowMarketPriceLine);
    mTagTextColor = Options::getUint(ChartOptionId::AxisTagTextColor, DEFAULT_TAG_COLOR);
    mTagBgColor = Options::getUint(ChartOptionId::AxisTagBgColor, DEFAULT_BACKGROUND_TAG_COLOR);
    mBackgroundColor = Options::getUint(ChartOptionId::ScaleBackgroundColor, Rule::DEFAULT_BACKGROUND_COLOR);
    mLineStyle = indicators::lineStyleFromCode(Options::getInt(ChartOptionId::MarketPriceLineStyle));
}

// Whichever option has changed, all of them are read again.
void MarketPrice::onOptionChanged(std::string_view) { updateOptions(); }

void MarketPrice::setSurface(std::shared_ptr<ISurface> surface) {
    BaseLine::setSurface(std::move(surface));
    mShape.place(mSurface, ChartElementContainerLayer::BOTTOM_LEVEL);
}

void MarketPrice::beforeAdd(IElementArea& area) {
    BaseLine::beforeAdd(area);
    // Outside the price area no tags are made, which later keeps `draw` from doing anything.
    if (!area.isPriceArea() || !area.getVRule()) return;
    // Goes through pointers to the members, so that a new tag is stored in the member itself. A
    // tag starts hidden, until a price is found for its side.
    for (auto* tag : {&mBidTag, &mAskTag}) {
        if (!*tag) {
            *tag = createTag(area);
            (*tag)->setVisibility(false);
        }
        area.getVRule()->addTag(*tag);
    }
}

std::shared_ptr<VTag> MarketPrice::createTag(IElementArea& area) const {
    const auto factory = area.elementChart().marketPriceTagFactory();
    // A factory that gives something other than a VTag is treated like no factory.
    auto tag = factory ? std::dynamic_pointer_cast<VTag>(factory->newInstance()) : nullptr;
    if (!tag) return std::make_shared<VTag>(tagType());
    tag->setLevel(levelOf(tagType()));  // a host's tag has a type of its own
    return tag;
}

void MarketPrice::beforeRemove(IElementArea& area) {
    BaseLine::beforeRemove(area);
    for (auto* tag : {&mBidTag, &mAskTag}) {
        if (*tag && area.getVRule()) area.getVRule()->removeTag(**tag);
        // Without its tag the element has no tagged axis, so a late redraw stops early.
        tag->reset();
    }
    removeOverlayLabel();
    mShape.remove();
}

void MarketPrice::createOverlayLabel(OverlayPrices overlay) {
    // A second call keeps the first overlay; to change it, remove the old one first.
    if (mOverlayTag || !area() || !area()->overlayRule()) return;
    mOverlay = std::move(overlay);
    mOverlayTag = std::make_shared<VTag>(TagType::PRICE_DATA, true);
    area()->overlayRule()->addTag(mOverlayTag);
}

void MarketPrice::removeOverlayLabel() {
    if (mOverlayTag && area() && area()->overlayRule()) area()->overlayRule()->removeTag(*mOverlayTag);
    // The tag and the price source are set and cleared together, because `draw` checks only the
    // tag before it calls the source.
    mOverlayTag.reset();
    mOverlay = nullptr;
}

const VScrollableRule* MarketPrice::taggedAxis() const { return mBidTag && area() ? area()->getVRule() : nullptr; }

void MarketPrice::draw() {
    const auto* converter = readyConverter();
    if (!converter || !elementHistory() || !taggedAxis()) return;
    mShape->graphics().clear();
    drawSide(*elementHistory(), PriceType::BID, *mBidTag, *converter, *taggedAxis());
    drawSide(*elementHistory(), PriceType::ASK, *mAskTag, *converter, *taggedAxis());
    if (mOverlayTag) drawOverlay();
    // With a history of both sides, the bid tag ends up above the ask tag where they overlap.
    area()->getVRule()->moveTagTop(elementHistory()->getPriceType() == PriceType::ASK ? *mAskTag : *mBidTag);
}

void MarketPrice::drawOverlay() {
    // The source is asked at each redraw. The overlay has its own scale, so it needs its own
    // converter and rule.
    const auto history = mOverlay();
    if (const auto* converter = area()->elementCanvas().overlayConverter(*history->getInstrument()))
        drawSide(*history, history->getPriceType(), *mOverlayTag, *converter, *area()->overlayRule());
}

void MarketPrice::drawSide(const prices::IHistory& history, PriceType side, VTag& tag, const IConverter& converter,
                           const VScrollableRule& axis) {
    // The length is checked first, so an empty history is never asked for a price and its tag is
    // hidden.
    const auto price = history.getLength() > 0 ? latestPriceOfSide(history, side) : std::nullopt;
    tag.setVisibility(price.has_value());
    if (price) updatePriceLine(side, *price, tag, converter, axis);
}

std::optional<double> MarketPrice::updatePriceLine(PriceType side, double price, VTag& tag,
                                                   const IConverter& converter, const VScrollableRule& axis) {
    // The position is rounded to a whole pixel, so 120.5 becomes 121. If that lies outside the
    // screen, the labels get OVERRUN_MIN instead, no line is drawn and the result is empty.
    const double exactY = roundHalfUp(converter.toScreenY(price));
    const bool inReach = DrawUtils::isPointInScreen({0, exactY}, converter);
    const double y = inReach ? exactY : DrawUtils::OVERRUN_MIN;
    // A line switched off by the options skips only the stroke; the tag is still updated and the
    // position returned.
    if (inReach && lineVisible()) {
        mShape->graphics().stroke(crispStroke(thickness(), lineColor()));
        DrawUtils::drawPatternLine(mShape->graphics(), {0, y}, {static_cast<double>(converter.width()), y},
                                   DrawUtils::styleToPattern(lineStyle(), thickness()));
    }
    updatePriceLineLabel(side, y);
    tag.setDisplayLevel(price);
    tag.update(y, mTagTextColor, tagBgColor(), converter, *axis.tagLabelFormatter());
    // The tint stays on an object until it is changed, so it must be cleared once the prices are
    // no longer old.
    for (auto* object : {mShape.operator->(), tag.displayObject().get()}) {
        if (area()->elementChart().hasOldPrices())
            ColorUtils::fade(*object, mBackgroundColor);
        else
            object->setTint(std::nullopt);
    }
    return inReach ? std::optional(y) : std::nullopt;
}

}  // namespace chart
