// Tracks the component that has the keyboard focus. A press moves the focus, so that typed text is committed before
// a click.
#pragma once

#include <memory>

namespace stage {

class Component;
class DisplayObject;
class Stage;

class FocusManager {
public:
    explicit FocusManager(Stage& stage) : mStage(stage) {}

    Component* focused() const { return mFocused.lock().get(); }
    void setFocus(Component* component);  // null clears the focus

    // For the stage: after each press, and whenever something may have been hidden, disabled or removed.
    void pressed(DisplayObject& target);
    void check();

private:
    Stage& mStage;
    std::weak_ptr<Component> mFocused;
};

}  // namespace stage
