// The back key for a popup that it should close, instead of leaving the page beneath.
#pragma once

#include <functional>

#include "base/Subscriptions.h"
#include "stage/Stage.h"

namespace stage {

// While `kept` lives, the key calls `close` and goes no further.
inline void takeBackKey(Stage& screen, Component& popup, base::Subscriptions& kept, std::function<void()> close) {
    const auto onBack = [close = std::move(close)](base::Event& event) {
        event.stopAtOnce();
        close();
    };
    kept += screen.subscribe(backPressed, onBack, {.priority = 1});
    kept += popup.subscribe(backPressed, onBack);  // while the application is locked, the newest popup gets the key
}

}  // namespace stage
