// The popup that chooses an account: a title band over its content, in a black frame. It fades away when it closes.
#pragma once

#include "stage/Animation.h"
#include "stage/Skin.h"

namespace stage {
class Bitmap;
class Group;
class Label;
}  // namespace stage

namespace ui {

class AccountCalloutListSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void measure() override;
    void commitState() override;
    void drawBackground(double width, double height) override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::Bitmap> mBackground;
    std::shared_ptr<stage::Group> mContent;
    std::shared_ptr<stage::Label> mTitle;
    std::unique_ptr<stage::Animation> mFade;
    bool mOpen = false;
};

}  // namespace ui
