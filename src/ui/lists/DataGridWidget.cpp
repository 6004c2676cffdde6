/*
 * Passes the title and the button text from the widget to its header, and from there to the
 * header's label and button. Each level stores the texts, so they can be set before the skin has
 * supplied the parts; partAdded hands them over once a part appears.
 */
#include "ui/lists/DataGridWidget.h"

namespace ui {

void DataGridWidgetHeader::setText(std::string text) {
    mText = std::move(text);
    if (mLabel) mLabel->setText(mText);
}

void DataGridWidgetHeader::setButtonText(std::string text) {
    mButtonText = std::move(text);
    if (mControlButton) mControlButton->setLabel(mButtonText);
}

void DataGridWidgetHeader::partAdded(const stage::SkinPartBase& part) {
    if (part == mLabel) mLabel->setText(mText);
    if (part == mControlButton) mControlButton->setLabel(mButtonText);
}

void DataGridWidget::setHeaderText(std::string text) {
    mHeaderText = std::move(text);
    if (mHeader) mHeader->setText(mHeaderText);
}

void DataGridWidget::setButtonText(std::string text) {
    mButtonText = std::move(text);
    if (mHeader) mHeader->setButtonText(mButtonText);
}

void DataGridWidget::partAdded(const stage::SkinPartBase& part) {
    if (!(part == mHeader)) return;
    mHeader->setText(mHeaderText);
    mHeader->setButtonText(mButtonText);
}

}  // namespace ui
