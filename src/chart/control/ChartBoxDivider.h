// The bar between two chart areas. It is too thin for a finger, so a band above and below it starts a drag too.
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
    void placeSkin(double width);
    bool isFirst() const;

    std::shared_ptr<stage::Component> mBackgroundSkin;
    base::Subscription mPressInBox;
};

}  // namespace chart
