/*
 * Writes each quote into the matching offer of the main group and of the detailed groups.
 * startReceiving and stopReceiving bracket the receiveMarketData calls, so the model is told
 * before the first change and after the last. Each offer is changed between startRowUpdate and
 * finishRowUpdate. A group without an offers table, or without that offer, is passed over.
 */
#include "net/session/price/DefaultMarketDataReceiver.h"

#include "model/FXDataModel.h"
#include "model/offer/OfferMarketDepth.h"
#include "model/offer/OffersTable.h"
#include "model/tables/ITableGroupManager.h"
#include "model/tables/TableGroup.h"
#include "net/session/price/MarketDataMessage.h"

namespace net {

namespace {

// Parts that the message lacks leave the offer's values alone. The market depth is the exception:
// it is replaced each time.
void writeQuote(const MarketDataMessage& message, model::Offer& offer) {
    if (message.hasDate()) offer.setTime(message.date());
    if (message.valueDate) offer.setValueDate(*message.valueDate);
    if (const auto& sell = message.sellEntry) {
        offer.setSellCondition(sell->condition);
        offer.setSellTradable(sell->tradable);
        // The message's rate has no markup, so it is compared with the original rate. An unchanged
        // rate skips the setter, although the condition and the tradable flag are written anyway.
        if (offer.sellOriginal() != sell->rate) offer.setSell(sell->rate);
    }
    if (const auto& buy = message.buyEntry) {
        offer.setBuyCondition(buy->condition);
        offer.setBuyTradable(buy->tradable);
        if (offer.buyOriginal() != buy->rate) offer.setBuy(buy->rate);
    }
    if (message.lowEntry) offer.setLow(message.lowEntry->rate);
    if (message.highEntry) offer.setHigh(message.highEntry->rate);
    offer.setMarketDepth(message.marketDepth);
}

}  // namespace

void DefaultMarketDataReceiver::startReceiving() { mModel.onBeforeServerUpdate(); }

void DefaultMarketDataReceiver::stopReceiving() { mModel.onAfterServerUpdate(); }

void DefaultMarketDataReceiver::receiveMarketData(const MarketDataMessage& message) {
    const auto receive = [&message](const model::TableGroup& group) {
        auto* offers = group.get<model::OffersTable>();
        if (!offers) return;
        // An id of 0, the default, means that only the symbol can find the offer.
        const auto offer =
            message.offerId > 0 ? offers->findOffer(message.offerId) : offers->findOffer(message.currency);
        if (!offer) return;
        offers->startRowUpdate(offer);
        writeQuote(message, *offer);
        offers->finishRowUpdate(offer);
    };
    const auto groups = mModel.tableGroupManager().detailedGroups();  // listeners may add and remove some
    receive(mModel.mainGroup());
    for (const auto& group : groups) receive(*group);
}

}  // namespace net
