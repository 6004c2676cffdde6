// The vorn and vorn2 sessions against servers that say what the practice broker never does.
#include <gmock/gmock.h>

#include <chrono>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "base/ByteArray.h"
#include "base/Context.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/commands/Parties.h"
#include "model/offer/Offer.h"
#include "model/tables/Table.h"
#include "net/login/TradingPlatformFactory.h"
#include "net/rtmp/fakes/FakeRtmpServer.h"
#include "net/session/ICommandFactory.h"
#include "net/session/remote/CommandResponse.h"
#include "net/vorn/fakes/ServerSimulator.h"

namespace net {

namespace {

using namespace std::chrono_literals;

class ScriptedServer : public testing::Test {
protected:
    ScriptedServer() {
        base::ResourceManager::instance().setText("en_US", "fxrvTextResources", "IDERRORA_20104", "unknown");
    }

    void logIn(const std::string& family) {
        platform = TradingPlatformFactory::create(family, {loop, http, sockets});
        session = platform->createSession(nullptr);
        for (const auto& type : {serverFault, authenticationFailed, reconnectFailed}) {
            session->keep(session->subscribe(
                type, [this](auto& event) { events += std::string(event.type()) + " " + event.text + ";"; }));
        }
        session->connect({"rtmp://host/app", "vorn-encoding=xml", "Demo", family, "App", "1"});
        loop.advance(1ms);
        session->login(std::make_shared<AuthenticationParams>("me", "secret"));
    }
    void forgetSession() {
        session.reset();
        loop.advance(1ms);
        server.clients.clear();
        events.clear();
    }
    // The root names and request ids of what was sent since the last call.
    std::string takeRequests() {
        loop.advance(1ms);
        std::string text;
        for (const auto& call : std::exchange(server.clients.front()->calls, {})) {
            if (call.method == "connect") continue;
            const auto& request = requests.emplace_back(*base::XmlNode::parse(call.arguments.at(0).toText()));
            text += std::string(request->name()) + " " + request->attribute("RequestId") + ";";
        }
        return text;
    }
    void say(const std::string& text) {
        auto& connection = server.clients.front()->connection;
        if (platform->id() == "rtmp2") {
            connection.call("receive", {std::make_shared<base::ByteArray>(text)});
        } else {
            connection.call("onTrade", {text});
        }
        loop.advance(1ms);
    }
    void startVorn() {
        logIn("rtmp");
        answerVornLogin();
    }
    void answerVornLogin() {
        say("<LoginResp RequestId='_0' SessionId='S1'><Session PriceChannel='rtmp://prices/' "
            "UserKind='Customer'/></LoginResp>");
        say("<MessageBunch><SysConfigMsg/><OrderMsg Op='I' OrderId='9' AccountId='7'/></MessageBunch>");
        say("<AccountMsg Op='I' AccountId='7'/>");
        EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::Initializing);
        say("<SysConfigMsg><Prop name='SERVER_TIME' value='01022015103000'/></SysConfigMsg>");
        say("<SubscrListResp><Pair BRIXASymId='1' Symbol='EUR/USD'/></SubscrListResp>");
    }
    ICommandFactory::Command send(ICommandFactory::Command command) {
        session->sendCommand(command);
        takeRequests();
        return command;
    }
    std::string lastId() const { return " RequestId='" + requests.back()->attribute("RequestId") + "' "; }
    void simulateLastRequest() {
        vorn::ServerSimulator::getInstance().generateResponse({"", {requests.back()}},
                                                              static_cast<vorn::VORNTradingSession&>(*session));
    }

