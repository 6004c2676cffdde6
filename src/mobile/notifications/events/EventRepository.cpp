#include "mobile/notifications/events/EventRepository.h"

#include <array>

#include "model/FXDataModel.h"
#include "model/tables/Table.h"

namespace mobile {
namespace {

std::array<model::Table*, 4> monitoredTables(const model::FXDataModel& model) {
    return {model.orders(), model.openPositions(), model.closedPositions(), model.accounts()};
}

}  // namespace

void EventRepository::startMonitor(model::FXDataModel& model) {
    if (mModel) return;
    mModel = &model;
    for (auto* table : monitoredTables(model)) table->rows().addListener(this);
    for (const auto& processor : mProcessors) processor->initialize(model);
}

void EventRepository::stopMonitor() {
    if (!mModel) return;
    for (auto* table : monitoredTables(*mModel)) table->rows().removeListener(this);
    mModel = nullptr;
}

void EventRepository::processEvent(std::string_view kind, ModelEvent::Arguments arguments) {
    dispatch(ModelEvent(kind, std::move(arguments)));
}

void EventRepository::offer(Change change, const model::RowRef& row) {
    if (row->table().status() == model::TableStatus::Loading) return;
    for (const auto& processor : mProcessors) {
        if (processor->monitorsTable(row->table().type())) ((*processor).*change)(row);
    }
}

}  // namespace mobile
