// The bar between two chart areas. It is too thin for a finger, so an upright drag may begin above or below it.
#pragma once

#include "stage/controls/BoxDivider.h"

namespace chart {

class ChartBoxDivider final : public stage::BoxDivider {
public:
    ChartBoxDivider() { addStyleType("ChartBoxDivider"); }

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    void onPressInBox(stage::PointerEvent& event);
    void decide(stage::PointerEvent start, stage::PointerEvent& move);
    void placeSkin(double width);
    bool isFirst() const;

    std::shared_ptr<stage::Component> mBackgroundSkin;
    base::Subscription mPressInBox;
    stage::FingerWatch mUndecided;  // a finger beside the bar that has not moved far yet
};

}  // namespace chart
