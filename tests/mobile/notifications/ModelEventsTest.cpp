#include <string>
#include <utility>

#include <gmock/gmock.h>

#include "mobile/TradingOnPhone.h"
#include "mobile/notifications/events/EventRepositoryListener.h"

namespace mobile {
namespace {

using testing::ElementsAre, testing::IsEmpty, testing::UnorderedElementsAre;

class ModelEvents : public TradingOnPhone, public EventRepositoryListener {
protected:
    ModelEvents() {
        subscribe(mRepository);
        mRepository.startMonitor(session());
    }
    void onEvent(const ModelEvent& event) override {
        mKinds.push_back(std::string(event.kind) + (event.arguments ? " " + event.arguments->accountName : ""));
    }
    Texts heard() {
        advance(5000);
        return std::exchange(mKinds, {});
    }
    void setExecuting(broker::Order order) {
        order.state = broker::Order::State::executing;
        broker.book().putOrder(std::move(order));
    }

    EventRepository mRepository;
    Texts mKinds;
};

TEST_F(ModelEvents, OrdersAtTheMarketAndTheirPositionsRaiseTheirKinds) {
    session().sendCommand(order());
    EXPECT_THAT(heard(), UnorderedElementsAre("marketOrder", "positionOpened"));
    const auto position = session().dataModel().openPositions()->getRow(0);
    session().sendCommand(commands().closeTrade({.tradeId = position->getString("tradeId"),
                                                 .rate = position->getNumber("close"),
                                                 .amount = position->getInt("lot"),
                                                 .execution = model::ExecutionType::ATBEST,
                                                 .timeInForce = model::TimeInForceType::GTC}));
    EXPECT_THAT(heard(), UnorderedElementsAre("closeOrder", "positionClosed"));
}

TEST_F(ModelEvents, AWaitingOrderRaisesItsKindOnceWhenItBeginsToExecute) {
    session().sendCommand(entryOrder(model::MarketSide::BUY, 1, 0.01));
    EXPECT_THAT(heard(), IsEmpty());
    setExecuting(broker.book().orders().at(0));
    EXPECT_THAT(heard(), ElementsAre("entryOrderActivated"));
    setExecuting(broker.book().orders().at(0));
    EXPECT_THAT(heard(), IsEmpty());

    const auto trade = broker.book().openTrade("1000102", 1, true, 1000);
    ASSERT_TRUE(broker.waiting().protect(*trade, broker::Order::Kind::stop, {.rate = 0.9}));
    EXPECT_THAT(heard(), ElementsAre("positionOpened"));
    setExecuting(broker.book().orders().back());
    EXPECT_THAT(heard(), ElementsAre("stopLimitActivated"));
}

TEST_F(ModelEvents, WhatHappenedWhileItWasIdleRaisesNothingLater) {
    session().sendCommand(entryOrder(model::MarketSide::BUY, 1, 0.01));
    advance(5000);
    mRepository.stopMonitor();
    setExecuting(broker.book().orders().at(0));
    EXPECT_THAT(heard(), IsEmpty());
    mRepository.startMonitor(session());
    setExecuting(broker.book().orders().at(0));
    EXPECT_THAT(heard(), IsEmpty());
}

TEST_F(ModelEvents, EachMarginCallIsRaisedOnceWithItsAccount) {
    for (int round = 0; round < 2; ++round) {
        ASSERT_TRUE(broker.book().openTrade("1000102", 1, true, 1000));
        heard();
        broker.book().callMargin("1000102");
        EXPECT_THAT(heard(), UnorderedElementsAre("marginCall 01000102", "positionClosed"));
    }
}

}  // namespace
}  // namespace mobile
