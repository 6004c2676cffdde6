/*
 * Checks that the command sent for an order carries what the dialog's fields show. The fixture
 * wires real field controllers to fake controls; sent() hands them to a command factory and turns
 * chosen parameters of the request into one line of text. Fixed scenarios cover market, entry and
 * OCO orders, a long random run compares the command with the controls after each press, and the
 * last test covers orders that must yield no command.
 */
#include "ui/dialogs/OrderCommandFactory.h"

#include <random>

#include "base/NumberText.h"
#include "ui/fields/OrderFixture.h"
#include "ui/fields/QuilCommands.h"
#include "ui/fields/TimeInForceComboController.h"
#include "ui/fields/rates/DefaultOrderTypeController.h"
#include "ui/fields/rates/RateEditController.h"
#include "ui/fields/selection/StaticRowSelectionController.h"
#include "ui/fields/stops/TrailingStopController.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TradingConfig.h"

namespace ui {
namespace {

// A symbol field whose row a test can replace in two ways: setRow() alone, or choose(), which also
// dispatches a change to those that follow it.
struct ChosenSymbol final : StaticRowSelectionController, virtual ISymbolSelectionController {
    using StaticRowSelectionController::StaticRowSelectionController;
    // With no row selected the symbol is empty, so it can be asked for at any time.
    std::string symbol() const override { return row() ? row()->getString("currency") : ""; }
    void setSymbol(std::string_view) override {}
    void choose(const model::RowRef& offer) {
        setRow(offer);
        dispatchChange(false);
    }
};

// All fields of an order dialog over fake controls, and the server's command at the other end.
class OrderCommandsTest : public OrderFixture {
protected:
    OrderCommandsTest() {
        setProperty("TP_94", "Y");
        setProperty("TP_172", "Y");
        setProperty("TRAILING_FLUCTUATE", "Y");
        setProperty("TRAILING_FLUCTUATE_PTS_MAX", "300");
        for (const char* id : {"CBAtBest", "CBMarketRange", "CBImmidiateOrCancel", "StrTrailingFixed"})
            setText(id, id);
        config->setPropertyBool(ApplicationProperty::FullDayExpirationSupport, false);
        // Opened here and released in the destructor with the same session.
        platform->factory.init(*session);
        // Symbol and rate are in place before the controllers start, so these find a complete
        // order when they initialize.
        symbol->setRow(euro);
        rateEdit->setValue(1.1002);
        // The limit has no alternative edit, hence the null; the restriction label and the pips
        // box are shared with the stop.
        const StopLimitControls limitControls{limitEdit, nullptr, restriction, limitFlag, inPips};
        // Stop and limit come from the factory and are not set in the initializer of the fields,
        // so they are empty until this point.
        fields.stop = factory.createMarketController(model::CloseOrderType::Stop, controls, symbol, side);
        fields.limit = factory.createMarketController(model::CloseOrderType::Limit, limitControls, symbol, side);
        for (IFXController* each : std::initializer_list<IFXController*>{
                 fields.stop.get(), fields.limit.get(), fields.trailingStop.get(), fields.orderType.get()})
            each->initialize();
        // The lifetime comes last because it follows the order type, and it has to know that this
        // is a market order before it builds its list.
        fields.timeInForce->setMarketOrder(true);
        fields.timeInForce->initialize();
    }
    ~OrderCommandsTest() override {
        platform->factory.release(*session);
        // Finalized in the reverse order, so a follower lets go before the controller that it
        // follows.
        for (IFXController* each : std::initializer_list<IFXController*>{
                 fields.timeInForce.get(), fields.orderType.get(), fields.trailingStop.get(), fields.limit.get(),
                 fields.stop.get()})
            each->finalize();
    }

    // The named parameters of the one command; "none" where there is nothing to send.
    template <class Factory>
    std::string sent(std::initializer_list<const char*> names) {
        std::vector<OrderCommandFactory::Command> commands;
        const bool isMade = Factory(*environment, "7", 3000, fields).createCommands(commands);
        // The return value and the list have to agree: one command if it was made, an empty list
        // if not.
        EXPECT_EQ(commands.size(), isMade ? 1u : 0u);
        if (!isMade) return "none";
        const auto request = std::dynamic_pointer_cast<net::quil::TradingRequest>(commands.front()->request());
        std::string text;
        // A parameter that is missing reads "-", while one that is present but empty leaves just
        // its space. That is why two spaces in a row in an expected text mean an empty value.
        for (const char* name : names) text += request->getParameter(name).value_or("-") + " ";
        return text;
    }

