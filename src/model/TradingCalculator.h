// The client's own trading arithmetic that belongs to no single row.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "model/enums/MarketSide.h"

namespace model {

class FXDataModel;
class ISubscriptionStatusProvider;
class Offer;
class OpenPosition;
class Row;

class TradingCalculator {
public:
    // Rounds to nearest, and an exact half toward zero: 2.5 gives 2. Used for rates, spreads and pips.
    static double round(double value, std::int32_t digits);

    static double calcAmountK(const Row& offer, std::int32_t lots);  // the amount in thousands
    static double calcAmountKForSize(std::int32_t contractSize, std::int32_t lots) {
        return contractSize / 1000.0 * lots;
    }
    // One trading unit: the instrument's own, and for forex at least the account's.
    static std::int32_t getOfferBaseUnitSize(const Row& offer, std::int32_t accountBaseUnitSize);
    static double calcPipCost(const Offer& offer, std::int32_t baseUnitSize);  // at the mid rate
    static double calcGrossPL(const OpenPosition& position, double closeRate);

    // Profit and loss in pips, in the total mode times the units; 0 without such an offer or account.
    static double calcPL(const FXDataModel& model, double open, double close, bool isBuy, std::string_view symbol,
                         std::int32_t amount, std::int32_t baseUnitSize);
    static double calcPLForAccount(const FXDataModel& model, double open, double close, bool isBuy,
                                   std::string_view symbol, std::int32_t amount, std::string_view accountId);

    // Dialogs count the offset of a pegged rate from the trader's side of the market, servers always upward.
    static double convertPegFromUIToServer(double offset, MarketSide side) {
        return side == MarketSide::SELL ? -offset : offset;
    }
    static double convertPegFromServerToUI(double offset, MarketSide side) {
        return convertPegFromUIToServer(offset, side);
    }

    // Appends the offers that these need to convert their pip costs. All offers are of one table.
    static void getRequiredSymbols(const std::vector<std::shared_ptr<Offer>>& offers,
                                   std::vector<std::shared_ptr<Row>>& result,
                                   const ISubscriptionStatusProvider& provider);
};

}  // namespace model
