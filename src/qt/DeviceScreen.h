// The screens that the client is laid out for, in pixels: phones in portrait, tablets in landscape.
#pragma once

#include "base/DeviceClass.h"

namespace qt {

struct DeviceScreen {
    base::LayoutKind layout;
    int density, width, height;

    // Null if the layout has no screen of that density.
    static const DeviceScreen* find(int density, base::LayoutKind layout = base::LayoutKind::phone);
    // The smallest screen of the layout if none fits.
    static const DeviceScreen& largestWithin(double height, base::LayoutKind layout);
};

inline constexpr DeviceScreen deviceScreens[] = {
    {base::LayoutKind::phone, 160, 320, 480},    {base::LayoutKind::phone, 240, 480, 800},
    {base::LayoutKind::phone, 320, 640, 1136},   {base::LayoutKind::tablet, 160, 1024, 768},
    {base::LayoutKind::tablet, 320, 2048, 1536},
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

}  // namespace qt
