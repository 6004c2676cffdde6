// Remembers into which fields the trader has typed, so that the back key does not discard his text without a
// question.
#pragma once

#include <functional>

#include "base/Subscription.h"

namespace stage {
class Component;
class Stage;
struct FocusEvent;
}  // namespace stage

namespace mobile {

class TypedText {
public:
    explicit TypedText(stage::Stage& stage);

    // Calls `discard` at once if nothing was typed into the page or popup, else after the trader has agreed.
    static void leave(stage::Component& page, std::function<void()> discard);

private:
    void follow(stage::FocusEvent& event);

    base::Subscription mFocus, mChange;
};

}  // namespace mobile
