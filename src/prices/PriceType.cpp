#include "prices/PriceType.h"

#include "prices/PriceText.h"

namespace prices {

std::string toString(PriceType type) {
    if (type == PriceType::BID) return priceText(PriceResourceId::PriceBidName);
    if (type == PriceType::ASK) return priceText(PriceResourceId::PriceAskName);
    return priceText(PriceResourceId::PriceUnknownValue);
}

}  // namespace prices
