// The events by which a dialog reports its view's life cycle to its controller.
#pragma once

#include "base/Event.h"

namespace ui {

struct FXDialogEvent : base::Event {
    using Event::Event;

    static constexpr base::EventType<FXDialogEvent> INITIALIZE{
        "FXInitialize"};                                                     // a view exists, possibly a new one
    static constexpr base::EventType<FXDialogEvent> FINALIZE{"FXFinalize"};  // the view has been removed
    // Apply the edits although OK was not pressed.
    static constexpr base::EventType<FXDialogEvent> APPLY{"FXApply"};
};

}  // namespace ui
