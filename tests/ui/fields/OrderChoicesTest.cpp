/*
 * Checks which choices an order dialog offers and which one it falls back to when the wanted one
 * is not available. The fixture builds real controllers over fake combos, boxes and check marks,
 * with one configuration and one model behind them. A test sets properties and the wanted value
 * first, then initializes the controller, acts on the fakes and reads both the controller and the
 * control. Controllers share the fakes, so each is finalized when its part of a test is over.
 */
#include "base/ResourceManager.h"
#include "model/TradingProperties.h"
#include "model/order/TradingFixture.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXDateTimePicker.h"
#include "ui/dialogs/FakeControls.h"
#include "ui/fields/CheckBoxController.h"
#include "ui/fields/TimeInForceComboController.h"
#include "ui/fields/TradeListMarketSideController.h"
#include "ui/fields/rates/DefaultOrderTypeController.h"
#include "ui/fields/selection/StaticRowSelectionController.h"
#include "ui/fields/stops/NewOrderPipsCheckController.h"
#include "ui/trading/TradingConfig.h"

namespace ui {
namespace {

using enum model::ExecutionType;
using enum model::TimeInForceType;

// A picker that has a date at all times, so that an expiration date is missing only if the
// controller withholds it. What is set on it is ignored.
struct FakePicker final : FakeControl<IFXDateTimePicker> {
    using FakeControl::FakeControl;
    std::optional<base::CivilTime> selectedDateUTC() const override { return base::CivilTime(); }
    void setSelectedDateUTC(std::optional<base::CivilTime>) override {}
    std::shared_ptr<DateViewFormatter> dateFormatter() const override { return nullptr; }
    void setDateFormatter(std::shared_ptr<DateViewFormatter>) override {}
};

struct OrderChoicesTest : model::TradingFixture {
    OrderChoicesTest() {
        for (const char* id : {"CBAtBest", "CBMarketRange", "CBLIMIT", "CBSweep", "CBGoodTillCancel", "CBDayLong",
                               "CBGoodTillDate", "CBImmidiateOrCancel", "CBFillOrKill"}) {
            // Adding 2 to the id skips its "CB", so the text of CBAtBest is AtBest and the tests
            // can tell a looked-up label from a bare id.
            base::ResourceManager::instance().setText("en_US", "fxrvTextResources", id, id + 2);
        }
        // These switches fix the starting lists: the type combo then has AtBest and MarketRange
        // only, and a test turns on what it needs.
        config.setPropertyBool(ApplicationProperty::VWAPEnabled, false);
        config.setPropertyBool(ApplicationProperty::LimitExecutionEnabled, false);
        config.setPropertyBool(ApplicationProperty::FullDayExpirationSupport, false);
        model.applyTradingProperties(model::UserKind::Trader);
    }
    // Joins the labels in their order with a space after each, the last one too, so expected
    // strings end in a space.
    std::string labels(const FakeCombo& combo) const {
        std::string result;
        for (auto& label : combo.labels()) result += label + " ";
        return result;
    }

