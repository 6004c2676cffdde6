/*
 * Recognises events in row changes and posts each as a kind through the callback. Added rows are
 * tested at once, by status and type code where the kind needs it. The execution of a waiting
 * order is recognised on update, by means of a set of order numbers. createEventProcessors() fixes
 * which table, kind and type codes belong together.
 */
#include "mobile/notifications/events/EventProcessor.h"

#include <set>
#include <string>

#include "mobile/notifications/MarginCallAccounts.h"
#include "model/FXDataModel.h"
#include "model/order/OrderStatus.h"
#include "model/tables/Table.h"

namespace mobile {
namespace {

using model::TableType;

bool isExecuting(const model::Row& order) {
    const auto status = order.getString("status");
    return status == model::OrderStatus::INPROCESS || status == model::OrderStatus::EXECUTING;
}

// Posts its kind for every row that is added.
class NewRowEventProcessor : public EventProcessor {
public:
    using EventProcessor::EventProcessor;

    void onRowAdded(const model::RowRef& row) override {
        if (canProcessRow(*row)) postEvent();
    }

protected:
    // The base accepts every row; a subclass narrows this.
    virtual bool canProcessRow(const model::Row&) const { return true; }
};

// Posts its kind for an order that arrives already executing, and whose type code begins with the given letter.
class NewExecutingOrderEventProcessor final : public NewRowEventProcessor {
public:
    NewExecutingOrderEventProcessor(IEventProcessorCallback& callback, std::string_view kind, char typeLetter)
        : NewRowEventProcessor(callback, TableType::Orders, kind), mTypeLetter(typeLetter) {}

private:
    bool canProcessRow(const model::Row& order) const override {
        // Only the first letter counts: with 'C', the codes "C" and "CX" match, while "OC" and an
        // empty code do not.
        return isExecuting(order) && order.getString("fixType").starts_with(mTypeLetter);
    }

    const char mTypeLetter;
};

// Posts its kind once when a waiting order of one of the given types begins to execute.
class ExecutedOrderEventProcessor final : public EventProcessor {
public:
    using FixTypes = std::set<std::string>;

    ExecutedOrderEventProcessor(IEventProcessorCallback& callback, std::string_view kind, FixTypes fixTypes)
        : EventProcessor(callback, TableType::Orders, kind), mFixTypes(std::move(fixTypes)) {}

    // Orders that already execute at the start are noted without an event, so that their next
    // update is not taken for the beginning.
    void initialize(const model::FXDataModel& model) override {
        for (const auto& order : model.orders()->rows().all()) {
            if (isExecuting(*order)) mExecutingOrders.insert(order->getString("orderId"));
        }
    }
    void onRowUpdate(const model::RowRef& order) override {
        // The result of insert() tells the first executing update from later ones. Order 7 of type
        // "SE" posts when it becomes EXECUTING; a following INPROCESS finds 7 in the set and
        // stops. Other types are noted too, but post nothing.
        if (!isExecuting(*order) || !mExecutingOrders.insert(order->getString("orderId")).second) return;
        if (mFixTypes.contains(order->getString("fixType"))) postEvent();
    }
    // Until then the number stays noted, even if the status changes back.
    void onRowRemoved(const model::RowRef& order) override { mExecutingOrders.erase(order->getString("orderId")); }

private:
    const FixTypes mFixTypes;
    std::set<std::string> mExecutingOrders;
};

class MarginCallEventProcessor final : public EventProcessor {
public:
    explicit MarginCallEventProcessor(IEventProcessorCallback& callback)
        : EventProcessor(callback, TableType::Accounts, ModelEventKind::MarginCall) {}

    // Posts only when enters() returns true for the account. This is the one processor here that
    // fills the arguments.
    void onRowUpdate(const model::RowRef& account) override {
        if (mAccounts.enters(*account))
            postEvent(ModelEvent::Account{account->getString("accountId"), account->getString("accountName")});
    }

private:
    MarginCallAccounts mAccounts;
};

}  // namespace

// The processors hold the callback by reference, so it must outlive them.
std::vector<std::unique_ptr<EventProcessor>> createEventProcessors(IEventProcessorCallback& callback) {
    using Kind = ModelEventKind;
    using Executed = ExecutedOrderEventProcessor;
    std::vector<std::unique_ptr<EventProcessor>> all;
    all.push_back(std::make_unique<NewRowEventProcessor>(callback, TableType::OpenPositions, Kind::PositionOpened));
    all.push_back(
        std::make_unique<NewRowEventProcessor>(callback, TableType::ClosedPositions, Kind::PositionClosed));
    all.push_back(std::make_unique<NewExecutingOrderEventProcessor>(callback, Kind::MarketOrder, 'O'));
    all.push_back(std::make_unique<NewExecutingOrderEventProcessor>(callback, Kind::CloseOrder, 'C'));
    // These codes are compared whole, not by first letter: "SE" belongs here, "S" to the
    // stop-limit kind below.
    all.push_back(std::make_unique<Executed>(callback, Kind::EntryOrderActivated,
                                             Executed::FixTypes{"STE", "SE", "LTE", "LE"}));
    all.push_back(std::make_unique<Executed>(callback, Kind::StopLimitActivated, Executed::FixTypes{"S", "L"}));
    all.push_back(std::make_unique<MarginCallEventProcessor>(callback));
    return all;
}

}  // namespace mobile
