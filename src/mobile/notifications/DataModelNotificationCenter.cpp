/*
 * Links one session's tables to the alerts and to the tab badges. The constructor resets the
 * alerts, subscribes to connection, account group and option changes, and builds a centre for each
 * watched table. A change in a table centre is passed on as NOTIFY with the name of its source.
 * Rebuilding the centres ends with RESET_SOURCES, which tells listeners to fetch them again.
 */
#include "mobile/notifications/DataModelNotificationCenter.h"

#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/notifications/AccountsNotificationCenter.h"
#include "mobile/notifications/NotificationEvent.h"
#include "mobile/notifications/OrdersNotificationCenter.h"
#include "mobile/notifications/TradesNotificationCenter.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/SessionScope.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "model/FXDataModel.h"
#include "model/tables/TableGroup.h"
#include "net/session/ITradingSession.h"

namespace mobile {

// The application must already have a session, which is dereferenced at once. Alerts from before
// are cleared, and the connection counts as up until the first status update.
DataModelNotificationCenter::DataModelNotificationCenter(TradingApplication& application) {
    auto& session = *application.session();
    auto& alerts = application.notificationsCenter();
    alerts.clear();
    alerts.setConnected(true);
    mSubscriptions += session.subscribe(net::statusUpdate, [&session, &alerts](auto&) {
        // Both channels must be ready: with trading Initialized but prices not, the alerts are
        // told that there is no connection.
        alerts.setConnected(session.tradingChannelStatus() == net::TransportStatus::Initialized &&
                            session.priceChannelStatus() == net::TransportStatus::Initialized);
    });
    mSubscriptions += application.viewConfig().subscribe(
        ViewConfig::EVENT_GROUP_CHANGE, [this, &application](base::Event&) { createCenters(application); });
    mSubscriptions += config::Options::addOptionChangedListener([this, &application](auto& event) {
        if (event.optionId() == config::OptionId::HalfPipFormat) createCenters(application);
    });
    createCenters(application);
}

DataModelNotificationCenter::~DataModelNotificationCenter() = default;

DataModelNotificationCenter& DataModelNotificationCenter::instance() {
    // The result is dereferenced untested, so a centre must have been put into the current scope
    // first.
    return *SessionScope::current().find<DataModelNotificationCenter>();
}

// The map keeps ownership, so the pointer is valid only until createCenters replaces that entry.
TableNotificationCenter* DataModelNotificationCenter::getTableNotifications(model::TableType table) const {
    const auto found = mCenters.find(table);
    return found == mCenters.end() ? nullptr : found->second.get();
}

void DataModelNotificationCenter::createCenters(TradingApplication& application) {
    using model::TableType;
    addCenter<OrdersNotificationCenter>(application, TableType::Orders, NotificationSource::ORDER);
    addCenter<TradesNotificationCenter>(application, TableType::OpenPositions, NotificationSource::TRADE);
    addCenter<ClosedTradesNotificationCenter>(application, TableType::ClosedPositions,
                                              NotificationSource::CLOSED_TRADE);
    auto& session = *application.session();
    // The accounts come from the session's data model, not from the selected table group. No
    // change handler is attached, as this centre counts no rows.
    mAccounts = std::make_unique<AccountsNotificationCenter>(session, *session.dataModel().accounts(),
                                                             application.notificationsCenter());
    // Sent last, so that a listener asking for a table's centre now gets the new one.
    dispatch(NotificationEvent(NotificationEvent::RESET_SOURCES));
}

template <class Center>
void DataModelNotificationCenter::addCenter(TradingApplication& application, model::TableType table,
                                            std::string_view source) {
    auto center =
        std::make_unique<Center>(*application.session(), *application.viewConfig().tableGroup()->getTable(table),
                                 application.notificationsCenter());
    // The centre keeps its own subscription, so the handler goes away with it when it is replaced.
    center->keep(center->subscribe(Center::change, [this, source](base::Event&) {
        dispatch(NotificationEvent(NotificationEvent::NOTIFY, source));
    }));
    // Replaces and destroys the earlier centre for this table, if there is one.
    mCenters[table] = std::move(center);
}

}  // namespace mobile
