// Knows the component that gets the keys. A press moves the focus, so that what was typed is committed before a
// click.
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
    void setFocus(Component* component);  // null: to none

    // For the stage: after each press, and whenever something may have been hidden, disabled or removed.
    void pressed(DisplayObject& target);
    void check();

private:
    Stage& mStage;
    std::weak_ptr<Component> mFocused;
};

}  // namespace stage
