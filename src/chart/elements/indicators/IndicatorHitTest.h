// Finds the value or the text of a running indicator that lies under a point.
#pragma once

#include <optional>

#include "base/drawing/Geometry.h"

namespace indicators {
class IIndicatorInstance;
class IIndicatorOutput;
}  // namespace indicators

namespace chart {

class IConverter;
class IPeriodConverter;

struct IndicatorHitTest {
    struct TextHit {
        int period;
        base::Point anchor;
    };

    std::optional<base::Point> hitOutputs() const;  // the value of the first output that is hit
    std::optional<TextHit> hitTextOutputs() const;  // the nearest text within reach

    const indicators::IIndicatorInstance& instance;
    const IConverter& converter;
    const IPeriodConverter& periods;
    base::Point point;
    double hitDistance;

private:
    std::optional<base::Point> valueAt(const indicators::IIndicatorOutput& output, int bar) const;
    bool hitOutput(const indicators::IIndicatorOutput& output, int bar, base::Point value) const;
};

}  // namespace chart
