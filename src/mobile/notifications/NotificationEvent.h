// Raised by DataModelNotificationCenter when an unread count has changed, or when all counts start again.
#pragma once

#include <string_view>

#include "base/Event.h"

namespace mobile {

struct NotificationSource {
    static constexpr std::string_view TRADE = "trade", ORDER = "ORDER", CLOSED_TRADE = "closedTrade";
};

struct NotificationEvent : base::Event {
    static constexpr base::EventType<NotificationEvent> NOTIFY{"notify"};
    static constexpr base::EventType<NotificationEvent> RESET_SOURCES{"resetSources"};

    explicit NotificationEvent(base::EventType<NotificationEvent> type, std::string_view source = {})
        : Event(type), source(source) {}

    std::string_view source;  // a NotificationSource; empty for RESET_SOURCES
};

}  // namespace mobile
