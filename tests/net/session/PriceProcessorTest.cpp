#include "net/session/price/PriceProcessor.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/Subscriptions.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/offer/OfferMarketDepth.h"
#include "model/offer/OffersTable.h"
#include "model/tables/AccountTableGroup.h"
#include "model/tables/ITableGroupManager.h"
#include "net/session/MarketQuoteListenerList.h"
#include "net/session/price/ByteArrayPriceDecoder.h"
#include "net/session/price/DefaultMarketDataReceiver.h"
#include "net/session/price/DefaultSymbolInfoProvider.h"

namespace net {

using namespace std::chrono_literals;
using namespace std::string_literals;

class PriceProcessorTest : public testing::Test {
protected:
    PriceProcessorTest() {
        offer->setCurrency("EUR/USD");
        offer->setOfferId(5);
        offer->setFractionDigits(4);
        offer->setPip(0.0001);
        offer->setSellAdj(-0.0001);
        model.offers()->addRow(offer);
        for (const auto& type : {pricesSuspended, pricesResumed}) {
            processor->keep(processor->subscribe(
                type, [this](base::Event& event) { paces += std::string(event.type()) + ";"; }));
        }
        processor->start();
    }

    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model{loop};
    std::shared_ptr<model::Offer> offer =
        std::make_shared<model::Offer>(*model.mainGroup().get<model::OffersTable>());
    std::shared_ptr<DefaultSymbolInfoProvider> symbols = std::make_shared<DefaultSymbolInfoProvider>(model);
    std::shared_ptr<PriceProcessor> processor =
        std::make_shared<PriceProcessor>(loop, std::make_unique<ByteArrayPriceDecoder>(symbols),
                                         std::make_shared<DefaultMarketDataReceiver>(model), symbols);
    std::string paces;
};

TEST_F(PriceProcessorTest, mergesTheQuotesOfOneFlushIntoOneChangeOfTheOffer) {
    const auto account = model.tableGroupManager().createAccountDetails("1");
    const auto copy = account->get<model::OffersTable>()->findOffer(5);
    std::string heard;
    const auto listen = [&](const IMarketQuote& quote) { heard += base::toFixed(quote.bid(), 4) + ";"; };

    // sell 1.2345, buy 1.2346, low 1, high 2; then sell 1.2344 alone
    processor->receiveMarketData(
        "\x01\x85\x04\x80\xFC\x60\xB9\x80\x81\x81\x81\xFC\x60\xBA\x80\x81\x81"
        "\x87\x80\x81\x80\x80\x81\x88\x80\x82\x80\x80\x81"s,
        listen);
    processor->receiveMarketData("\x01\x85\x01\x80\xFC\x60\xB8\x80\x83\x81"s, listen);
    EXPECT_EQ(heard, "1.2344;1.2343;");
    EXPECT_EQ(offer->sellOriginal(), 0);

    loop.advance(200ms);
    for (const auto& each : {offer, copy}) {
        EXPECT_DOUBLE_EQ(each->sell(), 1.2343);
        EXPECT_DOUBLE_EQ(each->buy(), 1.2346);
        EXPECT_DOUBLE_EQ(each->low(), 0.9999);  // with its markup
        EXPECT_EQ(each->high(), 2);
        EXPECT_EQ(each->marketDepth().sell().length(), 1u);
        EXPECT_EQ(each->marketDepth().buy().length(), 0u);
    }
}

TEST_F(PriceProcessorTest, noticesAClientThatWasSlowedDown) {
    const auto flushAfter = [this](base::Loop::Milliseconds gap, int times = 1) {
        for (; times > 0; --times) {
            loop.stall(gap);
            loop.advance(0ms);
        }
    };
    loop.advance(200ms);
    flushAfter(499ms, 20);
    flushAfter(500ms, 10);
    EXPECT_EQ(paces, "");
    flushAfter(200ms);
    flushAfter(1000ms, 5);
    EXPECT_EQ(paces, "");
    flushAfter(1000ms);
    EXPECT_EQ(paces, "suspended;");
    flushAfter(200ms);
    EXPECT_EQ(paces, "suspended;resumed;");
}

TEST(MarketQuoteListenerListTest, callsWhoIsStillThere) {
    struct Listener : IMarketQuoteListener {
        std::function<void()> heard;
        void receiveMarketQuote(const IMarketQuote&) override { heard(); }
    } a, b;
    MarketQuoteListenerList list;
    std::string log;
    base::Subscriptions ofA, ofB;
    a.heard = [&] {
        log += "a";
        ofB.clear();
    };
    b.heard = [&] { log += "b"; };
    ofA += list.add("EUR/USD", &a);
    ofA += list.add("EUR/USD", &a);
    ofB += list.add("EUR/USD", &b);
    const auto otherSymbol = list.add("USD/JPY", &b);
    MarketDataMessage quote;
    quote.currency = "EUR/USD";
    list.notify(quote);
    EXPECT_EQ(log, "aa");
    quote.currency = "USD/JPY";
    list.notify(quote);
    EXPECT_EQ(log, "aab");
}

}  // namespace net
