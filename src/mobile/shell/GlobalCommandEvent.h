// A command to the whole application, dispatched on its view.
#pragma once

#include "base/Event.h"

namespace mobile {

struct GlobalCommandEvent : base::Event {
    static constexpr base::EventType<GlobalCommandEvent> COMMAND{"globalCommand"};

    static constexpr int COMMAND_LOGOUT = 0;        // the main screen asks, then logs out
    static constexpr int COMMAND_HIDE_UI = 1;       // the account menu covers the screens, which pause
    static constexpr int COMMAND_SHOW_UI = 2;       // the account menu has closed
    static constexpr int COMMAND_SHOW_SKYVANE = 3;  // the partner's application has launched this one

    explicit GlobalCommandEvent(int command) : Event(COMMAND), command(command) {}

    int command;
};

}  // namespace mobile
