// A component whose text the number pad can edit.
#pragma once

#include <string_view>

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
    // Called when the pad is attached: enable the keys that apply, and so on, and let it load the text.
    virtual void setupNumpad(NumpadControl& numpad) = 0;
    // Whether the field can hold what was typed as it is. The pad does not leave it with anything else.
    virtual bool accepts(std::string_view typed) const = 0;
};

}  // namespace ui
