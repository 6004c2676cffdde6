// Picks a value by the density and layout of this run from one row of a table.
//
//     const double height = stage::byDevice({66, 100, 50, 34, 50});
//     const double gap = stage::byDensity(7, 11, 15);
#pragma once

#include "base/DeviceClass.h"

namespace stage {

// At density 240 phones and tablets are alike.
template <class T>
struct DeviceColumns {
    T phone320, tablet320, any240, phone160, tablet160;
};

template <class T = double>
T byDevice(const DeviceColumns<T>& row) {
    const auto& device = base::DeviceClass::current();
    if (device.density == 240) return row.any240;
    if (device.density == 320) return device.isPhone() ? row.phone320 : row.tablet320;
    return device.isPhone() ? row.phone160 : row.tablet160;
}

template <class T>
T byDensity(T at160, T at240, T at320) {
    const int density = base::DeviceClass::current().density;
    return density == 160 ? at160 : density == 240 ? at240 : at320;
}

}  // namespace stage
