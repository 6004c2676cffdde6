// The look of most buttons: the image of their state behind icon and label.
//
// The styles "normalSkin" and "pressedSkin" name the images; a button is as large as its image unless "skinWidth"
// or "skinHeight" say otherwise. Without images it is a plain box in the styles' colours.
#pragma once

#include <optional>

#include "stage/skins/PlainSkins.h"
#include "stage/styles/StyleValue.h"

namespace ui {

class DialogButtonSkin : public stage::PlainButtonSkin {
public:
    DialogButtonSkin();

protected:
    struct Content {
        double left = 10, right = 10, top = 0;
        std::optional<double> gap;  // none: that of the styles
        bool centred = true;
    };

    void createChildren() override;
    void commitState() override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

    // A selected one stays pressed, unless it is disabled or hovered.
    bool isPressedState() const override;
    // The image for the state; absent for the plain box.
    virtual stage::StyleValue borderForState();

    std::optional<double> skinWidth() const;
    double borderHeight() const;  // 0 without an image
    Content& content() { return mContent; }

private:
    Content mContent;
    stage::StyleValue mNormalSkin, mPressedSkin;
    std::shared_ptr<stage::Bitmap> mBorder;
};

// Two or more of them share a narrow row.
class RadioGroupButtonSkin : public DialogButtonSkin {
public:
    RadioGroupButtonSkin() { content().left = content().right = 5; }
};

// Icon and label begin at the left.
class ActionButtonSkin : public RadioGroupButtonSkin {
public:
    ActionButtonSkin() { content().centred = false; }
};

// Takes the room that "expandedSkinWidth" and "expandedSkinHeight" give it.
class ExpandableButtonSkin : public DialogButtonSkin {
protected:
    void measure() override;
};

}  // namespace ui
