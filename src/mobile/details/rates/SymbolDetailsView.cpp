/*
 * Lays out the tablet's instrument pane, with its own arrangement for landscape and that of the
 * base for portrait. In landscape the side panel is measured and placed first, and the chart takes
 * the width that is left. The panel is shown only while the chart has its normal size.
 */
#include "mobile/details/rates/SymbolDetailsView.h"

#include <algorithm>
#include <cmath>

#include "base/DeviceClass.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListItemRenderer.h"

namespace mobile {

namespace {
bool isInLandscape() { return !base::DeviceClass::current().isPortrait(); }
}  // namespace

SymbolDetailsView::SymbolDetailsView()
    : TabletRowDetailsView("instrumentLayout", {RateDetails::Symbol, RateDetails::LastUpdate, RateDetails::Time},
                           stage::make<RateListItemRenderer>()),
      eventList(stage::make<ui::DetailedList>()) {
    addStyleType("SymbolDetailsView");
    rowSelector->setStyleName("currencyComboStyle");
    eventList->setId("eventList");
    // Hidden until layoutContent finds room for it.
    eventList->setVisible(false);
}

void SymbolDetailsView::createChildren() {
    TabletRowDetailsView::createChildren();
    addElement(eventList);
}

bool SymbolDetailsView::isRowSelectorVisible() const {
    return TabletRowDetailsView::isRowSelectorVisible() && !(isInLandscape() && isChartMaximized());
}

// In landscape Sell is left of Buy, like the prices above them.
std::vector<stage::Button*> SymbolDetailsView::orderedButtons() const {
    auto buttons = TabletRowDetailsView::orderedButtons();
    // The id is checked because the swap is right only while Buy comes first; the order of the
    // remaining buttons is kept.
    if (isInLandscape() && buttons.size() >= 2 && buttons[0]->id() == "marketBuyCmd")
        std::swap(buttons[0], buttons[1]);
    return buttons;
}

void SymbolDetailsView::layoutContent(double width, double height) {
    const bool hasSidePanel = isInLandscape() && isChartNormal();
    // Set before the portrait case returns, so that turning the device to portrait hides the list.
    eventList->setVisible(hasSidePanel);
    if (!isInLandscape()) return TabletRowDetailsView::layoutContent(width, height);

    showChildren();
    rowRenderer->setVisible(hasSidePanel);
    const double top = getStyle("rowSelectorPaddingTop").number();
    const double left = getStyle(isChartMaximized() ? "maximizedPadding" : "chartPadding").number();
    // Without a panel the right margin equals the left one. With a width of 1000, a left margin of
    // 10 and a panel of 226, the chart gets 764.
    const double right = hasSidePanel ? placeSidePanel(width, top, height) : left;
    placeChart({left, top, width - left - right, height - 2 * top}, isChartMaximized(), !hasSidePanel);
}

double SymbolDetailsView::placeSidePanel(double right, double top, double bottom) {
    const double padding = getStyle("buttonPaddingLeft").number();
    double cell = getStyle("gridButtonMinWidth").number();
    for (const auto* button : orderedButtons()) cell = std::max(cell, button->preferredWidth());
    const auto row = rowRenderer->measureItem();
    // Wide enough for two of the widest buttons or for the prices. With cells of 100, a gap of 6,
    // a padding of 10 and a row of 200, the panel is 226 wide and its inner width 206.
    const double width = std::max(2 * cell + buttonGap() + 2 * padding, row.width);
    const double left = right - width + padding, inner = width - 2 * padding;

    rowRenderer->setLayoutBounds({right - width, top, width, row.height});
    rowSelector->setLayoutBounds({left, top, inner, rowSelector->preferredHeight()});
    const double listTop = placeButtonGrid(left, top + row.height, inner);
    // The list takes the height that remains, and never a negative one when the buttons reach the
    // bottom.
    eventList->setLayoutBounds({left, listTop, inner, std::max(0.0, bottom - listTop - padding)});
    return width;
}

double SymbolDetailsView::placeButtonGrid(double left, double top, double width) {
    const auto buttons = orderedButtons();
    const double cell = std::round((width - buttonGap()) / 2);
    for (std::size_t i = 0; i < buttons.size(); i += 2) {
        const bool alone = i + 1 == buttons.size();
        const double height = buttons[i]->preferredHeight();
        buttons[i]->setLayoutBounds({left, top, alone ? width : cell, height});
        // Placed from the right edge, so that rounding changes the gap and not the edge: a width
        // of 207 with a gap of 6 gives cells of 101 and a gap of 5.
        if (!alone) buttons[i + 1]->setLayoutBounds({left + width - cell, top, cell, height});
        top += height + buttonGap();
    }
    // Includes the gap below the last row, so the list needs none of its own.
    return top;
}

}  // namespace mobile
