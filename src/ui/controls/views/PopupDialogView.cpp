#include "ui/controls/views/PopupDialogView.h"

#include <algorithm>

#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"

namespace ui {

PopupDialogView::Measures PopupDialogView::measuresOfScreen() {
    return stage::byDevice<Measures>(
        {.phone = {{12, 5, 5, 3, 15, 4, 0, 30}, {24, 10, 10, 5, 30, 5, 5, 60}, {24, 10, 10, 5, 30, 9, 0, 60}},
         .tablet = {
             {24, 10, 10, 5, 30, 5, 5, 20}, {24, 10, 10, 5, 30, 5, 5, 60}, {48, 20, 20, 10, 60, 10, 10, 40}}});
}

PopupDialogView::PopupDialogView() { addStyleType("PopupDialogView"); }

void PopupDialogView::setTitle(std::string title) {
    mTitle = std::move(title);
    if (mTitleLabel) mTitleLabel->setText(mTitle);
}

void PopupDialogView::setActionContent(std::shared_ptr<Component> content) {
    mActionContent = std::move(content);
    if (mActionContent && mContentGroup) addElement(mActionContent);
}

double PopupDialogView::maxLineWidth() const {
    return stage() ? std::min(stage()->width(), stage()->height()) - 2 * mMeasures.rowPadding : 0;
}

void PopupDialogView::onControllerInitialized() {
    if (std::exchange(mControllerInitialized, true)) return;
    if (mContent && !mContent->parent()) addElement(mContent);
}

void PopupDialogView::partAdded(const stage::SkinPartBase& part) {
    SkinnableContainer::partAdded(part);
    if (part == mTitleLabel && !mTitle.empty()) mTitleLabel->setText(mTitle);
    if (part == mContentGroup && mActionContent) addElement(mActionContent);
}

void PopupDialogView::updateDisplayList(double width, double height) {
    SkinnableContainer::updateDisplayList(width, height);
    mBusy.place(width, height);
}

}  // namespace ui
