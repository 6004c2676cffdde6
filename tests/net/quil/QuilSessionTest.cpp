// The session with a quil server, against the practice broker under a simulated clock.
#include <gtest/gtest.h>

#include <array>
#include <random>
#include <set>

#include "base/Context.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "broker/quil/Server.h"
#include "model/FXDataModel.h"
#include "model/TableGroup.h"
#include "model/offer/OffersTable.h"
#include "model/order/OpenPosition.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingSession.h"
#include "net/session/TradingConnector.h"

namespace net::quil {

using namespace std::chrono_literals;

class QuilSessionTest : public testing::Test {
protected:
    QuilSessionTest() {
        for (const auto* id : {"MsgCommandNotSent", "IDERRORA_20104"}) {
            base::ResourceManager::instance().setText("en_US", "fxrvTextResources", id, id);
        }
        for (const auto& type : {connector::selectSession, connector::authenticationFailed,
                                 connector::connectionFailed, connector::connectionSucceeded}) {
            connector.keep(connector.subscribe(type, [this](TradingConnectorEvent& event) {
                told += std::string(event.type()) + (event.errorCode ? " " + std::to_string(event.errorCode) : "") +
                        ";";
            }));
        }
    }

    void choose(const std::string& name, const std::string& pin = {}) {
        for (const auto& each : connector.sessionList()) {
            if (each.name == name) return connector.selectSession(TradingSessionDesc(each), pin);
        }
    }
    std::string takeTold(base::Loop::Milliseconds time = 5s) {
        loop.advance(time);
        return std::exchange(told, {});
    }
    ITradingSession& logIn(const std::string& name = "Practice", const std::string& user = "several") {
        connector.connect("http://broker/", "Demo", std::make_shared<AuthenticationParams>(user, "practice"));
        loop.advance(1s);
        choose(name, "1234");
        EXPECT_EQ(takeTold(), "selectSession;connectionSucceeded;");
        return *connector.session();
    }
    ICommandFactory& commands() { return connector.platform()->commandFactory(); }

    ICommandFactory::Command buy(const std::string& symbol = "EUR/USD") {
        auto& model = connector.session()->dataModel();
        const auto accountId = model.accounts()->getRow(0)->getString("accountId");
        const auto offer = model.mainGroup().get<model::OffersTable>()->findOffer(symbol);
        MarketOrderTerms terms;
        terms.accountId = accountId;
        terms.symbol = symbol;
        terms.side = model::MarketSide::BUY;
        terms.rate = offer->buy();
        terms.amount = offer->tradingUnitSize();
        terms.execution = model::ExecutionType::ATBEST;
        terms.timeInForce = model::TimeInForceType::GTC;
        return commands().openTrade(terms);
    }

