// The arrow of a menu callout: the image of the style "image", unscaled, in the top right corner.
#pragma once

#include "stage/Bitmap.h"

namespace ui {

class MenuCalloutArrow final : public stage::Component {
public:
    MenuCalloutArrow() { addStyleType("MenuCalloutArrow"); }

protected:
    void createChildren() override {
        mImage = stage::Bitmap::of(getStyle("image"));
        if (mImage) addChild(mImage);
    }
    void updateDisplayList(double width, double) override {
        if (!mImage) return;
        mImage->setLayoutBounds(
            {width - mImage->preferredWidth(), 0, mImage->preferredWidth(), mImage->preferredHeight()});
    }

private:
    std::shared_ptr<stage::Bitmap> mImage;
};

}  // namespace ui
