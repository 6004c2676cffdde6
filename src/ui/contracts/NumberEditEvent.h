// The events of a number field: a step up or down, and the commit when the number pad leaves it.
#pragma once

#include "base/Event.h"

namespace ui {

struct NumberEditEvent : base::Event {
    static constexpr base::EventType<NumberEditEvent> UP{"NumberEditUp"};
    static constexpr base::EventType<NumberEditEvent> DOWN{"NumberEditDown"};
    static constexpr base::EventType<NumberEditEvent> COMMIT{"NumberEditCommit"};

    explicit NumberEditEvent(base::EventType<NumberEditEvent> type) : Event(type) {}
};

}  // namespace ui
