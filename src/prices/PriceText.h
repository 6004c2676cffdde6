// Fetches a text of the chart kernel's bundle.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/LocalizedText.h"
#include "prices/ChartKernelBundle.h"
#include "prices/PriceResourceId.h"

namespace prices {

inline std::string priceText(std::string_view id, const std::vector<std::string>& values = {}) {
    return base::localizedTextIn(ChartKernelBundle::bundle, id, values);
}

}  // namespace prices
