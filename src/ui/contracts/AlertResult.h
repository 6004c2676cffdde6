// The buttons of an alert as flags: a combination selects the buttons, and a single flag reports which was pressed.
#pragma once

#include <cstdint>

namespace ui {

struct AlertResult {
    using Flags = std::uint32_t;

    static constexpr Flags YES = 1;
    static constexpr Flags NO = 2;
    static constexpr Flags OK = 4;
    static constexpr Flags CANCEL = 8;
    static constexpr Flags NONMODAL = 0x8000;  // ignored: alerts are always modal
};

}  // namespace ui
