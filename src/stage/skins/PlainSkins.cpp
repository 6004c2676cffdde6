/*
 * Gives the basic controls their plain look, with sizes and colours taken from styles. The button
 * computes the place of icon and label itself, while list and container mostly pass their size on
 * to a single child. The scroller also listens to its host and to the viewport, and every such
 * event ends in `placeMark`, which alone decides whether, where and how large the mark is.
 */
#include "stage/skins/PlainSkins.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"
#include "stage/controls/DataGroup.h"
#include "stage/controls/Scroller.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/text/Label.h"

namespace stage {

// ---- button

void PlainButtonSkin::createChildren() {
    mIcon = make<Bitmap>();
    mLabel = make<Label>();
    mLabel->setMaxDisplayedLines(static_cast<int>(getStyle("labelLines").number(1)));
    addChild(mIcon);
    addChild(mLabel);
    offerPart("iconDisplay", mIcon);
    offerPart("labelDisplay", mLabel);
}

void PlainButtonSkin::commitState() {
    Skin::commitState();
    const bool primary = host<Component>().styleName() == "primary";
    // An empty value takes the label's own colour away again, so it is set on every change of
    // state and not only when pressed. The test is for "down" itself: overriding `isPressedState`
    // affects the background alone.
    mLabel->setStyle("color",
                     primary && state() == "down" ? host<Component>().getStyle("pressedTextColor") : StyleValue());
}

// The gap counts only between two things. Icon 16, gap 6 and label 40 make 62; without the icon it
// is 40, without the label 16.
double PlainButtonSkin::contentWidth(double gap) const {
    if (mLabel->text().empty()) return mIcon->preferredWidth();
    return mLabel->preferredWidth() + (mIcon->preferredWidth() > 0 ? mIcon->preferredWidth() + gap : 0);
}

void PlainButtonSkin::measure() {
    const double width = contentWidth(getStyle("gap").number());
    setMeasuredSize(
        std::ceil(width + 2 * getStyle("padding").number()),
        std::max({getStyle("controlHeight").number(), mLabel->preferredHeight(), mIcon->preferredHeight()}));
}

void PlainButtonSkin::layoutContent(Rect room, double gap, bool centred) {
    // If the room is too narrow, the content is cut to it; the icon keeps its width and the label
    // gives way.
    const double iconWidth = mIcon->preferredWidth(), content = std::min(contentWidth(gap), room.width);
    // What the icon takes from the label's room, with the gap if there is a label.
    const double before = iconWidth > 0 && !mLabel->text().empty() ? iconWidth + gap : iconWidth;
    const double left = room.x + (centred ? std::floor((room.width - content) / 2 + 0.5) : 0);
    const auto middle = [&](const Component& part) {
        return room.y + std::floor((room.height - part.preferredHeight()) / 2 + 0.5);
    };
    const bool iconLast = getStyle("iconPlacement").text() == "right";
    // In a room of 100 with icon 16, gap 6 and label 40, the content starts at 19 and the label at
    // 41. With the icon at the right, the label starts at 19 and the icon at 65.
    mIcon->setLayoutBounds(
        {iconLast ? left + content - iconWidth : left, middle(*mIcon), iconWidth, mIcon->preferredHeight()});
    mLabel->setLayoutBounds({iconLast ? left : left + before, middle(*mLabel), std::max(0.0, content - before),
                             mLabel->preferredHeight()});
}

void PlainButtonSkin::layoutParts(double width, double height) {
    layoutContent({0, 0, width, height}, getStyle("gap").number());
}

void PlainButtonSkin::drawBackground(double width, double height) {
    auto& button = host<Component>();
    graphics().fill(button.getStyle(isPressedState() ? "pressedColor" : "backgroundColor").colour());
    graphics().rect({0, 0, width, height});
    graphics().endFill();
    const double edge = button.getStyle("edgeWidth").number();
    // The edge is a strip along the top only; a width of 0 turns it off.
    if (edge <= 0) return;
    graphics().fill(button.getStyle("edgeColor").colour());
    graphics().rect({0, 0, width, edge});
    graphics().endFill();
}

// ---- scroller

void PlainScrollerSkin::measure() {
    auto* viewport = host<Scroller>().viewport();
    if (viewport) setMeasuredSize(viewport->preferredWidth(), viewport->preferredHeight());
}

void PlainScrollerSkin::createChildren() {
    mMark = make<DisplayObject>();
    // The mark lies over the content and must not catch touches meant for it.
    mMark->setPointerEnabled(false);
    mMark->setVisible(false);
    addChild(mMark);
    auto& scroller = host<Scroller>();
    // `isMoving` changes when an interaction starts or ends, so the mark is shown or hidden then.
    keep(scroller.subscribe(touchInteractionStart, [this](base::Event&) { placeMark(); }));
    keep(scroller.subscribe(touchInteractionEnd, [this](base::Event&) { placeMark(); }));
}

void PlainScrollerSkin::layoutParts(double width, double height) {
    auto* viewport = host<Scroller>().viewport();
    // The viewport may be another one since the last layout. Ending the subscription first stops
    // the old one from moving the mark, even if there is no new one.
    mScroll.end();
    if (!viewport) return;
    viewport->setLayoutBounds({0, 0, width, height});
    mScroll = viewport->subscribe(propertyChange, [this](PropertyEvent&) { placeMark(); });
    placeMark();
}

void PlainScrollerSkin::placeMark() {
    auto& scroller = host<Scroller>();
    const auto* viewport = scroller.viewport();
    const double content = viewport ? viewport->contentHeight() : 0;
    const bool shown = scroller.isMoving() || scroller.getStyle("markAlwaysShown").flag();
    // Content must be higher than the view. This also guards what follows: without a viewport
    // `content` is 0, so the function returns before using the pointer, and `content - height()`
    // is above 0 when it divides.
    mMark->setVisible(shown && content > height());
    if (!mMark->visible()) return;
    const double thickness = scroller.getStyle("markWidth").number(), shortest = 8 * thickness;
    // The mark is to the view as the view is to the content: a height of 400 and content of 1600
    // give 100. Very long content would make it too small to see, hence the lower limit of 8 times
    // its width.
    const double length = std::max(shortest, std::floor(height() * height() / content));
    // Pulled beyond an end, the position leaves its range; the clamp keeps the mark within the
    // view. At 600 of 1200 the share is 0.5, which puts a mark of 100 in a height of 400 at 150.
    const double share = std::clamp(viewport->verticalScrollPosition() / (content - height()), 0.0, 1.0);
    // This runs on each change of the viewport, so the shape is drawn again only if its size
    // differs; scrolling just moves it.
    if (mMark->graphics().bounds().size() != Size{thickness, length}) {
        mMark->graphics().clear();
        mMark->graphics().fill(scroller.getStyle("markColor").colour());
        mMark->graphics().rect({0, 0, thickness, length});
        mMark->graphics().endFill();
    }
    mMark->setPosition({width() - thickness, std::floor(share * (height() - length))});
}

// ---- list

void PlainListSkin::createChildren() {
    auto rows = make<DataGroup>();
    auto layout = std::make_shared<VerticalLayout>();
    layout->setGap(0);
    layout->setHorizontalAlign(Align::stretch);
    rows->setLayout(layout);
    mScroller = make<Scroller>();
    // The rows reach the screen through the scroller as its viewport, so only the scroller is
    // added as a child and laid out here.
    mScroller->setViewport(rows);
    addChild(mScroller);
    offerPart("dataGroup", rows);
    offerPart("scroller", mScroller);
}

void PlainListSkin::measure() { setMeasuredSize(mScroller->preferredWidth(), mScroller->preferredHeight()); }

void PlainListSkin::layoutParts(double width, double height) { mScroller->setLayoutBounds({0, 0, width, height}); }

// ---- container

void PlainContainerSkin::createChildren() {
    mContent = make<Group>();
    addChild(mContent);
    offerPart("contentGroup", mContent);
}

void PlainContainerSkin::measure() { setMeasuredSize(mContent->preferredWidth(), mContent->preferredHeight()); }

void PlainContainerSkin::layoutParts(double width, double height) {
    // Content taken out of the layout keeps the bounds that others have given it.
    if (mContent->includeInLayout()) mContent->setLayoutBounds({0, 0, width, height});
}

void PlainContainerSkin::drawBackground(double width, double height) {
    const auto fill = [this](const StyleValue& colour, Rect box) {
        if (!colour) return;
        graphics().fill(colour.colour());
        graphics().rect(box);
        graphics().endFill();
    };
    const StyleValue edge = getStyle("edgeColor");
    // The edge is a full box, and the background covers all but a line of 1 around it: in 100 by
    // 50 it fills 98 by 48. The order therefore matters. A style that isn't set draws nothing.
    fill(edge, {0, 0, width, height});
    fill(getStyle("backgroundColor"), edge ? Rect{1, 1, width - 2, height - 2} : Rect{0, 0, width, height});
}

}  // namespace stage
