// A further button of a popup list, beside Cancel, was tapped.
#pragma once

#include <string>

#include "base/Event.h"

namespace ui {

struct ComboBoxActionEvent : base::Event {
    static constexpr base::EventType<ComboBoxActionEvent> ACTION{"comboBoxAction"};

    explicit ComboBoxActionEvent(std::string buttonId) : Event(ACTION), buttonId(std::move(buttonId)) {}

    std::string buttonId;
};

}  // namespace ui
