/*
 * Gives the localized name of a history type; PRICE shares the tick name, since only BAR is told
 * apart.
 */
#include "prices/HistoryType.h"

#include "prices/PriceText.h"

namespace prices {

std::string toString(HistoryType type) {
    return priceText(type == HistoryType::BAR ? PriceResourceId::PriceBarName : PriceResourceId::PriceTickName);
}

}  // namespace prices
