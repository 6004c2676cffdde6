// The default look of a callout: an outlined box and an arrow. It is a step lighter when it opens from another
// popup.
#pragma once

#include "stage/skins/PlainSkins.h"

namespace stage {

class CalloutSkin : public PlainContainerSkin {
protected:
    virtual double borderThickness() const { return 1; }

    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    void drawArrow(Size size, double length, double inset, Colour colour);
};

}  // namespace stage
