// The volumes that the broker's market-summary service reports for one bar.
#pragma once

#include <string>

namespace indicators {

struct MarketVolumePeriod {
    std::string id;           // of the service's row
    double volume = 0;        // the sum of the four sides
    double transactions = 0;  // the number of trades
    double buyOpenVolume = 0;
    double buyCloseVolume = 0;
    double sellOpenVolume = 0;
    double sellCloseVolume = 0;
};

}  // namespace indicators