    base::Context context;
    base::SimulatedLoop loop;
    base::FakeHttpClient http{loop};
    base::FakeSockets sockets{loop};
    rtmp::FakeRtmpServer server{sockets};
    std::vector<base::XmlNodeRef> requests;
    std::string events;
    std::shared_ptr<ITradingPlatform> platform;
    std::shared_ptr<ITradingSession> session;
};

TEST_F(ScriptedServer, anyUnknownSchemeMeansVorn) {
    for (const auto& [scheme, id] :
         {std::pair{"quil", "quil"}, {"rtmp2", "rtmp2"}, {"rtmp", "rtmp"}, {"rtmps", "rtmp"}, {"", "rtmp"}}) {
        EXPECT_EQ(TradingPlatformFactory::create(scheme, {loop, http, sockets})->id(), id);
    }
}

TEST_F(ScriptedServer, vornStartsInItsOrderAndPingsOnceItIsComplete) {
    startVorn();
    EXPECT_EQ(server.clients.front()->application, "app/trading");
    EXPECT_EQ(takeRequests(), "Login _0;SessionInitMsg S1_1;SubscrList S1_2;Ping S1_3;");
    EXPECT_EQ(session->priceChannelStatus(), TransportStatus::Initialized);
    EXPECT_EQ(session->userKind(), model::UserKind::Customer);
    EXPECT_EQ(server.last().calls.back().method, "StartStandard");
    loop.advance(30s);
    EXPECT_EQ(takeRequests(), "Ping S1_4;");
    EXPECT_EQ(session->serverTime().fields().second, 30);
    loop.advance(20min);
    EXPECT_EQ(events, "");  // although the start-up command itself was never answered

    takeRequests();
    session.reset();
    EXPECT_TRUE(takeRequests().starts_with("Terminate"));
}

// Each step waits for the next of these answers. Only the trader's choice may take any time.
TEST_F(ScriptedServer, aStepOfTheLoginWithoutItsAnswerEndsTheLogin) {
    const std::vector<const char*> answers[] = {
        {"<LoginResp RequestId='_0' SessionId='S1'><Session PriceChannel='rtmp://prices/'/></LoginResp>",
         "<AccountMsg Op='I' AccountId='7'/>", "<SysConfigMsg/>"},
        {"<LoginResp SessionId='' RequestId='_0' Executed='1' NewSession='S1' PriceChannel='rtmp://prices/'/>",
         "<GetOrdersResp SessionId='S1' RequestId='S1_1' Executed='1'/>"},
    };
    for (const auto& family : answers) {
        for (std::size_t given = 0; given <= family.size(); ++given) {
            SCOPED_TRACE(given);
            forgetSession();
            logIn(&family == answers ? "rtmp" : "rtmp2");
            for (std::size_t i = 0; i < given; ++i) say(family[i]);
            loop.advance(29s);
            EXPECT_EQ(events, "");
            loop.advance(12s);
            EXPECT_EQ(events, "ServerFault The server did not answer in time;");
            EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::Disconnected);
        }
    }
    forgetSession();
    logIn("rtmp");
    say("<LoginResp RequestId='_0'><TradingSystems><TradingSystem ID='a'/><TradingSystem "
        "ID='b'/></TradingSystems></LoginResp>");
    loop.advance(1h);
    EXPECT_EQ(events, "");
    EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::SessionSelect);
}

// The line stays alive, so only the missing answer tells. That is no refusal of the login.
TEST_F(ScriptedServer, anUnreadableAnswerToTheLoginIsAFaultOfTheConnection) {
    for (const auto* family : {"rtmp", "rtmp2"}) {
        SCOPED_TRACE(family);
        logIn(family);
        say("<LoginResp RequestId='_0' Name='A");
        for (int i = 0; i < 12; ++i) {
            loop.advance(5s);
            say("<Nothing/>");
        }
        EXPECT_THAT(events, testing::HasSubstr("The server did not answer in time"));
        EXPECT_THAT(events, testing::Not(testing::HasSubstr("unknown")));
        forgetSession();
    }
}

TEST_F(ScriptedServer, vornWaitsNoLongerForItsInstrumentsWhileThePriceServerIsDown) {
    sockets.server = [usual = sockets.server](auto client) {
        if (client->address.host == "prices")
            return client->close(base::Error{base::httpError::network, "Refused"});
        usual(client);
    };
    logIn("rtmp");
    say("<LoginResp RequestId='_0' SessionId='S1'><Session PriceChannel='rtmp://prices/'/></LoginResp>");
    say("<AccountMsg Op='I' AccountId='7'/>");
    say("<SysConfigMsg/>");
    loop.advance(29s);
    EXPECT_EQ(events, "");
    loop.advance(12s);
    EXPECT_EQ(events, "ServerFault The server did not answer in time;");
}

