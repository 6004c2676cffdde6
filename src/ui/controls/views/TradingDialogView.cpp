#include "ui/controls/views/TradingDialogView.h"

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

void TradingDialogView::updateDisplayList(double width, double height) {
    SkinnableContainer::updateDisplayList(width, height);
    mBusy.place(width, height);
}

}  // namespace ui
