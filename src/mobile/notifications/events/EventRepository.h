// Turns the row changes of a session's tables, for all its accounts, into ModelEvents. What a reconnect loads again
// is no change.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "mobile/notifications/UninterruptedRows.h"
#include "mobile/notifications/events/EventProcessor.h"

namespace mobile {

class EventRepository final : public base::EventDispatcher,
                              public IEventProcessorCallback,
                              private model::IRowsCollectionListener {
public:
    void startMonitor(
        net::ITradingSession& session);  // does nothing while it monitors; the session must outlive that
    void stopMonitor() { mRows.clear(); }

    // Raises the event, also while idle. Others may post their own kinds here.
    void processEvent(std::string_view kind, ModelEvent::Arguments arguments = {}) override;

private:
    using Change = void (model::IRowsCollectionListener::*)(const model::RowRef&);

    void onRowAdded(const model::RowRef& row) override { offer(&IRowsCollectionListener::onRowAdded, row); }
    void onRowUpdate(const model::RowRef& row) override { offer(&IRowsCollectionListener::onRowUpdate, row); }
    void onRowRemoved(const model::RowRef& row) override { offer(&IRowsCollectionListener::onRowRemoved, row); }
    void offer(Change change, const model::RowRef& row);

    const std::vector<std::unique_ptr<EventProcessor>> mProcessors = createEventProcessors(*this);
    std::vector<std::unique_ptr<UninterruptedRows>> mRows;  // of the monitored tables; empty while idle
};

}  // namespace mobile
