#include "ui/controls/views/BaseView.h"

namespace ui {

BaseView::BaseView() { addStyleType("BaseView"); }

void BaseView::setBusy(bool busy) {
    if (busy == isBusy()) return;
    mBusy.show(busy);
    setEnabled(!busy);
}

void BaseView::updateDisplayList(double width, double height) {
    View::updateDisplayList(width, height);
    mBusy.place(width, height);
}

}  // namespace ui
