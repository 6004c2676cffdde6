/*
 * Checks the table of offers, above all how it picks the offers that turn a cross pair's profit
 * into account currency. Such a chain is worked out as rows arrive, but inside a server batch, or
 * after a change of subscription, the work waits for model.onAfterServerUpdate(). The tests
 * therefore look both before and after that call. Further tests cover lookup by id and symbol, the
 * binding of positions to offers, the copies made for account groups, and rows read from XML.
 */
#include "model/offer/OffersTable.h"

#include "base/XmlNode.h"
#include "model/offer/DefaultOffersFilter.h"
#include "model/offer/OfferFixture.h"
#include "model/offer/OfferMarketDepth.h"
#include "model/tables/AccountTableGroup.h"

namespace model {

namespace {

class OffersTableTest : public OfferFixture {
protected:
    // "profit GBP/USD*" for one pair, "position USD/CHF*:USD/JPY/" for two; "*" multiplies and "/" divides.
    static std::string describe(const ConversionChain& chain) {
        // Tells how one leg is applied: JPY into USD through USD/JPY is a division and shows as
        // "USD/JPY/".
        const auto part = [](const OfferRef& offer, ConversionType type) {
            return offer->currency() + (type == ConversionType::CONV_TYPE_PROFIT ? "*" : "/");
        };
        // Without an accounting offer there is no chain at all, so the other members aren't read.
        if (!chain.accountingOffer) return "none";
        std::string text = chain.convType == ConversionType::CONV_TYPE_PROFIT ? "profit " : "position ";
        text += part(chain.accountingOffer, chain.accountingConvType);
        // The second leg exists in two-step chains. It is printed last but applied first: for
        // "profit USD/CHF*:USD/JPY/" yen are divided into dollars, and these are multiplied into
        // francs.
        if (chain.majorOffer) text += ":" + part(chain.majorOffer, chain.majorConvType);
        return text;
    }

    // The type is a parameter so that one index can also be passed off as Forex. All fields are
    // set before addRow, because the table may use the row for conversions as soon as it arrives.
    OfferRef addIndex(std::string_view symbol, std::string_view contract, std::int32_t type, double rate) {
        const auto offer = std::make_shared<Offer>(offers);
        offer->setCurrency(symbol);
        offer->setContractCurrency(contract);
        offer->setInstrumentType(type);
        offer->setInstrBaseUnitSize(1);
        offer->setFractionDigits(0);
        offer->setPip(1);
        offer->setContractSize(1);
        offer->setSell(rate);
        offer->setBuy(rate);
        offers.addRow(offer);
        return offer;
    }
};

}  // namespace

TEST_F(OffersTableTest, findsTheBestConversionChain) {
    // The cases fix the ranking. One step beats two, so GBP/CHF wins over USD/CHF with USD/JPY;
    // for equal length, the profit currency beats the position currency; among two-step profit
    // chains USD beats EUR. An unsubscribed GBP/USD is passed over as a single step, yet an
    // unsubscribed USD/CHF still serves in a two-step chain through USD.
    const struct {
        const char* account;
        const char* cross;
        std::vector<std::string> others;  // "-" in front: not subscribed
        const char* chain;
    } cases[] = {
        {"USD", "EUR/GBP", {"EUR/USD", "GBP/USD"}, "profit GBP/USD*"},
        {"USD", "EUR/GBP", {"EUR/USD", "USD/GBP"}, "profit USD/GBP/"},
        {"USD", "EUR/GBP", {"EUR/USD", "-GBP/USD"}, "position EUR/USD*"},
        {"USD", "EUR/GBP", {"USD/EUR"}, "position USD/EUR/"},
        {"USD", "EUR/GBP", {"AUD/NZD"}, "none"},
        {"USD", "EUR/USD", {"GBP/USD"}, "none"},  // needs none
        {"CHF", "GBP/JPY", {"USD/JPY", "USD/CHF"}, "profit USD/CHF*:USD/JPY/"},
        {"CHF", "GBP/JPY", {"USD/JPY", "CHF/USD"}, "profit CHF/USD/:USD/JPY/"},
        {"CHF", "GBP/JPY", {"EUR/JPY", "EUR/CHF", "USD/JPY", "-USD/CHF"}, "profit USD/CHF*:USD/JPY/"},
        {"CHF", "GBP/JPY", {"GBP/USD", "EUR/JPY", "EUR/CHF", "USD/CHF"}, "profit EUR/CHF*:EUR/JPY/"},
        {"CHF", "GBP/JPY", {"GBP/USD", "USD/CHF"}, "position USD/CHF*:GBP/USD*"},
        {"CHF", "GBP/JPY", {"USD/JPY"}, "none"},
        {"CHF", "GBP/JPY", {"USD/JPY", "USD/CHF", "GBP/CHF"}, "position GBP/CHF*"},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.cross + std::string(" ") + expected.chain);
        // Offers left from the case before could serve as a conversion for this one.
        offers.removeAll();
        model.properties().setProperty(TradingProperties::ACCOUNT_CURRENCY, expected.account);
        auto cross = add(expected.cross);
        // The cross is already in the table when these arrive, and no batch end follows. Each
        // arrival must therefore bring its chain up to date.
        for (const std::string& symbol : expected.others) {
            const bool subscribed = symbol[0] != '-';
            auto other = std::make_shared<Offer>(offers);
            other->setCurrency(symbol.substr(subscribed ? 0 : 1));
            other->setSubscribed(subscribed);
            offers.addRow(other);
        }
        EXPECT_EQ(describe(cross->conversionChain()), expected.chain);
    }
}

