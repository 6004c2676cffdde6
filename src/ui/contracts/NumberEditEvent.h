// The events of a number field: a step up or down; the number pad comes to it, leaves it with a typed number, or
// restores what it held.
#pragma once

#include "base/Event.h"

namespace ui {

struct NumberEditEvent : base::Event {
    static constexpr base::EventType<NumberEditEvent> UP{"NumberEditUp"};
    static constexpr base::EventType<NumberEditEvent> DOWN{"NumberEditDown"};
    static constexpr base::EventType<NumberEditEvent> BEGIN{"NumberEditBegin"};
    static constexpr base::EventType<NumberEditEvent> COMMIT{"NumberEditCommit"};
    static constexpr base::EventType<NumberEditEvent> CANCEL{"NumberEditCancel"};

    explicit NumberEditEvent(base::EventType<NumberEditEvent> type) : Event(type) {}
};

}  // namespace ui
