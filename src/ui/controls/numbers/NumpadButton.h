// A key of the number pad.
#pragma once

#include <cstdint>

#include "stage/controls/Button.h"

namespace ui {

class NumpadButton final : public stage::Button {
public:
    NumpadButton() { addStyleType("NumpadButton"); }

    std::uint32_t keyCode() const { return mKeyCode; }
    void setKeyCode(std::uint32_t code) { mKeyCode = code; }

private:
    std::uint32_t mKeyCode = 0;
};

}  // namespace ui
