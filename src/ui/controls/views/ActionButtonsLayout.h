// Lays out buttons side by side, or in a column once they have not fitted.
#pragma once

#include "stage/layouts/LinearLayout.h"

namespace ui {

class ActionButtonsLayout final : public stage::LinearLayout {
public:
    ActionButtonsLayout();

    void measure() override { measureRow(mColumn); }
    void updateDisplayList(double width, double height) override;

private:
    bool mColumn = false;
};

}  // namespace ui
