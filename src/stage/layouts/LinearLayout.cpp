/*
 * Measures and places one row of components, down or to the right, with the same code for both
 * directions. Sides turns along and across into heights and widths, so the rest thinks in these
 * two terms only. measureRow sums preferred sizes for the target's measured size. layOutRow adds
 * up fixed sizes and gaps, lets divide share the remaining room among the percent elements, and
 * then sets the bounds in order. Elements that are null or not included in the layout take neither
 * room nor gap.
 */
#include "stage/layouts/LinearLayout.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "stage/Group.h"

namespace stage {

namespace {
constexpr double unlimited = std::numeric_limits<double>::infinity();

// One component seen along a row that runs down or to the right.
struct Sides {
    bool vertical;

    double along(const Component& each) const { return vertical ? each.preferredHeight() : each.preferredWidth(); }
    double across(const Component& each) const { return vertical ? each.preferredWidth() : each.preferredHeight(); }
    std::optional<double> percentAlong(const Component& each) const {
        return vertical ? each.percentHeight() : each.percentWidth();
    }
    std::optional<double> percentAcross(const Component& each) const {
        return vertical ? each.percentWidth() : each.percentHeight();
    }
    double minimumAlong(const Component& each) const {
        return (vertical ? each.minHeight() : each.minWidth()).value_or(0);
    }
    double maximumAlong(const Component& each) const {
        return (vertical ? each.maxHeight() : each.maxWidth()).value_or(unlimited);
    }
    // The minimum is applied last, so it wins when it exceeds the maximum.
    double clampAcross(const Component& each, double size) const {
        size = std::min(size, (vertical ? each.maxWidth() : each.maxHeight()).value_or(unlimited));
        return std::max(size, (vertical ? each.minWidth() : each.minHeight()).value_or(0));
    }
};

// Content that overflows isn't shifted, so it starts at the padding. Centering rounds halves up: a
// spare 5 gives 3. Stretch counts as start here.
double shift(Align align, double spare) {
    if (spare <= 0) return 0;
    return align == Align::center ? std::floor(spare / 2 + 0.5) : align == Align::end ? spare : 0;
}
}  // namespace

// An exact count overrides both limits. The maximum is applied after the minimum and wins: 4
// elements with minimum 5 and maximum 3 give 3.
int LinearLayout::countToMeasure(int count) const {
    if (mRequested) return *mRequested;
    if (mRequestedMin) count = std::max(count, *mRequestedMin);
    if (mRequestedMax) count = std::min(count, *mRequestedMax);
    return count;
}

void LinearLayout::measureRow(bool vertical) {
    const Sides sides{vertical};
    std::vector<const Component*> elements;
    for (std::size_t i = 0; i < target()->elementCount(); ++i) {
        auto* each = target()->elementAt(i);
        if (each && each->includeInLayout()) elements.push_back(each);
    }
    const int count = countToMeasure(static_cast<int>(elements.size()));
    double along = 0, across = 0;
    // Two elements of 20 and 30 with a gap of 6 and a requested count of 5 give 20 + 30 + 3 * 20 +
    // 4 * 6 = 134. Without elements only the padding is measured.
    for (int i = 0; i < count && !elements.empty(); ++i) {
        const auto& each =
            *elements[static_cast<std::size_t>(i) < elements.size() ? i : 0];  // rows to come are like the first
        along += sides.along(each) + (i > 0 ? mGap : 0);
    }
    // Elements beyond the count are included, so the size across fits them too.
    for (auto* each : elements) across = std::max(across, sides.across(*each));
    const double width = (vertical ? across : along) + mPadding.left + mPadding.right;
    const double height = (vertical ? along : across) + mPadding.top + mPadding.bottom;
    target()->setMeasured(std::ceil(width), std::ceil(height));
}

// A share that meets its limit is taken out, and the others divide the rest anew.
void LinearLayout::divide(std::vector<Share>& shares, double room) {
    std::vector<Share*> open;
    for (auto& each : shares) {
        if (each.percent > 0) open.push_back(&each);
    }
    double percents = 0;
    for (auto* each : open) percents += each->percent;
    if (percents <= 0) return;
    // Percents that sum to less than 100 leave room free: a single 50 in a room of 200 gets 100.
    // Above 100 they act as weights.
    room = std::max(0.0, room) * std::min(percents, 100.0) / 100;

    // Each removal changes room and percents, so the search starts over until no share meets a
    // limit. In a room of 300 with two shares of 50, a maximum of 100 cuts the first from 150 to
    // 100, and the second then gets 200 * 50 / 50 = 200.
    for (bool limited = true; limited && !open.empty();) {
        limited = false;
        for (std::size_t i = 0; i < open.size(); ++i) {
            Share& each = *open[i];
            const double wanted = room * each.percent / percents;
            const double allowed = std::max(std::min(wanted, each.maximum), each.minimum);
            if (allowed == wanted) continue;
            each.size = allowed;
            room = std::max(0.0, room - allowed);
            percents -= each.percent;
            open.erase(open.begin() + static_cast<std::ptrdiff_t>(i));
            limited = true;
            break;
        }
    }
    // The rounding error is handed on, so that whole sizes still add up to the room: 100 among
    // three equal shares becomes 33, 34, 33.
    double carried = 0;
    for (auto* each : open) {
        const double exact = room * each->percent / percents + carried;
        each->size = std::floor(exact + 0.5);
        carried = exact - each->size;
    }
}

void LinearLayout::layOutRow(bool vertical, double width, double height) {
    const Sides sides{vertical};
    const double roomAlong =
        vertical ? height - mPadding.top - mPadding.bottom : width - mPadding.left - mPadding.right;
    const double roomAcross =
        vertical ? width - mPadding.left - mPadding.right : height - mPadding.top - mPadding.bottom;
    const Align alignAlong = vertical ? mVerticalAlign : mHorizontalAlign;
    const Align alignAcross = vertical ? mHorizontalAlign : mVerticalAlign;

    std::vector<Share> shares;
    double taken = 0;
    for (std::size_t i = 0; i < target()->elementCount(); ++i) {
        auto* each = target()->elementAt(i);
        if (!each || !each->includeInLayout()) continue;
        Share share{each, 0, sides.percentAlong(*each).value_or(0), sides.minimumAlong(*each),
                    sides.maximumAlong(*each)};
        // Percent elements stay at size 0 here, so `taken` holds just the fixed sizes and the gaps
        // when divide gets the rest.
        if (share.percent <= 0) share.size = sides.along(*each);
        taken += share.size + (shares.empty() ? 0 : mGap);
        shares.push_back(share);
    }
    divide(shares, roomAlong - taken);

    double whole = shares.empty() ? 0 : mGap * static_cast<double>(shares.size() - 1);
    for (auto& each : shares) whole += each.size;
    double place = (vertical ? mPadding.top : mPadding.left) + shift(alignAlong, roomAlong - whole);
    double widest = 0;
    for (auto& each : shares) {
        const auto percent = sides.percentAcross(*each.element);
        // Stretch goes before a percent size, and that before the preferred size; the element's
        // limits then apply to all three.
        double across = alignAcross == Align::stretch ? roomAcross
                        : percent ? std::floor(roomAcross * std::min(*percent, 100.0) / 100 + 0.5)
                                  : sides.across(*each.element);
        across = sides.clampAcross(*each.element, std::max(0.0, across));
        const double side = (vertical ? mPadding.left : mPadding.top) + shift(alignAcross, roomAcross - across);
        each.element->setLayoutBounds(vertical ? base::Rect{side, place, across, each.size}
                                               : base::Rect{place, side, each.size, across});
        place += each.size + mGap;
        widest = std::max(widest, across);
    }
    const double along = whole + (vertical ? mPadding.top + mPadding.bottom : mPadding.left + mPadding.right);
    const double across = widest + (vertical ? mPadding.left + mPadding.right : mPadding.top + mPadding.bottom);
    target()->setContentSize(std::ceil(vertical ? across : along), std::ceil(vertical ? along : across));
}

}  // namespace stage
