// The line at the latest price of the chart, with a tag on the price axis for each side that the chart shows.
#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "chart/elements/SurfaceShape.h"
#include "chart/elements/lines/BaseLine.h"
#include "chart/labels/TagType.h"
#include "indicators/LineStyle.h"
#include "prices/PriceType.h"

namespace chart {

class VTag;

class MarketPrice : public BaseLine {
public:
    static constexpr base::Colour DEFAULT_MARKET_PRICE_COLOR = 0x46A3FF, DEFAULT_TAG_COLOR = 0x000000,
                                  DEFAULT_BACKGROUND_TAG_COLOR = 0xB2D0FC;

    MarketPrice();

    const ElementType& type() const override { return ElementType::MARKETPRICE; }
    bool isVisible() const override { return true; }
    void setSurface(std::shared_ptr<ISurface> surface) override;
    void beforeAdd(IElementArea& area) override;
    void beforeRemove(IElementArea& area) override;
    void draw() override;

    // A further line with a tag on the overlay's axis. The function gives the side of the overlay that is shown.
    using OverlayPrices = std::function<std::shared_ptr<prices::IHistory>()>;
    void createOverlayLabel(OverlayPrices overlay);
    void removeOverlayLabel();

protected:
    virtual bool lineVisible() const { return mLineVisible; }
    virtual indicators::LineStyle lineStyle() const { return mLineStyle; }
    virtual base::Colour lineColor() const { return getColor(); }
    virtual TagType tagType() const { return TagType::PRICE_DATA; }
    virtual base::Colour tagBgColor() const { return mTagBgColor; }
    virtual void updatePriceLineLabel(prices::PriceType /*side*/, double /*y*/) {}
    void onOptionChanged(std::string_view option) override;

    // Draws the line at the price, moves the tag there and gives the y; none if it is far outside the area.
    std::optional<double> updatePriceLine(prices::PriceType side, double price, VTag& tag,
                                          const IConverter& converter, const VScrollableRule& axis);

    const VScrollableRule* taggedAxis() const;  // null while there are no tags

    SurfaceShape mShape;
    std::shared_ptr<VTag> mBidTag, mAskTag;  // null outside a price area

private:
    void updateOptions();
    std::shared_ptr<VTag> createTag(IElementArea& area) const;
    void drawSide(const prices::IHistory& history, prices::PriceType side, VTag& tag, const IConverter& converter,
                  const VScrollableRule& axis);
    void drawOverlay();

    std::shared_ptr<VTag> mOverlayTag;
    OverlayPrices mOverlay;
    bool mLineVisible = false;
    indicators::LineStyle mLineStyle = indicators::LineStyle::Solid;
    base::Colour mTagTextColor = DEFAULT_TAG_COLOR, mTagBgColor = DEFAULT_BACKGROUND_TAG_COLOR,
                 mBackgroundColor = 0;
};

}  // namespace chart
