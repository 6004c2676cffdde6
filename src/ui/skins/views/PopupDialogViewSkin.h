// The frame of a popup: the title, the content, and under a line the row of buttons.
//
// On a phone every popup is as wide as the screen leaves room for; on a tablet its content decides. The styles
// "backgroundImage" and "separatorImage" name the images of frame and line.
#pragma once

#include <optional>

#include "stage/Skin.h"

namespace stage {
class Bitmap;
class Group;
class Label;
}  // namespace stage

namespace ui {

class PopupDialogViewSkin : public stage::Skin {
public:
    PopupDialogViewSkin();

protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;

    virtual double contentSide() const { return mMeasures.side; }  // of the content's inset at both sides

private:
    struct Measures {
        double side, top, actionHeight;
        double minWidth;  // 0 on a phone
        double margin;    // to the edges of the screen
        double titleTop, titleBottom, titleLeft;
    };
    static Measures measuresOfScreen();
    double actionHeight() const;  // 0 without buttons
    double titleHeight() const;   // with the space around it; 0 without a title
    double maxHeight() const;

    const Measures mMeasures = measuresOfScreen();
    double mScreenWidth = 0;
    double mWidthLimit = 0;  // for that width it never decreases: a popup doesn't jump when the keyboard comes
    std::shared_ptr<stage::Bitmap> mBackground, mSeparator;
    std::shared_ptr<stage::Label> mTitle;
    std::shared_ptr<stage::Group> mContentGroup;
};

// The content reaches almost to the frame: lists.
class BorderlessPopupDialogViewSkin final : public PopupDialogViewSkin {
protected:
    double contentSide() const override { return 3; }
};

}  // namespace ui
