// The density, the layout (phone or tablet) and the screen of this run. Everything that depends on them reads them
// here.
//
// The application chooses the layout before it creates the stage; the stage keeps the rest up to date.
#pragma once

#include <algorithm>

#include "base/Context.h"

namespace base {

enum class LayoutKind { any, phone, tablet };  // `any` is for table rows that apply to both

struct DeviceClass {
    int density = 160;  // 160, 240 or 320
    LayoutKind layout = LayoutKind::phone;
    double width = 0, height = 0, keyboardHeight = 0;  // of the stage and of the soft keyboard that covers the rest

    bool isPhone() const { return layout != LayoutKind::tablet; }
    bool isPortrait() const { return width < height + keyboardHeight; }
    bool isWide() const { return (isPortrait() ? width : height) >= 730; }  // on its short side
    bool isHighResolution() const { return std::max(width, height) > 1024 * density / 160.0; }

    static DeviceClass& current() { return Context::current().get<DeviceClass>(); }
};

}  // namespace base
