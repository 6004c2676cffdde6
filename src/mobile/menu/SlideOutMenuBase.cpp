#include "mobile/menu/SlideOutMenuBase.h"

#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

void SlideOutMenuBase::setBusy(bool busy) {
    if (busy == isBusy()) return;
    mBusy.show(busy);
    setEnabled(!busy);
    setAlpha(busy ? 0.5 : 1);
}

// On a narrow screen a strip of the page stays visible, so that a tap on it can close the menu.
void SlideOutMenuBase::measure() {
    const double wanted = stage::byDevice({.phone = {262, 390, 525}, .tablet = {380, 390, 760}}),
                 strip = stage::byDensity(58, 87, 116);
    const double width = !stage() || wanted < stage()->width() ? wanted : stage()->width() - strip;
    setMeasuredSize(width, 0, width, 0);
}

void SlideOutMenuBase::updateDisplayList(double width, double height) { mBusy.place(width, height); }

}  // namespace mobile
