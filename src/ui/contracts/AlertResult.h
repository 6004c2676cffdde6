// The buttons of an alert as flags: a set of them asks for buttons, a single one tells which was pressed.
#pragma once

#include <cstdint>

namespace ui {

struct AlertResult {
    using Flags = std::uint32_t;

    static constexpr Flags YES = 1;
    static constexpr Flags NO = 2;
    static constexpr Flags OK = 4;
    static constexpr Flags CANCEL = 8;
    static constexpr Flags NONMODAL = 0x8000;  // alerts are modal all the same
};

}  // namespace ui
