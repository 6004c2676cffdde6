#include "ui/controls/views/TradingDialogView.h"

#include "config/ApplicationConfig.h"
#include "stage/Stage.h"

namespace ui {

TradingDialogView::TradingDialogView() { addStyleType("TradingDialogView"); }

void TradingDialogView::setBusy(bool busy) {
    if (busy == isBusy()) return;
    mBusy.show(busy);
    setEnabled(!busy);
}

double TradingDialogView::maxLineWidth() const {
    const double rowPadding = config::ApplicationConfig::stylesDPI() == 320 ? 40 : 20;
    return (stage() ? stage()->width() : 0) - 2 * rowPadding;
}

void TradingDialogView::updateDisplayList(double width, double height) {
    SkinnableContainer::updateDisplayList(width, height);
    mBusy.place(width, height);
}

}  // namespace ui
