// Tells that a message box was made: something may want to sound.
#pragma once

#include "base/Context.h"
#include "base/EventDispatcher.h"

namespace ui {

struct MobileAlertEvent : base::Event {
    static constexpr base::EventType<MobileAlertEvent> SHOW{"mobileAlertShow"};

    MobileAlertEvent() : Event(SHOW) {}

    // Where all of them are raised.
    static base::EventDispatcher& source() {
        struct Source : base::EventDispatcher {};
        return base::Context::current().get<Source>();
    }
};

}  // namespace ui
