#include "stage/controls/CalloutPlacement.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace stage {

namespace {

using Position = CalloutPlacement::Position;
using Arrow = CalloutPlacement::Arrow;

// The arrows to try, best first.
std::vector<Arrow> arrowsFor(const CalloutPlacement& wanted, const base::Rect& screen) {
    using enum Arrow;
    if (wanted.horizontal == Position::after) return {left, right, up, down};
    if (wanted.horizontal == Position::before) return {right, left, up, down};
    if (wanted.vertical == Position::after) return {up, down, left, right};
    if (wanted.vertical == Position::before) return {down, up, left, right};
    if (wanted.horizontal != Position::automatic && wanted.vertical != Position::automatic) return {};
    if (screen.width > screen.height) return {left, right, up, down};
    return {up, down, left, right};
}

double aligned(Position position, double size, double ownerStart, double ownerSize) {
    return position == Position::start ? ownerStart : ownerStart + (ownerSize - size) / 2;
}

double keptInside(double start, double size, double low, double high) {
    return std::floor(std::max(low, std::min(start, high - size)));
}

}  // namespace

CalloutPlacement::Result CalloutPlacement::place(base::Size size, const base::Rect& owner, const base::Rect& screen,
                                                 double distance) const {
    const auto inside = [&](double x, double y) {
        return base::Point{keptInside(x, size.width, screen.x, screen.right()),
                           keptInside(y, size.height, screen.y, screen.bottom())};
    };
    const double x = aligned(horizontal, size.width, owner.x, owner.width);
    const double y = aligned(vertical, size.height, owner.y, owner.height);
    const double toLeft = owner.x - distance - size.width, toRight = owner.right() + distance;
    const double above = owner.y - distance - size.height, below = owner.bottom() + distance;

    for (const auto arrow : arrowsFor(*this, screen)) {
        if (arrow == Arrow::left && toRight + size.width <= screen.right()) return {inside(toRight, y), arrow};
        if (arrow == Arrow::right && toLeft >= screen.x) return {inside(toLeft, y), arrow};
        if (arrow == Arrow::up && below + size.height <= screen.bottom()) return {inside(x, below), arrow};
        if (arrow == Arrow::down && above >= screen.y) return {inside(x, above), arrow};
    }
    return {inside(x, y), Arrow::none};
}

}  // namespace stage