    base::Context context;
    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    base::FakeHttpClient http{loop, broker.server()};
    base::FakeSockets sockets{loop, broker.sockets()};
    std::string told;
    TradingConnector connector{{loop, http, sockets}, "test", "1.0"};
};

TEST_F(QuilSessionTest, aWrongPinCanBeCorrected) {
    connector.connect("http://broker/", "Demo", std::make_shared<AuthenticationParams>("several", "practice"));
    loop.advance(1s);
    choose("With PIN", "1;x=2");
    EXPECT_EQ(takeTold(), "selectSession;authenticationFailed 20164;");
    choose("With PIN", "1234");
    // The session lists none itself, so the choice from the descriptor counts on.
    connector.session()->selectSession(*connector.session()->selectedSession(), "1234");
    EXPECT_EQ(takeTold(), "connectionSucceeded;");
}

TEST_F(QuilSessionTest, refusesDealers) {
    connector.connect("http://broker/", "Demo", std::make_shared<AuthenticationParams>("dealer", "practice"));
    loop.advance(1s);
    choose("Practice");
    EXPECT_EQ(takeTold(), "selectSession;connectionFailed 3;");
    EXPECT_EQ(connector.session()->tradingChannelStatus(), TransportStatus::Disconnected);
}

TEST_F(QuilSessionTest, logsInFastAndFillsTheRestAfterwards) {
    broker.market().setMoving(false);
    connector.keep(connector.subscribe(connector::hostsLoaded, [this](auto&) {
        connector.session()->setUseFastLogin(true);
        connector.session()->keep(connector.session()->subscribe(statusUpdate, [this](auto&) {
            if (connector.session()->tradingChannelStatus() != TransportStatus::Initialized || !told.empty())
                return;
            told += connector.session()->dataModel().closedPositions()->status() == model::TableStatus::Loading
                        ? "early;"
                        : "late;";
        }));
    }));
    connector.connect("http://broker/", "Demo", std::make_shared<AuthenticationParams>("several", "practice"));
    loop.advance(1s);
    told.clear();
    choose("Polled");
    EXPECT_EQ(takeTold(), "early;connectionSucceeded;");
    for (const auto& table : connector.session()->dataModel().mainGroup().tables()) {
        EXPECT_EQ(table->status(), model::TableStatus::Ready) << table->transportName();
    }
}

TEST_F(QuilSessionTest, aSessionThatEndsDuringTheLoginFailsIt) {
    broker.quil().setSendsTablesWithLogin(false);
    for (const auto* reason : {"ORA-20103: expired", "ORA-20175: shutdown", "ORA-20176: login again"}) {
        TradingConnector login({loop, http, sockets}, "test", "1.0");
        login.keep(login.subscribe(connector::selectSession,
                                   [&](auto&) { login.selectSession(login.sessionList().front()); }));
        login.keep(login.subscribe(connector::hostsLoaded, [&](auto&) {
            login.session()->keep(login.session()->subscribe(statusUpdate, [&](auto&) {
                if (login.session()->tradingChannelStatus() == TransportStatus::Initializing)
                    broker.quil().endSessions(reason);
            }));
        }));
        login.keep(login.subscribe(connector::connectionFailed, [this](auto&) { told += "failed;"; }));
        login.connect("http://broker/", "Demo", std::make_shared<AuthenticationParams>("several", "practice"));
        EXPECT_EQ(takeTold(), "failed;") << reason;
    }
}

TEST_F(QuilSessionTest, everyCommandEndsWhenTheSessionDoes) {
    auto& session = logIn();
    std::string ends;
    std::vector<base::Subscription> subscriptions;
    const auto send = [&](const ICommandFactory::Command& command) {
        for (const auto status : {model::CommandStatus::COMPLETED, model::CommandStatus::FAILED}) {
            subscriptions.push_back(command->addStatusListener(status, [&](model::CommandStatusEvent& event) {
                ends += std::string(code(event.command->status())) + ";";
                EXPECT_NE(event.command->error().value_or(model::TradingError{0, "none"}).message, "");
            }));
        }
        session.sendCommand(command);
    };
    const auto late = buy();
    send(buy());
    loop.advance(3s);
    EXPECT_EQ(std::exchange(ends, {}), "completed;");
    send(buy());
    send(buy());
    session.logout();
    EXPECT_EQ(std::exchange(ends, {}), "failed;failed;");
    send(late);
    EXPECT_EQ(ends, "failed;");
}

// What the shell's monitor does: tables that could not be loaded are asked for again.
class QuilRecoveryTest : public QuilSessionTest {
protected:
    bool isWhole() {
        auto& session = *connector.session();
        bool whole = session.tradingChannelStatus() == TransportStatus::Initialized;
        for (const auto type :
             {model::TableType::Orders, model::TableType::OpenPositions, model::TableType::ClosedPositions}) {
            const auto status = session.dataModel().mainGroup().getTable(type)->status();
            whole = whole && status == model::TableStatus::Ready;
            if (status != model::TableStatus::Error) continue;
            const auto refresh = commands().refreshTable(type);
            if (const auto* command = std::get_if<ICommandFactory::Command>(&refresh))
                session.sendCommand(*command);
            if (const auto* bunch = std::get_if<ICommandFactory::Bunch>(&refresh)) session.sendBunch(*bunch);
        }
        return whole;
    }

