// A popup that can be answered by keys: Tab and the arrows move between its controls, and Enter presses the focused
// button.
#pragma once

namespace stage {
class Button;
}

namespace ui {

struct IKeyboardPopup {
    virtual ~IKeyboardPopup() = default;

    // The button that changes nothing. It has the focus at first, and the back key presses it. Null if there is
    // none.
    virtual stage::Button* refusalButton() const = 0;
};

}  // namespace ui
