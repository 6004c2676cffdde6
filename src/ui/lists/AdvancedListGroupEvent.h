// A group of a list was opened or closed.
#pragma once

#include "base/Event.h"
#include "ui/lists/AdvancedListGroup.h"

namespace ui {

struct AdvancedListGroupEvent : base::Event {
    static const base::EventType<AdvancedListGroupEvent> EXPANDED_CHANGE;

    explicit AdvancedListGroupEvent(std::shared_ptr<AdvancedListGroup> group)
        : Event(EXPANDED_CHANGE), group(std::move(group)) {}

    std::shared_ptr<AdvancedListGroup> group;
};
inline constexpr base::EventType<AdvancedListGroupEvent> AdvancedListGroupEvent::EXPANDED_CHANGE{
    "groupExpandedChange"};

}  // namespace ui
