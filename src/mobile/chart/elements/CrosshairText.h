// The text of the crosshair: the date and the price under it, then the prices of that bar.
#pragma once

#include <string>

namespace chart {
class ChartArea;
}

namespace mobile {

// Empty outside the loaded bars.
std::string crosshairText(const chart::ChartArea& priceArea, int bar, double price);

}  // namespace mobile
