#include "ui/controls/views/ViewMeasures.h"

#include "stage/styles/ByDevice.h"
#include "ui/controls/views/DialogPaddings.h"

namespace ui {

ViewMeasures ViewMeasures::ofPage() {
    const auto& paddings = DialogPaddings::inst();
    const double top = paddings.labelPaddingTop, bottom = paddings.labelPaddingBottom;
    const ViewMeasures small{95, 95, 40, 5, top, bottom, 15, 12, 2},
        medium{190, 190, 80, 10, top, bottom, 30, 24, 4}, large{380, 380, 160, 20, top, bottom, 60, 48, 8};
    return stage::byDevice<ViewMeasures>({.phone = {small, medium, medium}, .tablet = {medium, medium, large}});
}

ViewMeasures ViewMeasures::ofTradingDialog() {
    constexpr ViewMeasures others{190, 140, 80, 10, 10, 5, 30, 20, 4}, phone320{190, 200, 80, 10, 10, 5, 40, 20, 4},
        tablet320{380, 280, 160, 20, 20, 10, 60, 40, 8};
    return stage::byDevice<ViewMeasures>(
        {.phone = {others, others, phone320}, .tablet = {others, others, tablet320}});
}

}  // namespace ui
