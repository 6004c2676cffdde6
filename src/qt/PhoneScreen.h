// The three phone screens that the client is laid out for, in pixels.
#pragma once

#include <algorithm>
#include <iterator>

namespace qt {

struct PhoneScreen {
    int density, width, height;

    static const PhoneScreen* find(int density);             // null for any other
    static const PhoneScreen& largestWithin(double height);  // the smallest if none fits
};

inline constexpr PhoneScreen phoneScreens[] = {{160, 320, 480}, {240, 480, 800}, {320, 640, 1136}};

inline const PhoneScreen* PhoneScreen::find(int density) {
    const auto* found = std::find_if(std::begin(phoneScreens), std::end(phoneScreens),
                                     [&](auto& screen) { return screen.density == density; });
    return found == std::end(phoneScreens) ? nullptr : found;
}

inline const PhoneScreen& PhoneScreen::largestWithin(double height) {
    const auto* found = std::begin(phoneScreens);
    while (found + 1 != std::end(phoneScreens) && found[1].height <= height) ++found;
    return *found;
}

}  // namespace qt
