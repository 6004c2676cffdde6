/*
 * Lays out and draws bars whose buttons share the width. The bar's skin makes a group, gives it
 * the layout that createLayout() returns and lets it fill the whole skin. That layout collects the
 * buttons taking part, lets divide() settle their widths and then places them in whole pixels. A
 * subclass thus changes the sharing by overriding divide(), and the layout by overriding
 * createLayout().
 */
#include "ui/skins/buttons/ChartButtonBarSkin.h"

#include <algorithm>
#include <cmath>

#include "stage/controls/DataGroup.h"
#include "stage/styles/ByDevice.h"

namespace ui {

// ---- layouts

void ChartButtonBarLayout::updateDisplayList(double width, double height) {
    std::vector<Share> shares;
    for (std::size_t i = 0; i < target()->elementCount(); ++i) {
        auto* button = target()->elementAt(i);
        if (!button || !button->includeInLayout()) continue;
        shares.push_back({button, button->preferredWidth(), button->preferredWidth()});
    }
    // divide() relies on this exit: it subtracts one from the unsigned count, which would wrap
    // around at zero.
    if (shares.empty()) return target()->setContentSize(0, 0);
    target()->setContentSize(width, height);
    divide(shares, width);

    double x = 0, carry = 0;  // what rounding took from one button, the next ones get
    for (auto& each : shares) {
        // Three buttons of 33.33 become 33, 34 and 33, so the row still ends at 100.
        const double whole = std::floor(each.width + carry + 0.5);
        carry += each.width - whole;
        each.button->setLayoutBounds({x, 0, whole, height});
        x += whole + (width > 0 ? gap() : 0);
    }
}

void ChartButtonBarLayout::divide(std::vector<Share>& shares, double width) const {
    double wanted = 0;
    for (auto& each : shares) wanted += each.preferred;
    const double room = width - (width > 0 ? gap() : 0) * static_cast<double>(shares.size() - 1);
    // Without room to spare the widths stay the preferred ones they were set to, and the row may
    // run past the right edge, where layoutParts() clips it. With room 300 and preferred widths of
    // 50 and 100, they become 100 and 200.
    if (room <= wanted || wanted <= 0) return;
    for (auto& each : shares) each.width = room * each.preferred / wanted;
}

void NavigationButtonBarLayout::divide(std::vector<Share>& shares, double width) const {
    const double count = static_cast<double>(shares.size());
    const double even = std::floor(width / static_cast<double>(target()->elementCount()));
    const double room = width - (width > 0 ? gap() : 0) * (count - 1);
    double weights = 0, wanted = 0;
    for (auto& each : shares) {
        each.width = std::max(even, each.preferred);
        weights += each.width;
        wanted += each.preferred;
    }
    if (room == weights || weights <= 0) return;
    // With room 300 and preferred widths of 40, 60 and 140, the weights are 100, 100 and 140,
    // which is too much. The 60 left over the preferred widths are then split evenly, 20 each,
    // giving 60, 80 and 160.
    const double more = std::max(0.0, std::floor((room - wanted) / count));
    for (auto& each : shares) each.width = room > weights ? room * each.width / weights : each.preferred + more;
}

// ---- buttons

ChartButtonSkin::ChartButtonSkin() { content().gap = stage::byDensity(7, 10, 14); }

void ChartButtonSkin::createChildren() {
    // The base class comes first because it may set both sides to 0 for a "skinWidth"; the two
    // styles below replace that.
    DialogButtonSkin::createChildren();
    content().left = getStyle("layoutPaddingLeft").number();
    content().right = getStyle("layoutPaddingRight").number();
}

stage::StyleValue ChartExpandButtonSkin::borderForState() {
    const auto image = getStyle(state() + "Skin");
    // A state without an image of its own falls back to that of "up".
    return image ? image : getStyle("upSkin");
}

void ChartExpandButtonSkin::drawBackground(double width, double height) {
    graphics().fill(0, 0);  // all of it can be touched
    graphics().rect({0, 0, width, height});
    graphics().endFill();
    // Also matches combined states such as "downAndSelected".
    if (state().find("down") == std::string::npos) return;
    graphics().fill(stage::Gradient{.radial = true,
                                    .stops = {{0xFFFFFF, 0.9, 0}, {0xFFFFFF, 0.7, 100}, {0xFFFFFF, 0, 255}},
                                    .box = {0, 0, width, height}});
    graphics().circle({width / 2, height / 2}, std::min(width, height) / 2);
    graphics().endFill();
}

// ---- bar

void ChartButtonBarSkin::createChildren() {
    for (const char* part : {"firstButton", "middleButton", "lastButton"})
        offerPart(part, stage::factory<ChartButtonBarButton>());
    mButtons = stage::make<stage::DataGroup>();
    // Asked for here and not in a constructor, where the call would not reach a subclass's
    // override.
    mButtons->setLayout(createLayout());
    addChild(mButtons);
    offerPart("dataGroup", mButtons);
}

void ChartButtonBarSkin::commitState() {
    setAlpha(state() == "disabled" ? 0.5 : 1);
    stateChangeComplete();
}

void ChartButtonBarSkin::measure() {
    setMeasuredSize(mButtons->preferredWidth(), mButtons->preferredHeight(), mButtons->measuredMinWidth(),
                    mButtons->measuredMinHeight());
}

void ChartButtonBarSkin::layoutParts(double width, double height) {
    mButtons->setLayoutBounds({0, 0, width, height});
    setClip(base::Rect{0, 0, width, height});
}

}  // namespace ui
