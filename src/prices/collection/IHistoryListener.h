// Is notified of every change of a history that it asked the collection manager for.
#pragma once

#include <string_view>

#include "prices/collection/HistoryEvent.h"
#include "prices/history/IHistory.h"

namespace prices {

class IHistoryListener {
public:
    virtual ~IHistoryListener() = default;

    // The message is empty except for ERROR. The listener may call the manager from here.
    virtual void onStatusChanged(HistoryEvent event, const HistoryRef& history, std::string_view message) = 0;
};

}  // namespace prices
