// Every command that the real client can make, sent to the broker: what its book then holds, and what the client
// shows.
#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/NumberText.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "broker/TradingSessions.h"
#include "broker/quil/Server.h"
#include "model/FXDataModel.h"
#include "model/message/MessagesTable.h"
#include "model/offer/OffersTable.h"
#include "model/order/OpenPosition.h"
#include "model/order/Order.h"
#include "model/order/SummariesTable.h"
#include "model/order/Summary.h"
#include "model/tables/TableGroup.h"
#include "net/login/TradingConnector.h"
#include "net/session/ChartResponseData.h"
#include "net/session/IChartRequestFactory.h"
#include "net/session/ICommandFactory.h"
#include "net/session/IRequestSender.h"
#include "net/session/ITradingSession.h"

namespace {

using namespace std::chrono_literals;
using broker::Order;
using model::CloseOrderType;
using model::ExecutionType;
using model::MarketSide;
using model::PegBaseType;
using model::TimeInForceType;
using Command = net::ICommandFactory::Command;

constexpr const char* tradersAccount = "1000101";
constexpr const char* euroDollar = "EUR/USD";

struct Client {
    // Logs in completely before a test begins. The handler has to be subscribed before connect(),
    // because the choice of a session is asked for during the login. An index beyond the session
    // list throws in at().
    explicit Client(const char* user = "trader", std::size_t choice = 0) {
        broker.market().setMoving(false);
        move(1.1);
        connector.keep(connector.subscribe(net::connector::selectSession, [this, choice](auto&) {
            connector.selectSession(net::TradingSessionDesc(connector.sessionList().at(choice)), "1234");
        }));
        connector.connect("http://broker/", "Practice",
                          std::make_shared<net::AuthenticationParams>(user, "practice"));
        // Requests and answers only travel while the simulated loop runs, so the login needs this
        // time to finish.
        loop.advance(2s);
        EXPECT_EQ(session().tradingChannelStatus(), net::TransportStatus::Initialized);
    }

    // Dereferences the connector's session, so it is meant for use after the login.
    net::ITradingSession& session() { return *connector.session(); }
    net::ICommandFactory& commands() { return connector.platform()->commandFactory(); }
    model::FXDataModel& tables() { return session().dataModel(); }

    // "" when all went well, else what the trader is told.
    std::string run(const Command& command) {
        // Three failures are told apart: the factory made no command, the broker refused it with a
        // message, or no answer came within the second.
        if (!command) return "no command";
        session().sendCommand(command);
        loop.advance(1s);  // the next poll comes in half a second
        if (command->status() == model::CommandStatus::COMPLETED) return "";
        return command->error() ? command->error()->message : "unanswered";
    }
    // A bunch is judged as a whole by its own status, so no reason is given for a failure.
    std::string run(const net::ICommandFactory::Bunch& bunch) {
        session().sendBunch(bunch);
        loop.advance(1s);
        return bunch->status() == model::CommandStatus::COMPLETED ? "" : "failed";
    }
    // Time has to pass after the change, or the client's tables would still show the old rate.
    void move(double rate) {
        broker.market().setMiddle(1, rate);
        loop.advance(1s);
    }

    // The rates fit a middle of 1.1: buying costs 0.6 pips more and selling brings 0.6 pips less.
    // A test that has moved the market must set its own rate.
    net::MarketOrderTerms market(MarketSide side = MarketSide::BUY) {
        net::MarketOrderTerms terms;
        terms.accountId = tradersAccount;
        terms.symbol = euroDollar;
        terms.side = side;
        terms.rate = side == MarketSide::BUY ? 1.10006 : 1.09994;
        terms.amount = 2'000;
        terms.execution = ExecutionType::ATBEST;
        terms.timeInForce = TimeInForceType::GTC;
        return terms;
    }
    // The rate is normally a price. Where the order is later hung on another one with a peg type,
    // the same field holds a distance in pips.
    net::EntryOrderTerms entry(MarketSide side, double rate) {
        net::EntryOrderTerms terms;
        terms.accountId = tradersAccount;
        terms.symbol = euroDollar;
        terms.side = side;
        terms.rate = rate;
        terms.amount = 1'000;
        terms.timeInForce = TimeInForceType::GTC;
        return terms;
    }
    // Expects exactly one open position and reads it from the table on each call, so a test sees
    // the state after its latest command.
    std::shared_ptr<model::OpenPosition> position() {
        EXPECT_EQ(tables().openPositions()->rows().length(), 1u);
        return std::dynamic_pointer_cast<model::OpenPosition>(tables().openPositions()->getRow(0));
    }
    // Looks in the client's table and not in the broker's book; the result is empty when the
    // client shows no such order.
    std::shared_ptr<model::Order> order(std::string_view id) {
        return std::dynamic_pointer_cast<model::Order>(tables().orders()->findRow("orderId", std::string(id)));
    }

