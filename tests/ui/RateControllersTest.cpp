/*
 * Drives the controllers that put an entry or order rate into a number edit box, and checks which
 * rates they show, return and refuse. The tests write offers and orders into the tables of a data
 * model, and then move the market, switch the side or symbol, or type on the number pad. Market
 * prices reach the controllers through the offers table, side and symbol through small objects
 * that the test holds. Where a test calls initialize(), it also calls finalize() at its end,
 * before the controller and the edit box are destroyed.
 */
#include "base/Convertor.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/tables/Table.h"
#include "ui/FixedSelector.h"
#include "ui/PadStage.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/rates/EntryRateCalculator.h"
#include "ui/fields/rates/EntryRateEditController.h"
#include "ui/fields/rates/OrderRateEditController.h"
#include "ui/format/RateFormatter.h"

namespace ui {
namespace {

using model::MarketSide;
using stage::make;

// Holds the side as plain data. A test switches it with setMarketSide(), which also dispatches the
// change, so a listening controller can react at once.
struct FixedSide final : BaseController, IMarketSideController {
    MarketSide marketSide() const override { return side; }
    void setMarketSide(MarketSide chosen) override {
        side = chosen;
        dispatchChange(true);
    }
    MarketSide side = MarketSide::BUY;
};

// The members depend on their order: the model is built on the loop of the stage, and euro comes
// last because offer() already uses model and lastOffer.
struct RateControllersTest : testing::Test {
    RateControllersTest() {
        auto& texts = base::ResourceManager::instance();
        // Each text is its own id followed by both arguments, so an expected message such as
        // "MsgOrderRateViolatesStop > 1.12070" proves the choice of text, the comparison sign and
        // the bound together.
        for (const char* id :
             {"MsgRateInvalid", "MsgEntryRateInvalid", "MsgOrderRateViolatesStop", "MsgOrderRateViolatesLimit"}) {
            texts.setText("en_US", "fxrvTextResources", id, std::string(id) + " {0} {1}");
        }
        model.properties().setProperty("COND_DIST_ENTRY", "5");
        model.properties().setProperty("COND_DIST", "5");
        stage.add(edit);
    }
    // Ids count up from 1. The euro offer is made first and so has offerId 1, which the orders
    // below refer to.
    model::RowRef offer(const char* symbol, double bid, double ask, double pip = 0.0001, int digits = 5) {
        auto row = model.offers()->createRow();
        const std::pair<const char*, base::Value> fields[] = {
            {"currency", symbol}, {"offerId", ++lastOffer}, {"fractionDigits", digits}, {"pip", pip}, {"sell", bid},
            {"buy", ask}};
        for (const auto& [name, value] : fields) row->setObject(name, value);
        model.offers()->addRow(row);
        return row;
    }
    using Fields = std::initializer_list<std::pair<const char*, base::Value>>;
    model::RowRef order(const Fields& fields) {
        auto row = model.orders()->createRow();
        for (const auto& [name, value] : fields) row->setObject(name, value);
        model.orders()->addRow(row);
        return row;
    }
    // Both prices change between start and finish, so that they belong to one row update.
    void tick(const model::RowRef& row, double bid, double ask) {
        model.offers()->startRowUpdate(row);
        row->setObject("sell", bid);
        row->setObject("buy", ask);
        model.offers()->finishRowUpdate(row);
    }

