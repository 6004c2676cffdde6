#include "stage/AbsoluteLayout.h"

#include <algorithm>
#include <cmath>

#include "stage/Group.h"

namespace stage {

namespace {
// Where an element lies along one axis of a container.
struct Span {
    double place, size;
};

Span spanOf(std::optional<double> start, std::optional<double> end, std::optional<double> percent, double place,
            double preferred, std::optional<double> minimum, std::optional<double> maximum, double room) {
    double size = preferred;
    if (start && end)
        size = room - *start - *end;
    else if (percent)
        size = (room - start.value_or(0) - end.value_or(0)) * std::min(*percent, 100.0) / 100;
    if (maximum) size = std::min(size, *maximum);
    size = std::max(size, minimum.value_or(0));
    if (start) return {*start, size};
    if (end) return {room - *end - size, size};
    return {place, size};
}
}  // namespace

void AbsoluteLayout::measure() {
    double width = 0, height = 0;
    for (std::size_t i = 0; i < target()->elementCount(); ++i) {
        auto* each = target()->elementAt(i);
        if (!each || !each->includeInLayout()) continue;
        const double x =
            each->left() || each->right() ? each->left().value_or(0) + each->right().value_or(0) : each->x();
        const double y =
            each->top() || each->bottom() ? each->top().value_or(0) + each->bottom().value_or(0) : each->y();
        width = std::max(width, x + each->preferredWidth());
        height = std::max(height, y + each->preferredHeight());
    }
    target()->setMeasured(std::ceil(width), std::ceil(height));
}

void AbsoluteLayout::updateDisplayList(double width, double height) {
    Size content;
    for (std::size_t i = 0; i < target()->elementCount(); ++i) {
        auto* each = target()->elementAt(i);
        if (!each || !each->includeInLayout()) continue;
        const Span across = spanOf(each->left(), each->right(), each->percentWidth(), each->x(),
                                   each->preferredWidth(), each->minWidth(), each->maxWidth(), width);
        const Span down = spanOf(each->top(), each->bottom(), each->percentHeight(), each->y(),
                                 each->preferredHeight(), each->minHeight(), each->maxHeight(), height);
        each->setLayoutBounds({across.place, down.place, across.size, down.size});
        content.width = std::max(content.width, across.place + across.size);
        content.height = std::max(content.height, down.place + down.size);
    }
    target()->setContentSize(std::ceil(content.width), std::ceil(content.height));
}

}  // namespace stage
