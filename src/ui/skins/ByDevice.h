// One row of a table of measures, with a column for each kind of device. At density 240 phones and tablets are
// alike.
//
//     const double height = byDevice({66, 100, 50, 34, 50});
#pragma once

#include "base/Context.h"
#include "stage/StyleDevice.h"

namespace ui {

struct DeviceColumns {
    double phone320, tablet320, any240, phone160, tablet160;
};

inline double byDevice(const DeviceColumns& row) {
    const auto& device = base::Context::current().get<stage::StyleDevice>();
    const bool tablet = device.layout == stage::LayoutKind::tablet;
    if (device.density == 240) return row.any240;
    if (device.density == 320) return tablet ? row.tablet320 : row.phone320;
    return tablet ? row.tablet160 : row.phone160;
}

}  // namespace ui
