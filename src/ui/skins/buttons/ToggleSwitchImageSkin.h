// A switch made of images. Its background changes colour under the thumb; a text on each side moves with the thumb,
// and the one on the free side is visible.
//
// The styles "borderImage", "thumbImage", "selectionOnImage" and "selectionOffImage" name the images; the thumb is
// as large as its image.
#pragma once

#include "stage/Skin.h"

namespace stage {
class Bitmap;
}

namespace ui {

class LabelDisplayComponent;

class ToggleSwitchImageSkin : public stage::Skin {
public:
    ToggleSwitchImageSkin();

protected:
    void createChildren() override;
    void commitState() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    struct Measures {
        double innerPadding, outerPadding;  // between thumb and text, text and the far end
    };
    std::shared_ptr<LabelDisplayComponent> addText(const char* id, std::string_view textId);
    stage::Size innerSize(double width, double height) const;
    void followThumb();

    const Measures mMeasures;
    std::shared_ptr<stage::Component> mTrack, mTexts, mThumb;
    std::shared_ptr<stage::Bitmap> mTrackImage, mOnImage, mOffImage, mThumbImage;
    std::shared_ptr<LabelDisplayComponent> mSelectedLabel, mUnselectedLabel;
    stage::Size mThumbSize;
};

}  // namespace ui
