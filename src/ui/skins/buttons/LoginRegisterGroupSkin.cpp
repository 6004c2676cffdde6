/*
 * Draws a style image as a band behind one group, where the image is not added as a child but
 * lends its fill and the measured height, and the content's preferred height steps in when the
 * style gives no image.
 */
#include "ui/skins/buttons/LoginRegisterGroupSkin.h"

#include "stage/Bitmap.h"
#include "stage/Group.h"
#include "stage/layouts/VerticalLayout.h"

namespace ui {

void LoginRegisterGroupSkin::createChildren() {
    mBackground = stage::Bitmap::of(getStyle("backgroundImage"));
    mContent = stage::make<stage::Group>();
    mContent->setId("contentGroup");
    auto column = std::make_shared<stage::VerticalLayout>();
    column->setHorizontalAlign(stage::Align::center);
    column->setVerticalAlign(stage::Align::center);
    mContent->setLayout(column);
    addChild(mContent);
    offerPart("contentGroup", mContent);
}

void LoginRegisterGroupSkin::measure() {
    setMeasuredSize(mContent->preferredWidth(),
                    mBackground ? mBackground->naturalSize().height : mContent->preferredHeight());
}

void LoginRegisterGroupSkin::layoutParts(double width, double height) {
    mContent->setLayoutBounds({0, 0, width, height});
}

// The band keeps the image's natural height, so a skin laid out higher than that stays bare below
// it.
void LoginRegisterGroupSkin::drawBackground(double width, double) {
    if (!mBackground) return;
    graphics().fill(stage::ImageFill{.image = mBackground->image(), .origin = {}, .matrix = {}});
    graphics().rect({0, 0, width, mBackground->naturalSize().height});
    graphics().endFill();
}

}  // namespace ui
