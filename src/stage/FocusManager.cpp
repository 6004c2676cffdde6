/*
 * Keeps a weak reference to the focused component and tells the old and the new one about each
 * change. `pressed` picks the nearest suitable component from the target upwards, `check` drops a
 * focus that became unreachable, and both go through `setFocus`.
 */
#include "stage/FocusManager.h"

#include "stage/Component.h"
#include "stage/Events.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"

namespace stage {

void FocusManager::setFocus(Component* component) {
    const auto before = mFocused.lock();
    const auto now = component ? std::static_pointer_cast<Component>(component->shared_from_this()) : nullptr;
    if (before == now) return;
    mFocused = now;
    if (before) before->dispatch(FocusEvent(focusOut, now));
    // A "focusOut" listener may have moved the focus again; that nested call has already sent its
    // own events, so this "focusIn" would be out of date.
    if (now && mFocused.lock() == now) now->dispatch(FocusEvent(focusIn, before));
}

// A press in a popup that isn't modal leaves the focus alone: a number pad types for the field.
void FocusManager::pressed(DisplayObject& target) {
    auto* popup = mStage.popups().popupOf(target);
    if (popup && !mStage.popups().isModal(*popup)) return;
    for (auto* each = &target; each; each = each->parent()) {
        auto* component = each->asComponent();
        if (component && component->enabled() && component->takesFocus()) return setFocus(component);
    }
    setFocus(nullptr);
}

void FocusManager::check() {
    const auto component = mFocused.lock();
    if (!component) return;
    // One hidden or disabled ancestor is enough to lose the focus.
    bool reachable = component->stage() != nullptr;
    for (DisplayObject* each = component.get(); each && reachable; each = each->parent()) {
        reachable = each->visible() && (!each->asComponent() || each->asComponent()->enabled());
    }
    if (!reachable) setFocus(nullptr);
}

}  // namespace stage