TEST_F(ScriptedServer, vornCommandsEndByTheirAnswerOrTimeOut) {
    startVorn();
    auto& commands = platform->commandFactory();
    const auto order = session->dataModel().orders()->getRow(0);
    const auto completed = send(commands.deleteOrder(order));
    say("<OrderResp" + lastId() + "OrderId='9'/>");
    EXPECT_EQ(std::dynamic_pointer_cast<CommandResponse>(completed->response())->getParameter("orderId"), "9");

    const auto refused = send(commands.deleteOrder(order));
    say("<OrderResp" + lastId() +
        "><ErrorMessage ErrorCode='5'><Message>A</Message><Message>B</Message></ErrorMessage></OrderResp>");
    EXPECT_EQ(refused->status(), model::CommandStatus::PROCESSING) << "the tables may follow";
    loop.advance(RemoteTradingSession::TABLE_DELAY);
    EXPECT_EQ(refused->error(), (model::TradingError{5, "A B"}));

    const auto unanswered = send(commands.deleteOrder(order));
    session->sendCommand(unanswered);
    session->sendCommand(completed);
    EXPECT_EQ(takeRequests(), "");
    loop.advance(599s);
    EXPECT_EQ(unanswered->status(), model::CommandStatus::PROCESSING);
    loop.advance(11s);
    EXPECT_EQ(unanswered->error()->message, "unknown");

    EXPECT_EQ(send(commands.changeSubscription("EUR/USD", 1))->status(), model::CommandStatus::COMPLETED);
    EXPECT_FALSE(session->dataModel().offers()->getRow(0)->getBoolean("subscribed"));
    say("<broken");
    EXPECT_TRUE(events.starts_with("ServerFault"));
}

// It waits for the tables, which will not follow any more.
TEST_F(ScriptedServer, vornReportsARefusalOnceWhenTheSessionEnds) {
    const std::function<void()> endings[] = {
        [this] { server.clients.front()->drop(); },
        [this] { session->logout(); },
        [this] { session.reset(); },
        [this] { session->forceReconnect(); },
    };
    for (const auto& end : endings) {
        SCOPED_TRACE(&end - endings);
        startVorn();
        const auto refused = platform->commandFactory().deleteOrder(session->dataModel().orders()->getRow(0));
        std::string failures;
        const auto failed = refused->addStatusListener(
            model::CommandStatus::FAILED, [&](auto& event) { failures += event.command->error()->message + ";"; });
        send(refused);
        say("<OrderResp" + lastId() +
            "><ErrorMessage ErrorCode='5'><Message>A</Message></ErrorMessage></OrderResp>");
        EXPECT_EQ(failures, "");
        end();
        loop.advance(1ms);
        EXPECT_EQ(failures, "A;");
        loop.advance(1min);
        EXPECT_EQ(failures, "A;");
        forgetSession();
        requests.clear();
    }
}

// Whoever never answers, not even pings, may just have nothing to say. But an order must not wait for ten minutes.
TEST_F(ScriptedServer, anOrderEndsSoonWhenNothingAtAllComes) {
    logIn("rtmp");
    server.clients.front()->line->received = [](auto) {};
    answerVornLogin();
    const auto unanswered = send(platform->commandFactory().deleteOrder(session->dataModel().orders()->getRow(0)));
    for (int i = 0; i < 5; ++i) {
        loop.advance(60s);
        EXPECT_EQ(unanswered->status(), model::CommandStatus::PROCESSING);
        say("<Nothing/>");
    }
    loop.advance(81s);
    ASSERT_EQ(unanswered->status(), model::CommandStatus::FAILED);
    EXPECT_EQ(unanswered->error()->message, "unknown");
    EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::Initialized);
}

// Not everything that is missing after the login has gone.
TEST_F(ScriptedServer, vornTrustsItsTablesWhenTheirRowsHaveCome) {
    const struct {
        const char* message;
        base::Loop::Milliseconds readyAfter;
    } cases[] = {
        {"<MessageBunch><OrderMsg Op='I' OrderId='9'/></MessageBunch>", 1ms},
        {"<MessageBunch><AccountMsg Op='U' AccountId='7'/></MessageBunch>", 1500ms},
        {"<TradeMsg Op='I' Ticket='9'/>", 500ms},
        {"<OrderMsg Op='U' OrderId='9'/>", 4000ms},  // a trailing stop can change all the time
        {"<Nothing/>", 4000ms},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.message);
        logIn("rtmp");
        say("<LoginResp RequestId='_0' SessionId='S1'><Session PriceChannel='rtmp://prices/'/></LoginResp>");
        say("<AccountMsg Op='I' AccountId='7'/>");
        say("<SysConfigMsg/>");
        EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::Initialized);
        const auto status = [this] { return session->dataModel().openPositions()->status(); };
        loop.advance(1s);
        EXPECT_EQ(status(), model::TableStatus::Loading);
        say(each.message);
        if (each.readyAfter > 10ms) {
            loop.advance(each.readyAfter - 10ms);
            EXPECT_EQ(status(), model::TableStatus::Loading);
        }
        loop.advance(10ms);
        EXPECT_EQ(status(), model::TableStatus::Ready);
        forgetSession();
    }
}

