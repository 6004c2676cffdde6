// Creates a chart control with the library's defaults for a hosted chart, and passes its keys to the controllers.
#pragma once

#include "chart/control/ChartControl.h"
#include "chart/control/IChartControl.h"

namespace chart {

class ChartControlImpl : public IChartControl {
public:
    // Without `wrap` the control itself is the view.
    explicit ChartControlImpl(HScrollableRule::Formatter horzFormatter = nullptr,
                              VScrollableRule::Formatter vertFormatter = nullptr, bool wrap = true);

    void display(const ChartSeriesCollection& series, bool keepScale = true) override;
    void finalize() override;
    const std::shared_ptr<stage::Component>& view() const override { return mView; }
    const std::shared_ptr<ChartControl>& control() const { return mControl; }

private:
    void onKeyUp(stage::KeyEvent& event);

    std::shared_ptr<ChartControl> mControl = stage::make<ChartControl>();
    std::shared_ptr<stage::Component> mView = mControl;
    base::Subscription mKeyUp;
};

}  // namespace chart
