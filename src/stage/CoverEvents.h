// Events of the stage about native pages that cover it (`Stage::cover`).
#pragma once

#include "base/Event.h"

namespace stage {

// The last native page was removed. Dispatched in a later turn of the event loop, so listeners may open popups.
inline constexpr base::EventType<base::Event> uncovered{"uncovered"};

}  // namespace stage
