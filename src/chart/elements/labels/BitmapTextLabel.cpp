/*
 * Draws a text label as a bubble with a pointer, which faces down if the label's location is TOP
 * and up otherwise. The size of the base class is enlarged by the gaps around the text.
 */
#include "chart/elements/labels/BitmapTextLabel.h"

namespace chart {

int BitmapTextLabel::getWidth() const {
    return TextLabel::getWidth() + static_cast<int>(GAPS_DOWN.left + GAPS_DOWN.right);
}

int BitmapTextLabel::getHeight() const {
    return TextLabel::getHeight() + static_cast<int>(GAPS_DOWN.top + GAPS_DOWN.bottom);
}

void BitmapTextLabel::draw() {
    // The text moves down by this much when the pointer is at the top. It also serves as half the
    // width of the pointer's base.
    constexpr double pointer = GAPS_UP.top - GAPS_DOWN.top;
    const bool pointsDown = location() == Location::TOP;
    const auto& gaps = pointsDown ? GAPS_DOWN : GAPS_UP;
    field().setPosition({gaps.left, gaps.top});

    const double width = getWidth(), height = getHeight(), middle = width / 2;
    // One list of corners serves both directions. With height 30 and pointer 6, pointing down
    // gives back 0, front 24 and tip 30; pointing up gives 30, 6 and 0.
    const double back = pointsDown ? 0 : height, front = pointsDown ? height - pointer : pointer;
    const double tip = pointsDown ? height : 0;
    auto& bubble = graphics();
    bubble.clear();
    bubble.fill(color());
    bubble.moveTo({0, back});
    for (const base::Point corner : {base::Point{width, back},
                                     {width, front},
                                     {middle + pointer, front},
                                     {middle, tip},
                                     {middle - pointer, front},
                                     {0, front},
                                     {0, back}})
        bubble.lineTo(corner);
    bubble.endFill();
}

}  // namespace chart
