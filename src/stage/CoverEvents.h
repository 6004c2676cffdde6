// Events of the stage about native pages that cover it (`Stage::cover`) and popups that lock it (`Stage::lock`).
#pragma once

#include "base/Event.h"

namespace stage {

// The last native page was removed. Dispatched in a later turn of the event loop, so listeners may open popups.
inline constexpr base::EventType<base::Event> uncovered{"uncovered"};

// The last popup that locks the application has closed. Dispatched in a later turn of the event loop, so listeners
// may show native pages.
inline constexpr base::EventType<base::Event> unlocked{"unlocked"};

}  // namespace stage
