// What a dialog tells its controller about its view.
#pragma once

#include "base/Event.h"

namespace ui {

struct FXDialogEvent : base::Event {
    using Event::Event;

    static constexpr base::EventType<FXDialogEvent> INITIALIZE{
        "FXInitialize"};                                                     // a view is there, perhaps a new one
    static constexpr base::EventType<FXDialogEvent> FINALIZE{"FXFinalize"};  // it is gone
    static constexpr base::EventType<FXDialogEvent> APPLY{"FXApply"};        // take its content, without OK pressed
};

}  // namespace ui
