#include "mobile/chart/tags/HorzLineTagFactory.h"

#include "chart/elements/ElementGeometry.h"
#include "mobile/chart/tags/HorzLineTag.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

double HorzLineTagFactory::fontSize() { return stage::byDevice({.phone = {10, 12, 18}, .tablet = {12, 12, 24}}); }

std::shared_ptr<chart::Tag> HorzLineTagFactory::newInstance() {
    return std::make_shared<HorzLineTag>(mLevelColor, fontSize(), chart::drawableWidth(mLevelWidth));
}

}  // namespace mobile
