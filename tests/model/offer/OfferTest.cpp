/*
 * Checks the figures that one offer derives from its raw prices: shown rates, spread, pip size,
 * pip cost, margin and whether it can be traded. The fixture's add puts an offer into the shared
 * table and tick feeds it a new quote. The results are then read back, at once or after
 * model.onAfterServerUpdate() has ended a server batch, since expiry and market opening show up at
 * that point. Account-wide settings and properties sit on the fixture's model, so a value set
 * there affects the later steps of the same test.
 */
#include "model/offer/Offer.h"

#include <limits>

#include "model/access/PermissionId.h"
#include "model/access/PermissionSet.h"
#include "model/offer/OfferFixture.h"
#include "model/offer/OfferMarketDepth.h"

namespace model {

namespace {

class OfferTest : public OfferFixture {};

// Writes its name to a log when an offer tells it that the rate changed, so the order of names is
// the order of calls. The log is held by reference and must still exist at each such call.
class ToldRow final : public Row {
public:
    ToldRow(Table& table, std::string name, std::string& log) : Row(table), mName(std::move(name)), mLog(log) {}

    const RowFields& fields() const override {
        // One empty field list serves all instances. It is static because the caller gets a
        // reference.
        static const RowFields none({});
        return none;
    }
    void onRateChanged() override { mLog += mName + " "; }

private:
    std::string mName;
    std::string& mLog;
};

}  // namespace

TEST_F(OfferTest, showsRatesWithMarkupsDirectionsAndSpread) {
    auto offer = add("EUR/USD");
    offer->setSellAdj(-0.0001);
    offer->setBuyAdj(0.0002);
    // The shown bid is the raw bid plus its markup, 1.2346 - 0.0001 = 1.2345, and the spread is
    // counted in pips: (1.23472 - 1.2345) / 0.0001 = 2.2.
    const struct {
        double bid, ask, shownBid, shownAsk, spread;
        const char* bidDirection;
        int spreadDirection;
    } ticks[] = {
        {0, 0, 0, 0, 0, "Default", 0},  // a markup alone is no price
        {1.2346, 1.23452, 1.2345, 1.23472, 2.2, "Default", 1},
        {1.2347, 1.23462, 1.2346, 1.23482, 2.2, "Up", 0},
        {1.2347, 1.23459, 1.2346, 1.23479, 1.9, "Up", -1},
        {1.23465, 1.23459, 1.23455, 1.23479, 2.4, "Down", 1},
    };
    // The rows are successive ticks of one offer and can't be reordered, because directions
    // compare with the tick before. In the fourth row the bid repeats 1.2347 and keeps "Up", while
    // the spread falls from 2.2 to 1.9 and gives -1.
    for (const auto& expected : ticks) {
        tick(offer, expected.bid, expected.ask);
        SCOPED_TRACE(expected.bid);
        EXPECT_DOUBLE_EQ(offer->sell(), expected.shownBid);
        EXPECT_DOUBLE_EQ(offer->buy(), expected.shownAsk);
        EXPECT_DOUBLE_EQ(offer->sellOriginal(), expected.bid);
        EXPECT_DOUBLE_EQ(offer->spread(), expected.spread);
        EXPECT_EQ(offer->getString("sellUpDownCondition"), expected.bidDirection);
        EXPECT_EQ(offer->spreadDirection(), expected.spreadDirection);
    }
}

// The level goes from 1.2345 to 1.2347 and back once the markup is 0. The markup must therefore be
// added to the level's original rate; added to the shown one, it would pile up with each tick.
TEST_F(OfferTest, marketDepthFollowsTheMarkups) {
    auto offer = add("EUR/USD");
    PriceLadder level;
    level.setRate(1.2345);
    offer->marketDepth().buy().addItem(level);
    offer->setBuyAdj(0.0002);
    tick(offer, 1.2344, 1.2345);
    EXPECT_DOUBLE_EQ(offer->marketDepth().buy().getItem(0)->rate(), 1.2347);
    offer->setBuyAdj(0);
    tick(offer, 1.2344, 1.2345);
    EXPECT_DOUBLE_EQ(offer->marketDepth().buy().getItem(0)->rate(), 1.2345);
}

// Pips come in any size and before or after the precision; each of these once hung the client or broke its texts.
TEST_F(OfferTest, readsPipsOfAnySize) {
    // The fraction is the smallest price step measured in pips: 0.01 / 0.25 = 0.04, or 1 / 0.5 =
    // 2. A pip of 0 gives 1 instead of a division by zero, and the largest int ends up like 15
    // digits: 1e-15 / 0.0001 = 1e-11.
    const struct {
        double pip;
        int digits, fractionPipDigits;
        double pipFraction;
    } cases[] = {
        {0.0001, 5, 1, 0.1},
        {0.0001, 4, 0, 1},
        {0.01, 3, 1, 0.1},
        {1, 2, 2, 0.01},
        {0.25, 2, 0, 0.04},
        {0.5, 0, 0, 2},
        {2.5, 1, 1, 0.04},
        {0, 5, 5, 1},
        {0.0001, std::numeric_limits<int>::min(), 0, 1},
        {0.0001, std::numeric_limits<int>::max(), 11, 1e-11},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.pip);
        // Both offers get the same two values in opposite order, so neither setter may rely on the
        // other having run.
        Offer before(offers), after(offers);
        before.setPip(expected.pip);
        before.setFractionDigits(expected.digits);
        after.setFractionDigits(expected.digits);
        after.setPip(expected.pip);
        for (const Offer* offer : {&before, &after}) {
            EXPECT_EQ(offer->fractionPipDigits(), expected.fractionPipDigits);
            EXPECT_DOUBLE_EQ(offer->pipFraction(), expected.pipFraction);
        }
    }
}