TEST_F(ScriptedServer, vornMayTellTheUnitOfAmountsAfterTheTrades) {
    logIn("rtmp");
    say("<LoginResp RequestId='_0' SessionId='S1'><Session PriceChannel='rtmp://prices/'/></LoginResp>");
    say("<AccountMsg Op='I' AccountId='7'/>");
    say("<TradeMsg Op='I' Ticket='1' AccountId='7' OfferId='1' Side='B' Lots='10000' Open='1.1'/>");
    say("<CloseTradeMsg Op='I' Ticket='2' AccountId='7' OfferId='1' Side='B' Lots='10000' OpenRate='1.1' "
        "CloseRate='1.1025'/>");
    say("<SysConfigMsg><Prop name='BASE_UNIT_SIZE' value='1000'/></SysConfigMsg>");
    say("<SubscrListResp><Pair BRIXASymId='1' Symbol='EUR/USD' Precision='5' PointSize='0.0001' BidPx='1.101' "
        "AskPx='1.102'/></SubscrListResp>");
    EXPECT_EQ(session->dataModel().openPositions()->getRow(0)->getNumber("pl"), 100);
    EXPECT_EQ(session->dataModel().closedPositions()->getRow(0)->getNumber("pl"), 250);
}

TEST_F(ScriptedServer, oneBadTextHidesNoRow) {
    startVorn();
    say("<MessageBunch><MailMsg Op='I' Id='7' Subject='Profit & loss \x01'/>"
        "<TradeMsg Op='I' Ticket='9' AccountId='7'/></MessageBunch>");
    EXPECT_EQ(session->dataModel().openPositions()->rowCount(), 1u);
    EXPECT_EQ(events, "");
    say("<MessageBunch><TradeMsg Op='I' Ticket='10'");
    EXPECT_EQ(session->dataModel().openPositions()->status(), model::TableStatus::Incomplete);
}

TEST_F(ScriptedServer, vorn2LogsInWithoutATableThatCannotBeRead) {
    logIn("rtmp2");
    say("<LoginResp SessionId='' RequestId='_0' Executed='1' NewSession='S1' PriceChannel='rtmp://prices/'/>");
    say("<GetOrdersResp SessionId='S1' RequestId='S1_1' Executed='1'/>");
    say("<GetTradesResp SessionId='S1' RequestId='S1_2' Exec");
    say("<GetClosedTradesResp SessionId='S1' RequestId='S1_3' Executed='1'/>");
    for (int i = 0; i < 8; ++i) {
        loop.advance(5s);
        say("<Nothing/>");
    }
    EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::Initialized) << events;
    EXPECT_EQ(session->dataModel().openPositions()->status(), model::TableStatus::Incomplete);
}

TEST_F(ScriptedServer, vornMayRefuseAListOfInstrumentsThatNobodyAskedFor) {
    startVorn();
    say("<SubscrListResp><ErrorMessage ErrorCode='5'><Message>Too many</Message></ErrorMessage></SubscrListResp>");
    EXPECT_EQ(events, "");
}

TEST_F(ScriptedServer, vornChoosesTheOnlyTradingSystemOnce) {
    logIn("rtmp");
    for (const auto* id : {"_0", "_1"}) {
        EXPECT_EQ(takeRequests(), "Login " + std::string(id) + ";");
        say("<LoginResp" + lastId() + "><TradingSystems><TradingSystem ID='only'/></TradingSystems></LoginResp>");
    }
    EXPECT_EQ(requests.back()->attribute("TradingSystem"), "only");
    EXPECT_EQ(takeRequests(), "");
    EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::SessionSelect);
}

