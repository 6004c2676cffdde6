/*
 * Watches four tables and offers each row change to the processors of its table; what they
 * recognise returns through processEvent() and is dispatched as a ModelEvent.
 */
#include "mobile/notifications/events/EventRepository.h"

#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace mobile {

void EventRepository::startMonitor(net::ITradingSession& session) {
    // The watched tables double as the sign that monitoring runs.
    if (!mRows.empty()) return;
    const auto& model = session.dataModel();
    for (auto* table : {model.orders(), model.openPositions(), model.closedPositions(), model.accounts()}) {
        mRows.push_back(
            std::make_unique<UninterruptedRows>(session, *table, static_cast<IRowsCollectionListener&>(*this)));
    }
    for (const auto& processor : mProcessors) processor->initialize(model);
}

void EventRepository::processEvent(std::string_view kind, ModelEvent::Arguments arguments) {
    dispatch(ModelEvent(kind, std::move(arguments)));
}

void EventRepository::offer(Change change, const model::RowRef& row) {
    // Rows that come in while their table loads raise no events.
    if (row->table().status() == model::TableStatus::Loading) return;
    for (const auto& processor : mProcessors) {
        // The call through the member pointer is virtual and reaches the processor's own override.
        if (processor->monitorsTable(row->table().type())) ((*processor).*change)(row);
    }
}

}  // namespace mobile
