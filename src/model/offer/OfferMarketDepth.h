// The market depth of an instrument: what is bid for it and what is asked, level by level.
#pragma once

#include <optional>

#include "base/Object.h"
#include "model/offer/PriceLadderList.h"

namespace model {

class OfferMarketDepth final : public base::Object {
public:
    PriceLadderList& buy() { return mBuy; }                        // the ask levels
    PriceLadderList& sell() { return mSell; }                      // the bid levels
    PriceLadderList* getLadders(std::optional<MarketSide> side) {  // null for no side
        return !side ? nullptr : *side == MarketSide::BUY ? &mBuy : &mSell;
    }

    void applyMarkup(double sellAdj, double buyAdj, std::int32_t digits) {
        mSell.applyMarkup(sellAdj, digits);
        mBuy.applyMarkup(buyAdj, digits);
    }

private:
    PriceLadderList mSell;
    PriceLadderList mBuy;
};

}  // namespace model
