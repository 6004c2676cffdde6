// Measures texts and images before they are drawn.
#pragma once

#include <optional>
#include <string_view>

#include "base/drawing/Geometry.h"
#include "base/drawing/TextFormat.h"

namespace base {

class TextMeasurer {
public:
    virtual ~TextMeasurer() = default;

    virtual LineMetrics line(const TextFormat& format, std::string_view text) = 0;  // without breaks
    virtual std::optional<Size> image(std::string_view name) = 0;  // natural size; none when missing
};

}  // namespace base
