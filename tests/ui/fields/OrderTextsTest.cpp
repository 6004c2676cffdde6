/*
 * Checks the texts and linked rates that a dialog derives from other fields: used margin, the
 * worth of a pip, the result of a stop, and two entry rates that move together. The first fixture
 * gives label controllers a chosen amount, a symbol and an account, and its tests read the label
 * after changing one of them. The second joins two rate boxes through a link box and two sides,
 * with both rates and sides set before the link starts. Expected numbers are small enough to work
 * out by hand.
 */
#include "base/Convertor.h"
#include "model/account/LeverageProfile.h"
#include "ui/contracts/NumberEditEvent.h"
#include "ui/fields/ChosenAmount.h"
#include "ui/fields/OrderFixture.h"
#include "ui/fields/amounts/CurrencyPerPointTextController.h"
#include "ui/fields/amounts/UsedMarginTextController.h"
#include "ui/fields/rates/RateEditController.h"
#include "ui/fields/rates/SyncRatesController.h"
#include "ui/fields/stops/StopLimitProfitLabelController.h"

namespace ui {
namespace {

class OrderTextsTest : public OrderFixture {
protected:
    OrderTextsTest() {
        setText("LbUsedMargin", "Margin {0}");
        setText("LbPerPip", "{0} per pip");
        // The placeholders are turned round on purpose: the currency is argument 0 and the number
        // argument 1, which gives "1.00 USD per point".
        setText("LbCurrencyPointText", "{1} {0} per point");
        euro->setInstrBaseUnitSize(1);
    }

