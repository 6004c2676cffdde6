// The minus and plus buttons beside a number: a sign above the field's baseline.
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
