#include "ui/skins/lists/GridSkins.h"

#include <algorithm>
#include <cmath>

#include "ui/lists/DataGridWidget.h"

namespace ui {

// ---- grid

void MobileDataGridSkin::createChildren() {
    mContent = stage::make<MobileGridContent>();
    mHeader = stage::make<MobileDataGridHeader>();
    addChild(mContent);
    addChild(mHeader);
    offerPart("gridContent", mContent);
    offerPart("header", mHeader);
}

void MobileDataGridSkin::measure() {
    setMeasuredSize(mContent->preferredWidth(), mHeader->preferredHeight() + mContent->preferredHeight());
}

void MobileDataGridSkin::layoutParts(double width, double height) {
    const double head = mHeader->preferredHeight();
    mHeader->setLayoutBounds({0, 0, width, head});
    mContent->setLayoutBounds({0, head, width, std::max(0.0, height - head)});
}

// ---- heads

void MobileDataGridHeaderSkin::createChildren() {
    mColumns = stage::make<stage::DataGroup>();
    addChild(mColumns);
    offerPart("dataGroup", mColumns);
}

void MobileDataGridHeaderSkin::measure() {
    setMeasuredSize(mColumns->preferredWidth(), mColumns->preferredHeight());
}

void MobileDataGridHeaderSkin::layoutParts(double width, double height) {
    mColumns->setLayoutBounds({0, 0, width, height});
}

void HeadSkin::createChildren() {
    mLabel = stage::make<stage::Label>();
    addChild(mLabel);
    offerPart("labelDisplay", mLabel);  // of a column
    offerPart("label", mLabel);         // of a panel
}

void HeadSkin::measure() {
    setMeasuredSize(mLabel->preferredWidth() + 2 * getStyle("padding").number(),
                    std::max(getStyle("controlHeight").number(), mLabel->preferredHeight()));
}

void HeadSkin::drawBackground(double width, double height) {
    graphics().fill(getStyle("separatorColor").colour());
    graphics().rect({0, height - 1, width, 1});
    graphics().endFill();
}

void HeadSkin::layoutParts(double width, double height) {
    const double side = getStyle("padding").number(), own = mLabel->preferredHeight();
    mLabel->setLayoutBounds({side, std::floor((height - own) / 2 + 0.5), std::max(0.0, width - 2 * side), own});
}

// ---- panel

void DataGridWidgetSkin::createChildren() {
    mHeader = stage::make<DataGridWidgetHeader>();
    mGrid = stage::make<MobileDataGrid>();
    mButtons = stage::make<ButtonList>();
    addChild(mHeader);
    addChild(mGrid);
    addChild(mButtons);
    offerPart("header", mHeader);
    offerPart("grid", mGrid);
    offerPart("buttons", mButtons);
}

void DataGridWidgetSkin::measure() {
    setMeasuredSize(mGrid->preferredWidth(),
                    mHeader->preferredHeight() + mGrid->preferredHeight() + mButtons->preferredHeight());
}

void DataGridWidgetSkin::layoutParts(double width, double height) {
    const double head = mHeader->preferredHeight(), foot = mButtons->preferredHeight();
    mHeader->setLayoutBounds({0, 0, width, head});
    mGrid->setLayoutBounds({0, head, width, std::max(0.0, height - head - foot)});
    mButtons->setLayoutBounds({0, height - foot, width, foot});
}

}  // namespace ui