    PadStage stage;
    model::FXDataModel model{stage.loop};
    int lastOffer = 0;
    std::shared_ptr<FXNumberEditBox> edit = make<FXNumberEditBox>();
    model::RowRef euro = offer("EUR/USD", 1.0998, 1.1);
};

TEST_F(RateControllersTest, refusesEntriesNearTheMarketAndFarFromIt) {
    const EntryRateCalculator calculator(model);
    struct Case {
        double rate;
        int code;
    };
    // With a pip of 0.0001 and a distance of 5, rates within 0.0005 of the ask 1.1 give code 1, on
    // either side of it. 1.6 is 0.5 away and still passes, 1.60001 gives code 2. Zero, negative
    // rates and NaN give code 3.
    for (const auto& each : {Case{1.10049, 1}, Case{1.1, 1}, Case{1.09951, 1}, Case{1.10051, 0}, Case{1.09949, 0},
                             Case{1.6, 0}, Case{1.60001, 2}, Case{0, 3}, Case{-1, 3}, Case{std::nan(""), 3}}) {
        const auto error = calculator.validateRate(each.rate, *euro, MarketSide::BUY);
        EXPECT_EQ(error ? error->code : 0, each.code) << each.rate;
    }
    // The default lies one last digit beyond the forbidden distance: 1.1 + 0.0005 + 0.00001 for a
    // buy from the ask, 1.0998 - 0.0005 - 0.00001 for a sell from the bid.
    EXPECT_NEAR(calculator.calcDefault(*euro, MarketSide::BUY), 1.10051, 1e-9);
    EXPECT_NEAR(calculator.calcDefault(*euro, MarketSide::SELL), 1.09929, 1e-9);
}

TEST_F(RateControllersTest, anEntryRateFollowsTheMarketUntilTheTraderTypes) {
    const auto symbols = std::make_shared<FixedSelector>(euro);
    const auto side = std::make_shared<FixedSide>();
    EntryRateEditController rate(edit, symbols, side, model,
                                 std::make_shared<RateFormatter>(config::HalfPipFormat::RoundBracket));
    rate.initialize();
    EXPECT_EQ(edit->text(), "1.1005(1)");
    side->setMarketSide(MarketSide::SELL);
    EXPECT_EQ(edit->text(), "1.0992(9)");
    tick(euro, 1.2, 1.2002);
    EXPECT_EQ(edit->text(), "1.1994(9)");
    EXPECT_FALSE(rate.validate().isError);

    stage.openPad(*edit);
    // The shown rate is 1.19949 and its last three digits are marked, so "512" turns it into
    // 1.19512. The tick that follows must not replace what is being typed.
    stage.typeOnPad("512");  // over the last pips, which are marked
    tick(euro, 1.3, 1.3002);
    stage.press(NumpadKey::DONE);
    EXPECT_EQ(edit->text(), "1.1951(2)");
    EXPECT_DOUBLE_EQ(rate.rate(), 1.19512);
    // One step is one pip, 0.0001, and not one unit of the last digit.
    stage.tap(stage.control<stage::Button>("upButton"));
    EXPECT_DOUBLE_EQ(rate.rate(), 1.19522);
    // A typed rate also survives a change of side, although the default for a buy would be another
    // one.
    side->setMarketSide(MarketSide::BUY);
    EXPECT_DOUBLE_EQ(rate.rate(), 1.19522);

    // A new symbol does replace the typed rate. The default uses the pip of that offer: 151.25 + 5
    // * 0.01 + 0.001 = 151.301.
    symbols->choose(offer("USD/JPY", 151.23, 151.25, 0.01, 3));
    EXPECT_EQ(edit->text(), "151.30(1)");
    symbols->choose(nullptr);
    EXPECT_TRUE(rate.validate().isError);
    rate.finalize();
    EXPECT_EQ(edit->valueFormatter(), nullptr);
}

TEST_F(RateControllersTest, anOrderThatNobodyTouchedKeepsItsRate) {
    const auto entry =
        order({{"orderId", "E"}, {"offerId", 1}, {"stage", "O"}, {"sellBuy", "B"}, {"rate", 1.12347}});
    order({{"orderId", "S"},
           {"offerId", 1},
           {"stage", "O"},
           {"primaryOrderId", "E"},
           {"sellBuy", "S"},
           {"side", -1},
           {"rate", 1.12}});
    // The second order names E as its primary order, and the table has therefore put its rate into
    // the "stop" field of the entry order. The checks against the stop below need this link.
    ASSERT_EQ(entry->getNumber("stop"), 1.12);
    const auto orders = std::make_shared<FixedSelector>(entry);
    OrderRateEditController rate(orders, edit, model, std::make_shared<RateFormatter>(config::HalfPipFormat::None));
    rate.initialize();
    // Without half pips the box shows a rounded text, but rate() must still return the exact
    // 1.12347. Otherwise opening and closing the pad would change an order that nobody edited.
    EXPECT_EQ(edit->text(), "1.1235");
    EXPECT_EQ(rate.rate(), 1.12347);
    EXPECT_FALSE(rate.isDirty());
    EXPECT_FALSE(rate.validate().isError) << rate.validate().errorMessage;
    stage.openPad(*edit);
    stage.press(NumpadKey::DONE);
    EXPECT_EQ(rate.rate(), 1.12347);
    stage.openPad(*edit);
    stage.typeOnPad("1.1201");  // the stop would lie too near
    stage.press(NumpadKey::DONE);
    // The bound is the stop plus the distance plus the spread of the offer: 1.12 + 0.0005 + 0.0002
    // = 1.1207.
    EXPECT_EQ(rate.validate().errorMessage, "MsgOrderRateViolatesStop > 1.12070");
    rate.finalize();
}

// With the order's fixed stop or limit in the way, the message says which rate is possible.
TEST_F(RateControllersTest, theBoundOfAChangedRateIsOneForTheRate) {
    struct Case {
        const char *side, *closing;
        int closingSide;  // of the market
        double typed, allowed;
        const char* message;
    };
    int id = 0;
    // A closing order on the losing side is a stop: below the market for a buy, above it for a
    // sell. Its bound includes the spread, 1.2 + 0.0005 + 0.0002 = 1.2007, while that of a limit
    // does not, 1.2 - 0.0005 = 1.1995. The bound itself is excluded, so the allowed rate lies
    // 0.00001 beyond it.
    for (const auto& each : {Case{"B", "S", -1, 1.18, 1.20071, "MsgOrderRateViolatesStop > 1.20070"},
                             Case{"S", "B", 1, 1.22, 1.19929, "MsgOrderRateViolatesStop < 1.19930"},
                             Case{"B", "S", 1, 1.22, 1.19949, "MsgOrderRateViolatesLimit < 1.19950"},
                             Case{"S", "B", -1, 1.18, 1.20051, "MsgOrderRateViolatesLimit > 1.20050"}}) {
        SCOPED_TRACE(each.message);
        // The rows of earlier passes stay in the model, so each pass needs ids of its own to link
        // its closing order to the right entry.
        const auto entryId = std::to_string(++id);
        const auto entry =
            order({{"orderId", entryId}, {"offerId", 1}, {"stage", "O"}, {"sellBuy", each.side}, {"rate", 1.2}});
        order({{"orderId", "of " + entryId},
               {"offerId", 1},
               {"stage", "O"},
               {"primaryOrderId", entryId},
               {"sellBuy", each.closing},
               {"side", each.closingSide},
               {"rate", 1.2}});
        OrderRateEditController rate(std::make_shared<FixedSelector>(entry), edit, model);
        rate.initialize();
        rate.setRateValue(each.typed, true);
        rate.setDirty(true);
        EXPECT_EQ(rate.validate().errorMessage, each.message);
        rate.setRateValue(each.allowed, true);
        EXPECT_EQ(rate.validate().errorMessage, "");
        rate.finalize();
    }
}

TEST_F(RateControllersTest, aProposedRateIsTheOneThatIsShown) {
    const auto side = std::make_shared<FixedSide>();
    EntryRateEditController rate(edit, std::make_shared<FixedSelector>(euro), side, model,
                                 std::make_shared<RateFormatter>(config::HalfPipFormat::None));
    edit->setPrecision(5);
    // The rate is set and marked dirty before initialize(), which must then keep it instead of
    // taking the market default. The hidden half pip is dropped from the value as well: 1.12344
    // becomes 1.1234.
    rate.setRate(1.12344);  // from a line on the chart
    rate.setDirty(true);
    rate.initialize();
    EXPECT_EQ(rate.rate(), 1.1234);
    rate.resetDirty();
    // Rounding goes away from the market. The default 1.10051 becomes 1.1006, since 1.1005 would
    // be exactly 5 pips away, and 1.09929 becomes 1.0992 for the same reason.
    for (const auto& [chosen, text] : {std::pair{MarketSide::BUY, "1.1006"}, {MarketSide::SELL, "1.0992"}}) {
        side->setMarketSide(chosen);
        EXPECT_EQ(edit->text(), text);
        EXPECT_DOUBLE_EQ(rate.rate(), std::atof(text));
        EXPECT_FALSE(rate.validate().isError);
    }
    stage.openPad(*edit);
    tick(euro, 1.2, 1.2002);
    EXPECT_EQ(edit->text(), "1.0992") << "it stands still under the pad";
    stage.press(NumpadKey::DONE);
    tick(euro, 1.2, 1.2002);
    EXPECT_EQ(edit->text(), "1.1994") << "and follows the market again";
    stage.openPad(*edit);
    stage.type("1.5");
    // Escape drops the typed 1.5, so the rate is not taken as the trader's own and the next tick
    // moves it.
    stage.key(stage::Key::escape);
    tick(euro, 1.3, 1.3002);
    EXPECT_EQ(edit->text(), "1.2994");
    rate.finalize();
}

TEST_F(RateControllersTest, aStepWithHiddenHalfPipsGivesTheRateThatIsShown) {
    RateEditController rate(edit, std::make_shared<RateFormatter>(config::HalfPipFormat::None));
    rate.setPrecision(5);
    rate.setStep(0.0001);
    rate.setRate(1.10024);
    edit->dispatch(NumberEditEvent(NumberEditEvent::UP));
    // The step must not leave a hidden remainder: rate() is 1.1003 and not 1.10034, so the value
    // equals the text.
    EXPECT_EQ(edit->text(), "1.1003");
    EXPECT_EQ(rate.rate(), 1.1003);
}

}  // namespace
}  // namespace ui
