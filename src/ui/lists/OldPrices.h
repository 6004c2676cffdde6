// How figures look that follow the prices, while those are old: dimmed like a disabled control, but still legible.
#pragma once

#include <string_view>

#include "base/Item.h"

namespace ui {

inline constexpr double oldPriceAlpha = 0.6;

bool showsOldPrices(const base::Item* item);  // of a row; false for any other item
// The alpha of the text that shows this field of the item.
double figureAlpha(const base::Item* item, std::string_view field);

}  // namespace ui
