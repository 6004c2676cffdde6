#include "ui/controls/views/BusyOverlay.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "stage/controls/BusyIndicator.h"
#include "stage/styles/ByDevice.h"
#include "stage/styles/Look.h"

namespace ui {

namespace {

struct Span {
    double top, bottom;
};

bool showsText(stage::DisplayObject& object) {
    const auto drawing = object.graphics().drawing();
    return drawing && std::ranges::any_of(*drawing, [](const auto& command) {
               return std::holds_alternative<base::draw::DrawText>(command);
           });
}

// The heights at which texts cross the strip between `left` and `right`, in the view's coordinates.
void collectTexts(stage::DisplayObject& object, const stage::DisplayObject& view, double left, double right,
                  std::vector<Span>& found) {
    if (!object.visible()) return;
    if (showsText(object)) {
        const auto& box = object.graphics().bounds();
        const auto onView = [&](base::Point corner) { return view.globalToLocal(object.localToGlobal(corner)); };
        const auto first = onView({box.x, box.y}), last = onView({box.x + box.width, box.y + box.height});
        if (first.x < right && last.x > left) found.push_back({first.y, last.y});
    }
    for (const auto& child : object.children()) collectTexts(*child, view, left, right, found);
}

// The place nearest to the middle where something of this height lies between the texts; the middle if there is
// none near it.
double topBetween(std::vector<Span> texts, double height, double viewHeight) {
    const double middle = (viewHeight - height) / 2;
    texts.push_back({viewHeight, viewHeight});
    std::ranges::sort(texts, {}, &Span::top);
    double best = viewHeight, free = 0;
    for (const auto& text : texts) {
        const double spare = text.top - free - height;
        if (spare >= 0) {
            const double gap = std::min(spare / 2, height);
            const double top = std::max(free + gap, std::min(middle, text.top - height - gap));
            if (std::abs(top - middle) < std::abs(best - middle)) best = top;
        }
        free = std::max(free, text.bottom);
    }
    return std::abs(best - middle) <= viewHeight / 4 ? best : middle;
}

}  // namespace

void BusyOverlay::show(bool busy) {
    if (busy == shown()) return;
    if (!busy) {
        mView.removeChild(*mIndicator);
        mIndicator.reset();
        return;
    }
    mIndicator = stage::make<stage::BusyIndicator>();
    mIndicator->setIncludeInLayout(false);
    mIndicator->setStyle("plateColor", stage::look::raised);  // it may lie on a text
    mIndicator->setStyle("plateMargin", stage::byDensity(4, 6, 8));
    mView.addChild(mIndicator);
    mView.invalidateDisplay();
}

void BusyOverlay::place(double width, double height) {
    if (!mIndicator) return;
    mIndicator->validateSize();
    const double w = mIndicator->preferredWidth(), h = mIndicator->preferredHeight(), left = (width - w) / 2;
    std::vector<Span> texts;
    collectTexts(mView, mView, left, left + w, texts);
    mIndicator->setLayoutBounds({left, topBetween(std::move(texts), h, height), w, h});
    if (mView.children().back() != mIndicator) mView.setChildIndex(*mIndicator, mView.children().size() - 1);
}

}  // namespace ui
