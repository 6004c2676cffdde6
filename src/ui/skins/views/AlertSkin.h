// The frame of a message box: the text in the middle, beneath it a row of buttons, above it perhaps a title.
#pragma once

#include "stage/Skin.h"

namespace stage {
class Bitmap;
class Label;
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
    const AlertMeasures& measures() const;

private:
    std::shared_ptr<stage::Bitmap> mBackground;
    std::shared_ptr<stage::Label> mLabel;
    std::shared_ptr<ButtonList> mButtons;
};

class TitledAlertSkin final : public AlertSkin {
protected:
    void createChildren() override;
    void layoutParts(double width, double height) override;
    bool isTitled() const override { return true; }

private:
    std::shared_ptr<stage::Label> mTitle;
};

}  // namespace ui
