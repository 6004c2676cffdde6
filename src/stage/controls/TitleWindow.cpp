/*
 * Lays out a title, a close button and a content group, and paints the frame behind them from
 * styles. A press in the title bar starts a drag that mFinger follows, with each move passing
 * through moveTo. A click on the close button is only passed on as CLOSE, so a listener has to
 * take the window away.
 */
#include "stage/controls/TitleWindow.h"

#include <algorithm>
#include <cmath>

#include "stage/Events.h"
#include "stage/controls/Button.h"
#include "stage/text/Label.h"

namespace stage {

TitleWindow::TitleWindow()
    : mTitle(make<Label>()), mCloseButton(makeMember<Button>("closeBox")), mContent(make<Group>()) {
    addStyleType("TitleWindow");
    mTitle->setStyleName("windowTitle");
    mCloseButton->setStyleName("windowCloseButton");
    // Added first, so the title and the button lie above the content.
    addChild(mContent);
    addChild(mTitle);
    addChild(mCloseButton);
    keep(mCloseButton->subscribe(click, [this](base::Event&) { dispatch(base::Event(CLOSE)); }));
    keep(subscribe(mouseDown, this, &TitleWindow::startDrag));
    // A window that is removed during a drag must not go on following the finger.
    keep(subscribe(removedFromStage, [this](base::Event&) { mFinger.end(); }));
}

const std::string& TitleWindow::title() const { return mTitle->text(); }
void TitleWindow::setTitle(std::string title) { mTitle->setText(std::move(title)); }

// Cuts towards zero: 12.7 becomes 12 and -3.6 becomes -3.
void TitleWindow::moveTo(Point position) { setPosition({std::trunc(position.x), std::trunc(position.y)}); }

void TitleWindow::startDrag(PointerEvent& press) {
    const auto* target = dynamic_cast<const DisplayObject*>(press.target());
    const bool inTitleBar = globalToLocal(press.point).y < getStyle("titleHeight").number();
    if (!stage() || !inTitleBar || (target && target->isIn(*mCloseButton)) || !canStartDrag(press.point)) return;
    // Keeps the grabbed point under the finger: pressed at 150 with the window at 100, the grip is
    // 50, and a move to 170 puts the window at 120.
    const Point grip{press.point.x - x(), press.point.y - y()};
    mFinger.follow(
        *stage(), [this, grip](PointerEvent& move) { moveTo({move.point.x - grip.x, move.point.y - grip.y}); },
        [](PointerEvent*) {});
}

Size TitleWindow::closeButtonSize() const {
    const auto side = [this](std::string_view style) {
        const double size = getStyle(style).number();
        // A size of zero or less falls back to 19.
        return size > 0 ? size : 19;
    };
    return {side("closeButtonWidth"), side("closeButtonHeight")};
}

void TitleWindow::measure() {
    const double padding = getStyle("padding").number();
    const double barWidth = mTitle->preferredWidth() + closeButtonSize().width;
    setMeasuredSize(std::max(barWidth, mContent->preferredWidth()) + 2 * padding,
                    getStyle("titleHeight").number() + mContent->preferredHeight() + 2 * padding);
}

void TitleWindow::updateDisplayList(double width, double height) {
    const double padding = getStyle("padding").number(), barHeight = getStyle("titleHeight").number();
    const auto fill = [this](std::string_view style, Rect box) {
        graphics().fill(getStyle(style).colour());
        graphics().rect(box);
        graphics().endFill();
    };
    graphics().clear();
    // The border is what remains visible of this rectangle, since the next ones start one pixel
    // further in.
    fill("borderColor", {0, 0, width, height});
    fill("backgroundColor", {1, 1, width - 2, height - 2});
    fill("titleColor", {1, 1, width - 2, barHeight - 1});

    const Size close = closeButtonSize();
    // In a window 300 wide a button of 19 starts at 277, and with a padding of 10 the title gets
    // 267.
    const double closeLeft = width - close.width - CLOSE_BUTTON_RIGHT_PADDING;
    const double titleHeight = mTitle->preferredHeight();
    mCloseButton->setLayoutBounds({closeLeft, CLOSE_BUTTON_TOP_PADDING, close.width, close.height});
    mTitle->setLayoutBounds(
        {padding, std::round((barHeight - titleHeight) / 2), std::max(0.0, closeLeft - padding), titleHeight});
    // A window smaller than its bar and paddings gives the content a size of 0, not a negative
    // one.
    mContent->setLayoutBounds({padding, barHeight + padding, std::max(0.0, width - 2 * padding),
                               std::max(0.0, height - barHeight - 2 * padding)});
}

}  // namespace stage
