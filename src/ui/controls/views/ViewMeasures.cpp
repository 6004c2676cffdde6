#include "ui/controls/views/ViewMeasures.h"

#include "config/ApplicationConfig.h"
#include "ui/controls/views/DialogPaddings.h"

namespace ui {

ViewMeasures ViewMeasures::ofPage() {
    const auto& paddings = DialogPaddings::inst();
    const double top = paddings.labelPaddingTop, bottom = paddings.labelPaddingBottom;
    const bool phone = config::ApplicationConfig::usePhoneLayout();
    const int density = config::ApplicationConfig::stylesDPI();
    if (!phone && density == 320) return {380, 380, 160, 20, top, bottom, 60, 48, 8};
    if (phone && density == 160) return {95, 95, 40, 5, top, bottom, 15, 12, 2};
    return {190, 190, 80, 10, top, bottom, 30, 24, 4};
}

ViewMeasures ViewMeasures::ofTradingDialog() {
    if (config::ApplicationConfig::stylesDPI() != 320) return {190, 140, 80, 10, 10, 5, 30, 20, 4};
    if (config::ApplicationConfig::usePhoneLayout()) return {190, 200, 80, 10, 10, 5, 40, 20, 4};
    return {380, 280, 160, 20, 20, 10, 60, 40, 8};
}

}  // namespace ui
