// The look of the application's action bar: buttons at both ends, between them the title with the logo.
//
// The styles "backgroundSkin" and "logoSkin" name the images; the bar is as high as the first. The style
// "titleAlign" can be "center": then the title stands in the middle, as far as the buttons leave room for it there.
#pragma once

#include "stage/skins/PlainNavigatorSkins.h"

namespace ui {

class TitleDisplayComponent;

class FXActionBarSkin : public stage::PlainActionBarSkin {
protected:
    std::shared_ptr<stage::Component> makeTitle() const override;

    void createChildren() override;
    void commitProperties() override;
    void styleChanged(std::string_view name) override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double, double) override {}

private:
    struct Span {
        double x, width;
    };
    Span titleSpan(Span room, double left, double right, double width) const;
    TitleDisplayComponent& title() const;

    std::shared_ptr<stage::Bitmap> mBackground, mLogo;
    double mInset = 0;  // the height that the device covers at the top of the screen
};

}  // namespace ui
