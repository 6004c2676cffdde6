// Buttons side by side; once they didn't fit, they stand in a column.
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
