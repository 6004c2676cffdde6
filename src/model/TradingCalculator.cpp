/*
 * Does arithmetic on prices, amounts and pips without keeping any state: the inputs come from the
 * rows passed in or are looked up in the model. The account variant of the profit calculation only
 * finds the unit size and hands over to the general one, which works through the offer.
 */
#include "model/TradingCalculator.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/offer/ConversionChainSearch.h"
#include "model/offer/OffersTable.h"
#include "model/order/OpenPosition.h"
#include "model/tables/TableGroup.h"

namespace model {

double TradingCalculator::round(double value, std::int32_t digits) {
    static constexpr std::array<double, 16> powers{1,   1e1, 1e2,  1e3,  1e4,  1e5,  1e6,  1e7,
                                                   1e8, 1e9, 1e10, 1e11, 1e12, 1e13, 1e14, 1e15};
    // Digits outside 0 to 15 are clamped, so the index stays within the table.
    double power = powers[static_cast<std::size_t>(std::clamp<std::int32_t>(digits, 0, powers.size() - 1))];
    double scaled = value * power;
    double below = std::floor(scaled);
    double above = std::ceil(scaled);
    // The strict comparison sends an exact half toward zero on both sides: -2.5 with 0 digits lies
    // between -3 and -2, its distance to -2 is 0.5, and the result is -2.
    if (scaled > 0) return (scaled - below > 0.5 ? above : below) / power;
    return (above - scaled > 0.5 ? below : above) / power;
}

double TradingCalculator::calcAmountK(const Row& offer, std::int32_t lots) {
    return calcAmountKForSize(offer.getInt("contractSize"), lots);
}

std::int32_t TradingCalculator::getOfferBaseUnitSize(const Row& offer, std::int32_t accountBaseUnitSize) {
    auto unit = offer.getInt("instrBaseUnitSize");
    if (unit == 0) unit = 1;
    // An account unit of 1000 raises a forex instrument's 1 to 1000, while another type keeps its
    // 1.
    return offer.getInt("instrumentType") == InstrumentType::Forex ? std::max(unit, accountBaseUnitSize) : unit;
}

double TradingCalculator::calcPipCost(const Offer& offer, std::int32_t baseUnitSize) {
    return offer.calcPipCost(offer.midRate(), baseUnitSize);
}

double TradingCalculator::calcGrossPL(const OpenPosition& position, double closeRate) {
    return position.calcGrossPL(closeRate);
}

double TradingCalculator::calcPL(const FXDataModel& model, double open, double close, bool isBuy,
                                 std::string_view symbol, std::int32_t amount, std::int32_t baseUnitSize) {
    auto offers = model.mainGroup().get<OffersTable>();
    auto offer = offers ? offers->findOffer(symbol) : nullptr;
    if (!offer) return 0;
    double pips = offer->calcPips(open, close, isBuy);
    if (model.calculationSettings().plMode() == PLMode::Lot) return pips;
    // 10 pips on 30000 with a divisor of 10000 give 30. The lower bound of 1 prevents a division
    // by zero.
    return pips * amount / std::max(1, offer->getQuantityDivisor(baseUnitSize));
}

double TradingCalculator::calcPLForAccount(const FXDataModel& model, double open, double close, bool isBuy,
                                           std::string_view symbol, std::int32_t amount,
                                           std::string_view accountId) {
    auto account = model.accounts() ? model.accounts()->findRow("accountId", accountId) : nullptr;
    return account ? calcPL(model, open, close, isBuy, symbol, amount, account->getInt("baseUnitSize")) : 0;
}

void TradingCalculator::getRequiredSymbols(const std::vector<OfferRef>& offers, std::vector<RowRef>& result,
                                           const ISubscriptionStatusProvider& provider) {
    if (offers.empty()) return;
    // One search serves the whole list. It is made by the table of the first offer, hence the test
    // for an empty list before.
    const auto search = static_cast<OffersTable&>(offers.front()->table()).searchChains(false, &provider);
    for (const auto& offer : offers) {
        const auto chain = search.find(*offer);
        if (!chain) continue;
        // Offers that share a conversion add the same row repeatedly; duplicates are left to the
        // caller.
        if (chain->accountingOffer) result.push_back(chain->accountingOffer);
        if (chain->majorOffer) result.push_back(chain->majorOffer);
    }
}

}  // namespace model
