// The horizontal line of an order or a position: dotted up to a mark at its creation time, then in its own pattern.
// Unless it is read-only, the trader can drag it; the release raises an OrderLineEvent on the chart control.
#pragma once

#include "chart/elements/ICancellableMove.h"
#include "chart/elements/lines/HLine.h"
#include "mobile/chart/trading/OrderLineSettings.h"

namespace mobile {

class OrderLineElement final : public chart::HLine, public chart::ICancellableMove {
public:
    static constexpr chart::ElementType TYPE{100, true, 1};

    const chart::ElementType& type() const override { return TYPE; }
    bool removable() const override { return false; }
    std::optional<double> distanceTo(double x, double y) const override;
    std::shared_ptr<chart::IChartElementSettings> createSettings() const override;
    void setSettings(std::shared_ptr<chart::IChartElementSettings> settings) override;

    bool isMoving() const { return mRateBeforeMove.has_value(); }     // from the first step of a drag to its end
    void setRateAfterCancel(double rate) { mRateBeforeMove = rate; }  // only while it is moving
    void move(int bars, double price, chart::ElementPart part) override;
    void stopMove(double x, double y) override;
    void cancelMove() override;

private:
    OrderLineSettings& orderSettings() const { return static_cast<OrderLineSettings&>(*mSettings); }

    chart::ChartPoint start() const override;
    chart::ChartPoint end() const override;
    bool isStartExtended() const override { return true; }
    bool isEndExtended() const override { return true; }
    indicators::LineStyle extensionStyle() const override { return orderSettings().extensionStyle; }
    Segment convertToScreen(const chart::IConverter& converter) override;
    void render(const chart::IConverter& converter) override;
    void drawMark(chart::ChartPoint point, const chart::IConverter& converter);

    std::optional<double> mRateBeforeMove;
};

}  // namespace mobile
