// Watches the tables of the selected account for the list of alerts and for the badges of the main screen's tabs.
//
// It raises NotificationEvent. Its table centres are replaced when the account or the rate format changes.
#pragma once

#include <map>
#include <memory>
#include <string_view>

#include "base/EventDispatcher.h"
#include "base/Subscriptions.h"
#include "model/enums/TableType.h"

namespace mobile {

class TableNotificationCenter;
class TradingApplication;

class DataModelNotificationCenter final : public base::EventDispatcher {
public:
    explicit DataModelNotificationCenter(TradingApplication& application);
    ~DataModelNotificationCenter() override;
    static DataModelNotificationCenter& instance();  // of the present session

    // For orders, open and closed positions; otherwise null. Ask again after RESET_SOURCES.
    TableNotificationCenter* getTableNotifications(model::TableType table) const;

private:
    void createCenters(TradingApplication& application);
    template <class Center>
    void addCenter(TradingApplication& application, model::TableType table, std::string_view source);

    std::map<model::TableType, std::unique_ptr<TableNotificationCenter>> mCenters;
    std::unique_ptr<TableNotificationCenter> mAccounts;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
