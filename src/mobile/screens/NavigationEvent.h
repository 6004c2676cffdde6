// Screens report that they were created or destroyed; the application asks the main screen for a tab, or a details
// page to close.
#pragma once

#include <string>

#include "base/Event.h"

namespace mobile {

struct NavigationEvent : base::Event {
    static constexpr base::EventType<NavigationEvent> VIEW_CREATE{"viewCreate"};
    static constexpr base::EventType<NavigationEvent> VIEW_DESTROY{"viewDestroy"};  // of dialog pages only
    static constexpr base::EventType<NavigationEvent> VIEW_REQUEST{"viewRequest"};
    // Has the same type text as the other request; the receiver knows which one applies to it.
    static constexpr base::EventType<NavigationEvent> VIEW_REQUEST_CLOSE{"viewRequest"};

    NavigationEvent(base::EventType<NavigationEvent> type, std::string_view viewId, bool bubbles = false)
        : Event(type, bubbles), viewId(viewId) {}

    std::string viewId;
};

}  // namespace mobile
