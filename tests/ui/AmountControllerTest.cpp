#include "base/ObservableList.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/tables/Table.h"
#include "ui/FixedSelector.h"
#include "ui/PadStage.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"
#include "ui/fields/amounts/AmountController.h"
#include "ui/fields/amounts/RowAmountControllers.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace ui {
namespace {

using stage::make;

struct AmountControllerTest : testing::Test {
    AmountControllerTest() {
        for (const char* id : {"MsgAmountTooSmall", "MsgAmountTooLarge", "MsgAmountNotDivisible"}) {
            base::ResourceManager::instance().setText("en_US", "fxrvTextResources", id, std::string(id) + " {0}");
        }
        base::ResourceManager::instance().setText("en_US", "fxrvTextResources", "LbOther", "Other...");
        formatter->setForexFormatter(std::make_shared<AmountFormatter>(AmountFormat::ShortAmount));
        formatter->setCFDFormatter(std::make_shared<AmountFormatter>(AmountFormat::FullAmount));
    }

    using Fields = std::vector<std::pair<const char*, base::Value>>;
    model::RowRef offer(const char* symbol, const Fields& special = {}) {
        auto row = model.offers()->createRow();
        for (const auto& fields : {Fields{{"currency", symbol},
                                          {"offerId", ++lastOffer},
                                          {"instrumentType", 1},
                                          {"contractSize", 1},
                                          {"instrBaseUnitSize", 1000},
                                          {"minQuantity", 1000},
                                          {"pip", 0.0001},
                                          {"fractionDigits", 5},
                                          {"sell", 1.1},
                                          {"buy", 1.1002}},
                                   special})
            for (const auto& [name, value] : fields) row->setObject(name, value);
        model.offers()->addRow(row);
        return row;
    }
    std::shared_ptr<AmountComboController> controller() {
        auto result = std::make_shared<AmountComboController>(input, model, formatter, nullptr, symbols);
        stage.add(input);
        result->initialize();
        return result;
    }
    std::vector<std::string> labels() {
        std::vector<std::string> result;
        for (auto& item : input->comboBox()->items()->items()) result.push_back(item->get("label").toText());
        return result;
    }

