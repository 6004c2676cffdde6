// The kind of keyboard that the device shows for a text input. It is a style, so a style row can set it too.
#pragma once

#include "stage/Component.h"

namespace stage {

// By default the kind follows from the characters that the input accepts.
inline void useEmailKeyboard(Component& input) { input.setStyle("softKeyboardType", "email"); }
inline bool usesEmailKeyboard(const Component& input) {
    return input.getStyle("softKeyboardType").text() == "email";
}

}  // namespace stage