    // Both as one line a record, in the order of their ids.
    std::set<std::string> theBook() {
        std::set<std::string> lines;
        const auto isMine = [this](const std::string& id) { return broker.book().account(id)->login == "several"; };
        for (const auto& each : broker.book().trades()) {
            if (isMine(each.accountId)) lines.insert("trade " + each.id + " at " + base::toFixed(each.open, 5));
        }
        for (const auto& each : broker.book().orders()) {
            if (isMine(each.accountId)) lines.insert("order " + each.id + " at " + base::toFixed(each.rate, 5));
        }
        for (const auto& each : broker.book().accounts()) {
            if (isMine(each.id))
                lines.insert("account " + each.id + " " + base::toFixed(double(each.balance) / 100, 2));
        }
        return lines;
    }
    std::set<std::string> theTables() {
        std::set<std::string> lines;
        auto& model = connector.session()->dataModel();
        const auto add = [&](const model::Table& table, const char* kind, const char* id, const char* number,
                             int digits) {
            for (const auto& row : table.rows().all()) {
                const auto line = kind + row->getString(id) + (digits == 2 ? " " : " at ");
                EXPECT_TRUE(lines.insert(line + base::toFixed(row->getNumber(number), digits)).second)
                    << "twice: " << line;
            }
        };
        add(*model.openPositions(), "trade ", "tradeId", "open", 5);
        add(*model.orders(), "order ", "orderId", "rate", 5);
        add(*model.accounts(), "account ", "accountId", "balance", 2);
        return lines;
    }
};

TEST_F(QuilRecoveryTest, afterEachLostConnectionTheTablesEqualTheBook) {
    using Kind = broker::Faults::Kind;
    auto& session = logIn("Polled");
    std::mt19937 random(7);
    const auto pick = [&](int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); };
    int reconnects = 0;
    session.keep(
        session.subscribe(loginProgress, [&](auto& event) { reconnects += event.text == "StAuthenticate"; }));
    std::map<const model::ITradingCommand*, int> ends;
    std::vector<ICommandFactory::Command> sent;
    std::vector<base::Subscription> subscriptions;

    for (int round = 0; round < 150; ++round) {
        if (session.tradingChannelStatus() == TransportStatus::Initialized && pick(2) == 0) {
            if (const auto command = buy()) {
                sent.push_back(command);
                for (const auto status : {model::CommandStatus::COMPLETED, model::CommandStatus::FAILED}) {
                    subscriptions.push_back(
                        command->addStatusListener(status, [&](auto& event) { ++ends[event.command.get()]; }));
                }
                session.sendCommand(command);
            }
        }
        if (pick(2) == 0 && !broker.book().trades().empty()) {
            const auto& trade = broker.book().trades()[pick(static_cast<int>(broker.book().trades().size()))];
            EXPECT_TRUE(broker.book().closeTrade(std::string(trade.id), trade.amount).ok());
        }
        loop.advance(std::chrono::milliseconds(pick(3000)));
        if (pick(3) > 0) broker.quil().endSessions("ORA-20176: Please log in again");
        constexpr std::array kinds{Kind::lostRequest, Kind::lostAnswer, Kind::halfBatch};
        broker.faults().next(kinds[pick(3)], pick(8));  // while it logs in again, or loads its tables
        loop.advance(std::chrono::milliseconds(pick(20000)));
        broker.faults().clear();
        broker.market().setMoving(false);
        for (int i = 0; i < 120 && !isWhole(); ++i) loop.advance(1s);
        loop.advance(10s);
        ASSERT_EQ(theTables(), theBook()) << "round " << round;
        broker.market().setMoving(pick(4) == 0);
    }
    session.logout();
    EXPECT_GT(reconnects, 80);
    EXPECT_GT(sent.size(), 50u);
    EXPECT_GT(broker.book().closedTrades().size(), 20u);
    for (const auto& command : sent) EXPECT_EQ(ends[command.get()], 1);
}

}  // namespace net::quil
