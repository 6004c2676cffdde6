/*
 * Stores one decoded entry in a message: as the rate of its type, as a level of the market depth,
 * or as both.
 */
#include "net/session/price/ArrayPriceDecoder.h"

#include <cmath>

#include "model/offer/OfferMarketDepth.h"
#include "net/session/price/MarketDataMessage.h"

namespace net {

void ArrayPriceDecoder::processEntry(MarketDataMessage& message, bool first, MDEntry entry) {
    if (!std::isfinite(entry.price) || !std::isfinite(entry.amount)) return;
    const bool isSell = entry.entryType == MarketDataMessage::ENTRY_SELL;
    const bool isSide = isSell || entry.entryType == MarketDataMessage::ENTRY_BUY;
    // A later buy or sell entry must not overwrite the rate that the first one set. Entries of
    // other types never reach the depth, so each of them sets its rate.
    if (first || !isSide) {
        auto* rate = message.getRateEntry(entry.entryType);
        // Without a rate entry for the type, the whole entry is dropped, its depth level included.
        if (!rate) return;
        rate->rate = entry.price;
        if (isSide) {
            rate->condition = std::move(entry.condition);
            rate->tradable = entry.tradable;
        }
    }
    if (!isSide) return;
    model::PriceLadder level;
    level.side = isSell ? model::MarketSide::SELL : model::MarketSide::BUY;
    level.setRate(entry.price);
    level.amount = entry.amount;
    level.counterParty = std::move(entry.counterParty);
    message.marketDepth->getLadders(level.side)->addItem(std::move(level));
}

}  // namespace net
