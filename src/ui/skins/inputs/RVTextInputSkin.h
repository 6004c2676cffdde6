// A text field as wide as its container makes it. With the style "backgroundImage" it is as high as that image,
// which lies behind its text; without one it stands on the plain line.
#pragma once

#include "stage/skins/PlainTextInputSkin.h"

namespace stage {
class Bitmap;
}

namespace ui {

class RVTextInputSkin : public stage::PlainTextInputSkin {
protected:
    void createChildren() override;
    void commitState() override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    std::shared_ptr<stage::Bitmap> mBorder;
};

}  // namespace ui
