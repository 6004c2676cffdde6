/*
 * Turns a press near the border of a window into a drag that resizes it. Each pointer event is
 * mapped to a pair of edges by directionAt; the move handler uses it to choose the cursor, and the
 * press handler to begin following the finger. While a finger is followed the cursor stays as it
 * is, even if the pointer leaves the border.
 */
#include "mobile/chart/dialogs/WindowResizer.h"

#include <algorithm>

#include "stage/Stage.h"
#include "stage/controls/Button.h"

namespace mobile {

namespace {

// With a start of 100 and a length of 200, positions below 106 give -1, those from 106 to below
// 294 give 0, and the rest give 1. In a very short interval the first edge wins, as it is tested
// first.
int edgeAt(double start, double length, double position) {
    if (position < start + WindowResizer::RESIZE_HIT_DISTANCE) return -1;
    return position < start + length - WindowResizer::RESIZE_HIT_DISTANCE ? 0 : 1;
}

// Moves one edge of an interval; the other edge stays.
void moveEdge(double& start, double& length, int edge, double offset, double minimum) {
    if (edge == 0) return;
    // The sign of the edge makes an outward move lengthen the interval. Dragging the left edge of
    // start 100 and length 200 by 30 gives length 170 and start 130, so the right edge stays at
    // 300. With a minimum of 180 the start stops at 120, and the right edge is still at 300.
    const double newLength = std::max(minimum, length + edge * offset);
    if (edge < 0) start += length - newLength;
    length = newLength;
}

std::string_view cursorStyleOf(WindowResizer::Direction direction) {
    if (!direction) return {};
    if (direction.horizontal == 0) return "cursorResizeSN";
    if (direction.vertical == 0) return "cursorResizeEW";
    // Equal signs mean top left or bottom right, which share one diagonal; the other two corners
    // share the other.
    return direction.horizontal == direction.vertical ? "cursorResizeNWSE" : "cursorResizeNESW";
}

}  // namespace

WindowResizer::Direction WindowResizer::directionAt(const stage::Rect& window, stage::Point point) {
    if (!window.contains(point)) return {};
    return {edgeAt(window.x, window.width, point.x), edgeAt(window.y, window.height, point.y)};
}

WindowResizer::WindowResizer(stage::TitleWindow& window) : mWindow(window) {
    // Listening in the capture phase lets the border take the press before the controls inside the
    // window do.
    mSubscriptions += window.stage()->subscribe(stage::mouseDown, this, &WindowResizer::start, {.capture = true});
    mSubscriptions += window.stage()->subscribe(stage::mouseMove, [this](stage::PointerEvent& move) {
        if (!mFinger.isFollowing()) showCursor(cursorStyleOf(directionOf(move)));
    });
}

WindowResizer::Direction WindowResizer::directionOf(const stage::PointerEvent& event) const {
    // Something else may lie over the window, so the target is checked as well as the position.
    // The close button stays clickable even where it reaches into the border.
    const auto* target = dynamic_cast<const stage::DisplayObject*>(event.target());
    if (!target || !target->isIn(mWindow) || target->isIn(mWindow.closeButton())) return {};
    return directionAt(mWindow.bounds(), event.point);
}

void WindowResizer::start(stage::PointerEvent& press) {
    const auto direction = directionOf(press);
    if (!direction) return;
    press.stop();
    // The bounds and the grip point are those at the press, and every move is computed from them.
    // No rounding adds up, and after the minimum size was reached the edge meets the pointer again
    // on its way back.
    mFinger.follow(
        *mWindow.stage(),
        [this, direction, from = mWindow.bounds(), grip = press.point](stage::PointerEvent& move) {
            resize(from, direction, {move.point.x - grip.x, move.point.y - grip.y});
            move.stop();
        },
        [](stage::PointerEvent* release) {
            if (release) release->stop();
        });
}

void WindowResizer::resize(const stage::Rect& from, Direction direction, stage::Point offset) {
    constexpr double smallest = 2 * RESIZE_HIT_DISTANCE;  // both edges can still be gripped
    auto box = from;
    moveEdge(box.x, box.width, direction.horizontal, offset.x, mWindow.minWidth().value_or(smallest));
    moveEdge(box.y, box.height, direction.vertical, offset.y, mWindow.minHeight().value_or(smallest));
    mWindow.moveTo(box.origin());
    mWindow.setWidth(box.width);
    mWindow.setHeight(box.height);
}

void WindowResizer::showCursor(std::string_view style) {
    // Runs at each pointer move, so an unchanged style has to cost nothing. The stored view does
    // not dangle because the styles passed here are literals or empty.
    if (std::exchange(mCursorStyle, style) == style) return;
    auto& cursors = chart::CursorManager::instance();
    cursors.removeCursor(std::exchange(mCursorId, chart::CursorManager::NO_CURSOR));
    const auto cursor = style.empty() ? stage::StyleValue() : mWindow.getStyle(style);
    // An empty style, or one without an image, leaves no cursor of this class set; the destructor
    // uses this to clean up.
    if (cursor.image())
        mCursorId = cursors.setCursor(cursor.image()->name, chart::CursorManager::Priority::high, {-16, -16});
}

}  // namespace mobile
