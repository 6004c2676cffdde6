/*
 * Checks the editors that turn the stop or limit fields of a dialog into the rate, or the distance
 * in pips, meant for the server. A factory makes an editor for one situation: a market order, a
 * new or existing entry, an open position or a net stop. After initialize() it works on controls
 * shared through the fixture; taps, typed values, ticks and changed orders follow, and the test
 * reads back rate, unit, validation and marks. Where a test runs several cases, each editor is
 * finalized before the next is made. Many expected numbers come from EUR/USD at 1.1000 to 1.1002
 * and a least distance of 5 pips.
 */
#include "base/Convertor.h"
#include "model/offer/Offer.h"
#include "ui/PadStage.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/fields/OrderFixture.h"
#include "ui/fields/rates/RateEditController.h"
#include "ui/fields/stops/NetStopLimitEditController.h"
#include "ui/format/RateFormatter.h"

namespace ui {
namespace {

using enum model::CloseOrderType;
using enum model::MarketSide;

using StopLimitEditorsTest = OrderFixture;

TEST_F(StopLimitEditorsTest, countsPipsInTheDirectionOfProfit) {
    // pips counts towards profit, so a stop is negative on both sides. serverRate counts the
    // movement of the price, so for SELL the sign turns: -20 becomes 20.
    struct Case {
        model::CloseOrderType type;
        model::MarketSide side;
        double pips, rate, serverRate;
    };
    // A stop counts from the price at which the position would close, a limit from the one at
    // which it opens. For BUY that is 1.1 - 0.0020 = 1.098 and 1.1002 + 0.0030 = 1.1032; for SELL
    // the two prices change places.
    for (const auto& each : {Case{Stop, BUY, -20, 1.098, -20}, Case{Limit, BUY, 30, 1.1032, 30},
                             Case{Stop, SELL, -20, 1.1022, 20}, Case{Limit, SELL, 30, 1.097, -30}}) {
        SCOPED_TRACE(each.rate);
        // Set directly, as the editor that reads it is not made until the next line.
        side->side = each.side;
        const auto editor = factory.createMarketController(each.type, controls, symbols, side);
        editor->initialize();
        EXPECT_EQ(editor->serverRate(), 0);
        EXPECT_FALSE(edit->enabled());
        check->tap();
        inPips->tap();
        edit->type(each.pips);
        EXPECT_TRUE(edit->enabled());
        EXPECT_NEAR(editor->regularRate(), each.rate, 1e-9);
        EXPECT_NEAR(editor->serverRate(), each.serverRate, 1e-9);
        EXPECT_NEAR(editor->marketDistance(), std::abs(each.pips), 1e-9);
        EXPECT_EQ(alternative->text(), base::Convertor::toPriceString(each.rate));
        EXPECT_FALSE(editor->validate().isError);
        // Back to a rate: serverRate() changes its unit with the box, while peggedRate() stays in
        // pips.
        inPips->tap();
        EXPECT_NEAR(editor->serverRate(), each.rate, 1e-9);
        EXPECT_NEAR(editor->peggedRate(), each.pips, 1e-9);
        editor->finalize();
        // The box outlives the editor, and the next case expects to start unticked.
        check->setChecked(false);
    }
}

TEST_F(StopLimitEditorsTest, followsTheMarketUntilTheTraderTypes) {
    const auto stop = factory.createMarketController(Stop, controls, symbols, side);
    // 12 pips below the bid: 1.1 - 0.0012 = 1.0988, and 1.1988 once the bid is 1.2.
    stop->setMarketDistance(12);
    stop->initialize();
    check->tap();
    EXPECT_NEAR(stop->rate(), 1.0988, 1e-9);
    // The least distance is taken from the bid: 1.1 - 0.0005 = 1.0995. It moves with each tick,
    // even when the rate no longer does.
    EXPECT_EQ(restriction->text(), "< 1.09950");
    tick(euro, 1.2, 1.2002);
    EXPECT_NEAR(stop->rate(), 1.1988, 1e-9);
    edit->type(1.19);
    // Changing the unit there and back must not turn the typed rate into a proposal that follows
    // the market again.
    inPips->tap();
    inPips->tap();
    tick(euro, 1.3, 1.3002);
    EXPECT_NEAR(stop->rate(), 1.19, 1e-9);
    EXPECT_EQ(restriction->text(), "< 1.29950");

    // A typed rate survives a change of side. A SELL stop belongs above the market, so 1.19 is
    // marked but neither replaced nor switched off.
    side->setMarketSide(SELL);
    EXPECT_TRUE(stop->enabled());
    EXPECT_NEAR(stop->rate(), 1.19, 1e-9);
    EXPECT_TRUE(edit->markedInvalid);
    side->setMarketSide(BUY);
    EXPECT_FALSE(edit->markedInvalid);
    // A rate typed for one instrument means nothing for another, so the editor is switched off
    // here, unlike after a change of side.
    symbols->choose(add("USD/JPY", 110, 110.02, 0.01, 3));
    EXPECT_FALSE(stop->enabled());
    EXPECT_EQ(edit->precision(), 3);
    stop->finalize();
}

// The market moves while the other unit is shown.
TEST_F(StopLimitEditorsTest, isTheSameAfterInPipsWasTickedAndUnticked) {
    const auto gold = add("XAU/USD", 2034, 2034.5, 0.01, 2);
    struct Case {
        const char* name;
        model::OfferRef offer;
        std::optional<double> typed;  // else it is only proposed
        double rate, pips;
    };
    // Distances count from the bid: (1.09 - 1.1) / 0.0001 = -100 and (1900 - 2034) / 0.01 =
    // -13400. A proposal lies a tenth of a pip beyond the least distance, hence -5.1.
    for (const auto& each : {Case{"typed", euro, 1.09, 1.09, -100}, Case{"far away", gold, 1900, 1900, -13400},
                             Case{"proposed", euro, {}, 1.10449, -5.1}}) {
        SCOPED_TRACE(each.name);
        tick(euro, 1.1, 1.1002);
        symbols->choose(each.offer);
        const auto stop = factory.createMarketController(Stop, controls, symbols, side);
        stop->initialize();
        check->tap();
        if (each.typed) edit->type(*each.typed);
        inPips->tap();
        EXPECT_NEAR(stop->rate(), each.pips, 1e-6);
        // Converting -100 pips at the new bid would give 1.095, so the typed 1.09 has to be
        // remembered. The proposal does move, to 1.105 - 0.00051 = 1.10449.
        tick(euro, 1.105, 1.1052);
        inPips->tap();
        EXPECT_NEAR(stop->rate(), each.rate, 1e-9);
        // The proposal must still be tied to the market after the change of units and return to
        // 1.09949; a typed rate stays.
        tick(euro, 1.1, 1.1002);
        EXPECT_NEAR(stop->rate(), each.typed.value_or(1.09949), 1e-9);
        stop->finalize();
        check->setChecked(false);
    }
}

TEST_F(StopLimitEditorsTest, refusesWhatLiesTooNearAndWhatIsNoRate) {
    const auto stop = factory.createMarketController(Stop, controls, symbols, side);
    stop->initialize();
    // One pip from the market is too near, but nothing is checked until the box is ticked.
    edit->type(1.0999);
    EXPECT_FALSE(stop->validate().isError);
    check->tap();
    EXPECT_EQ(stop->validate().errorMessage, "MsgStopInvalid < 1.09950");
    EXPECT_EQ(stop->validate().control, edit);
    // Zero has a message of its own, ahead of the one about the distance.
    edit->type(0);
    EXPECT_EQ(stop->validate().errorMessage, "MsgRateNonpositive {0} {1}");
    edit->type(1.0994);
    EXPECT_FALSE(stop->validate().isError);
    inPips->tap();
    edit->type(-4);
    EXPECT_EQ(stop->validate().errorMessage, "MsgStopDistanceInvalid < -5.0");
    // 1.1 / 0.0001 = 11000 pips is the whole price, at which the stop would lie at zero. In pips
    // the distance is therefore bounded on both ends.
    edit->type(-11000);
    EXPECT_EQ(stop->validate().errorMessage, "MsgStopDistanceInvalid > -11,000.0");
    stop->finalize();
}

TEST_F(StopLimitEditorsTest, dearInstrumentsHaveStopsToo) {
    // A pip is 1 and there are no decimals. The limit below is 1500 pips above the ask of 15000500
    // and must come back exactly.
    const auto coin = add("BTC/JPY", 15000000, 15000500, 1, 0);
    symbols->choose(coin);
    const auto limit = factory.createMarketController(Limit, controls, symbols, side);
    limit->initialize();
    limit->setEnabled(true);
    limit->setRegularRate(15002000);
    EXPECT_EQ(limit->serverRate(), 15002000);
    limit->finalize();
}

TEST_F(StopLimitEditorsTest, withoutAccessNothingIsSet) {
    const auto stop = factory.createMarketController(Stop, controls, symbols, side);
    // The box is ticked beforehand to show that missing access outweighs it, through initialize()
    // and the tick as well.
    check->setChecked(true);
    stop->enableAccess(false);
    stop->initialize();
    tick(euro, 1.2, 1.2002);
    EXPECT_FALSE(stop->enabled());
    EXPECT_FALSE(check->enabled());
    EXPECT_FALSE(edit->enabled());
    stop->enableAccess(true);
    EXPECT_TRUE(check->enabled());
    stop->finalize();
}

TEST_F(StopLimitEditorsTest, aProposedStopFollowsItsEntryRateAndATypedOneStays) {
    const auto entryEdit = std::make_shared<FakeNumberEdit>("entry");
    const auto entryRate = std::make_shared<RateEditController>(entryEdit);
    entryEdit->setValue(1.2);
    const auto stop = factory.createNewEntryController(Stop, controls, entryRate, symbols, side);
    stop->initialize();
    check->tap();
    // A BUY entered at 1.2 closes one spread lower, so the proposal is 1.2 - 0.0002 - 0.00051 =
    // 1.19929.
    EXPECT_NEAR(stop->rate(), 1.19929, 1e-9);
    entryRate->setDefault(1.21);
    EXPECT_NEAR(stop->rate(), 1.20929, 1e-9);
    // Counted from 1.21 - 0.0002 = 1.2098, so the distance is the same wherever the entry rate
    // goes.
    EXPECT_NEAR(stop->peggedRate(), -5.1, 1e-6);
    edit->focused = true;  // as it stays after the pad was closed
    // Focus in the stop's field is not typing: the proposal still follows the entry rate.
    entryEdit->type(1.22);
    EXPECT_NEAR(stop->rate(), 1.21929, 1e-9);
    // A proposal changes sides with the order and comes back to the same rate, whereas the typed
    // one below stays and is marked.
    side->setMarketSide(SELL);
    EXPECT_GT(stop->rate(), 1.22);
    side->setMarketSide(BUY);
    EXPECT_NEAR(stop->rate(), 1.21929, 1e-9);

    edit->type(1.215);
    // The mark on the field and the result of validate() must agree, and the typed rate must stay
    // in either case.
    const auto expect = [&](bool isMarked) {
        EXPECT_TRUE(stop->enabled());
        EXPECT_NEAR(stop->rate(), 1.215, 1e-9);
        EXPECT_EQ(edit->markedInvalid, isMarked);
        EXPECT_EQ(stop->validate().isError, isMarked);
    };
    expect(false);
    // At an entry of 1.21 the stop of 1.215 lies above it, which is wrong for BUY; at 1.23 it lies
    // below again.
    entryEdit->type(1.21);
    expect(true);
    entryEdit->type(1.23);
    expect(false);
    side->setMarketSide(SELL);
    expect(true);
    side->setMarketSide(BUY);
    expect(false);
    symbols->choose(add("USD/JPY", 110, 110.02, 0.01, 3));
    EXPECT_FALSE(stop->enabled());
    EXPECT_FALSE(edit->markedInvalid);
    stop->finalize();
}

TEST_F(StopLimitEditorsTest, anExistingStopStaysAsItIsUntilItIsChanged) {
    const auto bought = position("B", 1.1);
    // Half a pip from the bid of 1.1, where 5 pips are required. An unchanged stop is not held to
    // that, so validate() accepts it.
    closingOrder("1", "S", -1, 1.09995);  // the market has come near it
    const auto stop = factory.createTradeController(Stop, controls, std::make_shared<FixedSelector>(bought));
    stop->initialize();
    EXPECT_TRUE(stop->enabled());
    EXPECT_EQ(stop->regularRate(), 1.09995);
    EXPECT_FALSE(stop->isChanged());
    EXPECT_FALSE(stop->validate().isError);
    // Switching the editor off does not take away a stop that exists; that goes through the flag
    // further down.
    stop->setEnabled(false);
    EXPECT_TRUE(stop->enabled());

    // Even a slightly better rate is now the trader's change, and so the least distance applies.
    edit->type(1.09996);
    EXPECT_TRUE(stop->isChanged());
    EXPECT_TRUE(stop->validate().isError);
    flag->setBoolValue(false);  // the trader deletes it
    // Deleting counts as a change and gives 0 for the server; with no rate left there is nothing
    // to refuse.
    EXPECT_TRUE(stop->isChanged());
    EXPECT_EQ(stop->serverRate(), 0);
    EXPECT_FALSE(stop->validate().isError);
    stop->finalize();
}

// A field that hides parts of a pip must not send the stop without them.
TEST_F(StopLimitEditorsTest, hiddenDigitsAreNoChange) {
    PadStage stage;
    const auto box = stage::make<FXNumberEditBox>();
    stage.add(box);
    // The box takes the place of the fixture's edit, since the test is about the text shown
    // against the rate behind it.
    controls.edit = box;
    const auto bought = position("B", 1.1);
    closingOrder("1", "S", -1, 1.09456);
    const auto formatter = std::make_shared<RateFormatter>(config::HalfPipFormat::None);
    const auto stop = StopLimitEditControllerFactory(model, formatter)
                          .createTradeController(Stop, controls, std::make_shared<FixedSelector>(bought));
    stop->initialize();
    EXPECT_EQ(box->text(), "1.0946");
    EXPECT_EQ(stop->regularRate(), 1.09456);
    EXPECT_FALSE(stop->isChanged());
    // The step starts from the shown 1.0946. From the 1.09456 behind it the result would be
    // 1.09466, which also shows as 1.0947, so the rate is compared as well as the text.
    box->dispatch(NumberEditEvent(NumberEditEvent::UP));
    EXPECT_EQ(box->text(), "1.0947");
    EXPECT_EQ(stop->regularRate(), 1.0947) << "a step gives the rate that is shown";
    stop->finalize();
}

// The proposal is what the field shows, and valid.
TEST_F(StopLimitEditorsTest, proposesNoHiddenDigits) {
    const StopLimitEditControllerFactory brief(model, std::make_shared<RateFormatter>(config::HalfPipFormat::None));
    struct Case {
        model::CloseOrderType type;
        model::MarketSide side;
        double rate;
    };
    // The bounds are 1.0995 and 1.1007. A proposal of 1.09949 would show as 1.0995, right on the
    // bound, so it goes to the next rate that can be shown: 1.0994 below, 1.1008 above.
    for (const auto& each :
         {Case{Stop, BUY, 1.0994}, Case{Stop, SELL, 1.1008}, Case{Limit, BUY, 1.1008}, Case{Limit, SELL, 1.0994}}) {
        side->side = each.side;
        const auto editor = brief.createMarketController(each.type, controls, symbols, side);
        editor->initialize();
        editor->setEnabled(true);
        EXPECT_DOUBLE_EQ(editor->serverRate(), each.rate);
        EXPECT_FALSE(editor->validate().isError) << editor->validate().errorMessage;
        editor->finalize();
    }
}

TEST_F(StopLimitEditorsTest, aLimitOfAPositionCountsFromTheBetterRate) {
    const auto sold = position("S", 1.09);  // at a loss: it closes at 1.1002
    struct Case {
        model::CloseOrderType type;
        double rate, pips;
    };
    // The stop counts from the closing price: 1.1002 to 1.1012 is 10 pips of loss. The limit
    // counts from the opening rate, the better one to buy back at: 1.09 - 1.089 is 10 pips, where
    // the market would give 112.
    for (const auto& each : {Case{Stop, 1.1012, -10}, Case{Limit, 1.089, 10}}) {
        const auto editor =
            factory.createTradeController(each.type, controls, std::make_shared<FixedSelector>(sold));
        editor->initialize();
        editor->setEnabled(true);
        editor->setRegularRate(each.rate);
        EXPECT_NEAR(editor->peggedRate(), each.pips, 1e-6);
        editor->finalize();
    }
}

TEST_F(StopLimitEditorsTest, aPeggedStopOfAnEntryOpensInPips) {
    // Puts in a SELL entry and its stop, joined by the tradeId. The stop has an offset in pips and
    // no rate.
    const auto entry = [&](const char* id, const char* fixType) {
        auto order = putOrder({{"orderId", id},
                               {"tradeId", id},
                               {"offerId", euro->offerId()},
                               {"accountId", "7"},
                               {"stage", "O"},
                               {"statusCode", "N"},
                               {"sellBuy", "S"},
                               {"side", -1},
                               {"rate", 1.08},
                               {"fixType", fixType}});
        putOrder({{"orderId", std::string("stop of ") + id},
                  {"tradeId", id},
                  {"offerId", euro->offerId()},
                  {"accountId", "7"},
                  {"stage", "C"},
                  {"statusCode", "N"},
                  {"sellBuy", "B"},
                  {"side", 1},
                  {"pegBaseType", 1},
                  {"pegOffset", 25.0}});
        return order;
    };
    // For SE the trader may change the unit; for STE the box is locked.
    for (const char* type : {"SE", "STE"}) {
        const auto stop =
            factory.createEntryController(Stop, controls, std::make_shared<FixedSelector>(entry(type, type)));
        stop->initialize();
        EXPECT_TRUE(stop->isPegged());
        // The server's offset of 25 points upwards, which is a loss for SELL, so the field shows
        // -25.
        EXPECT_EQ(stop->rate(), -25);
        EXPECT_EQ(stop->serverRate(), 25);
        // A SELL closes one spread higher: 1.08 + 0.0002 + 0.0025 = 1.0827.
        EXPECT_NEAR(stop->regularRate(), 1.0827, 1e-9);
        EXPECT_FALSE(stop->isChanged());
        EXPECT_EQ(inPips->enabled(), std::string(type) == "SE");
        stop->finalize();
        // The box is shared, so it is cleared to make the next stop turn to pips by itself.
        inPips->setChecked(false);
    }
}

// Also somebody else's change from a rate to a distance, unless the trader has chosen the unit.
TEST_F(StopLimitEditorsTest, anUneditedStopOfAnEntryHasTheUnitOfTheServer) {
    const auto order = putOrder({{"orderId", "1"},
                                 {"tradeId", "1"},
                                 {"offerId", euro->offerId()},
                                 {"accountId", "7"},
                                 {"stage", "O"},
                                 {"statusCode", "N"},
                                 {"sellBuy", "B"},
                                 {"side", 1},
                                 {"rate", 1.12}});
    const auto stopOrder = closingOrder("1", "S", -1, 1.11);
    const auto stop = factory.createEntryController(Stop, controls, std::make_shared<FixedSelector>(order));
    stop->initialize();
    EXPECT_FALSE(stop->isPegged());
    // The order changes while the editor is open. Unit and value are taken over, and this does not
    // count as the trader's change.
    change(stopOrder, {{"pegBaseType", 1}, {"pegOffset", -25.0}});
    EXPECT_TRUE(stop->isPegged());
    EXPECT_EQ(stop->rate(), -25);
    EXPECT_FALSE(stop->isChanged());
    // From this tap on the unit is the trader's, and a later change of the order leaves it alone.
    inPips->tap();
    EXPECT_TRUE(stop->isChanged());
    change(stopOrder, {{"pegOffset", -35.0}});
    EXPECT_FALSE(stop->isPegged());
    // The new offset is taken over all the same, but as a rate: 1.12 - 0.0002 - 0.0035 = 1.1163.
    EXPECT_NEAR(stop->rate(), 1.1163, 1e-9);
    stop->finalize();
}

TEST_F(StopLimitEditorsTest, aNetStopIsThatOfTheAccountAndSymbol) {
    position("S", 1.1);
    putOrder({{"orderId", "net"},
              {"offerId", euro->offerId()},
              {"accountId", "7"},
              {"stage", "C"},
              {"statusCode", "N"},
              {"sellBuy", "B"},
              {"side", 1},
              {"rate", 1.12},
              {"netQuantityFlag", "Y"},
              {"trailingMinMove", 15}});
    // The net order belongs to the first of these accounts; the second is given none.
    const auto mine = putAccount({{"accountId", "7"}}), other = putAccount({{"accountId", "8"}});
    const auto accounts = std::make_shared<FixedSelector>(mine);
    // The editor has to work without a box for the unit.
    controls.inPips = nullptr;
    const auto stop = factory.createNetController(Stop, controls, symbols, accounts);
    stop->initialize();
    // This is the side of the position held, while the order that closes it is a buy.
    EXPECT_EQ(stop->orderMarketSide(), SELL);
    EXPECT_EQ(stop->existingOrder()->getString("orderId"), "net");
    EXPECT_EQ(stop->trailingStep(), 15);
    EXPECT_EQ(stop->serverRate(), 1.12);
    EXPECT_FALSE(stop->isChanged());
    // A stop for a sold position lies above the ask: 1.1002 + 0.0005 = 1.1007.
    EXPECT_EQ(restriction->text(), "> 1.10070");

    // Nothing of the first account may stay behind, neither side, order nor trailing step. The
    // editor stays on and proposes 1.1 - 0.00051 = 1.09949, which counts as a change because this
    // account has no such order.
    accounts->choose(other);
    EXPECT_EQ(stop->orderMarketSide(), BUY);
    EXPECT_FALSE(stop->existingOrder());
    EXPECT_EQ(stop->trailingStep(), 0);
    EXPECT_TRUE(stop->isChanged());
    EXPECT_NEAR(stop->serverRate(), 1.09949, 1e-9);
    stop->finalize();
}

}  // namespace
}  // namespace ui
