/*
 * Shows a single price as a line with a tag on the axis, and lets it be dragged. Every change goes
 * through updatePrice, which stores side and price and redraws. Drawing records where the line
 * lies, and the hit test reads that position. A drag also notifies the listeners, after the new
 * price is in place.
 */
#include "chart/elements/prices/CustomPrice.h"

#include <algorithm>
#include <ranges>

#include "chart/elements/labels/TextLabel.h"
#include "chart/elements/lines/Line.h"
#include "chart/labels/VTag.h"

namespace chart {

namespace {

struct CustomPriceLook {
    base::Colour colour;
    std::string_view askCaption, bidCaption;
};

// Indexed by the code of the type, so the rows must keep the order of those codes.
constexpr CustomPriceLook customPriceLooks[]{
    {CustomPrice::ENTRY_PRICE_COLOR, "LbEntryB", "LbEntryS"},
    {CustomPrice::STOP_PRICE_COLOR, "LbStop", "LbStop"},
    {CustomPrice::LIMIT_PRICE_COLOR, "LbLimit", "LbLimit"},
};

}  // namespace

CustomPrice::CustomPrice(CustomPriceType type)
    : MarketPriceExt(true, customPriceLooks[code(type)].askCaption, customPriceLooks[code(type)].bidCaption),
      mCustomPriceType(type) {
    mSelectable = true;
}

base::Colour CustomPrice::lineColor() const { return customPriceLooks[code(mCustomPriceType)].colour; }

void CustomPrice::updatePrice(bool isBid, double price) {
    mIsBid = isBid;
    mPriceValue = price;
    draw();
}

void CustomPrice::addPriceListener(ICustomPriceListener* listener) {
    // A listener added twice is called once. The list does not own it, so it must be removed
    // before it is destroyed.
    if (std::ranges::count(mListeners, listener) == 0) mListeners.push_back(listener);
}

void CustomPrice::removePriceListener(ICustomPriceListener* listener) { std::erase(mListeners, listener); }

void CustomPrice::draw() {
    const auto* converter = readyConverter();
    if (!converter || !taggedAxis()) return;
    mShape->graphics().clear();
    // Reset before the early return, so a hidden line cannot be hit at its former place.
    mLineY.reset();
    mBidTag->setVisibility(isVisible() && mIsBid);
    mAskTag->setVisibility(isVisible() && !mIsBid);
    if (mLabel) mLabel->setVisible(isVisible());
    if (!isVisible()) return;
    mLineY = updatePriceLine(mIsBid ? prices::PriceType::BID : prices::PriceType::ASK, mPriceValue,
                             mIsBid ? *mBidTag : *mAskTag, *converter, *taggedAxis());
}

bool CustomPrice::hit(double x, double y) {
    const auto* converter = readyConverter();
    return converter && mLineY == y &&
           Line::hitLineElement({x, y}, {0, y}, {static_cast<double>(converter->width()), y});
}

ElementPart CustomPrice::getHitPart(double, double) { return readyConverter() ? LinePart::WHOLE : noPart; }

void CustomPrice::move(int, double price, ElementPart) {
    // A listener may let go of the last reference to this price.
    const auto keepAlive = shared_from_this();
    // `price` is a difference: 1.10 moved by 0.02 gives 1.12.
    updatePrice(mIsBid, mPriceValue + price);
    // Listeners may add or remove others while they are called. The copy keeps the loop valid, and
    // the check skips those removed meanwhile.
    const auto listeners = mListeners;
    for (auto* listener : listeners | std::views::reverse) {
        if (std::ranges::count(mListeners, listener) > 0)
            listener->onCustomPriceChange(mCustomPriceType, mPriceValue);
    }
}

}  // namespace chart