    std::shared_ptr<FakeLabel> label = std::make_shared<FakeLabel>("label");
    std::shared_ptr<ChosenAmount> amount = std::make_shared<ChosenAmount>();
    // The account names profile P, through which the margin test's rates are found.
    std::shared_ptr<FixedSelector> accounts = std::make_shared<FixedSelector>(
        putAccount({{"accountId", "7"}, {"baseUnitSize", 1000}, {"leverageProfileId", "P"}}));
};

TEST_F(OrderTextsTest, showsTheMarginOfTheAmount) {
    auto& profiles = *model.leverageProfiles();
    const auto profile = std::static_pointer_cast<model::LeverageProfile>(profiles.createRow());
    profile->setProfileId("P");
    profile->setOfferId(euro->offerId());
    profile->setUsedMargin(0.0125);
    profile->setUsedMarginAware(0.025);
    profile->setUsedMarginEntry(0.05);
    // Added only after its ids and margins are filled in, so the table never holds a half-made
    // profile.
    profiles.addRow(profile);
    UsedMarginTextController margin(label, model, symbols, accounts, amount);
    margin.initialize();
    // No amount has been chosen yet, so the number in the text stays empty.
    EXPECT_EQ(label->text(), "Margin ");
    // In a column the label has the bare number without the words around it.
    margin.setColumnMode(true);
    struct Case {
        const char* mode;
        double entry;  // 0: the server tells only the one to hold it
        const char* text;
    };
    // The amount is 10000 units. At 0.0125 each that is 125.00 and at 0.05 it is 500.00. Where the
    // entry margin is wanted but is 0, the 0.025 is used instead and gives 250.00.
    for (const auto& each : {Case{"", 0.05, "125.00"}, Case{"EMR", 0.05, "500.00"}, Case{"MMR", 0.05, "500.00"},
                             Case{"LMR", 0.05, "125.00"}, Case{"EMR", 0, "250.00"}}) {
        SCOPED_TRACE(each.mode);
        setProperty("SHOW_MR", each.mode);
        profile->setUsedMarginEntry(each.entry);
        // The margins derived from the profile are brought up to date before the amount triggers a
        // new text.
        profile->recalcMMR();
        // The same 10 each time: it is the change event that makes the label work out its text
        // again.
        amount->setAmountK(10);
        EXPECT_EQ(label->text(), each.text);
    }
    // Without a symbol there is nothing to calculate, and the label keeps its last text.
    symbols->choose(nullptr);
    EXPECT_EQ(label->text(), "250.00");
    margin.finalize();
}

TEST_F(OrderTextsTest, showsWhatAPipIsWorth) {
    // Ten thousand units times a pip of 0.0001 is 1.00 USD in both modes; only the words around
    // the number differ.
    for (const auto& [mode, text] :
         {std::pair(AmountMode::PointVisual, "1.00 USD per point"), {AmountMode::Lot, "1.00 per pip"}}) {
        CurrencyPerPointTextController perPoint(label, model.properties(), symbols, accounts, amount);
        perPoint.setAmountMode(mode);
        perPoint.initialize();
        amount->setAmountK(10);
        EXPECT_EQ(label->text(), text);
        perPoint.finalize();
    }
    // This one works without a symbol and then shows the amount itself, 10 thousand as 10,000.00.
    // An amount of 0 leaves the label empty rather than showing a zero.
    CurrencyPerPointOrderTextController ofOrder(label, model.properties(), std::make_shared<FixedSelector>(nullptr),
                                                amount);
    ofOrder.setColumnMode(true);
    ofOrder.initialize();
    EXPECT_EQ(label->text(), "10,000.00");
    amount->setAmountK(0);
    EXPECT_EQ(label->text(), "");
    ofOrder.finalize();
}

// Copper is worth a tenth of a cent; a contract of an index may be ten units.
TEST_F(OrderTextsTest, countsTradingUnitsAndShowsSmallMoney) {
    struct Case {
        int contractSize;
        double pip;
        const char *perPip, *margin;
    };
    // Three contracts at a pip of 0.001 are worth 0.0030, shown with four decimals because two
    // would read as nothing. With ten units to the contract, 3 x 10 x 0.1 is 3.00. The margin is
    // 26 per contract, so it is 78.00 in both cases.
    for (const auto& each : {Case{1, 0.001, "0.0030", "78.00"}, Case{10, 0.1, "3.00", "78.00"}}) {
        const auto index = std::make_shared<model::Offer>(offers);
        index->setCurrency("INDEX" + std::to_string(each.contractSize));
        // A new id for each case keeps the second index apart from the first, which stays in the
        // table.
        index->setOfferId(++lastId);
        index->setFractionDigits(3);
        index->setPip(each.pip);
        index->setInstrumentType(model::InstrumentType::Indices);
        index->setContractSize(each.contractSize);
        index->setContractMultiplier(1);
        index->setContractCurrency("USD");
        index->setInstrBaseUnitSize(1);
        index->setMmr(26);
        index->setSell(5000);
        index->setBuy(5001);
        offers.addRow(index);
        // Selected before the controllers are built, so both start with this index.
        symbols->choose(index);
        CurrencyPerPointTextController perPip(label, model.properties(), symbols, accounts, amount);
        perPip.setColumnMode(true);
        perPip.initialize();
        amount->setAmountK(0.003);  // three contracts
        EXPECT_EQ(label->text(), each.perPip);
        perPip.finalize();
        UsedMarginTextController margin(label, model, symbols, accounts, amount);
        margin.setColumnMode(true);
        margin.initialize();
        // The amount was set before this controller began, so initialize() alone has to fill the
        // label.
        EXPECT_EQ(label->text(), each.margin);
        margin.finalize();
    }
}

TEST_F(OrderTextsTest, showsWhatAStopWouldCost) {
    const auto bought = position("B", 1.1);
    const auto positions = std::make_shared<FixedSelector>(bought);
    const auto stop = factory.createTradeController(model::CloseOrderType::Stop, controls, positions);
    const auto title = std::make_shared<FakeLabel>("title"), rate = std::make_shared<FakeLabel>("rate");
    stop->initialize();
    StopLimitProfitLabelController profit(stop, positions, title, label, rate, model);
    profit.initialize();
    // All three labels stay hidden while no stop is set.
    EXPECT_FALSE(title->visible() || label->visible() || rate->visible());
    stop->setEnabled(true);
    edit->type(1.095);
    EXPECT_TRUE(title->visible() && label->visible() && rate->visible());
    EXPECT_EQ(rate->text(), "@ 1.09500");
    // Bought 1000 at 1.1, so a stop at 1.095 loses 0.005 x 1000, or 5.00.
    EXPECT_EQ(label->text(), "-5.00");
    // The label controller follows the stop and is finalized before it.
    profit.finalize();
    stop->finalize();
}

struct SyncRatesTest : testing::Test {
    // The pair starts 0.005 to either side of 1.2, the first selling and the second buying by
    // default. This is set before sync starts, so none of it counts as a change by the trader.
    SyncRatesTest() {
        box1->setValue(1.195);
        box2->setValue(1.205);
        side1->side = model::MarketSide::SELL;
        link->setChecked(true);
        sync.initialize();
    }

