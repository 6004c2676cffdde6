#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/OrderFixture.h"
#include "ui/fields/stops/NetStopLimitEditController.h"
#include "ui/fields/stops/OrderTrailingStopController.h"

namespace ui {
namespace {

using enum model::TrailingType;

class TrailingStopTest : public OrderFixture {
protected:
    TrailingStopTest() {
        setText("StrTrailingNone", "None");
        setText("StrTrailingDynamic", "Dynamic");
        setText("StrTrailingFixed", "Fixed");
        setProperty("TRAILING_DYNAMIC", "Y");
        setProperty("TRAILING_FLUCTUATE", "Y");
        setProperty("TRAILING_FLUCTUATE_PTS_MIN", "10");
        setProperty("TRAILING_FLUCTUATE_PTS_MAX", "300");
        check->setChecked(true);
    }

    std::shared_ptr<FakeCombo> type = std::make_shared<FakeCombo>("type");
    std::shared_ptr<FakeNumberEdit> step = std::make_shared<FakeNumberEdit>("step");
};

TEST_F(TrailingStopTest, aNewStopTrailsAsItIsShown) {
    TrailingStopController trailing(flag, type, step, model, symbols);
    trailing.setTrailingType(Fixed);
    trailing.setTrailingStep(500);
    trailing.initialize();
    EXPECT_EQ(trailing.trailingStep(), 300);
    trailing.setTrailingStep(0);
    type->pick("None");
    EXPECT_EQ(trailing.trailingStep(), 0);
    type->pick("Dynamic");
    EXPECT_EQ(step->value(), 0.1);
    EXPECT_EQ(step->precision(), 1);
    EXPECT_FALSE(step->enabled());
    EXPECT_EQ(trailing.trailingStep(), 1);
    type->pick("Fixed");
    EXPECT_TRUE(step->enabled());
    EXPECT_EQ(trailing.trailingStep(), 10);
    step->type(301);
    EXPECT_EQ(trailing.validate().errorMessage, "MsgIncorrectTrailingStop 10 300");
    step->type(5);
    EXPECT_EQ(trailing.validate().control, step);

    flag->setBoolValue(false);
    EXPECT_FALSE(type->enabled());
    EXPECT_FALSE(step->enabled());
    EXPECT_EQ(trailing.trailingType(), Fixed);
    EXPECT_FALSE(trailing.validate().isError);
    trailing.finalize();
}

TEST_F(TrailingStopTest, offersOnlyWhatTheServerTakes) {
    struct Case {
        const char *dynamic, *fixed, *most;
        std::vector<std::string> labels;
    };
    for (const auto& each : {Case{"N", "N", "300", {"None"}}, Case{"Y", "N", "300", {"None", "Dynamic"}},
                             Case{"N", "Y", "1", {"None"}}}) {  // a fixed step of 1 would be dynamic
        setProperty("TRAILING_DYNAMIC", each.dynamic);
        setProperty("TRAILING_FLUCTUATE", each.fixed);
        setProperty("TRAILING_FLUCTUATE_PTS_MIN", "1");
        setProperty("TRAILING_FLUCTUATE_PTS_MAX", each.most);
        TrailingStopController trailing(flag, type, step, model, symbols);
        trailing.initialize();
        EXPECT_EQ(type->labels(), each.labels);
        EXPECT_EQ(type->enabled(), each.labels.size() > 1);
        trailing.finalize();
    }
}

// A trailing that nobody touched must not be dropped, whatever new stops may have.
TEST_F(TrailingStopTest, anExistingStopKeepsItsTrailing) {
    struct Case {
        int trailing;
        const char* shown;
        bool isOffered;
    };
    int id = 0;
    for (const auto& each : {Case{0, "None", true}, Case{1, "Dynamic", true}, Case{25, "Fixed", true},
                             Case{5, "Fixed", true}, Case{1, "Dynamic", false}, Case{25, "Fixed", false}}) {
        SCOPED_TRACE(each.trailing);
        setProperty("TRAILING_DYNAMIC", each.isOffered ? "Y" : "N");
        setProperty("TRAILING_FLUCTUATE", each.isOffered ? "Y" : "N");
        const auto tradeId = std::to_string(++id);
        const auto bought = position("B", 1.1, tradeId.c_str());
        closingOrder(tradeId.c_str(), "S", -1, 1.09, each.trailing);
        OrderTrailingStopController trailing(flag, std::make_shared<FixedSelector>(bought), type, step, model);
        trailing.initialize();
        EXPECT_EQ(type->shown(), each.shown);
        EXPECT_EQ(trailing.trailingStep(), each.trailing);
        EXPECT_FALSE(trailing.isChanged());
        EXPECT_FALSE(trailing.validate().isError);
        EXPECT_EQ(OrderTrailingStopController::getTradeStopMove(model, *bought), each.trailing);
        if (each.trailing == 5) {
            step->type(6);
            EXPECT_TRUE(trailing.validate().isError);
        }
        if (each.trailing == 25 && each.isOffered) {
            type->pick("Dynamic");
            type->pick("Fixed");
            EXPECT_EQ(trailing.trailingStep(), model.properties().trailingFixedMin());
        }
        type->pick("None");
        EXPECT_EQ(trailing.isChanged(), each.trailing != 0);
        trailing.finalize();
    }
}

TEST_F(TrailingStopTest, anEntryOrderWithAFixedStopKeepsItsKindOfTrailing) {
    int id = 100;
    for (const bool hasStop : {false, true}) {
        const auto tradeId = std::to_string(++id);
        const auto order = putOrder({{"orderId", tradeId},
                                     {"tradeId", tradeId},
                                     {"offerId", euro->offerId()},
                                     {"stage", "O"},
                                     {"statusCode", "N"},
                                     {"sellBuy", "B"},
                                     {"side", 1},
                                     {"rate", 1.2},
                                     {"trailingMinMove", 20}});
        if (hasStop) closingOrder(tradeId.c_str(), "S", -1, 1.19);
        EntryOrderTrailingStopController trailing(std::make_shared<FixedSelector>(order), type, step, model);
        trailing.initialize();
        EXPECT_EQ(trailing.trailingStep(), 20);
        EXPECT_EQ(type->enabled(), !hasStop);
        EXPECT_TRUE(step->enabled());
        trailing.finalize();
    }
}

TEST_F(TrailingStopTest, aNetStopBringsItsTrailing) {
    const auto accounts = std::make_shared<FixedSelector>(putAccount({{"accountId", "7"}}));
    putOrder({{"orderId", "net"},
              {"offerId", euro->offerId()},
              {"accountId", "7"},
              {"stage", "C"},
              {"statusCode", "N"},
              {"sellBuy", "S"},
              {"side", -1},
              {"rate", 1.09},
              {"netQuantityFlag", "Y"},
              {"trailingMinMove", 15}});
    const auto stop = factory.createNetController(model::CloseOrderType::Stop, controls, symbols, accounts);
    stop->initialize();
    NetTrailingStopController trailing(flag, stop, type, step, model);
    trailing.initialize();
    EXPECT_EQ(trailing.trailingStep(), 15);
    type->pick("Dynamic");
    edit->type(1.08);
    EXPECT_EQ(trailing.trailingStep(), 1);
    accounts->choose(putAccount({{"accountId", "8"}}));
    EXPECT_EQ(trailing.trailingStep(), 0);
    EXPECT_FALSE(trailing.isChanged());
    trailing.finalize();
    stop->finalize();
}

}  // namespace
}  // namespace ui
