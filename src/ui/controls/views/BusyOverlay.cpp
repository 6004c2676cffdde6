#include "ui/controls/views/BusyOverlay.h"

#include "stage/controls/BusyIndicator.h"
#include "stage/styles/ByDevice.h"
#include "stage/styles/Look.h"

namespace ui {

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
    mIndicator->setStyle("plateMargin", stage::byDensity(10, 15, 20));
    mView.addChild(mIndicator);
    mView.invalidateDisplay();
}

void BusyOverlay::place(double width, double height) {
    if (!mIndicator) return;
    mIndicator->validateSize();
    const double w = mIndicator->preferredWidth(), h = mIndicator->preferredHeight();
    mIndicator->setLayoutBounds({(width - w) / 2, (height - h) / 2, w, h});
    if (mView.children().back() != mIndicator) mView.setChildIndex(*mIndicator, mView.children().size() - 1);
}

}  // namespace ui