    PadStage stage;
    model::FXDataModel model{stage.loop};
    int lastOffer = 0;
    std::shared_ptr<SymbolAmountFormatter> formatter = std::make_shared<SymbolAmountFormatter>(model);
    std::shared_ptr<FXAmountInput> input = make<FXAmountInput>();
    std::shared_ptr<FixedSelector> symbols = std::make_shared<FixedSelector>(offer("EUR/USD"));
};

TEST_F(AmountControllerTest, offersFiveAmountsForEachPowerOfTen) {
    const AmountController calculator(model, AmountFormatter(AmountFormat::ShortAmount));
    struct Case {
        int minQuantity, maximum;
        bool capped;
        std::vector<std::int32_t> amounts;
    };
    const Case cases[] = {
        {1000, 0, false, {1000, 2000, 3000, 4000, 5000, 10000, 20000, 30000, 40000, 50000, 100000}},
        {1000, 25000, true, {1000, 2000, 3000, 4000, 5000, 10000, 20000, 25000}},
        {1500, 0, false, {2000, 3000, 4000, 5000, 6000, 20000, 30000, 40000, 50000, 60000}},
        {1000, 2500, true, {1000, 2000, 2500}},
        {1000, 600, true, {600}},
    };
    for (const auto& each : cases) {
        symbols->chosen->setObject("minQuantity", each.minQuantity);
        EXPECT_EQ(calculator.getAmounts(*symbols->chosen, 1000, 0, each.maximum, each.capped), each.amounts);
    }
}

TEST_F(AmountControllerTest, checksWhatWasTyped) {
    const AmountController calculator(model, AmountFormatter(AmountFormat::ShortAmount));
    struct Case {
        std::int32_t lots, minimum, maximum;
        const char* message;
    };
    for (const auto& each :
         {Case{3000, 0, 0, ""}, Case{2500, 0, 2500, ""}, Case{2500, 0, 0, "MsgAmountNotDivisible 1K"},
          Case{500, 1000, 0, "MsgAmountTooSmall 1K"}, Case{60500, 0, 50000, "MsgAmountTooLarge 50K"},
          Case{0, 0, 0, "MsgAmountTooSmall 1K"}, Case{-1, 0, 0, "MsgAmountNotDivisible 1K"},
          Case{-1, 0, 5000, "MsgAmountTooLarge 5K"}}) {
        EXPECT_EQ(calculator.validateAmount(*symbols->chosen, each.lots, 1000, each.minimum, each.maximum),
                  each.message);
    }
    EXPECT_EQ(AmountController::getLotsFromAmountK(1.001, 1), 1001);  // the product is a little less
    EXPECT_EQ(AmountController::getLotsFromAmountK(1e9, 1), -1);
    EXPECT_EQ(AmountController::getLotsFromAmountK(5, 0), 0);
}

TEST_F(AmountControllerTest, tradesWhatItShows) {
    const auto amount = controller();
    struct Case {
        std::int32_t lots;
        const char* text;
    };
    for (const auto& each : {Case{600, "0.6K"}, Case{1500, "1.5K"}, Case{2000, "2K"}, Case{1234567, "1.234567M"}}) {
        amount->setLots(each.lots);
        EXPECT_EQ(input->comboBox()->text(), each.text);
        EXPECT_EQ(amount->lots(), each.lots);
        stage.openPad(*input);  // looked at, not changed
        stage.press(NumpadKey::DONE);
        EXPECT_EQ(input->comboBox()->text(), each.text);
        EXPECT_EQ(amount->lots(), each.lots);
        EXPECT_DOUBLE_EQ(amount->amountK(), each.lots / 1000.0);
    }
    amount->setLots(600);
    stage.openPad(*input);
    stage.typeOnPad("600");  // thousands, as the field says
    EXPECT_EQ(amount->lots(), 600000);
    stage.press(NumpadKey::DONE);
    EXPECT_EQ(input->comboBox()->text(), "600K");
    EXPECT_EQ(amount->lots(), 600000);
}

TEST_F(AmountControllerTest, aBareNumberCountsThousandsWhateverIsListed) {
    for (const char* field : {"instrBaseUnitSize", "minQuantity"}) symbols->chosen->setObject(field, 1);
    model.properties().setProperty("BASE_UNIT_SIZE", "1");
    const auto amount = controller();
    EXPECT_EQ(labels().at(4), "0.005K");
    for (const auto& [keys, lots] : {std::pair{"5", 5000}, {"6", 6000}, {"0.005", 5}, {"1.2345", -2}}) {
        stage.openPad(*input);
        stage.typeOnPad(keys);
        stage.press(NumpadKey::DONE);
        EXPECT_EQ(amount->lots(), lots);
    }
    EXPECT_EQ(amount->validate().errorMessage, "MsgAmountNotDivisible 0.001K");
    stage.openPad(*input);
    stage.press(NumpadKey::UP);
    EXPECT_EQ(amount->lots(), 1235);
}

TEST_F(AmountControllerTest, takesPicksAndTypedAmountsHoweverTheFieldIsLeft) {
    const auto amount = controller();
    EXPECT_EQ(amount->lots(), 1000);
    EXPECT_EQ(labels().size(), 12u);
    int changes = 0;
    const auto change =
        amount->subscribe(FXChangeEvent::CHANGE, [&](FXChangeEvent& event) { changes += event.isResetDefault; });
    const auto pick = [this](std::size_t index) {
        std::dynamic_pointer_cast<FXComboBox>(input->comboBox())->pick(input->comboBox()->items()->at(index));
    };
    pick(3);
    EXPECT_EQ(amount->lots(), 4000);
    EXPECT_GT(changes, 0);

    pick(11);  // "Other..."
    ASSERT_TRUE(stage.pad());
    EXPECT_EQ(input->comboBox()->text(), "");
    stage.advance(220);
    stage.tap({300, 100});  // anywhere else, without an amount
    EXPECT_EQ(input->comboBox()->text(), "4K");
    EXPECT_EQ(amount->lots(), 4000);
    pick(11);
    stage.advance(220);
    stage.typeOnPad("25");
    stage.tap({300, 100});  // anywhere else
    EXPECT_EQ(input->comboBox()->text(), "25K");
    EXPECT_EQ(amount->lots(), 25000);

    stage.openPad(*input);
    stage.press(NumpadKey::UP);
    EXPECT_EQ(stage.pad()->numpad().line().text(), "26K");
    stage.press(NumpadKey::DONE);
    EXPECT_EQ(amount->lots(), 26000);

    stage.openPad(*input);
    stage.typeOnPad("<<<<0");
    stage.press(NumpadKey::DONE);
    EXPECT_EQ(amount->validate().errorMessage, "MsgAmountTooSmall 1K");
    EXPECT_EQ(amount->lots(), 0);

    stage.openPad(*input);
    stage.typeOnPad("9999999");  // more than can be counted
    stage.press(NumpadKey::UP);
    EXPECT_EQ(stage.pad()->numpad().line().text(), "9999999K");
}

TEST_F(AmountControllerTest, countsInTheUnitsOfItsOwnSymbol) {
    formatter->forexFormatter()->setAmountMode(AmountMode::PointTrade);
    formatter->CFDFormatter()->setAmountMode(AmountMode::PointTrade);
    const auto amount = controller();
    amount->setLots(13000);
    const auto text = input->inputBox()->text();
    EXPECT_EQ(text, "1.30");
    formatter->setupDirect(99, 7);  // another dialog, another symbol
    EXPECT_EQ(amount->lots(), 13000);
    stage.openPad(*input);
    stage.typeOnPad("<<<<2.5");
    stage.press(NumpadKey::DONE);
    EXPECT_EQ(input->inputBox()->text(), "2.50");
    EXPECT_EQ(amount->lots(), 25000);
}

// Money per pip counts trading units, whatever a contract holds.
TEST_F(AmountControllerTest, takesMoneyForContractsOfSeveralUnits) {
    formatter->forexFormatter()->setAmountMode(AmountMode::PointTrade);
    formatter->CFDFormatter()->setAmountMode(AmountMode::PointTrade);
    symbols->chosen = offer("SPX500", {{"instrumentType", 2},
                                       {"contractSize", 10},
                                       {"instrBaseUnitSize", 1},
                                       {"minQuantity", 1},
                                       {"contractMultiplier", 1},
                                       {"contractCurrency", "USD"},
                                       {"pip", 0.1}});
    const auto amount = controller();
    EXPECT_EQ(input->inputBox()->text(), "1.00");
    stage.openPad(*input);
    stage.typeOnPad("30");
    stage.press(NumpadKey::DONE);
    EXPECT_EQ(amount->lots(), 30);
    EXPECT_EQ(input->inputBox()->text(), "30.00");
}

TEST_F(AmountControllerTest, closesAllOfAPositionAndNeverMore) {
    auto position = model.openPositions()->createRow();
    position->setObject("currency", "EUR/USD");
    position->setObject("lot", 1500);
    const auto positions = std::make_shared<FixedSelector>(position);
    TradeAmountComboController amount(input, positions, model, formatter);
    stage.add(input);
    amount.initialize();
    EXPECT_EQ(input->comboBox()->text(), "1.5K");
    EXPECT_EQ(amount.lots(), 1500);
    EXPECT_FALSE(amount.validate().isError);
    amount.setLots(2000);
    EXPECT_EQ(amount.validate().errorMessage, "MsgAmountTooLarge 1.5K");

    symbols->chosen->setObject("instrumentType", 2);
    symbols->chosen->setObject("maxQuantity", 1000);  // bounds only new orders
    amount.setLots(1500);
    EXPECT_FALSE(amount.validate().isError);
    EXPECT_NE(AmountController(model, {}).validateAmount(*symbols->chosen, 2000, 1000, 0, 0), "");
    amount.finalize();
}

// The money that it shows is rounded.
TEST_F(AmountControllerTest, closesTheExactAmountAlsoAfterEscape) {
    formatter->forexFormatter()->setAmountMode(AmountMode::PointTrade);
    auto position = model.openPositions()->createRow();
    for (const auto& [name, value] : Fields{{"currency", "EUR/USD"}, {"offerId", lastOffer}, {"lot", 1234}})
        position->setObject(name, value);
    model.openPositions()->addRow(position);
    TradeAmountComboController amount(input, std::make_shared<FixedSelector>(position), model, formatter);
    stage.add(input);
    amount.initialize();
    stage.openPad(*input);
    stage.press(NumpadKey::DOWN);
    EXPECT_TRUE(amount.isEdited());
    stage.typeOnPad("7");
    stage.key(stage::Key::escape);
    EXPECT_FALSE(amount.isEdited());
    EXPECT_EQ(amount.lots(), 1234);
    amount.finalize();
}

}  // namespace
}  // namespace ui
