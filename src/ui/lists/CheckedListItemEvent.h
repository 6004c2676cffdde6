// The taps on a row of a checked list.
#pragma once

#include "base/Event.h"
#include "base/Item.h"

namespace ui {

struct CheckedListItemEvent : base::Event {
    // The flag; the check mark, after it has changed (bubbling); the row itself, which is selected now.
    static const base::EventType<CheckedListItemEvent> EVENT_FLAG_CLICK, EVENT_CHECK_CLICK, EVENT_ITEM_CLICK;

    CheckedListItemEvent(base::EventType<CheckedListItemEvent> type, base::ItemRef item, bool bubbles = false)
        : Event(type, bubbles), item(std::move(item)) {}

    base::ItemRef item;
};
inline constexpr base::EventType<CheckedListItemEvent> CheckedListItemEvent::EVENT_FLAG_CLICK{"eventFlagClick"},
    CheckedListItemEvent::EVENT_CHECK_CLICK{"eventCheckClick"},
    CheckedListItemEvent::EVENT_ITEM_CLICK{"eventItemClick"};

}  // namespace ui
