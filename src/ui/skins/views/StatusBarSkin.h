// The strip of panes at the bottom of the tablet's screen.
#pragma once

#include <vector>

#include "stage/Skin.h"

namespace stage {
class Bitmap;
class Button;
}  // namespace stage

namespace ui {

class StatusBarSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::Bitmap> mBackground;
    std::shared_ptr<stage::Button> mActionsButton;
    std::vector<std::shared_ptr<stage::Bitmap>> mSeparators;    // between the panes
    std::vector<std::shared_ptr<stage::DisplayObject>> mIcons;  // those that there are
};

}  // namespace ui
