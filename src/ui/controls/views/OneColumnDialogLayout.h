// Rows beneath each other, far from the sides: a dialog page with few fields.
#pragma once

#include "stage/layouts/VerticalLayout.h"

namespace ui {

class OneColumnDialogLayout final : public stage::VerticalLayout {
public:
    explicit OneColumnDialogLayout(bool roomForActions);  // at the bottom, for the bar of buttons
};

}  // namespace ui
