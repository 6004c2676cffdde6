// An image without a label, tiled over the size that "skinWidth" and "skinHeight" give it.
#pragma once

#include "stage/Skin.h"

namespace ui {

class FixedImageButtonSkin : public stage::Skin {
protected:
    void commitState() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void regenerateStyleCache(bool recursive) override;

    // What is painted for the state; an absent one leaves what is there.
    virtual stage::StyleValue getBorderImageForCurrentState();

private:
    stage::StyleValue mNormalSkin, mPressedSkin;
    bool mImageDue = true;
    bool mStylesRead = false;
};

}  // namespace ui
