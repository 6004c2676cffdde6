#include "ui/controls/views/TradingDialogLayout.h"

#include "base/Context.h"
#include "base/DeviceClass.h"

namespace ui {

namespace {

base::Insets dialogMargins() {
    const auto& device = base::DeviceClass::current();
    const bool phone = device.layout != base::LayoutKind::tablet;
    switch (device.density) {
        case 160:
            return phone ? base::Insets{15, 11, 15, 15} : base::Insets{20, 20, 20, 20};
        case 240:
            return {10, 10, 10, 10};
        case 320:
            return phone ? base::Insets{30, 22, 30, 30} : base::Insets{40, 40, 40, 40};
        default:
            return {};
    }
}

}  // namespace

TradingDialogLayout::TradingDialogLayout(bool paddingTop, bool paddingBottom) {
    auto margins = dialogMargins();
    if (!paddingTop) margins.top = 0;
    if (!paddingBottom) margins.bottom = 0;
    setGap(0);
    setPadding(margins);
}

TradingDialogContent::TradingDialogContent() {
    setLayout(std::make_shared<TradingDialogLayout>());
    setPercentWidth(100);
    setPercentHeight(100);
}

ViewContent::ViewContent() {
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setGap(10);
    rows->setPadding({10, 7, 10, 10});
    setLayout(rows);
    setPercentWidth(100);
    setPercentHeight(100);
}

}  // namespace ui
