// A menu row with a switch in place of the arrow. It raises "change" when the trader moves the switch.
#pragma once

#include "mobile/chart/controls/ChartMenuItemRenderer.h"

namespace stage {
class ToggleSwitch;
}

namespace mobile {

class ChartMenuToggleItemRenderer final : public ChartMenuItemRenderer {
public:
    explicit ChartMenuToggleItemRenderer(std::string_view labelId, std::string_view icon = {});

    bool checked() const;
    void setChecked(bool checked);

protected:
    bool showsPress() const override { return false; }
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    const std::shared_ptr<stage::ToggleSwitch> mSwitch;
};

}  // namespace mobile
