#include "ui/controls/views/PhoneDialogLayout.h"

#include <algorithm>

#include "stage/Group.h"
#include "ui/controls/SafeScroller.h"

namespace ui {

stage::Component* PhoneDialogLayout::part(std::string_view id) const {
    for (std::size_t i = 0; i < target()->elementCount(); ++i) {
        auto* element = target()->elementAt(i);
        if (element->id() == id) return element->includeInLayout() ? element : nullptr;
    }
    return nullptr;
}

void PhoneDialogLayout::measure() {
    const auto* content = part("content");
    target()->setMeasured(content ? content->preferredWidth() : 0, content ? content->preferredHeight() : 0);
}

void PhoneDialogLayout::updateDisplayList(double width, double height) {
    double y = 0;
    for (const auto* id : {"header", "renderer"}) {
        auto* bar = part(id);
        if (!bar) continue;
        bar->setLayoutBounds({0, y, width, bar->preferredHeight()});
        y += bar->preferredHeight();
    }
    if (auto* content = part("content")) content->setLayoutBounds({0, y, width, std::max(0.0, height - y)});
    if (auto* actions = part("actionGroup")) {
        const double barHeight = actions->preferredHeight();
        actions->setLayoutBounds({0, height - barHeight, width, barHeight});
        if (auto* fields = dynamic_cast<SafeScroller*>(part("content"))) fields->setCoveredHeight(barHeight);
    }
    target()->setContentSize(width, height);
}

}  // namespace ui
