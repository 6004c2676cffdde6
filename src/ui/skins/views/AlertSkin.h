// The frame of a message box: the text in the middle, beneath it a row of buttons, above it perhaps a title.
// It is never higher than the screen: a longer text scrolls, so that the buttons stay within reach.
#pragma once

#include "stage/Skin.h"

namespace stage {
class Bitmap;
class Label;
class Scroller;
}  // namespace stage

namespace ui {

class ButtonList;
struct AlertMeasures;

class AlertSkin : public stage::Skin {
protected:
    void createChildren() override;
    void commitState() override { stateChangeComplete(); }
    void measure() override;
    void layoutParts(double width, double height) override;

    virtual bool isTitled() const { return false; }
    virtual double titleWidth() const { return 0; }
    const AlertMeasures& measures() const;

private:
    std::shared_ptr<stage::Bitmap> mBackground, mSeparator;
    std::shared_ptr<stage::Label> mLabel;
    std::shared_ptr<stage::Scroller> mScroller;
    std::shared_ptr<ButtonList> mButtons;
};

class TitledAlertSkin final : public AlertSkin {
protected:
    void createChildren() override;
    void layoutParts(double width, double height) override;
    bool isTitled() const override { return true; }
    double titleWidth() const override;

private:
    std::shared_ptr<stage::Label> mTitle;
};

}  // namespace ui
