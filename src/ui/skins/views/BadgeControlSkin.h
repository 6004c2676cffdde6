// A count on a small flag; the flag doesn't grow with it.
#pragma once

#include "stage/Skin.h"

namespace stage {
class Bitmap;
class Label;
}  // namespace stage

namespace ui {

class BadgeControlSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void commitState() override { stateChangeComplete(); }
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::Bitmap> mBackground;
    std::shared_ptr<stage::Label> mLabel;
};

}  // namespace ui
