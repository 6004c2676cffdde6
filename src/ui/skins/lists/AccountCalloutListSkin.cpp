#include "ui/skins/lists/AccountCalloutListSkin.h"

#include <cmath>

#include "stage/Bitmap.h"
#include "stage/Group.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"

namespace ui {

namespace {
constexpr stage::DeviceSizes<double> calloutBorder{.phone = {1, 1, 1}, .tablet = {1, 1, 2}},
    calloutTopBorder{.phone = {0, 1, 0}, .tablet = {1, 1, 2}},
    calloutHeader{.phone = {37, 51, 75}, .tablet = {51, 51, 102}},
    calloutTitleLeft{.phone = {12, 57, 25}, .tablet = {57, 57, 114}};
}

void AccountCalloutListSkin::createChildren() {
    mBackground = stage::Bitmap::of(getStyle("backgroundImage"));
    if (mBackground) addChild(mBackground);
    mContent = stage::make<stage::Group>();
    mContent->setId("contentGroup");
    addChild(mContent);
    mTitle = stage::make<stage::Label>();
    mTitle->setId("titleLabel");
    mTitle->setStyleName("accountCalloutTitle");
    addChild(mTitle);
    offerPart("contentGroup", mContent);
    offerPart("titleLabel", mTitle);
}

void AccountCalloutListSkin::measure() {
    const double border = stage::byDevice(calloutBorder),
                 above = stage::byDevice(calloutTopBorder) + stage::byDevice(calloutHeader);
    setMeasuredSize(2 * border + mContent->preferredWidth(), border + above + mContent->preferredHeight());
}

void AccountCalloutListSkin::drawBackground(double width, double height) {
    graphics().fill(stage::Colour{0});
    graphics().rect({0, 0, width, height});
    graphics().endFill();
}

void AccountCalloutListSkin::layoutParts(double width, double height) {
    const double border = stage::byDevice(calloutBorder), header = stage::byDevice(calloutHeader),
                 top = header + stage::byDevice(calloutTopBorder);
    if (mBackground) mBackground->setLayoutBounds({0, 0, width, mBackground->preferredHeight()});
    const double titleTop = border + std::floor((header - mTitle->preferredHeight()) / 2 + 0.5);
    mTitle->setLayoutBounds(
        {stage::byDevice(calloutTitleLeft), titleTop, mTitle->preferredWidth(), mTitle->preferredHeight()});
    mContent->setLayoutBounds({border, top, width - 2 * border, height - top - border});
}

// Only closing takes time; whatever comes meanwhile counts at once.
void AccountCalloutListSkin::commitState() {
    const bool open = state() == "normal" || state() == "disabled", closes = std::exchange(mOpen, open) && !open;
    mFade = nullptr;
    if (closes && stage()) {
        mFade = std::make_unique<stage::Animation>(*stage(), 200);
        mFade->animate(alpha(), 0, [this](double value) { setAlpha(value); });
        mFade->onEnd = [this] { stateChangeComplete(); };
        return mFade->play();
    }
    setAlpha(state() == "disabled" ? 0.5 : open ? 1 : 0);
    stateChangeComplete();
}

}  // namespace ui
