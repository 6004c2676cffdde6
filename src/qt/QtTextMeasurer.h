// Measures texts and images as the surface draws them.
#pragma once

#include "base/ports/TextMeasurer.h"
#include "qt/ImageStore.h"
#include "qt/LineShaper.h"

namespace qt {

class QtTextMeasurer final : public base::TextMeasurer {
public:
    QtTextMeasurer(LineShaper& shaper, ImageStore& images) : mShaper(shaper), mImages(images) {}

    base::LineMetrics line(const base::TextFormat& format, std::string_view text) override {
        return mShaper.shape(format, text).metrics;
    }
    std::optional<base::Size> image(std::string_view name) override { return mImages.naturalSize(name); }

private:
    LineShaper& mShaper;
    ImageStore& mImages;
};

}  // namespace qt
