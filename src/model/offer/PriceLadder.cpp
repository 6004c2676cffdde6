#include "model/offer/PriceLadder.h"

#include "model/TradingCalculator.h"

namespace model {

void PriceLadder::applyMarkup(double markup, std::int32_t digits) {
    mRate = TradingCalculator::round(mReceivedRate + markup, digits);
}

}  // namespace model
