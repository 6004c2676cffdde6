// The trader has picked an item in the list of a combo box, maybe the one that was selected already. The box then
// selects it, unless a listener prevents that.
#pragma once

#include <utility>

#include "base/Event.h"
#include "base/Item.h"

namespace ui {

struct ComboPickEvent : base::Event {
    static constexpr base::EventType<ComboPickEvent> PICK{"comboPick"};

    explicit ComboPickEvent(base::ItemRef item) : Event(PICK, false, true), item(std::move(item)) {}

    base::ItemRef item;  // as the list had it when it opened; the box may have got other items since
};

}  // namespace ui
