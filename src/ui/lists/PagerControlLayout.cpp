#include "ui/lists/PagerControlLayout.h"

#include <cmath>

#include "stage/Group.h"

namespace ui {

void PagerControlLayout::measure() {
    const auto* first = target()->elementAt(0);
    const double width = first ? first->preferredWidth() * static_cast<double>(target()->elementCount()) : 0;
    const double height = first ? first->preferredHeight() : 0;
    target()->setMeasured(width, height, width, height);
}

void PagerControlLayout::updateDisplayList(double width, double height) {
    const std::size_t count = target()->elementCount();
    target()->setContentSize(width, height);
    if (count == 0) return;
    auto& last = *target()->elementAt(count - 1);
    if (count == 1) return last.setLayoutBounds({0, 0, width, height});
    const double share = std::floor((width - last.preferredWidth()) / static_cast<double>(count - 1));
    for (std::size_t i = 0; i < count; ++i) {
        auto& step = *target()->elementAt(i);
        step.setLayoutBounds({static_cast<double>(i) * share, 0, i + 1 < count ? share : last.preferredWidth(),
                              step.preferredHeight()});
    }
}

}  // namespace ui
