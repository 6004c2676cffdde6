#include "ui/controls/FXEditBox.h"

#include "stage/Events.h"

namespace ui {

FXEditBox::FXEditBox() {
    mEnter = subscribe(stage::keyDown, [this](stage::KeyEvent& event) {
        if (event.key == stage::Key::enter && isFocused()) stage()->focus().setFocus(nullptr);
    });
}

}  // namespace ui
