// A busy account: instruments with crosses, positions, orders and accounts in the main group and in one detailed
// group, with the views that the lists of the client hold.
#pragma once

#include <memory>
#include <vector>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/offer/Offer.h"

namespace bench {

struct TradingDaySize {
    int offers = 100;
    int positions = 1000;  // spread over all offers except the first
    int positionsOnFirst = 0;
    int orders = 300;
    int accounts = 10;
};

class TradingDay {
public:
    explicit TradingDay(const TradingDaySize& size = {});

    // One quote that differs from the last one, written to the offer in every group.
    void tick(std::size_t offer);
    // One flush of prices: every offer moves, inside the server update bracket.
    void flush();

private:
    void addOffer(int number);
    void addPositions(const TradingDaySize& size);
    void addOrders(const TradingDaySize& size);

    base::Context mContext;
    base::SimulatedLoop mLoop;
    model::FXDataModel mModel;
    std::vector<std::vector<model::OfferRef>> mOffers;  // by index: the same offer in each group
    int mQuotes = 0;
};

}  // namespace bench