// A pip of 1000 units of EUR/USD is 1000 * 0.0001 = 0.1 USD. For USD/JPY it is 10 JPY, which the
// rate of 110 turns into dollars.
TEST_F(OfferTest, pipCostsInAccountMoney) {
    model.calculationSettings().setBaseUnitSize(1000);
    auto direct = add("EUR/USD", 1.1, 1.1);
    auto reverse = add("USD/JPY", 110, 110, 0.01, 3);
    auto cross = add("EUR/GBP", 0.85, 0.85);
    EXPECT_DOUBLE_EQ(direct->pipCost(), 0.1);
    EXPECT_DOUBLE_EQ(reverse->pipCost(), 10 / 110.0);
    EXPECT_DOUBLE_EQ(cross->pipCost(), 0.1 / 0.85 * 1.1);  // through EUR/USD
    // GBP/USD takes over the conversion as soon as it is added, although its bid is still 0. The
    // cost drops to 0 rather than staying on the EUR/USD route, and becomes 0.1 * 1.3 = 0.13 with
    // the first full quote.
    auto better = add("GBP/USD", 0, 1.3);
    EXPECT_EQ(cross->pipCost(), 0);  // until that offer has both rates
    tick(better, 1.3, 1.3);
    EXPECT_DOUBLE_EQ(cross->pipCost(), 0.13);

    // An index counts in its own unit size: 10 * 0.5 * 1 = 5 for a pip, whatever the account's
    // 1000. For the same reason the divisor below is 10 and not the 1000 passed in.
    auto index = std::make_shared<Offer>(offers);
    index->setCurrency("US30");
    index->setContractCurrency("USD");
    index->setInstrumentType(InstrumentType::Indices);
    index->setInstrBaseUnitSize(10);
    index->setContractMultiplier(0.5);
    index->setContractSize(1);
    index->setPip(1);
    index->setFractionDigits(0);
    index->setSell(30000);
    index->setBuy(30002);
    offers.addRow(index);
    EXPECT_DOUBLE_EQ(index->pipCost(), 5);
    EXPECT_EQ(index->getQuantityDivisor(1000), 10);
}

TEST_F(OfferTest, takesTheSmallerMarginThatTheAccountRequires) {
    model.properties().setProperty("DATABASE_TYPE", "CFD");
    model.properties().setProperty("LEVERAGE_PROFILE_DISABLED", "Y");
    auto offer = add("EUR/USD", 1.1, 1.1);
    offer->setMmr(100);
    model.calculationSettings().setBaseUnitSize(10);
    // Percent gives 0.5 * 100 * 10 = 500 and money gives 40 * 10 = 400, so 400 wins; with 60 it is
    // 500 against 600. A zero means that this requirement is absent, not that it is the smaller
    // one.
    const struct {
        double percent, money, mmr;
    } cases[] = {{1, 0, 1000}, {0.5, 40, 400}, {0.5, 60, 500}, {0, 60, 600}, {0, 0, 0}};
    for (const auto& expected : cases) {
        model.calculationSettings().setMarginRequirements(expected.percent, expected.money);
        EXPECT_EQ(offer->mmr(), expected.mmr) << expected.percent << " " << expected.money;
    }
    // Outside the CFD type the offer's own figure stands, although both requirements were last set
    // to 0.
    model.properties().setProperty("DATABASE_TYPE", "Forex");
    offer->setMmr(70);
    EXPECT_EQ(offer->mmr(), 70);
}

