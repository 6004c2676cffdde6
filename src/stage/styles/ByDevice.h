// Picks a size by the density and layout of this run. Sizes are always given for the densities 160, 240 and 320.
//
//     const double gap = stage::byDensity(7, 11, 15);
//     const double height = stage::byDevice({.phone = {34, 50, 66}, .tablet = {50, 50, 100}});
#pragma once

#include "base/DeviceClass.h"

namespace stage {

template <class T>
T byDensity(T at160, T at240, T at320) {
    const int density = base::DeviceClass::current().density;
    return density == 160 ? at160 : density == 240 ? at240 : at320;
}

template <class T>
class DensitySizes {
public:
    constexpr DensitySizes(T at160, T at240, T at320) : mAt160(at160), mAt240(at240), mAt320(at320) {}
    T pick() const { return byDensity(mAt160, mAt240, mAt320); }

private:
    T mAt160, mAt240, mAt320;
};

template <class T>
struct DeviceSizes {
    DensitySizes<T> phone, tablet;
};

template <class T = double>
T byDevice(const DeviceSizes<T>& sizes) {
    return base::DeviceClass::current().isPhone() ? sizes.phone.pick() : sizes.tablet.pick();
}

}  // namespace stage
