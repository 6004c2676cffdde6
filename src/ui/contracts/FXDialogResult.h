// How a dialog ended.
#pragma once

namespace ui {

enum class FXDialogResult { Cancel = 0, OK = 1, YES = 2, NO = 3 };

}  // namespace ui
