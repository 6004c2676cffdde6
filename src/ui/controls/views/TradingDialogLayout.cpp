#include "ui/controls/views/TradingDialogLayout.h"

#include "stage/styles/ByDevice.h"

namespace ui {

namespace {

base::Insets dialogMargins() {
    return stage::byDevice<base::Insets>({.phone = {{15, 11, 15, 15}, {10, 10, 10, 10}, {30, 22, 30, 30}},
                                          .tablet = {{20, 20, 20, 20}, {10, 10, 10, 10}, {40, 40, 40, 40}}});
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
