// Screens tell that they came and went; the application asks the main screen for a tab, or a details page to close.
#pragma once

#include <string>

#include "base/Event.h"

namespace mobile {

struct NavigationEvent : base::Event {
    static constexpr base::EventType<NavigationEvent> VIEW_CREATE{"viewCreate"};
    static constexpr base::EventType<NavigationEvent> VIEW_DESTROY{"viewDestroy"};  // of dialog pages only
    static constexpr base::EventType<NavigationEvent> VIEW_REQUEST{"viewRequest"};
    // Of one type with the other request: who gets it knows which one is meant.
    static constexpr base::EventType<NavigationEvent> VIEW_REQUEST_CLOSE{"viewRequest"};

    NavigationEvent(base::EventType<NavigationEvent> type, std::string_view viewId, bool bubbles = false)
        : Event(type, bubbles), viewId(viewId) {}

    std::string viewId;
};

}  // namespace mobile
