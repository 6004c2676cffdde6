// Recognises one kind of model event in the row changes of one table.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "mobile/notifications/events/ModelEvent.h"
#include "model/enums/TableType.h"
#include "model/rows/IRowsCollectionListener.h"

namespace model {
class FXDataModel;
}

namespace mobile {

class IEventProcessorCallback {
public:
    virtual ~IEventProcessorCallback() = default;
    virtual void processEvent(std::string_view kind, ModelEvent::Arguments arguments) = 0;
};

class EventProcessor : public model::IRowsCollectionListener {
public:
    EventProcessor(IEventProcessorCallback& callback, model::TableType table, std::string_view kind)
        : mCallback(callback), mTable(table), mKind(kind) {}

    virtual void initialize(const model::FXDataModel&) {}  // at every start of monitoring
    bool monitorsTable(model::TableType table) const { return table == mTable; }

    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef&) override {}
    void onRowRemoved(const model::RowRef&) override {}

protected:
    void postEvent(ModelEvent::Arguments arguments = {}) { mCallback.processEvent(mKind, std::move(arguments)); }

private:
    IEventProcessorCallback& mCallback;
    const model::TableType mTable;
    const std::string_view mKind;
};

// One processor for each kind that tables can raise.
std::vector<std::unique_ptr<EventProcessor>> createEventProcessors(IEventProcessorCallback& callback);

}  // namespace mobile
