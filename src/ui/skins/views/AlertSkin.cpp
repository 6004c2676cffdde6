#include "ui/skins/views/AlertSkin.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"
#include "stage/Stage.h"
#include "stage/controls/Scroller.h"
#include "stage/text/Label.h"
#include "ui/lists/ButtonList.h"

namespace ui {

struct AlertMeasures {
    int density;
    base::LayoutKind layout;
    bool titled;
    base::Insets text;  // its bottom holds the buttons
    double buttonSides, buttonBottom, buttonGap, screenMargin, titleTop;
};

namespace {

constexpr auto onPhone = stage::phoneLayout, onTablet = stage::tabletLayout;

constexpr AlertMeasures alertMeasures[] = {
    {320, onPhone, false, {60, 108, 60, 246}, 24, 24, 24, 66, 0},
    {320, onTablet, false, {60, 108, 60, 246}, 24, 24, 24, 66, 0},
    {240, onPhone, false, {45, 81, 45, 184}, 18, 18, 18, 49, 0},
    {240, onTablet, false, {45, 81, 45, 184}, 18, 18, 18, 49, 0},
    {160, onPhone, false, {30, 54, 30, 123}, 12, 12, 12, 33, 0},
    {160, onTablet, false, {30, 54, 30, 123}, 12, 12, 12, 33, 0},
    {320, onPhone, true, {30, 112, 30, 123}, 19, 12, 24, 33, 29},
    {320, onTablet, true, {42, 170, 60, 206}, 38, 24, 24, 66, 40},
    {240, onPhone, true, {21, 85, 30, 103}, 19, 12, 18, 33, 20},
    {240, onTablet, true, {21, 85, 30, 103}, 19, 12, 18, 33, 20},
    {160, onPhone, true, {15, 56, 15, 61}, 9, 6, 12, 16, 14},
    {160, onTablet, true, {21, 85, 30, 103}, 19, 12, 12, 33, 20},
};

double middle(double start, double room, double size) { return start + std::floor((room - size) / 2 + 0.5); }

}  // namespace

const AlertMeasures& AlertSkin::measures() const {
    const auto layout = stage()->phoneLayout() ? onPhone : onTablet;
    for (auto& each : alertMeasures) {
        if (each.density == stage()->density() && each.layout == layout && each.titled == isTitled()) return each;
    }
    return alertMeasures[0];
}

void AlertSkin::createChildren() {
    mBackground = stage::Bitmap::of(getStyle("backgroundImage"));
    if (mBackground) addChild(mBackground);
    mSeparator = stage::Bitmap::of(getStyle("separatorImage"));
    if (mSeparator) addChild(mSeparator);
    mLabel = stage::make<stage::Label>();
    mLabel->setId("label");
    mLabel->setStyleName("alertText");
    mLabel->setMaxDisplayedLines(0);
    mLabel->setPercentWidth(100);
    auto viewport = stage::make<stage::Group>();
    viewport->addChild(mLabel);
    mScroller = stage::make<stage::Scroller>();
    mScroller->setViewport(std::move(viewport));
    mButtons = stage::make<ButtonList>();
    mButtons->setGap(measures().buttonGap);
    addChild(mScroller);
    addChild(mButtons);
    offerPart("label", mLabel);
    offerPart("buttonsList", mButtons);
}

void AlertSkin::measure() {
    const auto& sizes = measures();
    const auto image = mBackground ? mBackground->naturalSize() : base::Size{};
    const double text = sizes.text.left + std::max(mLabel->preferredWidth(), titleWidth()) + sizes.text.right;
    const double buttons = mButtons->preferredWidth() + 2 * sizes.buttonSides;
    const double widest = std::min(stage()->width(), stage()->height()) - 2 * sizes.screenMargin;
    const double wanted = std::max({text, buttons, image.width});
    const double height = sizes.text.top + mLabel->preferredHeight() + sizes.text.bottom;
    const double highest = stage()->height() - 2 * sizes.screenMargin;
    setMeasuredSize(stage()->phoneLayout() ? widest : std::min(wanted, widest),
                    std::min(std::max(height, image.height), highest));
}

void AlertSkin::layoutParts(double width, double height) {
    const auto& sizes = measures();
    if (mBackground) mBackground->setLayoutBounds({0, 0, width, height});

    const double room = width - sizes.text.left - sizes.text.right;
    const double between = std::max(0.0, height - sizes.text.top - sizes.text.bottom);
    const double textWidth = mLabel->preferredWidth(), textHeight = std::min(mLabel->preferredHeight(), between);
    if (textWidth <= room) {
        mScroller->setLayoutBounds({middle(sizes.text.left, room, textWidth),
                                    middle(sizes.text.top, between, textHeight), textWidth, textHeight});
    } else {
        mScroller->setLayoutBounds({sizes.text.left, sizes.text.top, room, textHeight});
    }
    const double rowHeight = mButtons->preferredHeight();
    mButtons->setLayoutBounds(
        {sizes.buttonSides, height - sizes.buttonBottom - rowHeight, width - 2 * sizes.buttonSides, rowHeight});
    if (!mSeparator) return;
    const double line = height - 2 * sizes.buttonBottom - rowHeight;  // as far above the buttons as they end
    mSeparator->setLayoutBounds({1, line, width - 2, mSeparator->preferredHeight()});
}

void TitledAlertSkin::createChildren() {
    AlertSkin::createChildren();
    mTitle = stage::make<stage::Label>();
    mTitle->setId("title");
    mTitle->setStyleName("alertTitle");
    addChild(mTitle);
    offerPart("titleDisplay", mTitle);
}

double TitledAlertSkin::titleWidth() const { return mTitle->preferredWidth(); }

void TitledAlertSkin::layoutParts(double width, double height) {
    AlertSkin::layoutParts(width, height);
    const auto& sizes = measures();
    const double room = width - sizes.text.left - sizes.text.right;
    mTitle->setLayoutBounds(
        {sizes.text.left, sizes.titleTop, std::min(room, mTitle->preferredWidth()), mTitle->preferredHeight()});
}

}  // namespace ui
