// The events of detailed lists and their column heads.
#pragma once

#include "base/Event.h"
#include "base/Item.h"
#include "base/drawing/Geometry.h"

namespace ui {

struct DetailedListEvent : base::Event {
    // At the press on a row, before it is known whether the finger will scroll; and at a swipe across it.
    static const base::EventType<DetailedListEvent> ITEM_CLICK, ITEM_SWIPE;

    DetailedListEvent(base::EventType<DetailedListEvent> type, base::ItemRef item, bool bubbles = false,
                      bool cancelable = false)
        : Event(type, bubbles, cancelable), item(std::move(item)) {}

    base::ItemRef item;
};
inline constexpr base::EventType<DetailedListEvent> DetailedListEvent::ITEM_CLICK{"detailedListItemClick"},
    DetailedListEvent::ITEM_SWIPE{"detailedListItemSwipe"};

// Dispatched by the skin of a header; it bubbles.
struct DetailedListColumnEvent : base::Event {
    static const base::EventType<DetailedListColumnEvent> DROPDOWN_CLICK, SORT_CLICK;

    DetailedListColumnEvent(base::EventType<DetailedListColumnEvent> type, int index, base::Point point,
                            bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable), index(index), point(point) {}

    int index;          // of the column
    base::Point point;  // in the header's coordinates: where a drop-down is to open
};
inline constexpr base::EventType<DetailedListColumnEvent> DetailedListColumnEvent::DROPDOWN_CLICK{
    "headerDropDownClick"},
    DetailedListColumnEvent::SORT_CLICK{"headerSortClick"};

}  // namespace ui
