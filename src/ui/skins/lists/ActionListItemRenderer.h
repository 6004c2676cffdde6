// A notification row: its text above its time, on alternating backgrounds.
#pragma once

#include "stage/controls/IconItemRenderer.h"

namespace ui {

class ActionListItemRenderer : public stage::IconItemRenderer {
public:
    ActionListItemRenderer();

protected:
    void createChildren() override;
    void drawBackground(double width, double height) override;
};

}  // namespace ui
