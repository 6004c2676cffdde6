// The events of a number field: a step up or down; the number pad opens on it, hands over a typed number, restores
// what the field held, and leaves it. The last one always follows the first.
#pragma once

#include "base/Event.h"

namespace ui {

struct NumberEditEvent : base::Event {
    static constexpr base::EventType<NumberEditEvent> UP{"NumberEditUp"};
    static constexpr base::EventType<NumberEditEvent> DOWN{"NumberEditDown"};
    static constexpr base::EventType<NumberEditEvent> BEGIN{"NumberEditBegin"};
    static constexpr base::EventType<NumberEditEvent> COMMIT{"NumberEditCommit"};
    static constexpr base::EventType<NumberEditEvent> CANCEL{"NumberEditCancel"};
    static constexpr base::EventType<NumberEditEvent> END{"NumberEditEnd"};

    explicit NumberEditEvent(base::EventType<NumberEditEvent> type) : Event(type) {}
};

}  // namespace ui
