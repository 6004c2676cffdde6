// The price lines that a canvas adds to its area as the chart's settings ask for them: the market price, and the
// entry, stop and limit prices of a host.
#pragma once

#include <array>
#include <memory>
#include <string_view>

#include "chart/area/ListenerList.h"
#include "chart/host/ICustomPriceListener.h"

namespace chart {

class ChartArea;
class CustomPrice;
class MarketPrice;

class PriceLines final : private ICustomPriceListener {
public:
    // A simple chart keeps its lines without a price history, and its market price has a caption.
    static constexpr std::string_view IS_SIMPLE_CHART = "_isSimpleChart";

    explicit PriceLines(ChartArea& area) : mArea(area) {}
    void finalize();

    void update();  // adds and removes lines to match the settings
    void draw();
    MarketPrice* marketPrice() const { return mMarketPrice.get(); }

    void updateCustomPrice(CustomPriceType type, bool isBid, double price);  // a price of 0 removes the line
    void addCustomPriceListener(ICustomPriceListener* listener);             // at most once
    void removeCustomPriceListener(ICustomPriceListener* listener) { mListeners.remove(listener); }

private:
    void onCustomPriceChange(CustomPriceType type, double price) override;
    void updateMarketPrice(bool isSimpleChart);
    void updateCustomLine(CustomPriceType type);

    ChartArea& mArea;
    std::shared_ptr<MarketPrice> mMarketPrice;
    std::array<std::shared_ptr<CustomPrice>, 3> mCustomPrices;  // by the code of their type
    ListenerList<ICustomPriceListener> mListeners;
};

}  // namespace chart
