// The text styles of an instrument's row.
#pragma once

#include <string_view>

#include "base/Item.h"

namespace ui {
class TableUpDownController;
}

namespace mobile {

// Without the controller the directions of the figures are not shown.
std::string_view rateTextStyle(const base::ItemRef& offer, int fieldId, ui::TableUpDownController* moves);

}  // namespace mobile
