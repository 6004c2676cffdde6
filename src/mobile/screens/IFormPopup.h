// A popup with a form. The back key presses the button that leaves it, like the trader could; if he has typed
// something, he is asked first.
#pragma once

namespace stage {
class Button;
}

namespace mobile {

struct IFormPopup {
    virtual ~IFormPopup() = default;
    virtual stage::Button* leavingButton() const = 0;  // null if there is none now
};

}  // namespace mobile
