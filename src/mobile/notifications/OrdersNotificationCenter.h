// Announces entry orders that were placed, and those that left the table for whatever reason.
#pragma once

#include "mobile/notifications/TableNotificationCenter.h"

namespace mobile {

class OrdersNotificationCenter final : public TableNotificationCenter {
public:
    OrdersNotificationCenter(net::ITradingSession& session, model::Table& orders,
                             GlobalNotificationCenter& globalCenter);

    void onRowAdded(const model::RowRef& order) override;
    void onRowRemoved(const model::RowRef& order) override;
};

}  // namespace mobile