TEST_F(ScriptedServer, theSimulatorOffersTradingSystemsAndNumbersGroups) {
    logIn("rtmp");
    takeRequests();
    simulateLastRequest();
    ASSERT_EQ(session->availableSessions().size(), 4u);
    EXPECT_EQ(session->availableSessions()[1].getParameter("PinCode"), "Y");
    session->selectSession(session->availableSessions()[1], "1234");
    EXPECT_EQ(takeRequests(), "Login _1;");
    EXPECT_EQ(requests.back()->attribute("TradingSystem"), "u10r1_id");

    say("<LoginResp RequestId='_1' SessionId='S1'><Session/></LoginResp>");
    say("<OrderMsg Op='I' OrderId='9'/>");
    for (const int group : {1, 2}) {
        const auto bunch = platform->commandFactory().createOCOBulk();
        for (const auto* id : {"9", "unknown"}) bunch->addCommand(platform->commandFactory().addOrderToOCO(id, 0));
        session->sendBunch(bunch);
        takeRequests();
        simulateLastRequest();
        EXPECT_EQ(bunch->status(), model::CommandStatus::COMPLETED);
        EXPECT_EQ(session->dataModel().orders()->getRow(0)->getInt("ocoBulkId"), group);
    }
}

TEST_F(ScriptedServer, vornKeepsEachPartialCloseOfATicket) {
    startVorn();
    say("<CloseTradeMsg Op='I' Ticket='5' AccountId='7'/>");
    say("<CloseTradeMsg Op='I' Ticket='5' AccountId='7'/>");
    EXPECT_EQ(session->dataModel().closedPositions()->rowCount(), 2u);
}

// A profile has one row for each instrument.
TEST_F(ScriptedServer, vornChangesTheLeverageProfileOfTheRightInstrument) {
    startVorn();
    const auto sayMargin = [this](const std::string& operation, const std::string& offerId,
                                  const std::string& margin) {
        say("<AccountPropertiesMsg ALPID='P' Op='" + operation + "' OfferId='" + offerId + "' UsedMargin='" +
            margin + "'/>");
    };
    const auto margins = [this] {
        std::string text;
        for (const auto& row : session->dataModel().leverageProfiles()->rows().all())
            text += row->getString("offerId") + " " + base::toText(row->getInt("MMR")) + ";";
        return text;
    };
    for (const auto* margin : {"300", "400"}) {  // a second insert replaces the first
        for (const auto* offerId : {"1", "2"}) sayMargin("I", offerId, margin);
    }
    sayMargin("U", "2", "600");
    sayMargin("U", "3", "700");
    EXPECT_EQ(margins(), "1 400;2 600;");
    sayMargin("D", "2", "");
    sayMargin("D", "3", "");
    EXPECT_EQ(margins(), "1 400;");
    say("<AccountPropertiesMsg ALPID='P' Op='D'/>");
    EXPECT_EQ(margins(), "");
}

TEST_F(ScriptedServer, vornClosesThePricesAfterAnErrorOfTheTradingConnection) {
    startVorn();
    const auto prices = server.last().line;
    ASSERT_TRUE(prices->open());
    server.clients.front()->connection.sendStatus({"NetConnection.Call.Failed", "error"});
    loop.advance(1ms);
    EXPECT_FALSE(prices->open());
}

TEST_F(ScriptedServer, vorn2IgnoresMessageTypesThatItDoesNotUse) {
    logIn("rtmp2");
    say("<SessionMsg SessionId='S1' Op='U'/>");
    EXPECT_EQ(events, "");
    say("<NoSuchType/>");
    EXPECT_TRUE(events.starts_with("ServerFault"));
}

TEST_F(ScriptedServer, vorn2TakesNoStrayRefusalForAGrantedLogin) {
    logIn("rtmp2");
    say("<LoginResp SessionId='' Executed='0' Err='No'/>");
    EXPECT_EQ(takeRequests(), "LoginReq _0;");
    EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::Authenticating);
}

TEST_F(ScriptedServer, vorn2StartsUpAgainAfterASecondLoginAnswer) {
    logIn("rtmp2");
    for (int i = 0; i < 2; ++i)
        say("<LoginResp SessionId='' RequestId='_0' Executed='1' NewSession='S1' PriceChannel='rtmp://prices/'/>");
    takeRequests();
    std::erase_if(requests, [](const auto& request) { return request->name() == "Ping"; });
    ASSERT_EQ(requests.size(), 7u);
    for (std::size_t i = 1; i < requests.size(); ++i) {
        EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::Initializing);
        say("<" + std::string(requests[i]->name()) + "Resp SessionId='S1' Executed='1' RequestId='" +
            requests[i]->attribute("RequestId") + "'/>");
    }
    EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::Initialized);
}

