// The kind of device that styles are chosen for.
#pragma once

namespace stage {

enum class LayoutKind { any, phone, tablet };

// A slot of the context, written when the stage learns its density and layout.
struct StyleDevice {
    int density = 160;  // 160, 240 or 320
    LayoutKind layout = LayoutKind::phone;
};

}  // namespace stage
