// A row with one line of text on a background that shows the selected and pressed states.
#pragma once

#include "stage/controls/ItemRenderer.h"
#include "stage/text/Label.h"

namespace stage {

class LabelItemRenderer : public Component, public ItemRenderer {
public:
    LabelItemRenderer();

    void setLabel(std::string label) override;
    void setSelected(bool selected) override;
    void setData(base::ItemRef data) override;
    std::string tapSubject(Point) const override { return itemName(); }

protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;
    virtual void drawBackground(double width, double height);
    bool isHit(Point point) const override { return backgroundBox().contains(point); }

    Label* labelDisplay() const { return mLabelDisplay.get(); }  // null before the first display

    bool pressed() const { return mPressed; }  // the finger is on it and doesn't scroll

private:
    void setPressed(bool pressed);

    std::shared_ptr<Label> mLabelDisplay;
    bool mPressed = false;
    base::Subscription mPress, mLeave, mScroll;
};

}  // namespace stage
