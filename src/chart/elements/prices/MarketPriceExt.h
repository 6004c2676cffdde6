// The market price line of a simple chart. It is always drawn and has a caption at its left end.
#pragma once

#include <optional>
#include <string>

#include "chart/elements/prices/MarketPrice.h"

namespace chart {

class MarketPriceExt : public MarketPrice {
public:
    explicit MarketPriceExt(bool isMainPrice, std::string_view askResourceId = "LbBuy",
                            std::string_view bidResourceId = "LbSell")
        : mIsMainPrice(isMainPrice), mAskResourceId(askResourceId), mBidResourceId(bidResourceId) {}

    // The line is dashed while a custom price is the main subject of the chart.
    void setIsMainPrice(bool isMainPrice) { mIsMainPrice = isMainPrice; }

    void beforeAdd(IElementArea& area) override;
    void beforeRemove(IElementArea& area) override;

protected:
    bool lineVisible() const override { return true; }
    indicators::LineStyle lineStyle() const override;
    void updatePriceLineLabel(prices::PriceType side, double y) override;

private:
    bool mIsMainPrice;
    std::string mAskResourceId, mBidResourceId;
    std::optional<SurfaceShape> mCaption;
};

}  // namespace chart
