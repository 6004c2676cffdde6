// A tab bar has started or stopped scrolling.
#pragma once

#include "base/Event.h"

namespace ui {

struct TabControlEvent : base::Event {
    using Event::Event;

    static constexpr base::EventType<TabControlEvent> SCROLL_START{"tabScrollStart"};
    static constexpr base::EventType<TabControlEvent> SCROLL_END{"tabScrollEnd"};
};

}  // namespace ui
