// The look of a menu that opens at the right of its button: the images of the styles "borderImage" and, on the
// arrow, "image". The arrow is level with the top of the button.
#pragma once

#include "stage/skins/CalloutSkin.h"

namespace ui {

class MenuCalloutArrow;

class MenuCalloutSkin final : public stage::CalloutSkin {
public:
    static constexpr stage::Size arrowSize{17, 19};

protected:
    double borderThickness() const override { return 2; }

    void createChildren() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double, double) override {}

private:
    std::shared_ptr<stage::Bitmap> mBorder;  // null without the style
    std::shared_ptr<MenuCalloutArrow> mArrow;
};

}  // namespace ui
