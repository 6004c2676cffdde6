/*
 * Sets up the view of a single order from the parts that the orders list uses: its texts, item
 * styles, label formatter and columns. The list's layout is wrapped in one that also takes the
 * table of further details, such as account and expiry date.
 */
#include "mobile/tables/orders/OrderDetailsController.h"

#include "mobile/tables/DefaultDetailedListSettings.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/RowDetailsLayout.h"
#include "mobile/tables/RowListHeaderController.h"
#include "mobile/tables/orders/OrderColumns.h"
#include "mobile/tables/orders/OrderDetailedListController.h"
#include "mobile/tables/orders/OrderListItemLayout.h"
#include "mobile/tables/orders/OrderListLabelFormatter.h"

namespace mobile {

std::unique_ptr<DefaultDetailedListSettings> OrderDetailsController::createViewSettings(stage::Component& view) {
    // The list names the same style, so a change to it affects the rows there and the single order
    // here alike.
    constexpr std::string_view style = "orderLayout";
    auto settings = std::make_unique<DefaultDetailedListSettings>(view);
    settings->setTexts(OrderDetailedListController::listDetails(), &OrderListLabelFormatter::getItemStyle,
                       OrderDetails::table);
    settings->setLabelFormatter(std::make_shared<OrderListLabelFormatter>());
    settings->setItemLayout(std::make_shared<RowDetailsLayout>(std::make_shared<OrderListItemLayout>(style),
                                                               LayoutStyle(style), OrderDetails::table));
    return settings;
}

std::shared_ptr<RowListHeaderController> OrderDetailsController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader> header) {
    // Takes the amount format that is chosen at the time of this call.
    return std::make_shared<RowListHeaderController>(std::move(header), shownColumns(orderColumns),
                                                     ListFormats::chosen().amounts);
}

}  // namespace mobile
