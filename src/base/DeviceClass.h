// The density and the layout (phone or tablet) of this run. Everything that depends on them reads them here.
//
// The application chooses the layout before it creates the stage; the stage derives the density from the display.
#pragma once

#include "base/Context.h"

namespace base {

enum class LayoutKind { any, phone, tablet };  // `any` is for table rows that apply to both

struct DeviceClass {
    int density = 160;  // 160, 240 or 320
    LayoutKind layout = LayoutKind::phone;

    bool isPhone() const { return layout != LayoutKind::tablet; }

    static DeviceClass& current() { return Context::current().get<DeviceClass>(); }
};

}  // namespace base