    // Members are built from top to bottom and destroyed in reverse. The context comes first so
    // that it is current while the others are made, and the connector comes last because it uses
    // the loop and both fake connections to the broker.
    base::Context context;
    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    broker::Book& book = broker.book();
    base::FakeHttpClient http{loop, broker.server()};
    base::FakeSockets sockets{loop, broker.sockets()};
    net::TradingConnector connector{{loop, http, sockets}, "test", "1.0"};
};

// Each test gets a fresh broker and a finished login for "trader" in the first session.
struct BrokerClient : testing::Test, Client {};

// Records what the charts of a client are told.
struct ChartReader final : net::IRequestSender {
    void onRequestCompleted(const std::shared_ptr<model::ITradingRequest>&,
                            const std::shared_ptr<model::ITradingResponse>& response) override {
        answer = response->data();
    }
    void onRequestFailed(const std::shared_ptr<model::ITradingRequest>&,
                         const model::TradingError& error) override {
        failure = error.message;
    }
    // Only one of the two is filled by a callback, so a missing answer can be explained by the
    // failure text.
    base::Value answer;
    std::string failure;
};

TEST(BrokerClients, GetPricesAndChartsInEveryTradingSession) {
    const auto sessions = broker::tradingSessions();
    for (std::size_t i = 0; i < sessions.size(); ++i) {
        // Sessions with an error code are left out of this test.
        if (sessions[i].errorCode != 0) continue;
        SCOPED_TRACE(sessions[i].name);
        Client client("several", i);
        const auto offer = client.tables().mainGroup().get<model::OffersTable>()->findOffer(euroDollar);
        ASSERT_TRUE(offer);
        // The client started at 1.1, so a rate near 1.3 proves that prices arrive after the login.
        // The tolerance of 2 pips leaves room for the 0.6 pips between middle and buy rate.
        client.move(1.3);
        client.loop.advance(3s);
        EXPECT_NEAR(offer->buy(), 1.3, 0.0002);
        const auto reader = std::make_shared<ChartReader>();
        const auto request = client.session().chartRequestFactory()->getHistory(euroDollar, "5", {}, {}, 20);
        EXPECT_TRUE(client.session().sendRequest(request, reader));
        client.loop.advance(1s);
        const auto history = reader->answer.object<net::ChartHistoryResponseData>();
        ASSERT_TRUE(history) << reader->failure;
        EXPECT_EQ(history->historyPeriods.size(), 20u);
        // The last period has to end at the current rate, which ties the chart to the same market
        // as the prices.
        EXPECT_NEAR(history->historyPeriods.back().askClose, 1.3, 0.0002);
        // After a logout the broker must hold neither a session nor a price line for this client;
        // the loop has to run for it to learn of the logout.
        client.session().logout();
        client.loop.advance(1s);
        EXPECT_EQ(client.broker.quil().sessions(), 0u);
        EXPECT_EQ(client.broker.prices().lines(), 0u);
    }
}

TEST_F(BrokerClient, OpensProtectsAndClosesATrade) {
    auto terms = market();
    // The stop is given as 50 pips under the closing rate: 1.09994 - 0.0050 = 1.09494. The limit
    // without a peg type is a plain price.
    terms.stop = {-50, PegBaseType::Close, 0};
    terms.limit = {1.12};
    ASSERT_EQ(run(commands().openTrade(terms)), "");
    EXPECT_DOUBLE_EQ(position()->stop(), 1.09494);
    EXPECT_DOUBLE_EQ(position()->limit(), 1.12);
    ASSERT_EQ(
        run(commands().changeStopLimit({.row = position(), .isStop = true, .rate = 1.09, .trailingStep = 10})), "");
    // The flag selects between the two: true would be the stop, false is the limit. A deleted
    // limit reads as 0.
    ASSERT_EQ(run(commands().deleteStopLimit(position(), false)), "");
    EXPECT_EQ(position()->limit(), 0);
    ASSERT_EQ(
        run(commands().changeStopLimit(
            {.row = position(), .isStop = false, .rate = 30, .pegType = PegBaseType::Open, .trailingStep = 0})),
        "");
    // Pegged to the opening rate, 30 pips above 1.10006 is 1.10306.
    EXPECT_DOUBLE_EQ(position()->limit(), 1.10306);
    move(1.1012);
    EXPECT_DOUBLE_EQ(position()->stop(), 1.09) << "the market has to go ten pips";

    // Taken while all 2,000 are open, because the two halves closed below must add up to it in the
    // balance.
    const auto shown = position()->grossPL();
    // The book counts in cents and the client in dollars; half a cent covers the rounding.
    EXPECT_NEAR(shown, static_cast<double>(book.profit(book.trades().front())) / 100, 0.005);
    // Closes one half within a range of 2 around the shown rate; the other half follows at best,
    // where a rate of 0 will do.
    ASSERT_EQ(run(commands().closeTrade({.tradeId = position()->tradeId(),
                                         .rate = position()->close(),
                                         .amount = 1'000,
                                         .marketRange = 2,
                                         .execution = ExecutionType::MARKETRANGE,
                                         .timeInForce = TimeInForceType::IOC})),
              "");
    EXPECT_EQ(position()->lot(), 1'000);
    ASSERT_EQ(run(commands().closeTrade({.tradeId = position()->tradeId(),
                                         .rate = 0,
                                         .amount = 1'000,
                                         .execution = ExecutionType::ATBEST,
                                         .timeInForce = TimeInForceType::GTC})),
              "");
    EXPECT_EQ(tables().openPositions()->rows().length(), 0u);
    // Stop and limit have to disappear from the client's table together with the trade.
    EXPECT_EQ(tables().orders()->rows().length(), 0u);
    EXPECT_EQ(tables().closedPositions()->rows().length(), 2u);
    EXPECT_NEAR(tables().accounts()->getRow(0)->getNumber("balance"), 50'000 + shown, 0.01);
    // 40 million is far more than a balance of about 50,000 dollars can carry, so the trader has
    // to be told something.
    EXPECT_NE(run(commands().openTrade([&] {
                  auto huge = market();
                  huge.amount = 40'000'000;
                  return huge;
              }())),
              "");
}

TEST_F(BrokerClient, EntersChangesAndDeletesOrders) {
    // A sell above the market is a limit entry, shown as "LE". Its own stop lies above it, and its
    // limit is given as a distance from the opening rate.
    auto terms = entry(MarketSide::SELL, 1.12);
    terms.stop = {1.13};
    terms.limit = {40, PegBaseType::Open};
    ASSERT_EQ(run(commands().createEntryOrder(terms)), "");
    // The entry order comes first in the book, ahead of its stop and limit.
    const auto id = book.orders().front().id;
    EXPECT_EQ(order(id)->type(), "LE");
    EXPECT_EQ(order(id)->status(), "Waiting");
    EXPECT_DOUBLE_EQ(order(id)->stop(), 1.13);
    EXPECT_EQ(order(id)->limitPegBaseType(), PegBaseType::Open);
    ASSERT_EQ(
        run(commands().changeOrderRate({.order = order(id), .rate = 1.09, .amount = 3'000, .trailingStep = 10})),
        "");
    EXPECT_EQ(order(id)->type(), "STE") << "below the market a sell is a stop";
    EXPECT_EQ(order(id)->lot(), 3'000);
    ASSERT_EQ(run(commands().changeStopLimit({.row = order(id), .isStop = true, .rate = 1.1, .trailingStep = 0})),
              "");
    EXPECT_DOUBLE_EQ(order(id)->stop(), 1.1);
    move(1.0899);
    loop.advance(5s);
    EXPECT_EQ(position()->lot(), 3'000);
    EXPECT_DOUBLE_EQ(position()->stop(), 1.1);
    // The sell opens at 1.0899 - 0.00006 = 1.08984, and the limit lies 40 pips lower at 1.08584. A
    // positive distance points to the side of profit, which for a sell is down.
    EXPECT_DOUBLE_EQ(position()->limit(), 1.08584);

    terms = entry(MarketSide::BUY, 1.05);
    terms.timeInForce = TimeInForceType::GTD;
    // CivilTime is built from the milliseconds of the broker's clock, so the date shown by the
    // client can be compared exactly.
    terms.expiry = base::CivilTime((loop.wallClock() + 1min).time_since_epoch().count());
    ASSERT_EQ(run(commands().createEntryOrder(terms)), "");
    const auto dated = book.orders().back().id;
    EXPECT_EQ(order(dated)->expireDate(), terms.expiry);
    loop.advance(1min);
    // The rate stays far above 1.05, so the order can only have gone because it expired.
    move(1.0898);
    loop.advance(5s);
    EXPECT_FALSE(order(dated));
    ASSERT_EQ(run(commands().createEntryOrder(entry(MarketSide::BUY, 1.05))), "");
    ASSERT_EQ(run(commands().deleteOrder(order(book.orders().back().id))), "");
    // What remains is the stop and the limit of the open position.
    EXPECT_EQ(book.orders().size(), 2u);
}

TEST_F(BrokerClient, LinksOrders) {
    const auto low = commands().createEntryOrder(entry(MarketSide::BUY, 1.05));
    const auto high = commands().createEntryOrder(entry(MarketSide::BUY, 1.15));
    const auto stop = commands().createEntryOrder(entry(MarketSide::SELL, 1.04));
    // The stop is hung on low while low itself is to join the group with high, so one bunch
    // carries both kinds of link.
    commands().initELSRequest(low, stop, {}, PegBaseType::Undefined, PegBaseType::Undefined,
                              model::ContingencyType::OCO);
    commands().setContingencyType(high, model::ContingencyType::OCO);
    const auto pair = commands().createOCOBulk();
    for (auto& command : {low, high, stop}) pair->addCommand(command);
    ASSERT_EQ(run(pair), "");
    ASSERT_EQ(run(commands().createEntryOrder(entry(MarketSide::BUY, 1.06))), "");
    // The book keeps the order of entry: low, high, the stop of low, and then the single order at
    // 1.06. That is why third has index 3.
    const auto first = book.orders()[0].id, second = book.orders()[1].id, third = book.orders()[3].id;
    const int group = order(first)->ocoBulkId();
    EXPECT_NE(group, 0);
    EXPECT_EQ(order(second)->ocoBulkId(), group);
    EXPECT_DOUBLE_EQ(order(first)->stop(), 1.04);
    const auto changed = commands().modifyOCOBulk(group);
    // Third is put in before first is taken out; the group ends with second and third and keeps
    // its number.
    changed->addCommand(commands().addOrderToOCO(third, group));
    changed->addCommand(commands().removeOrderFromOCO(first, group));
    ASSERT_EQ(run(changed), "");
    EXPECT_EQ(order(first)->ocoBulkId(), 0);
    EXPECT_EQ(order(third)->ocoBulkId(), group);
    // A group number of 0 stands for the new group that this bulk creates. Third leaves its old
    // group for it, and second is left there without a partner.
    const auto anew = commands().createOCOBulk();
    anew->addCommand(commands().addOrderToOCO(first, 0));
    anew->addCommand(commands().addOrderToOCO(third, 0));
    ASSERT_EQ(run(anew), "");
    EXPECT_EQ(order(first)->ocoBulkId(), order(third)->ocoBulkId());
    EXPECT_NE(order(first)->ocoBulkId(), group);
    EXPECT_EQ(order(second)->ocoBulkId(), 0) << "it was left alone";
    // The buy rate of 1.05996 fills third at 1.06. That cancels first along with its stop, while
    // second, no longer linked, is the one order left.
    move(1.0599);
    loop.advance(5s);
    EXPECT_EQ(tables().openPositions()->rows().length(), 1u);
    EXPECT_EQ(tables().orders()->rows().length(), 1u);
}

TEST_F(BrokerClient, HangsStopAndLimitOrdersOnAnEntry) {
    const auto bunch = commands().createELSBunch();
    const auto primary = commands().createEntryOrder(entry(MarketSide::BUY, 1.05));
    const auto stop = commands().createEntryOrder(entry(MarketSide::SELL, 1.04));
    // 60 is not a price: the peg type Open given below makes it a distance in pips from the
    // opening rate of the primary order.
    const auto limit = commands().createEntryOrder(entry(MarketSide::SELL, 60));
    commands().initELSRequest(primary, stop, limit, PegBaseType::Undefined, PegBaseType::Open,
                              model::ContingencyType::ELS);
    for (auto& command : {primary, stop, limit}) bunch->addCommand(command);
    ASSERT_EQ(run(bunch), "");
    ASSERT_EQ(book.orders().size(), 3u);
    const auto id = book.orders().front().id;
    EXPECT_DOUBLE_EQ(order(id)->stop(), 1.04);
    EXPECT_EQ(order(id)->limitPegOffset(), 60);
    // A hung order is in the client's table but marked inactive, since the primary order has not
    // been filled.
    EXPECT_TRUE(order(book.orders().back().id)->isInactive());

    // Hangs a stop on an order that already waits in the book, and it takes the place of the
    // earlier stop at 1.04.
    const auto other = commands().createEntryOrder(entry(MarketSide::SELL, 1.045));
    commands().initSecondaryELSOrder(other, id, PegBaseType::Undefined);
    ASSERT_EQ(run(other), "");
    EXPECT_DOUBLE_EQ(order(id)->stop(), 1.045);
    move(1.0499);
    loop.advance(5s);
    EXPECT_DOUBLE_EQ(position()->stop(), 1.045);
    // The buy opens at 1.0499 + 0.00006 = 1.04996, and 60 pips more give 1.05596.
    EXPECT_DOUBLE_EQ(position()->limit(), 1.05596);
}

TEST_F(BrokerClient, DealsInWholePositions) {
    for (int i = 0; i < 2; ++i) ASSERT_EQ(run(commands().openTrade(market())), "");
    // Selling closes a bought position: at 1.09, below the market, the order acts as stop, and at
    // 1.12 as limit. Both apply to the two trades together and show in the summary row.
    ASSERT_EQ(run(commands().createNetEntryOrder(
                  {tradersAccount, euroDollar, MarketSide::SELL, 1.09, CloseOrderType::Stop})),
              "");
    ASSERT_EQ(run(commands().createNetEntryOrder(
                  {tradersAccount, euroDollar, MarketSide::SELL, 1.12, CloseOrderType::Limit})),
              "");
    const auto summary = std::dynamic_pointer_cast<model::Summary>(
        tables().mainGroup().getTable(model::TableType::Summary)->getRow(0));
    EXPECT_DOUBLE_EQ(summary->netStop(), 1.09);
    EXPECT_DOUBLE_EQ(summary->netLimit(), 1.12);
    // An amount of 0 closes the whole position. The net stop and limit have nothing left to close
    // and must go too.
    ASSERT_EQ(run(commands().createNetCloseOrder({tradersAccount, euroDollar, MarketSide::SELL, 1.09994, 0,
                                                  ExecutionType::ATBEST, TimeInForceType::GTC})),
              "");
    EXPECT_EQ(tables().openPositions()->rows().length(), 0u);
    EXPECT_TRUE(book.orders().empty());
}

TEST_F(BrokerClient, AcceptsARequote) {
    // Has to be set before the order is sent: the dealer will answer after 2 seconds with a rate 2
    // pips worse, 1.10006 + 0.0002 = 1.10026.
    broker.dealer().intervene({broker::Dealer::Answer::Kind::requote, 2s, 2});
    // The command is complete as soon as the broker has taken the order; the order itself still
    // waits for the dealer.
    ASSERT_EQ(run(commands().openTrade(market())), "");
    const auto id = book.orders().front().id;
    EXPECT_EQ(order(id)->status(), "Pending");
    loop.advance(4s);
    EXPECT_EQ(order(id)->status(), "Requoted");
    EXPECT_DOUBLE_EQ(order(id)->rate(), 1.10026);
    EXPECT_EQ(order(id)->lifetime(), broker::Dealer::requoteLifetime);
    // Accepting opens the trade at the offered rate and not at the one first asked for.
    ASSERT_EQ(run(commands().acceptOrder(id)), "");
    EXPECT_DOUBLE_EQ(position()->open(), 1.10026);
}

TEST_F(BrokerClient, FollowsInstrumentsWritesMailsAndChangesThePassword) {
    ASSERT_EQ(run(commands().changeSubscription("GBP/NZD", 0)), "");
    const auto offer = tables().mainGroup().get<model::OffersTable>()->findOffer("GBP/NZD");
    EXPECT_TRUE(offer->subscribed());
    // The text holds characters with a meaning in XML and in encoded requests, and it has to come
    // back unchanged within the answer.
    ASSERT_EQ(run(commands().sendMessage("desk", "Is 5% < 6%; or not?", 1, 2, "A question")), "");
    const auto messages = tables().messages();
    ASSERT_EQ(messages->rows().length(), 1u);
    EXPECT_EQ(messages->getRow(0)->getString("subject"), "Re: A question");
    EXPECT_NE(messages->getRow(0)->getString("text").find("Is 5% < 6%"), std::string::npos);
    ASSERT_EQ(run(commands().changePassword("practice", "secret")), "");
    // Read from the broker's own list of users, since a completed command alone would not prove
    // the change.
    EXPECT_EQ(broker.users().find("trader")->password, "secret");
    ASSERT_EQ(run(commands().getLeverageProfiles()), "");
}

}  // namespace
