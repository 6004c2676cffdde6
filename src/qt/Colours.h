// Colours of the drawings as Qt knows them.
#pragma once

#include <QColor>
#include <algorithm>

#include "base/drawing/Colour.h"

namespace qt {

inline QColor colour(base::Colour rgb, double alpha = 1) {
    QColor result(static_cast<QRgb>(rgb | 0xFF000000));
    if (alpha < 1) result.setAlphaF(static_cast<float>(std::max(alpha, 0.0)));
    return result;
}

}  // namespace qt
