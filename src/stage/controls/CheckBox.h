// A box with a tick and a text beside it.
#pragma once

#include "stage/controls/ToggleButton.h"

namespace stage {

class CheckBox : public ToggleButton {
public:
    CheckBox() { addStyleType("CheckBox"); }
};

}  // namespace stage
