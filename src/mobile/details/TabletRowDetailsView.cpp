/*
 * Lays out the tablet's details page for a normal, maximized or expanded chart in one path. Each
 * pass first settles which children are visible, because the row's height and the button column
 * then determine what is left for the chart. Either enlarged state hides the buttons, and an
 * expanded chart hides the row and its selector too.
 */
#include "mobile/details/TabletRowDetailsView.h"

#include <algorithm>

#include "base/DeviceClass.h"
#include "mobile/tables/TradingListItemRenderer.h"

namespace mobile {

TabletRowDetailsView::TabletRowDetailsView(std::string layoutStyleName, std::vector<int> nameLabels,
                                           std::shared_ptr<TradingListItemRenderer> renderer)
    : RowDetailsView(std::move(layoutStyleName), std::move(renderer)),
      rowSelector(stage::make<ui::MobileComboBox>()),
      mNameLabels(std::move(nameLabels)) {
    addStyleType("TabletRowDetailsView");
    setActionBarVisible(false);
    rowSelector->setId("rowSelector");
    rowSelector->setMaxVisibleRowCount(10);
    rowSelector->setUseVirtualLayout(false);
    rowSelector->setVisible(false);
}

void TabletRowDetailsView::createChildren() {
    RowDetailsView::createChildren();
    addElement(rowSelector);
}

void TabletRowDetailsView::setRowSelectorVisible(bool visible) {
    // Only the wish is stored; `showChildren` applies it in the next layout pass.
    // `isRowSelectorVisible()` reflects it at once, and the tablet's layout controller relies on
    // that.
    mRowSelectorWanted = visible;
    invalidateContent();
}

double TabletRowDetailsView::narrowButtonGap() const {
    return getStyle(base::DeviceClass::current().isHighResolution() ? "buttonGap" : "narrowButtonGap").number();
}

std::vector<stage::Button*> TabletRowDetailsView::orderedButtons() const {
    std::vector<stage::Button*> buttons;
    for (const auto& button : controlButtons()) buttons.push_back(button.get());
    return buttons;
}

void TabletRowDetailsView::showChildren() {
    rowRenderer->setVisible(!isChartExpanded());
    rowSelector->setVisible(isRowSelectorVisible());
    // Reads the selector's visibility as set just above, so the order matters: the name labels
    // return whenever the selector is hidden.
    for (const int fieldId : mNameLabels) rowRenderer->showLabel(fieldId, !rowSelector->visible());
    for (const auto& button : controlButtons()) button->setVisible(isChartNormal());
}

void TabletRowDetailsView::layoutContent(double width, double height) {
    showChildren();
    rowRenderer->setLayoutBounds({0, 0, width, rowRenderer->measureItem().height});
    rowSelector->setLayoutBounds({getStyle("rowSelectorPaddingLeft").number(),
                                  getStyle("rowSelectorPaddingTop").number(), getStyle("rowSelectorWidth").number(),
                                  rowSelector->preferredHeight()});

    const double gap = getStyle("chartGap").number();
    const double side = getStyle(isChartMaximized() ? "maximizedPadding" : "chartPadding").number();
    const double bottom = isChartMaximized() ? side : gap;
    const double top = rowRenderer->visible() ? rowRenderer->height() + gap : bottom;
    // With width 600, height 400, side 10, gap 6, a row 80 high and a column of 108, the chart
    // gets x 10, y 86, width 472 and height 308. Expanded but not maximized, the row and the
    // column take nothing: y is 6, width 580 and height 388.
    const double column = placeButtonColumn(width - side, top);
    placeChart({side, top, width - 2 * side - column, height - top - bottom}, isChartMaximized(),
               isChartExpanded());
}

double TabletRowDetailsView::placeButtonColumn(double right, double top) {
    const auto buttons = orderedButtons();
    if (buttons.empty() || !isChartNormal()) return 0;
    double width = 0;
    // The widest button sets the width of all: preferred widths of 80 and 100 give two buttons of
    // 100. `top` then moves down by each height and gap, so from 86 with heights of 40 and a gap
    // of 4 the next button starts at 130.
    for (const auto* button : buttons) width = std::max(width, button->preferredWidth());
    for (auto* button : buttons) {
        button->setLayoutBounds({right - width, top, width, button->preferredHeight()});
        top += button->height() + buttonGap();
    }
    return width + getStyle("buttonPaddingLeft").number();
}

}  // namespace mobile
