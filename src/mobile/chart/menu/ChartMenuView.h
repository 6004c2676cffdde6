// The page of the chart menu.
#pragma once

#include "mobile/screens/TitledChildView.h"

namespace stage {
class ButtonBar;
}
namespace ui {
class FXCheckBox;
}

namespace mobile {

class ChartMenuView final : public TitledChildView {
public:
    ChartMenuView();

    const std::shared_ptr<stage::ButtonBar> displayModeBar, priceBar, toolsBar;
    const std::shared_ptr<ui::FXButton> maximizeButton, saveTemplateButton, loadTemplateButton;
    const std::shared_ptr<ui::FXCheckBox> autoScaleCheck;
};

}  // namespace mobile
