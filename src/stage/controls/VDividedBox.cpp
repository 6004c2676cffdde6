/*
 * Stacks its visible areas and puts a divider between neighbours. The layout shares the height by
 * percent, and a drag writes new percents and asks for another layout, so both work on the same
 * values. A drag starts with dividerPressed, whose saved heights are the base for each later
 * distance.
 */
#include "stage/controls/VDividedBox.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace stage {

namespace {
double leastHeight(const Component& area) { return area.minHeight().value_or(area.measuredMinHeight()); }

// By percent height. An area whose share is below its minimum gets the minimum and the others share the rest,
// unless the room does not hold all the minimums.
std::vector<double> shareRoom(const std::vector<Component*>& areas, double room) {
    double needed = 0;
    for (auto* area : areas) needed += leastHeight(*area);
    // If the minimums do not fit, they are all ignored and the percents alone decide.
    const bool honoursMinimums = needed <= room;

    std::vector<double> heights(areas.size());
    std::vector<std::size_t> sharing(areas.size());
    std::iota(sharing.begin(), sharing.end(), 0);
    const auto weight = [&](std::size_t i) { return areas[i]->percentHeight().value_or(100); };
    // Each round fixes one area at its minimum and shares the rest anew. With a room of 300, equal
    // weights and minimums of 50, 50 and 160, the first round gives 100 each; the third area then
    // gets 160 and the others 70 each.
    while (true) {
        double sum = 0;
        for (const auto i : sharing) sum += weight(i);
        // Weights that are all zero give equal shares instead of a division by zero.
        for (const auto i : sharing)
            heights[i] = room * (sum > 0 ? weight(i) / sum : 1 / static_cast<double>(sharing.size()));
        const auto tooLow =
            std::ranges::find_if(sharing, [&](auto i) { return heights[i] < leastHeight(*areas[i]); });
        if (!honoursMinimums || tooLow == sharing.end()) return heights;
        heights[*tooLow] = leastHeight(*areas[*tooLow]);
        room -= heights[*tooLow];
        sharing.erase(tooLow);
    }
}
}  // namespace

VDividedBox::VDividedBox() { addStyleType("VDividedBox"); }

void VDividedBox::setDividerFactory(Factory divider) { mDividerFactory = divider; }

void VDividedBox::addArea(std::shared_ptr<Component> area) {
    // Areas come before the dividers among the children, so their count is the place after the
    // last area.
    addChildAt(std::move(area), areas().size());  // beneath the dividers
}

std::vector<Component*> VDividedBox::areas() const {
    std::vector<Component*> result;
    for (auto& child : children()) {
        const bool divider = std::ranges::any_of(mDividers, [&](auto& each) { return each == child; });
        if (!divider && child->asComponent()) result.push_back(child->asComponent());
    }
    return result;
}

std::vector<Component*> VDividedBox::visibleAreas() const {
    auto result = areas();
    std::erase_if(result, [](auto* area) { return !area->visible() || !area->includeInLayout(); });
    return result;
}

void VDividedBox::childrenChanged() {
    invalidateSize();
    invalidateDisplay();
}

void VDividedBox::measure() {
    double width = 0, height = 0;
    for (auto* area : visibleAreas()) {
        width = std::max(width, area->preferredWidth());
        height += area->preferredHeight();
    }
    setMeasuredSize(width, height);
}

void VDividedBox::matchDividers(std::size_t count) {
    while (mDividers.size() < count) {
        // The factory must make BoxDividers; for another type the cast gives null.
        auto divider = std::dynamic_pointer_cast<BoxDivider>(mDividerFactory.make());
        mDividers.push_back(divider);
        addChild(divider);
    }
    // Surplus dividers are hidden and kept for when more areas are shown.
    for (std::size_t i = 0; i < mDividers.size(); ++i) mDividers[i]->setVisible(i < count);
}

void VDividedBox::updateDisplayList(double width, double height) {
    const auto shown = visibleAreas();
    if (shown.empty()) return matchDividers(0);
    matchDividers(shown.size() - 1);
    const double thickness = getStyle("dividerThickness").number();
    const double room = std::max(0.0, height - thickness * static_cast<double>(shown.size() - 1));
    const auto heights = shareRoom(shown, room);

    double top = 0, exact = 0;
    for (std::size_t i = 0; i < shown.size(); ++i) {
        // Rounds the running sum rather than each height, so no pixel is lost: three times 33.33
        // in 100 become 33, 34 and 33.
        const double before = std::floor(exact + 0.5);
        exact += heights[i];
        const double areaHeight = std::floor(exact + 0.5) - before;
        shown[i]->setLayoutBounds({0, top, width, areaHeight});
        top += areaHeight;
        if (i + 1 < shown.size()) mDividers[i]->setLayoutBounds({0, top, width, thickness});
        top += thickness;
    }
}

void VDividedBox::dividerPressed() {
    mHeightsAtPress.clear();
    for (auto* area : visibleAreas()) mHeightsAtPress.push_back(area->height());
}

void VDividedBox::dragDivider(BoxDivider& divider, double distance) {
    const auto shown = visibleAreas();
    const auto place =
        std::ranges::find(mDividers, &divider, &std::shared_ptr<BoxDivider>::get) - mDividers.begin();
    // The divider at place i lies between the visible areas i and i + 1.
    const auto above = static_cast<std::size_t>(place), below = above + 1;
    if (shown.size() != mHeightsAtPress.size() || below >= shown.size()) return;  // an area went or came meanwhile
    auto heights = mHeightsAtPress;
    // With heights of 100 and 80 and minimums of 40 and 50, the distance stays between -60 and 30.
    // The zeros keep the range valid when an area is already below its minimum: it cannot shrink
    // further.
    distance = std::clamp(distance, std::min(0.0, leastHeight(*shown[above]) - heights[above]),
                          std::max(0.0, heights[below] - leastHeight(*shown[below])));
    heights[above] += distance;
    heights[below] -= distance;
    double sum = 0;
    for (const double each : heights) sum += each;
    if (sum <= 0) return;
    // All visible areas get a percent, not just the two neighbours, so that the weights match the
    // heights and the others keep theirs.
    for (std::size_t i = 0; i < shown.size(); ++i) shown[i]->setPercentHeight(100 * heights[i] / sum);
    invalidateDisplay();
    dispatch(base::Event(dividerDrag));
}

}  // namespace stage
