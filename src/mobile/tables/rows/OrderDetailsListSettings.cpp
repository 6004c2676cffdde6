#include "mobile/tables/rows/OrderDetailsListSettings.h"

#include "mobile/tables/orders/OrderDetailedListController.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/orders/OrderListLabelFormatter.h"

namespace mobile {

OrderDetailsListSettings::OrderDetailsListSettings(const stage::Component& view,
                                                   std::shared_ptr<ui::IListItemLayout> layout)
    : DefaultDetailedListSettings(view) {
    auto details = OrderDetailedListController::listDetails();
    details.insert(details.end(), {{OrderDetails::AccountLabel, "accountName"},
                                   {OrderDetails::Account, "accountName"},
                                   {OrderDetails::TypeLabel, "type"},
                                   {OrderDetails::Type, "type"},
                                   {OrderDetails::ExpireDate, "expireDate"},
                                   {OrderDetails::ExpireDateLabel, "expireDate"}});
    setDetails(std::move(details));
    setItemLayout(std::move(layout));
    setLabelFormatter(std::make_shared<OrderListLabelFormatter>());
    setItemStyleFunction(&OrderListLabelFormatter::getItemStyle);
}

}  // namespace mobile
