// Which screens this run shows: those of a phone or of a tablet, and for which density. The values are those of
// `base::DeviceClass`.
#pragma once

#include <string_view>

#include "base/DeviceClass.h"

namespace config {

class ApplicationConfig {
public:
    static bool usePhoneLayout() { return base::DeviceClass::current().isPhone(); }
    // Call it before the stage is created.
    static void setUsePhoneLayout(bool phone) {
        base::DeviceClass::current().layout = phone ? base::LayoutKind::phone : base::LayoutKind::tablet;
    }
    static std::string_view layoutId() { return usePhoneLayout() ? "phone" : "tablet"; }

    static int stylesDPI() { return base::DeviceClass::current().density; }  // 160, 240 or 320
};

}  // namespace config