    std::shared_ptr<QuilPlatform> platform = std::make_shared<QuilPlatform>(loop);
    std::shared_ptr<ModelSession> session = std::make_shared<ModelSession>(loop, *platform, model);
    std::shared_ptr<TradingConfig> config = std::make_shared<TradingConfig>();
    std::shared_ptr<DialogEnvironment> environment =
        std::make_shared<DialogEnvironment>(config, session, platform, std::make_shared<FakeAlerts>());
    std::shared_ptr<FakeNumberEdit> rateEdit = std::make_shared<FakeNumberEdit>("rate"),
                                    limitEdit = std::make_shared<FakeNumberEdit>("limit"),
                                    rangeEdit = std::make_shared<FakeNumberEdit>("range"),
                                    stepEdit = std::make_shared<FakeNumberEdit>("step");
    std::shared_ptr<FakeCombo> typeCombo = std::make_shared<FakeCombo>("type"),
                               timeCombo = std::make_shared<FakeCombo>("time"),
                               trailingCombo = std::make_shared<FakeCombo>("trailing");
    std::shared_ptr<FakeCheck> limitCheck = std::make_shared<FakeCheck>("limit");
    std::shared_ptr<CheckBoxController> limitFlag = std::make_shared<CheckBoxController>(limitCheck);
    std::shared_ptr<ChosenSymbol> symbol = std::make_shared<ChosenSymbol>();
    std::shared_ptr<DefaultOrderTypeController> orderType =
        std::make_shared<DefaultOrderTypeController>(typeCombo, rangeEdit, *config, model.properties());
    // Stop and limit are left out here and filled in by the constructor. The controllers use the
    // controls above, which therefore have to be declared first.
    OrderFields fields{
        .symbol = symbol,
        .side = side,
        .rate = std::make_shared<RateEditController>(rateEdit),
        .trailingStop = std::make_shared<TrailingStopController>(flag, trailingCombo, stepEdit, model, symbol),
        .timeInForce = std::make_shared<TimeInForceComboController>(timeCombo, model, *config, orderType),
        .orderType = orderType};
};

TEST_F(OrderCommandsTest, sendsWhatTheFieldsShow) {
    const auto order = [this] {
        return sent<MarketOrderCommandFactory>({"AcctID", "BuySell", "Quantity", "Rate2", "RATE3", "GTC", "RateS",
                                                "TrailUpdatePipsS", "RateL", "PRICE_OFFSET_PIPS_S", "PEG_TYPES",
                                                "PRICE_OFFSET_PIPS_L", "PEG_TYPEL"});
    };
    // With no stop or limit set, both rates are sent empty rather than left out, while the
    // parameters for pips and trailing are missing.
    EXPECT_EQ(order(), "7 B 3000 - - GTC  -  - - - - ");
    trailingCombo->pick("StrTrailingFixed");  // of no stop
    EXPECT_EQ(order(), "7 B 3000 - - GTC  -  - - - - ");

    typeCombo->pick("CBMarketRange");
    // A range of 2 pips is 0.0002 on each side of 1.1002, which gives the 1.10000 and 1.10040
    // below. The range also moves the lifetime to IOC.
    rangeEdit->type(2);
    check->tap();
    edit->type(1.0951);
    stepEdit->type(25);
    limitCheck->tap();
    limitEdit->type(1.11);
    EXPECT_EQ(order(), "7 B 3000 1.10000 1.10040 IOC 1.09510 25 1.11000 - - - - ");
    inPips->tap();
    edit->type(-51);
    limitEdit->type(98.5);
    // A distance is shown as gain or loss but sent as up or down in price. For a sale the signs
    // turn: the stop's -51 goes out as 51.0 and the limit's 98.5 as -98.5.
    side->setMarketSide(model::MarketSide::SELL);
    EXPECT_EQ(order(), "7 S 3000 1.10000 1.10040 IOC - 25 - 51.0 1 -98.5 0 ");
}

TEST_F(OrderCommandsTest, anOrderThatWaitsHasARateOfItsOwn) {
    const auto order = {"Rate", "Quantity", "GTC", "RateS", "TrailUpdatePips", "CONTINGENCY_TYPE"};
    // The typed 1.2 must be sent as the rate, not the market's 1.1002. Apart from the contingency
    // type, which is 1 for OCO and missing for an entry order, both commands carry the same values
    // here.
    rateEdit->type(1.2);
    check->tap();
    edit->type(1.1);
    EXPECT_EQ(sent<EntryOrderCommandFactory>(order), "1.20000 3000 GTC 1.10000 - - ");
    EXPECT_EQ(sent<OCOOrderCommandFactory>(order), "1.20000 3000 GTC 1.10000 - 1 ");
}

// Whatever the trader presses while the market moves, the command has what stands on the screen.
TEST_F(OrderCommandsTest, sendsWhatTheFieldsShowAfterAnyPresses) {
    const auto yen = add("USD/JPY", 110, 110.02, 0.01, 3);
    // A fixed seed repeats the same presses on each run, so a failure can be reproduced.
    std::mt19937 random(7);
    // Gives a whole number from 0 to count - 1.
    const auto pick = [&](int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); };
    // Builds the two parameters of a stop or limit, rate and then pips, from the controls alone.
    // Unset gives an empty rate and "-", a price gives the rate and "-", and pips give "-" and the
    // distance.
    const auto shown = [&](const FakeCheck& isSet, const FakeNumberEdit& box) -> std::string {
        if (!isSet.checked()) return " - ";
        if (!inPips->checked()) return base::toFixed(box.value(), symbol->row()->getInt("fractionDigits")) + " - ";
        // The same turn of sign as for the sale above, so a stop of -51 is expected as 51.0 on the
        // sell side.
        const double upward = side->side == model::MarketSide::BUY ? box.value() : -box.value();
        return "- " + base::toFixed(upward, 1) + " ";
    };
    // The presses build on each other without a reset, and the market ticks among them. A number
    // typed depends on the pips box: as a distance the stop runs from 0 down to -89.9, as a price
    // from 1 to 1.19999.
    const std::function<void()> presses[] = {
        [&] { check->tap(); },
        [&] { limitCheck->tap(); },
        [&] { inPips->tap(); },
        [&] { edit->type(inPips->checked() ? -pick(900) / 10.0 : 1 + pick(20000) / 1e5); },
        [&] { limitEdit->type(inPips->checked() ? pick(900) / 10.0 : 1 + pick(20000) / 1e5); },
        [&] { side->setMarketSide(opposite(side->side)); },
        [&] { symbol->choose(pick(2) ? euro : yen); },
        [&] { tick(euro, 1.1 + pick(100) / 1e4, 1.1102 + pick(100) / 1e4); },
        [&] { trailingCombo->pick(pick(2) ? "StrTrailingFixed" : "None"); },
        [&] { stepEdit->type(pick(300)); },
        [&] { typeCombo->pick(pick(2) ? "CBMarketRange" : "CBAtBest"); }};
    for (int i = 0; i < 3000; ++i) {
        presses[pick(std::size(presses))]();
        // Trailing is expected only with a stop set, the fixed mode picked and a step other than
        // 0. The step stays in its box when the stop is cleared but must not be sent.
        const bool trails =
            check->checked() && trailingCombo->shown() == "StrTrailingFixed" && stepEdit->value() != 0;
        const auto expected = (side->side == model::MarketSide::BUY ? "B " : "S ") + shown(*check, *edit) +
                              shown(*limitCheck, *limitEdit) + (trails ? base::toText(stepEdit->value()) : "-") +
                              " ";
        // An assertion, not an expectation, because later rounds start from the same controls and
        // would repeat the failure. The round is printed to show how many presses led there.
        ASSERT_EQ(sent<MarketOrderCommandFactory>({"BuySell", "RateS", "PRICE_OFFSET_PIPS_S", "RateL",
                                                   "PRICE_OFFSET_PIPS_L", "TrailUpdatePipsS"}),
                  expected)
            << i;
    }
}

TEST_F(OrderCommandsTest, whatCannotBeSentAsShownIsNotSent) {
    setProperty("TP_94", "N");
    // No parameter is asked for, so a command that was made gives an empty text, which differs
    // from "none".
    EXPECT_NE(sent<MarketOrderCommandFactory>({}), "none");
    check->tap();
    // With this property at N the stop cannot be sent. The whole order is held back instead of
    // going out without its stop, and clearing the check mark removes the obstacle.
    EXPECT_EQ(sent<MarketOrderCommandFactory>({}), "none");
    check->tap();
    // An order without a symbol row has to be refused too.
    symbol->setRow(nullptr);
    EXPECT_EQ(sent<MarketOrderCommandFactory>({}), "none");
}

}  // namespace
}  // namespace ui
