#include "ui/controls/views/TradingDialogView.h"

#include <algorithm>

#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"

namespace ui {

TradingDialogView::TradingDialogView() { addStyleType("TradingDialogView"); }

void TradingDialogView::setBusy(bool busy) {
    if (busy == isBusy()) return;
    mBusy.show(busy);
    setEnabled(!busy);
}

double TradingDialogView::maxLineWidth() const {
    const double rowPadding = stage::byDensity(20, 20, 40);
    return (stage() ? stage()->width() : 0) - 2 * rowPadding;
}

double TradingDialogView::maxTextWidth() const {
    const double readable = stage::byDensity(420, 630, 840);  // a tablet is much wider
    return std::min(readable, maxLineWidth() - 2 * mMeasures.columnGap);
}

void TradingDialogView::updateDisplayList(double width, double height) {
    SkinnableContainer::updateDisplayList(width, height);
    mBusy.place(width, height);
}

}  // namespace ui
