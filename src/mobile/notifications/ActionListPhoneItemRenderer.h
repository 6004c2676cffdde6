// An alert on the phone: its text wraps, and the row grows with it.
#pragma once

#include <algorithm>

#include "stage/styles/ByDevice.h"
#include "ui/skins/lists/ActionListItemRenderer.h"

namespace mobile {

class ActionListPhoneItemRenderer final : public ui::ActionListItemRenderer {
protected:
    void createChildren() override {
        ActionListItemRenderer::createChildren();
        labelDisplay()->setMaxDisplayedLines(0);
    }
    void measure() override {
        ActionListItemRenderer::measure();
        setMeasuredSize(measuredWidth(), std::max(measuredHeight(), stage::byDensity(54.0, 81.0, 108.0)));
    }
};

}  // namespace mobile
