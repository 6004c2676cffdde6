// A framed window with a title bar, by which it is dragged, and a close button. It is shown as a popup.
//
// Styles: "backgroundColor", "titleColor" (of the bar), "borderColor", "titleHeight", "padding" (around the
// content), "closeButtonWidth" and "closeButtonHeight".
#pragma once

#include <memory>
#include <string>

#include "stage/FingerWatch.h"
#include "stage/Group.h"

namespace stage {

class Button;
class Label;

class TitleWindow : public Component {
public:
    static constexpr double CLOSE_BUTTON_RIGHT_PADDING = 4, CLOSE_BUTTON_TOP_PADDING = 2;
    static constexpr base::EventType<base::Event> CLOSE{"close"};  // the close button was clicked; the window stays

    TitleWindow();

    const std::string& title() const;
    void setTitle(std::string title);
    Group& content() const { return *mContent; }
    Button& closeButton() const { return *mCloseButton; }

    void moveTo(Point position);  // on whole pixels
    Rect bounds() const { return {x(), y(), width(), height()}; }

protected:
    virtual bool canStartDrag(Point) const { return true; }  // for a press in the title bar, on the stage

    void measure() override;
    void updateDisplayList(double width, double height) override;
    bool isHit(Point point) const override { return backgroundBox().contains(point); }

private:
    Size closeButtonSize() const;
    void startDrag(PointerEvent& press);

    const std::shared_ptr<Label> mTitle;
    const std::shared_ptr<Button> mCloseButton;
    const std::shared_ptr<Group> mContent;
    FingerWatch mFinger;
};

}  // namespace stage
