// The minus and the plus beside a number: a sign above the line on which the whole field stands.
#pragma once

#include "stage/Skin.h"

namespace ui {

class StepButtonSkin : public stage::Skin {
protected:
    void commitState() override;
    void measure() override;
    void drawBackground(double width, double height) override;
};

}  // namespace ui