    TradingConfig config;
    std::shared_ptr<FakeCombo> typeCombo = std::make_shared<FakeCombo>("type"),
                               timeCombo = std::make_shared<FakeCombo>("time");
    std::shared_ptr<FakeNumberEdit> range = std::make_shared<FakeNumberEdit>("range");
    // Built from the combo, the range box and the configuration, so it has to be declared after
    // them.
    std::shared_ptr<DefaultOrderTypeController> orderType =
        std::make_shared<DefaultOrderTypeController>(typeCombo, range, config, model.properties());
};

TEST_F(OrderChoicesTest, sendsTheOrderTypeAndRangeThatItShows) {
    // Type and range are given before initialize(), which must show them instead of a default.
    orderType->setOrderType(MARKETRANGE);
    orderType->setAtMarket(3);
    orderType->initialize();
    EXPECT_EQ(labels(*typeCombo), "AtBest MarketRange ");
    EXPECT_EQ(orderType->orderType(), MARKETRANGE);
    EXPECT_EQ(orderType->atMarket(), 3);
    int changes = 0;
    // The returned subscription is held in a variable so that it lasts to the end of the test.
    const auto following = orderType->subscribe(FXChangeEvent::CHANGE, [&](FXChangeEvent&) { ++changes; });
    range->type(7);
    EXPECT_EQ(orderType->atMarket(), 7);
    EXPECT_EQ(changes, 1);
    EXPECT_FALSE(orderType->validate().isError);
    range->type(101);
    // The error names the control at fault. A range of 7 passed and 101 does not.
    EXPECT_EQ(orderType->validate().control, range);

    typeCombo->pick("AtBest");
    // One change for each act: 7 was the first, 101 the second and the pick the third.
    EXPECT_EQ(changes, 3);
    // At best has no range, so the 101 still in the box is neither reported nor validated.
    EXPECT_EQ(orderType->atMarket(), 0);
    EXPECT_FALSE(range->enabled());
    EXPECT_FALSE(orderType->validate().isError);
    // Even a new number in the disabled box must not leak into the order.
    range->setValue(7);
    EXPECT_EQ(orderType->atMarket(), 0);
    orderType->finalize();
}

TEST_F(OrderChoicesTest, aTypeThatIsNotOfferedVisiblyBecomesAtBest) {
    struct Case {
        model::ExecutionType wanted;
        bool hasRange, hasLimit;
        const char* shown;
    };
    // With only one other type on offer, range and limit stand in for each other: a wanted
    // MARKETRANGE becomes LIMIT, and LIMIT becomes MarketRange. SWEEP is not offered even with
    // both switched on, and goes to AtBest.
    for (const auto& each : {Case{MARKETRANGE, false, false, "AtBest"}, Case{LIMIT, false, false, "AtBest"},
                             Case{MARKETRANGE, false, true, "LIMIT"}, Case{LIMIT, true, false, "MarketRange"},
                             Case{SWEEP, true, true, "AtBest"}}) {
        config.setPropertyBool(ApplicationProperty::RangeExecutionEnabled, each.hasRange);
        config.setPropertyBool(ApplicationProperty::LimitExecutionEnabled, each.hasLimit);
        // A new controller for each case, made after the switches are set; it is finalized before
        // the next one takes over the same combo.
        DefaultOrderTypeController controller(typeCombo, range, config, model.properties());
        controller.setOrderType(each.wanted);
        controller.initialize();
        EXPECT_EQ(typeCombo->shown(), each.shown);
        controller.finalize();
    }
}

TEST_F(OrderChoicesTest, offersTheLifetimesThatFitTheOrder) {
    struct Case {
        const char* name;
        bool isMarket;
        model::ExecutionType type;
        // The lifetime asked for before the list is known; it may be one that the list lacks.
        model::TimeInForceType stored;
        const char* labels;
        const char* shown;
        // Only whether this is empty matters below; the property that gets switched is the same
        // for each case.
        std::string_view switchedOff;
    };
    // A stored lifetime stays if the list has it. Otherwise a market order falls to
    // ImmidiateOrCancel, as with GTD at best, and an entry order to GoodTillCancel, as with IOC.
    // Switching off fill or kill shortens the list at best but not the one for a range.
    const Case cases[] = {
        {"at best", true, ATBEST, GTC, "GoodTillCancel ImmidiateOrCancel FillOrKill ", "GoodTillCancel", ""},
        {"at best, until a date before", true, ATBEST, GTD, "GoodTillCancel ImmidiateOrCancel FillOrKill ",
         "ImmidiateOrCancel", ""},
        {"at best without fill or kill", true, ATBEST, FOK, "GoodTillCancel ImmidiateOrCancel ",
         "ImmidiateOrCancel", "MarketFOKExecutionEnabled"},
        {"range", true, MARKETRANGE, GTC, "ImmidiateOrCancel FillOrKill ", "ImmidiateOrCancel",
         "MarketFOKExecutionEnabled"},
        {"range, fill or kill", true, MARKETRANGE, FOK, "ImmidiateOrCancel FillOrKill ", "FillOrKill", ""},
        {"entry", false, ATBEST, GTC, "GoodTillCancel GoodTillDate ", "GoodTillCancel", ""},
        {"entry, immediate before", false, ATBEST, IOC, "GoodTillCancel GoodTillDate ", "GoodTillCancel", ""},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        // Written in both directions, so that "false" from one case does not carry over into the
        // next.
        config.setProperty("MarketFOKExecutionEnabled", each.switchedOff.empty() ? "true" : "false");
        DefaultOrderTypeController type(typeCombo, range, config, model.properties());
        type.setOrderType(each.type);
        type.initialize();
        // This pointer has an address but no owner, so it never deletes the controller, which
        // lives on the stack. The time controller is declared later and therefore goes first.
        const std::shared_ptr<IOrderTypeController> followed(std::shared_ptr<void>(), &type);
        TimeInForceComboController time(timeCombo, model, config, each.isMarket ? followed : nullptr);
        time.setMarketOrder(each.isMarket);
        time.setTimeInForce(each.stored);
        time.initialize();
        EXPECT_EQ(labels(*timeCombo), each.labels);
        EXPECT_EQ(timeCombo->shown(), each.shown);
        // The follower is finalized before the controller that it follows.
        time.finalize();
        type.finalize();
    }
}

TEST_F(OrderChoicesTest, aLifetimeFollowsTheOrderTypeAndItsDateTheLifetime) {
    orderType->initialize();
    TimeInForceComboController market(timeCombo, model, config, orderType);
    market.setMarketOrder(true);
    market.initialize();
    typeCombo->pick("MarketRange");
    // The range list has no GoodTillCancel, so the lifetime had to move.
    EXPECT_EQ(market.timeInForce(), IOC);
    typeCombo->pick("AtBest");
    // Going back offers GoodTillCancel again, but the lifetime stays where it was moved to; the
    // earlier choice is not remembered.
    EXPECT_EQ(market.timeInForce(), IOC);
    market.finalize();

    const auto picker = std::make_shared<FakePicker>("date");
    // Without an order type to follow, the list is that of an entry order, and the picker is
    // enabled only while the lifetime needs a date.
    TimeInForceComboController entry(timeCombo, model, config, nullptr, picker);
    entry.initialize();
    EXPECT_FALSE(picker->enabled());
    timeCombo->pick("GoodTillDate");
    EXPECT_TRUE(picker->enabled());
    EXPECT_TRUE(entry.expirationDate());
    entry.finalize();
    // Changed between finalize() and a second initialize() of the same controller, which builds
    // its list anew and keeps the DAY set in between. DayLong needs no date, so the picker is off
    // again.
    config.setProperty("ECNExecution", "true");
    entry.setTimeInForce(DAY);
    entry.initialize();
    EXPECT_EQ(labels(*timeCombo), "GoodTillCancel DayLong ");
    EXPECT_EQ(entry.timeInForce(), DAY);
    EXPECT_FALSE(picker->enabled());
    entry.finalize();
}

TEST_F(OrderChoicesTest, pipsAreForAStopOrLimitThatIsSet) {
    const auto stop = std::make_shared<FakeCheck>("stop"), limit = std::make_shared<FakeCheck>("limit"),
               inPips = std::make_shared<FakeCheck>("in pips");
    NewOrderPipsCheckController controller(stop, limit, inPips, model);
    controller.initialize();
    EXPECT_FALSE(inPips->enabled());
    stop->tap();
    EXPECT_TRUE(inPips->enabled());
    stop->setChecked(false);
    EXPECT_FALSE(inPips->enabled());
    model.properties().setProperty("PEGGED_STOP_LIMIT_DISABLED", "Y");
    // The limit is now set, which alone would enable the pips box; the property overrules it. The
    // tap also makes the controller look again after the property has changed.
    limit->tap();
    EXPECT_FALSE(inPips->enabled());
    controller.finalize();

    CheckBoxController flag(limit);
    flag.initialize();
    int changes = 0;
    const auto following = flag.subscribe(FXChangeEvent::CHANGE, [&](FXChangeEvent&) { ++changes; });
    // The box is still checked from the tap above, so setting it to true is no change. Clearing it
    // and tapping it are the two that count.
    flag.setBoolValue(true);
    EXPECT_EQ(changes, 0);
    flag.setBoolValue(false);
    limit->tap();
    EXPECT_EQ(changes, 2);
    flag.finalize();
}

TEST_F(OrderChoicesTest, whatIsHeldDecidesTheClosingSide) {
    const auto euro = add("EUR/USD");
    const auto account = putAccount({{"accountId", "1"}});
    const auto accounts = std::make_shared<StaticRowSelectionController>(account),
               symbols = std::make_shared<StaticRowSelectionController>(euro);
    // Adds a position for the one symbol; the account defaults to the selected one.
    const auto hold = [&](const char* side, int lots, const char* accountId = "1") {
        putPosition({{"accountId", accountId}, {"offerId", euro->offerId()}, {"sellBuy", side}, {"lot", lots}});
    };
    // The side is worked out anew by a fresh controller on each call, and it can still be read
    // after finalize().
    const auto side = [&] {
        TradeListMarketSideController controller(accounts, symbols, model);
        controller.initialize();
        controller.finalize();
        return controller.marketSide();
    };
    using enum model::MarketSide;
    EXPECT_EQ(side(), SELL);
    hold("B", 3);
    hold("S", 3);
    hold("S", 9, "2");
    // Three bought against three sold is a tie and gives SELL, as with nothing held. The nine sold
    // belong to account 2 and do not count.
    EXPECT_EQ(side(), SELL);
    hold("S", 1);
    // Now four are sold against three bought, and buying is what closes the surplus.
    EXPECT_EQ(side(), BUY);
}

}  // namespace
}  // namespace ui