// One server tells the kinds of its instruments, another calls them all Forex.
TEST_F(OffersTableTest, anIndexConvertsNothing) {
    model.calculationSettings().setBaseUnitSize(1000);
    for (const auto type : {InstrumentType::Indices, InstrumentType::Forex}) {
        SCOPED_TRACE(type);
        // An instrument called Forex takes the account's unit size of 1000, an index the 1 that
        // addIndex gave it.
        const double unit = type == InstrumentType::Forex ? 1000 : 1;
        offers.removeAll();
        model.properties().setProperty(TradingProperties::ACCOUNT_CURRENCY, "SEK");
        const auto krona = add("USD/SEK", 10.4, 10.4);
        // With USD/SEK out of reach, US30 is the other offer that has to do with USD. It must not
        // be taken for a currency pair, so the euro has no chain and its pip costs 0.
        krona->setSubscribed(false);
        const auto dow = addIndex("US30", "USD", type, 39'000);
        const auto euro = add("EUR/USD", 1.1, 1.1);
        EXPECT_EQ(describe(euro->conversionChain()), "none");
        EXPECT_EQ(euro->pipCost(), 0);
        krona->setSubscribed(true);
        // The renewed subscription counts from the end of the batch: 0.1 USD * 10.4 = 1.04 SEK for
        // the euro.
        model.onAfterServerUpdate();
        EXPECT_DOUBLE_EQ(euro->pipCost(), 1.04);
        EXPECT_DOUBLE_EQ(dow->pipCost(), 10.4 * unit);

        offers.removeAll();
        model.properties().setProperty(TradingProperties::ACCOUNT_CURRENCY, "USD");
        // This index is there first and shares the contract currency, so it would be the candidate
        // if an index could convert anything.
        addIndex("SPX500", "USD", type, 5'000);
        EXPECT_DOUBLE_EQ(addIndex("US30", "USD", type, 39'000)->pipCost(), unit);  // it is paid in account money
    }
}

// As at a login, and whatever the server sends first.
TEST_F(OffersTableTest, offersOfOneUpdateGetTheirChainsAtItsEnd) {
    // From here until onAfterServerUpdate the table collects rows. The cross comes before the pair
    // that it needs, and the position before that pair too.
    model.onBeforeServerUpdate();
    const auto cross = add("EUR/GBP", 0.85, 0.85);
    const auto account = model.accounts()->createRow();
    account->setObject("accountId", "A1");
    model.accounts()->addRow(account);
    const auto position = model.openPositions()->createRow();
    position->setObject("accountId", "A1");
    position->setObject("offerId", cross->offerId());
    position->setObject("sellBuy", "B");
    position->setObject("lot", 1000);
    position->setObject("open", 0.84);
    model.openPositions()->addRow(position);
    const auto pound = add("GBP/USD", 1.3, 1.3);
    // Attached after the last row was added, so it hears what the end of the batch causes: one
    // update of the cross, whose chain is new.
    RowCounter counter(offers.rows());
    model.onAfterServerUpdate();
    EXPECT_EQ(cross->accountingOffer(), pound);
    EXPECT_EQ(counter.heard, "EUR/GBP ");
    // 1000 bought at 0.84 and now worth 0.85 make 10 GBP, and at 1.3 that is 13 USD. The position
    // gets this without a tick of its own offer.
    EXPECT_NEAR(position->getNumber("grossPL"), 13, 1e-9);

    add("GBP/USD");  // among equals the first one stays
    EXPECT_EQ(cross->accountingOffer(), pound);
}

TEST_F(OffersTableTest, findsOffersByTheirPresentIdAndSymbol) {
    const auto first = add("EUR/USD"), twin = add("GBP/USD");
    // Two rows now share one id. The first one is found while it is there, and after its removal
    // the lookup must come upon the twin.
    twin->setOfferId(first->offerId());
    EXPECT_EQ(offers.findOffer(first->offerId()), first);
    offers.removeRow(first);
    // "01" finds the id 1, so ids are matched as numbers and not as text.
    EXPECT_EQ(offers.findRow("offerId", "01"), twin);
    twin->setCurrency("USD/JPY");
    // The old symbol must not lead to the renamed row any longer.
    EXPECT_EQ(offers.findOffer("GBP/USD"), nullptr);
    EXPECT_EQ(offers.findRow("currency", "USD/JPY"), twin);
}

TEST_F(OffersTableTest, rebuildsChainsWhenTheBatchHasEnded) {
    auto cross = add("EUR/GBP", 0.85, 0.85);
    auto worse = add("EUR/USD", 1.1, 1.1);
    auto best = add("GBP/USD", 1.3, 1.3);
    // An offer lists those that convert through it, and so far the cross uses the better pair.
    EXPECT_EQ(worse->offers().length(), 0u);
    RowCounter counter(offers.rows());
    // The loss of the subscription is just noted here. The cross keeps its chain until the batch
    // ends, so chains don't change halfway through an update.
    best->setSubscribed(false);
    EXPECT_EQ(cross->conversionChain().accountingOffer, best);
    EXPECT_EQ(cross->getObject("accountingOffer").object<Offer>(), best);
    // The addresses are compared: the field hands out the offer's own depth and not a copy.
    EXPECT_EQ(cross->getObject("marketDepth").object<OfferMarketDepth>().get(), &cross->marketDepth());
    model.onAfterServerUpdate();
    EXPECT_EQ(cross->conversionChain().accountingOffer, worse);
    EXPECT_EQ(worse->offers().getRow(0), cross);
    EXPECT_EQ(counter.heard, "EUR/GBP ");
    // Nothing has changed since, so this batch end must not announce the cross again.
    model.onAfterServerUpdate();
    EXPECT_EQ(counter.heard, "EUR/GBP ");

    offers.removeRow(cross);  // must not be heard of any more
    counter.heard.clear();
    tick(worse, 1.2, 1.2);
    EXPECT_EQ(counter.heard, "EUR/USD ");
}

TEST_F(OffersTableTest, anOfferWithoutASymbolDoesNotCancelTheRebuild) {
    const auto pound = add("GBP/USD");
    const auto euro = add("EUR/USD");
    const auto cross = add("EUR/GBP");
    // This leaves a rebuild pending. The next row arrives before it is done and has no chain to
    // work out, but the note must survive it, or the cross would stay with the pound.
    pound->setSubscribed(false);
    add("");
    model.onAfterServerUpdate();
    EXPECT_EQ(cross->accountingOffer(), euro);
}

TEST_F(OffersTableTest, bindsPositionsWhicheverComesFirst) {
    const auto open = [&](std::int32_t offerId) {
        auto position = model.openPositions()->createRow();
        position->setObject("offerId", offerId);
        model.openPositions()->addRow(position);
        return position;
    };
    // The position comes before its offer and waits for id 1, which the fixture gives to the first
    // offer.
    const auto early = open(1);
    const auto nameless = add("");
    EXPECT_TRUE(nameless->trades().empty());
    nameless->setCurrency("EUR/USD");
    // Run twice on purpose: the waiting position must be bound once and not listed twice.
    offers.initOffer(nameless);
    offers.initOffer(nameless);
    const auto late = open(1);
    // No offer has this id, so the position must not turn up among the trades below.
    open(2);
    EXPECT_EQ(nameless->trades().all(), (std::vector<RowRef>{early, late}));
    offers.removeRow(nameless);
    // The position outlives the removed offer and must let go of it.
    EXPECT_EQ(early->getObject("offer").object(), nullptr);
}

// A trader who logs in before the opening works with copies: they must wake up with the market.
TEST_F(OffersTableTest, copiesCanBeTradedOnceTheMarketOpens) {
    Offer::setExpirationTimeout(std::chrono::seconds(40));
    auto offer = add("EUR/USD");
    // The copy has to show 1.1 + 0.0001 = 1.1001. If it took the shown price and added the markup
    // again, it would show 1.1002 and fail the comparison of fields.
    offer->setSellAdj(0.0001);
    offer->setHigh(1.2);
    tick(offer, 1.1, 1.1);
    model.properties().setProperty("MARKET_OPEN", "N");
    model.onAfterServerUpdate();
    // The group gets an offers table of its own, filled while the market is closed.
    const auto group = model.tableGroupManager().createAccountDetails("A1");
    const auto copy = group->get<OffersTable>()->findOffer("EUR/USD");
    ASSERT_TRUE(copy);
    EXPECT_FALSE(copy->buyTradable());
    model.properties().setProperty("MARKET_OPEN", "Y");
    // The end of the batch on the main model has to reach the tables of the group as well.
    model.onAfterServerUpdate();
    EXPECT_TRUE(copy->buyTradable());
    for (const char* field : {"sell", "buy", "high", "low", "pipCost", "spread", "offerId"}) {
        EXPECT_EQ(copy->getNumber(field), offer->getNumber(field)) << field;
    }

    loop.advance(std::chrono::seconds(40));  // prices are as old in a copy as in the original
    model.onAfterServerUpdate();
    const auto late = model.tableGroupManager().createAccountDetails("A2");
    EXPECT_FALSE(late->get<OffersTable>()->findOffer("EUR/USD")->buyTradable());
}

TEST_F(OffersTableTest, fillsRowsFromXml) {
    const auto element = base::XmlNode::parse(
        R"(<Instr Symbol="USD/JPY" Tradable="true" BRIXASymId="7" Precision="3" PointSize="0.01" BidPx="110.123"
           AskPx="110.14" HighValue="111" LowValue="109.5" ContractSize="1" SellIntr="-1.5" SellAdj="0.001" MMR="20"
           BaseUnitSize="1000" ValueDate="20260107"/>)");
    ASSERT_TRUE(element);
    const auto offer = offers.addRowFromXML(**element);
    // The markup is already in the shown price, 110.123 + 0.001 = 110.124, and so the spread is
    // (110.14 - 110.124) / 0.01 = 1.6. Prices are printed with the three digits of Precision.
    const struct {
        const char* field;
        const char* text;
    } expected[] = {{"currency", "USD/JPY"}, {"offerId", "7"},    {"sell", "110.124"},
                    {"buy", "110.140"},      {"high", "111.000"}, {"spread", "1.6"},
                    {"rollS", "-1.50"},      {"mmr", "20.00"},    {"valueDate", "20260107"}};
    for (const auto& [field, text] : expected) EXPECT_EQ(offer->getString(field), text) << field;
    EXPECT_TRUE(offer->getBoolean("buyTradable"));
    EXPECT_TRUE(DefaultOffersFilter().isRowVisible(*offer));
    EXPECT_EQ(offers.mapTransportColumnName("bidadj"), "sellAdj");
    // A name without a mapping comes back unchanged.
    EXPECT_EQ(offers.mapTransportColumnName("sell"), "sell");

    // An element without attributes still makes a row, but one that can't be traded and that the
    // default filter hides.
    const auto bare = offers.addRowFromXML(*base::XmlNode::element("Instr"));
    EXPECT_FALSE(bare->getBoolean("buyTradable"));
    EXPECT_FALSE(DefaultOffersFilter().isRowVisible(*bare));
}

TEST_F(OffersTableTest, showsTheMarginColumnsOfTheDisplayMode) {
    const struct {
        const char* mode;
        const char* visible;
    } cases[] = {{"", "mmr "}, {"MMR", "mmr "}, {"EMR", "EMR "}, {"LMR", "LMR "}, {"ALL", "mmr EMR LMR "}};
    model.applyTradingProperties(UserKind::Trader);
    for (const auto& expected : cases) {
        // The mode changes after applyTradingProperties, so the filter must follow the property
        // without a second call.
        model.properties().setProperty("SHOW_MR", expected.mode);
        std::string visible;
        for (const char* column : {"mmr", "EMR", "LMR"}) {
            if (offers.columnFilter()->isVisible(column)) visible += std::string(column) + " ";
        }
        EXPECT_EQ(visible, expected.visible) << expected.mode;
    }
}

}  // namespace model
