// A line between parts of a page, drawn from the image of the style "backgroundImage".
#pragma once

#include "stage/SkinnableComponent.h"

namespace stage {
class Bitmap;
}

namespace ui {

class ImageSeparator : public stage::Component {
public:
    ImageSeparator() { addStyleType("ImageSeparator"); }

    bool isVertical() const { return mVertical; }
    void setVertical(bool vertical) { mVertical = vertical; }

protected:
    void createChildren() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    bool mVertical = false;
    std::shared_ptr<stage::Bitmap> mImage;
};

class HorizontalSeparator : public ImageSeparator {
public:
    HorizontalSeparator() { addStyleType("HorizontalSeparator"); }
};

// The separator between the buttons of an action bar; its skin stretches the image of the style "image".
class ActionBarSeparator final : public stage::SkinnableComponent {
public:
    ActionBarSeparator() {
        addStyleType("ActionBarSeparator");
        setStyleName("actionBarSeparator");
    }
};

}  // namespace ui
