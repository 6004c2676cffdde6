// Makes the time tags of vertical lines.
#pragma once

#include "chart/elements/ElementGeometry.h"
#include "mobile/chart/tags/HorzLineTagFactory.h"
#include "mobile/chart/tags/VertLineTag.h"

namespace mobile {

class VertLineTagFactory final : public HorzLineTagFactory {
public:
    using HorzLineTagFactory::HorzLineTagFactory;

    std::shared_ptr<chart::Tag> newInstance() override {
        return std::make_shared<VertLineTag>(levelColor(), fontSize(), chart::drawableWidth(levelWidth()));
    }
};

}  // namespace mobile