TEST_F(OfferTest, tellsItsRelativesInOrder) {
    auto direct = add("GBP/USD", 1.3, 1.3);
    auto cross = add("EUR/GBP", 0.85, 0.85);
    std::string log;
    // Rows are attached in another order than they are expected in the log, so the log shows the
    // offer's order and not that of attaching. The two called "never" must stay silent.
    const auto attach = [&](RowsCollection& rows, const char* name) {
        rows.add(std::make_shared<ToldRow>(offers, name, log));
    };
    attach(direct->orders(), "order");
    attach(direct->summaries(), "summary");
    attach(direct->trades(), "trade");
    attach(direct->closedTrades(), "never");
    attach(cross->summaries(), "crossSummary");
    attach(cross->trades(), "crossTrade");
    attach(cross->orders(), "never");
    RowCounter counter(offers.rows());
    tick(direct, 1.4, 1.4);
    EXPECT_EQ(log, "trade summary crossTrade crossSummary order ");
    // Listeners hear of the dependent cross before the offer that got the tick.
    EXPECT_EQ(counter.heard, "EUR/GBP GBP/USD ");
}

TEST_F(OfferTest, canBeTradedOnlyWithFreshPricesInAnOpenMarket) {
    // The timeout is set on the class and not on one offer, so a test that counts on 40 seconds
    // sets it itself.
    Offer::setExpirationTimeout(std::chrono::seconds(40));
    auto offer = add("EUR/USD");
    tick(offer, 1.1, 1.1);
    offer->setSellTradable(false);
    RowCounter counter(offers.rows());
    const auto tradableAfterBatch = [&] {
        model.onAfterServerUpdate();
        return std::pair(offer->buyTradable(), offer->sellTradable());
    };
    loop.advance(std::chrono::milliseconds(39'999));
    EXPECT_EQ(tradableAfterBatch(), std::pair(true, false));
    // The limit is inclusive: at 39,999 ms the price is fresh, at 40,000 ms it has expired.
    // Listeners hear of that once, and the second batch end adds nothing.
    loop.advance(std::chrono::milliseconds(1));
    EXPECT_EQ(tradableAfterBatch(), std::pair(false, false));
    EXPECT_EQ(tradableAfterBatch(), std::pair(false, false));
    EXPECT_EQ(counter.heard, "EUR/USD ");
    tick(offer, 1.1, 1.1);
    EXPECT_TRUE(offer->buyTradable());

    model.properties().setProperty("MARKET_OPEN", "N");
    EXPECT_EQ(tradableAfterBatch(), std::pair(false, false));
    offer->setSellTradable(true);  // the server's word counts once the market opens
    tick(offer, 1.2, 1.2);
    EXPECT_FALSE(offer->sellTradable());
    model.properties().setProperty("MARKET_OPEN", "Y");
    EXPECT_EQ(tradableAfterBatch(), std::pair(true, true));

    // Unlike expiry and market opening, this switch works without waiting for the end of a batch.
    model.setTradingDisabled(true);
    EXPECT_FALSE(offer->buyTradable());
    model.setTradingDisabled(false);

    // With this type a trader can still trade the offer but isn't subscribed to it, while a dealer
    // is. Switching the subscription off ends both, for the dealer too.
    offer->setSubscriptionType(SymbolSubscriptionType::OnlyOffers);
    EXPECT_TRUE(offer->buyTradable());
    EXPECT_FALSE(offer->subscribed());
    model.setUserKind(UserKind::Dealer);
    EXPECT_TRUE(offer->subscribed());
    offer->setSubscribed(false);
    EXPECT_FALSE(offer->buyTradable());
    EXPECT_FALSE(offer->subscribed());
}

TEST_F(OfferTest, readsPermissionsAndTradingStatus) {
    auto offer = add("EUR/USD");
    // The reference is used across later changes, so the offer must refill this same set instead
    // of replacing it.
    const auto& permissions = *offer->permissions();
    offer->setPermissionsText("86,Y,171,n");
    EXPECT_TRUE(permissions.checkPermission(PermissionId::CreateEntryOrder));
    EXPECT_TRUE(permissions.isDefined(PermissionId::OpenPosition));
    EXPECT_FALSE(permissions.checkPermission(PermissionId::OpenPosition));
    // The last number has no answer, and then even the complete pair "86,Y" isn't taken. What the
    // earlier text had granted is gone as well.
    offer->setPermissionsText("86,Y,171");
    EXPECT_FALSE(permissions.isDefined(PermissionId::CreateEntryOrder));
    EXPECT_EQ(offer->tradingStatus(), TradingStatus::Undefined);
    offer->setTradingStatusFlag("CLOSED");
    EXPECT_EQ(permissions.tradingStatus(), TradingStatus::Closed);
    offer->setTradingStatusFlag("");
    EXPECT_EQ(offer->tradingStatus(), TradingStatus::Opened);
}

}  // namespace model