    base::Context context;
    std::shared_ptr<FakeNumberEdit> box1 = std::make_shared<FakeNumberEdit>("1"),
                                    box2 = std::make_shared<FakeNumberEdit>("2");
    std::shared_ptr<RateEditController> rate1 = std::make_shared<RateEditController>(box1),
                                        rate2 = std::make_shared<RateEditController>(box2);
    std::shared_ptr<ChosenSide> side1 = std::make_shared<ChosenSide>(), side2 = std::make_shared<ChosenSide>();
    std::shared_ptr<FakeCheck> link = std::make_shared<FakeCheck>("sync");
    // Takes both sides, both rates and the link box, so it is declared after them and destroyed
    // before them.
    SyncRatesController sync{side1, side2, rate1, rate2, link};
};

TEST_F(SyncRatesTest, ratesOfAPairMoveTogether) {
    box1->type(1.194);
    // On opposite sides the rates mirror each other: the first went down by 0.001 and the second
    // goes up by as much.
    EXPECT_NEAR(box2->value(), 1.206, 1e-9);
    // A rate that was moved along counts as set, just like the one that was typed.
    EXPECT_TRUE(rate2->isDirty());
    box1->type(1.192);
    EXPECT_NEAR(box2->value(), 1.208, 1e-9);
    side2->setMarketSide(model::MarketSide::SELL);
    // Once both orders are on the same side, the second takes the first one's rate, and at 1.19 it
    // follows as an equal.
    EXPECT_NEAR(box2->value(), 1.192, 1e-9);
    box1->type(1.19);
    EXPECT_NEAR(box2->value(), 1.19, 1e-9);
    side2->setMarketSide(model::MarketSide::BUY);
    EXPECT_NEAR(box2->value(), 1.208, 1e-9) << "as it was on this side";
    EXPECT_NEAR(box1->value(), 1.19, 1e-9);
    box1->type(1.191);
    // The mirrored step starts from the restored 1.208: up 0.001 on the first is down 0.001 on the
    // second.
    EXPECT_NEAR(box2->value(), 1.207, 1e-9);
    side1->setMarketSide(model::MarketSide::BUY);
    // The first order is the one that changes side here, yet its rate stays because the trader
    // typed it.
    EXPECT_NEAR(box1->value(), 1.191, 1e-9) << "as it was typed";
    side2->setMarketSide(model::MarketSide::SELL);
    EXPECT_NEAR(box2->value(), 1.207, 1e-9);
}

// Only the other rate takes part in a change of side.
TEST_F(SyncRatesTest, aRateThatTheTraderHasSetStaysWhenASideChanges) {
    const auto buy = model::MarketSide::BUY, sell = model::MarketSide::SELL;
    for (const bool isLinked : {true, false}) {
        SCOPED_TRACE(isLinked);
        side2->setMarketSide(sell);
        // Unlinked while typing, so that both numbers are the trader's own and neither is moved by
        // the other.
        link->setChecked(false);
        box1->type(1.0884);
        box2->type(1.115);
        link->setChecked(isLinked);
        // The sides change one after the other, so the pair passes through equal and opposite
        // sides. Neither step may touch a rate or its dirty mark, linked or not.
        for (const auto side : {buy, sell}) {
            side1->setMarketSide(side);
            side2->setMarketSide(side);
            EXPECT_NEAR(box1->value(), 1.0884, 1e-9);
            EXPECT_NEAR(box2->value(), 1.115, 1e-9);
            EXPECT_TRUE(rate1->isDirty() && rate2->isDirty());
        }
        side2->setMarketSide(buy);
        // Clears the marks so that the second round, and the part after the loop, start with rates
        // that nobody has set.
        for (const auto& rate : {rate1, rate2}) rate->resetDirty();
    }
    // The second rate takes the typed one, and gets its own back when that order leaves.
    link->setChecked(true);
    // Set by code and not typed, so this rate may still be moved by the link.
    box2->setValue(1.2);
    side2->setMarketSide(sell);
    side2->setMarketSide(buy);
    box1->type(1.1);
    // The mirrored rate before the sides become equal. It is kept to compare with later, because
    // taking over 1.1 must not lose it.
    const double apart = box2->value();
    side2->setMarketSide(sell);
    EXPECT_NEAR(box2->value(), 1.1, 1e-9);
    side1->setMarketSide(buy);
    EXPECT_NEAR(box1->value(), 1.1, 1e-9);
    EXPECT_NEAR(box2->value(), apart, 1e-9);
}

TEST_F(SyncRatesTest, aTypedNumberMovesNoRateThatTheTraderHasSet) {
    const auto open = [](FakeNumberEdit& box) { box.events().dispatch(NumberEditEvent(NumberEditEvent::BEGIN)); };
    // Puts the old number back before CANCEL and END go out, as a pad does on Escape. The link is
    // expected to return only after these events.
    const auto escape = [](FakeNumberEdit& box, double before) {
        box.type(before);
        box.events().dispatch(NumberEditEvent(NumberEditEvent::CANCEL));
        box.events().dispatch(NumberEditEvent(NumberEditEvent::END));
    };
    const auto step = [](FakeNumberEdit& box) { box.events().dispatch(NumberEditEvent(NumberEditEvent::UP)); };
    for (const auto& rate : {rate1, rate2}) rate->setStep(0.001);
    for (const bool byArrows : {false, true}) {
        SCOPED_TRACE(byArrows);
        // The first rate is set by typing in one round and by an arrow in the other; both have to
        // protect it in the same way.
        byArrows ? step(*box1) : box1->type(1.19);
        const double own = box1->value();
        EXPECT_TRUE(link->checked());
        open(*box2);
        const double before = box2->value();
        box2->type(1.3);
        // Typing in the second box would have to move a rate that the trader has set, so the link
        // is switched off and the first rate stays.
        EXPECT_FALSE(link->checked());
        EXPECT_EQ(box1->value(), own);
        escape(*box2, before);
        // After Escape the typing never happened, and so the link comes back by itself.
        EXPECT_TRUE(link->checked());
        step(*box2);
        // An arrow is a wish to move the pair, so the link holds: the second goes up by 0.001 and
        // the first down by the same.
        EXPECT_NEAR(box1->value(), own - 0.001, 1e-9) << "arrows move both";
        EXPECT_TRUE(link->checked());
        for (const auto& rate : {rate1, rate2}) rate->resetDirty();
    }
}

TEST_F(SyncRatesTest, onlyWhatTheTraderChangesMovesTheOther) {
    rate1->resetDirty();
    // A new default comes from the program, not the trader, and so leaves the other rate alone.
    rate1->setDefault(1.19);
    EXPECT_EQ(box2->value(), 1.205);
    link->setChecked(false);
    box1->type(1.18);
    EXPECT_EQ(box2->value(), 1.205);
    // Linking again does not make up for what was missed. The next move counts from 1.18, so 1.179
    // is a step of 0.001 and takes the second from 1.205 to 1.206.
    link->setChecked(true);
    box1->type(1.179);
    EXPECT_NEAR(box2->value(), 1.206, 1e-9);
}

}  // namespace
}  // namespace ui
