// A component whose text the number pad can edit.
#pragma once

namespace stage {
class TextInput;
}

namespace ui {

class NumpadControl;

class INumpadTarget {
public:
    virtual ~INumpadTarget() = default;

    virtual stage::TextInput* textInput() const = 0;  // null before it is displayed
    virtual void detachNumpad(NumpadControl& numpad) = 0;
    // Called when the pad is attached and has the text: enable the keys that apply, set the selection, and so on.
    virtual void setupNumpad(NumpadControl& numpad) = 0;
};

}  // namespace ui
