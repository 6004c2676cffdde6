/*
 * Arranges the frame of an application: a navigator's bar and pages, the groups within the bar,
 * and the veil over everything. Each skin creates its children once and offers them to its host as
 * named parts, then measures and places them according to the current state. Where a state changes
 * what counts towards the size, `commitState` asks for a new measurement.
 */
#include "stage/skins/PlainNavigatorSkins.h"

#include <algorithm>
#include <cmath>

#include "stage/controls/ActionBar.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/text/Label.h"

namespace stage {

// ---- navigator

std::shared_ptr<ActionBar> PlainNavigatorSkin::makeActionBar() const { return make<ActionBar>(); }

void PlainNavigatorSkin::createChildren() {
    mContent = make<Group>();
    mActionBar = makeActionBar();
    // The content goes in first, so that the bar lies over it when the two overlap.
    addChild(mContent);
    addChild(mActionBar);
    offerPart("contentGroup", mContent);
    offerPart("actionBar", mActionBar);
}

void PlainNavigatorSkin::commitState() {
    Skin::commitState();
    // Going to or from an overlaid state changes the height, as `measure` then takes the larger
    // part instead of the sum.
    invalidateSize();
}

void PlainNavigatorSkin::measure() {
    const double bar = mActionBar->includeInLayout() ? mActionBar->preferredHeight() : 0;
    const double content = mContent->preferredHeight();
    // A bar of 44 and content of 400 need 444 one below the other, but 400 when overlaid.
    setMeasuredSize(std::max(mActionBar->preferredWidth(), mContent->preferredWidth()),
                    isOverlaid() ? std::max(bar, content) : bar + content);
}

void PlainNavigatorSkin::layoutParts(double width, double height) {
    double top = 0;
    if (mActionBar->includeInLayout()) {
        mActionBar->setLayoutBounds({0, 0, width, std::min(mActionBar->preferredHeight(), height)});
        // Reads the height the bar has just been given, so its bounds must be set first. Overlaid
        // content starts at 0, beneath the bar.
        if (!isOverlaid()) top = mActionBar->height();
    }
    // If the bar takes all the height, the content gets 0 and not a negative size.
    if (mContent->includeInLayout()) mContent->setLayoutBounds({0, top, width, std::max(0.0, height - top)});
}

// ---- action bar

std::shared_ptr<Component> PlainActionBarSkin::makeTitle() const { return make<Label>(); }

void PlainActionBarSkin::createChildren() {
    // Makes one of the three groups, adds it and offers it under the given part name; its children
    // stand side by side without gaps.
    const auto row = [this](const char* part) {
        auto group = make<Group>();
        auto layout = std::make_shared<HorizontalLayout>();
        layout->setGap(0);
        layout->setVerticalAlign(Align::center);
        group->setLayout(layout);
        addChild(group);
        offerPart(part, group);
        return group;
    };
    mNavigation = row("navigationGroup");
    mTitleContent = row("titleGroup");
    mAction = row("actionGroup");
    mTitle = makeTitle();
    addChild(mTitle);
    offerPart("titleDisplay", mTitle);
}

void PlainActionBarSkin::commitState() {
    Skin::commitState();
    // Tests only the start of the name, so states with an ending such as "AndOverlay" count too.
    // Either the title or its group is visible, never both, and `measure` asks the visible one.
    const bool content = state().starts_with("titleContent");
    mTitle->setVisible(!content);
    mTitleContent->setVisible(content);
    invalidateSize();
}

void PlainActionBarSkin::measure() {
    const Component& title = mTitle->visible() ? *mTitle : *mTitleContent;
    setMeasuredSize(mNavigation->preferredWidth() + title.preferredWidth() + mAction->preferredWidth() +
                        2 * getStyle("padding").number(),
                    getStyle("controlHeight").number());
}

void PlainActionBarSkin::layoutParts(double width, double height) {
    // The lowest unit of height is left free for the separator that `drawBackground` puts there.
    const double padding = getStyle("padding").number(), room = std::max(0.0, height - 1);
    const double left = std::min(mNavigation->preferredWidth(), width);
    // Keeps the action group from starting before the navigation group ends. With a width of 100,
    // navigation 60 and action 80, `right` is 60 and the action group gets the remaining 40. With
    // a width of 320 and padding 10 the title gets 240 - 60 - 20 = 160.
    const double right = std::max(left, width - mAction->preferredWidth());
    mNavigation->setLayoutBounds({0, 0, left, room});
    mAction->setLayoutBounds({right, 0, width - right, room});
    const double middle = std::max(0.0, right - left - 2 * padding);
    mTitleContent->setLayoutBounds({left + padding, 0, middle, room});
    const double line = mTitle->preferredHeight();
    mTitle->setLayoutBounds({left + padding, std::floor((room - line) / 2 + 0.5), middle, line});
}

void PlainActionBarSkin::drawBackground(double width, double height) {
    const auto box = [this](const char* colour, Rect rect) {
        graphics().fill(getStyle(colour).colour());
        graphics().rect(rect);
        graphics().endFill();
    };
    box("backgroundColor", {0, 0, width, height});
    box("separatorColor", {0, height - 1, width, 1});
    // Both hairlines lie on the title's side of their group, and an empty group gets none.
    const double left = mNavigation->preferredWidth(), right = width - mAction->preferredWidth();
    if (left > 0) box("separatorColor", {left, 0, 1, height});
    if (right < width) box("separatorColor", {right - 1, 0, 1, height});
}

// ---- application

void PlainApplicationSkin::createChildren() {
    // Must come first, so that the veil is added after the content and covers it.
    PlainContainerSkin::createChildren();
    mVeil = make<DisplayObject>();
    mVeil->setVisible(false);
    addChild(mVeil);
}

void PlainApplicationSkin::commitState() {
    mVeil->setVisible(state() == "disabled");
    // The veil appears without an animation, so the change is reported as done at once.
    stateChangeComplete();
}

void PlainApplicationSkin::layoutParts(double width, double height) {
    PlainContainerSkin::layoutParts(width, height);
    auto& canvas = mVeil->graphics();
    // The veil can be translucent; without clearing, each layout would add a layer and make it
    // darker.
    canvas.clear();
    canvas.fill(getStyle("veilColor").colour(), getStyle("veilAlpha").number());
    canvas.rect({0, 0, width, height});
    canvas.endFill();
}

}  // namespace stage
