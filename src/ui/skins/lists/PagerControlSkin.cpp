#include "ui/skins/lists/PagerControlSkin.h"

#include "stage/controls/DataGroup.h"
#include "ui/lists/PagerControlLayout.h"

namespace ui {

void PagerControlSkin::createChildren() {
    mSteps = stage::make<stage::DataGroup>();
    mSteps->setLayout(std::make_shared<PagerControlLayout>());
    addChild(mSteps);
    offerPart("dataGroup", mSteps);
}

void PagerControlSkin::measure() { setMeasuredSize(mSteps->preferredWidth(), mSteps->preferredHeight()); }

void PagerControlSkin::drawBackground(double width, double height) {
    const double alpha = getStyle("contentBackgroundAlpha").number();
    if (alpha <= 0) return;
    graphics().fill(getStyle("contentBackgroundColor").colour(), alpha);
    graphics().rect({0, 0, width, height});
    graphics().endFill();
}

void PagerControlSkin::layoutParts(double width, double height) { mSteps->setLayoutBounds({0, 0, width, height}); }

}  // namespace ui
