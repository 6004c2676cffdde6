// A notification: its text and, beneath, its time, on alternating grounds.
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
