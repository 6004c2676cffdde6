// Reports that a message box was created, so that a sound can be played.
#pragma once

#include "base/Context.h"
#include "base/EventDispatcher.h"

namespace ui {

struct MobileAlertEvent : base::Event {
    static constexpr base::EventType<MobileAlertEvent> SHOW{"mobileAlertShow"};

    MobileAlertEvent() : Event(SHOW) {}

    // The dispatcher of all these events.
    static base::EventDispatcher& source() {
        struct Source : base::EventDispatcher {};
        return base::Context::current().get<Source>();
    }
};

}  // namespace ui
