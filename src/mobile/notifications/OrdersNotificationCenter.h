// Announces entry orders that were placed or changed, and those that left the table for whatever reason.
#pragma once

#include <string>
#include <unordered_map>

#include "mobile/notifications/TableNotificationCenter.h"

namespace mobile {

class OrdersNotificationCenter final : public TableNotificationCenter {
public:
    OrdersNotificationCenter(net::ITradingSession& session, model::Table& orders,
                             GlobalNotificationCenter& globalCenter);

    void onRowAdded(const model::RowRef& order) override;
    void onRowUpdate(const model::RowRef& order) override;
    void onRowRemoved(const model::RowRef& order) override;

private:
    struct Terms {
        double rate, lot;
        bool operator==(const Terms&) const = default;
    };
    static Terms termsOf(const model::Row& order);

    std::unordered_map<std::string, Terms> mTerms;  // of the entry orders in the table, by their numbers
};

}  // namespace mobile
