// The background of a tab bar, the layer that holds its tabs, and a scroll button at each end.
#pragma once

#include "stage/Skin.h"

namespace stage {
class Bitmap;
class Button;
}  // namespace stage

namespace ui {

class TabControlSkin final : public stage::Skin {
public:
    TabControlSkin() { setPointerEnabled(false); }

protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    std::shared_ptr<stage::Bitmap> mBackground;  // never shown itself
    std::shared_ptr<stage::Component> mLayer;
    std::shared_ptr<stage::Button> mScrollLeft, mScrollRight;
};

}  // namespace ui
