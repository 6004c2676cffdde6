// The screens that the client is laid out for, in pixels: phones in portrait, tablets in landscape.
#pragma once

#include <algorithm>

#include "base/DeviceClass.h"

namespace qt {

struct DeviceScreen {
    base::LayoutKind layout;
    int density, width, height;
    int lowest = height;  // down to this height all pages can be used

    // Null if the layout has no screen of that density.
    static const DeviceScreen* find(int density, base::LayoutKind layout = base::LayoutKind::phone);
    // The smallest screen of the layout if none fits.
    static const DeviceScreen& largestWithin(double height, base::LayoutKind layout);

    struct Window {
        double scale;  // window points for one pixel of the screen
        double width, height, shortestWidth, shortestHeight;
    };
    Window windowWithin(double room) const;  // the height that a monitor has for it
};

inline constexpr DeviceScreen deviceScreens[] = {
    {base::LayoutKind::phone, 160, 320, 480},          {base::LayoutKind::phone, 240, 480, 800},
    {base::LayoutKind::phone, 320, 640, 1136},         {base::LayoutKind::tablet, 160, 1024, 768, 640},
    {base::LayoutKind::tablet, 320, 2048, 1536, 1280},
};

inline const DeviceScreen* DeviceScreen::find(int density, base::LayoutKind layout) {
    for (const auto& screen : deviceScreens) {
        if (screen.layout == layout && screen.density == density) return &screen;
    }
    return nullptr;
}

inline const DeviceScreen& DeviceScreen::largestWithin(double height, base::LayoutKind layout) {
    const auto* largest = find(160, layout);
    for (const auto& screen : deviceScreens) {
        if (screen.layout == layout && screen.height <= height) largest = &screen;
    }
    return *largest;
}

// Lines stay sharp at half the size, but not at the sizes in between. So a window that does not fit becomes lower
// first.
inline DeviceScreen::Window DeviceScreen::windowWithin(double room) const {
    const double scale = lowest <= room ? 1 : std::min(0.5, room / height);
    const double shortSide = std::min(width, height);
    return {scale, width * scale, std::min(height * scale, room), shortSide * scale,
            std::min<double>(shortSide, lowest) * scale};
}

}  // namespace qt
