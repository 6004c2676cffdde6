#include "ui/controls/SafeScroller.h"

#include <algorithm>

namespace ui {

void SafeScroller::showFocused(stage::FocusEvent& event) {
    auto* field = dynamic_cast<stage::Component*>(event.target());
    if (!field || !viewport() || !field->isIn(*viewport())) return;
    const double top = viewport()->globalToLocal(field->localToGlobal({})).y, bottom = top + field->height();
    auto view = viewport()->scrollRect();
    view.height -= mCoveredHeight;
    if (top < view.y)
        viewport()->setVerticalScrollPosition(top);
    else if (bottom > view.bottom())
        viewport()->setVerticalScrollPosition(std::min(top, bottom - view.height));
}

}  // namespace ui
