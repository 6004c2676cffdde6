/*
 * Places the labels of one order row from the row's paddings, measured text and distances read
 * from a layout style at construction. The height of the symbol fixes where the second line
 * starts, and the id, the time and the status are all placed from there.
 */
#include "mobile/tables/orders/OrderListItemLayout.h"

#include "config/ApplicationConfig.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/orders/OrderColumns.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

// Delegates so that one style object serves the base class and all members.
OrderListItemLayout::OrderListItemLayout(std::string_view styleName)
    : OrderListItemLayout(LayoutStyle(styleName)) {}

OrderListItemLayout::OrderListItemLayout(const LayoutStyle& style)
    : ListItemLayoutBase(style, shownColumns(orderColumns)),
      mRate(style),
      mVerticalTimeGap(style.number("verticalTimeGap")),
      mAmountRight(style.number("horizontalAmountGap")),
      mOrderIdPaddingLeft(style.number("orderIdPaddingLeft")) {}

void OrderListItemLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool) {
    auto* symbol = row.getLabel(OrderDetails::Symbol);
    // The second line is measured from the symbol, so without it no label is placed.
    if (!symbol) return;
    const double left = row.paddingLeft(), top = row.paddingTop(), right = row.width() - row.paddingRight();
    // With a top padding of 9, a symbol 20 high and a gap of 4, the second line starts at 33.
    const double below = top + symbol->measuredTextSize().height + mVerticalTimeGap;
    LabelPlaces::inLine(row, {OrderDetails::Side, OrderDetails::Symbol}, left, top);
    LabelPlaces::inLine(row, {OrderDetails::OrderId, OrderDetails::Time}, left + mOrderIdPaddingLeft, below);
    layoutFigures(row, top);
    mRate.place(row, OrderDetails::RateSmall, right, 0);
    if (auto* status = row.getLabel(OrderDetails::Status)) {
        const bool phone = config::ApplicationConfig::usePhoneLayout();
        LabelPlaces::right(*status, phone ? right : row.width() - mAmountRight, below);
    }
}

}  // namespace mobile
