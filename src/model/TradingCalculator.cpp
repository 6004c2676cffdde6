#include "model/TradingCalculator.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "model/Row.h"
#include "model/enums/InstrumentType.h"

namespace model {

double TradingCalculator::round(double value, std::int32_t digits) {
    static constexpr std::array<double, 16> powers{1,   1e1, 1e2,  1e3,  1e4,  1e5,  1e6,  1e7,
                                                   1e8, 1e9, 1e10, 1e11, 1e12, 1e13, 1e14, 1e15};
    double power = powers[static_cast<std::size_t>(std::clamp<std::int32_t>(digits, 0, powers.size() - 1))];
    double scaled = value * power;
    double below = std::floor(scaled);
    double above = std::ceil(scaled);
    if (scaled > 0) return (scaled - below > 0.5 ? above : below) / power;
    return (above - scaled > 0.5 ? below : above) / power;
}

double TradingCalculator::calcAmountK(const Row& offer, std::int32_t lots) {
    return calcAmountKForSize(offer.getInt("contractSize"), lots);
}

std::int32_t TradingCalculator::getOfferBaseUnitSize(const Row& offer, std::int32_t accountBaseUnitSize) {
    auto unit = offer.getInt("instrBaseUnitSize");
    if (unit == 0) unit = 1;
    return offer.getInt("instrumentType") == InstrumentType::Forex ? std::max(unit, accountBaseUnitSize) : unit;
}

}  // namespace model
