// An entry, stop or limit price that the host places on the chart and that the trader can drag.
#pragma once

#include <optional>
#include <vector>

#include "chart/elements/prices/MarketPriceExt.h"
#include "chart/host/ICustomPriceListener.h"

namespace chart {

class CustomPrice final : public MarketPriceExt {
public:
    static constexpr base::Colour ENTRY_PRICE_COLOR = 0xFFBF46, STOP_PRICE_COLOR = 0xC22222,
                                  LIMIT_PRICE_COLOR = 0xD35DDF;

    explicit CustomPrice(CustomPriceType type = CustomPriceType::ENTRY);

    // A price of 0 hides the line. The listeners are not notified.
    void updatePrice(bool isBid, double price);
    void addPriceListener(ICustomPriceListener* listener);
    void removePriceListener(ICustomPriceListener* listener);

    const ElementType& type() const override { return ElementType::HLINE; }
    bool isVisible() const override { return mPriceValue != 0; }
    void draw() override;
    bool hit(double x, double y) override;
    ElementPart getHitPart(double x, double y) override;
    void move(int bars, double price, ElementPart part) override;

protected:
    base::Colour lineColor() const override;
    TagType tagType() const override { return TagType::LINE_DATA; }
    base::Colour tagBgColor() const override { return lineColor(); }
    int thickness() const override { return 0; }

private:
    CustomPriceType mCustomPriceType;
    double mPriceValue = 0;
    bool mIsBid = false;
    std::optional<double> mLineY;  // none while the line is not drawn
    std::vector<ICustomPriceListener*> mListeners;
};

}  // namespace chart
