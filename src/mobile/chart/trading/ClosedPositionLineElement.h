// The segment from a trade's opening to its closing, with an up arrow under the bar at which the trader bought and
// a down arrow over the bar at which he sold.
#pragma once

#include <optional>

#include "base/Subscription.h"
#include "chart/elements/lines/GeneralLine.h"
#include "stage/styles/StyleValue.h"

namespace mobile {

class ClosedPositionLineElement final : public chart::GeneralLine {
public:
    static constexpr chart::ElementType TYPE{105, true, 1};

    const chart::ElementType& type() const override { return TYPE; }
    bool removable() const override { return false; }
    std::shared_ptr<chart::IChartElementSettings> createSettings() const override;
    void setSettings(std::shared_ptr<chart::IChartElementSettings> settings) override;
    void beforeAdd(chart::IElementArea& area) override;
    void beforeRemove(chart::IElementArea& area) override;

private:
    void onTick();
    void render(const chart::IConverter& converter) override;
    void drawArrow(base::CivilTime date, bool isUp, const chart::IConverter& converter);

    std::optional<stage::StyleImage> mArrowUp, mArrowDown;
    base::Subscription mTicks;
};

}  // namespace mobile