TEST_F(ScriptedServer, vorn2IsInitializedByItsLastStartUpAnswer) {
    logIn("rtmp2");
    say("<LoginResp SessionId='' RequestId='_0' Executed='1' NewSession='S1' PriceChannel='rtmp://prices/'/>");
    EXPECT_EQ(takeRequests(), "LoginReq _0;GetOrders S1_1;GetTrades S1_2;GetClosedTrades S1_3;Ping S1_4;");
    say("<GetOrdersResp SessionId='S1' RequestId='S1_1' Executed='1'/>");
    say("<GetClosedTradesResp SessionId='S1' RequestId='S1_3' Executed='1'/>");
    // An update that names a request is no answer to it.
    say("<TradeMsg SessionId='S1' RequestId='S1_2' MsgId='1' Fragment='S' Op='I' Type='M' Timestamp='0'><Trades "
        "TradeID='1'/></TradeMsg>");
    EXPECT_EQ(session->dataModel().openPositions()->rowCount(), 1u);
    EXPECT_EQ(server.clients.size(), 1u);
    say("<GetTradesResp SessionId='S1' RequestId='S1_2' Executed='1'/>");
    EXPECT_EQ(session->tradingChannelStatus(), TransportStatus::Initialized);
    EXPECT_EQ(session->priceChannelStatus(), TransportStatus::Initialized);
    EXPECT_EQ(events, "");
}

TEST_F(ScriptedServer, theEcnSessionAsksForTheOrdersOfVisibleAccountsAndLetsOffersExpire) {
    model::Parties::instance().isECNExecution = true;
    logIn("rtmp2");
    say("<LoginResp SessionId='' RequestId='_0' Executed='1' NewSession='S'><Accounts AccountID='1' Kind='32'/>"
        "<Accounts AccountID='2' Kind='38'/><Accounts AccountID='3'/></LoginResp>");
    EXPECT_EQ(takeRequests(),
              "LoginReq _0;GetECNOrders S_1;GetECNOrders S_2;GetTrades S_3;GetClosedTrades S_4;Ping S_5;");
    EXPECT_EQ(requests[2]->attribute("AccountID"), "3");
    EXPECT_EQ(model::Offer::expirationTimeout(), 40s);
    say("<GetTradesResp SessionId='S' RequestId='S_3' Executed='0' Err='No table'/>");
    EXPECT_EQ(events, "ServerFault No table;");
    session->logout();
    EXPECT_EQ(model::Offer::expirationTimeout(), 0s);
}

TEST_F(ScriptedServer, offersDoNotExpireInTheSessionAfterADroppedEcnSession) {
    model::Parties::instance().isECNExecution = true;
    logIn("rtmp2");
    session.reset();
    logIn("rtmp");
    EXPECT_EQ(model::Offer::expirationTimeout(), 0s);
}

TEST_F(ScriptedServer, aMalformedCallIsAnAsynchronousError) {
    logIn("rtmp2");
    int code = 0;
    session->keep(session->subscribe(serverFault, [&](auto& event) { code = event.code; }));
    server.last().sendMalformedCall();
    loop.advance(1ms);
    EXPECT_TRUE(
        events.starts_with("ServerFault Trading Connection's ASYNC_ERROR event.  Details:\ntypeasyncError\n"))
        << events;
    EXPECT_EQ(code, 50);
}

TEST_F(ScriptedServer, aRefusedConnectionIsAFaultWithItsStatus) {
    server.refuse = [](auto&) { return rtmp::Status{"NetConnection.Connect.Rejected", "error"}; };
    logIn("rtmp2");
    EXPECT_TRUE(events.starts_with(
        "ServerFault Trading Connection's NET_STATUS event:\nCode = NetConnection.Connect.Rejected;"))
        << events;
}

TEST_F(ScriptedServer, theServersReasonIsToldAsItsOwn) {
    std::string reasons;
    const auto listen = [&] {
        session->keep(session->subscribe(
            serverFault, [&](auto& event) { reasons += event.isServersText ? event.text + ";" : "none;"; }));
    };
    for (const auto* family : {"rtmp", "rtmp2"}) {
        SCOPED_TRACE(family);
        const rtmp::Status locked{"NetConnection.Connect.Rejected", "error", "Your account is locked."};
        logIn(family);
        listen();
        server.clients.front()->connection.sendStatus(locked);
        loop.advance(1ms);
        forgetSession();

        logIn(family);
        listen();
        server.clients.front()->drop();
        loop.advance(1ms);
        forgetSession();
    }
    EXPECT_EQ(reasons, "Your account is locked.;none;Your account is locked.;none;");
}

}  // namespace

}  // namespace net
