// The session with a quil server, against the practice broker under a simulated clock.
#include <algorithm>
#include <limits>

#include "base/Zlib.h"
#include "model/TradingProperties.h"
#include "model/tables/AccountTableGroup.h"
#include "model/tables/ITableGroupManager.h"
#include "net/quil/BrokerFixture.h"
#include "net/quil/trading/CommandFactory.h"

namespace net::quil {

using std::chrono_literals::operator""ms;

// The failure must leave the login open: the second choice goes on without another call of
// `connect`. The first PIN contains ";" and "=", the characters that separate parameters, and
// still has to end as an ordinary wrong PIN.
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

// The login gets as far as the choice of a session and fails only then, with code 3 and the
// trading channel closed again.
TEST_F(QuilSessionTest, refusesDealers) {
    connector.connect("http://broker/", "Demo", std::make_shared<AuthenticationParams>("dealer", "practice"));
    loop.advance(1s);
    choose("Practice");
    EXPECT_EQ(takeTold(), "selectSession;connectionFailed 3;");
    EXPECT_EQ(connector.session()->tradingChannelStatus(), TransportStatus::Disconnected);
}

TEST_F(QuilSessionTest, logsInFastAndFillsTheRestAfterwards) {
    broker.market().setMoving(false);
    // The session is reached from this event on, early enough to ask for the fast login before a
    // session is chosen.
    connector.keep(connector.subscribe(connector::hostsLoaded, [this](auto&) {
        connector.session()->setUseFastLogin(true);
        connector.session()->keep(connector.session()->subscribe(statusUpdate, [this](auto&) {
            // Only the first update with an initialized trading channel is noted. Anything already
            // in `told` would block that, which is why the test clears it before choosing.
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
    // The login may succeed while closed positions are still loading, but by now the remaining
    // tables must have been filled too.
    for (const auto& table : connector.session()->dataModel().mainGroup().tables()) {
        EXPECT_EQ(table->status(), model::TableStatus::Ready) << table->transportName();
    }
}

// The stages: loading the first tables, and loading orders and positions.
TEST_F(QuilSessionTest, aSessionThatEndsDuringTheLoginFailsIt) {
    // With the tables sent along with the login there would be no separate loading steps to
    // interrupt.
    broker.quil().setSendsTablesWithLogin(false);
    for (const auto stage : {model::TableType::ClosedPositions, model::TableType::Orders}) {
        // An established session reconnects after ORA-20176, but during the login even that reason
        // has to end in a failure.
        for (const auto* reason : {"ORA-20103: expired", "ORA-20175: shutdown", "ORA-20176: login again"}) {
            // A new connector for each of the six combinations, so no state is carried from one
            // failed login to the next.
            TradingConnector login({loop, http, sockets}, "test", "1.0");
            login.keep(login.subscribe(connector::selectSession, [&](auto&) {
                login.selectSession(*std::ranges::find(login.sessionList(), "Polled", &TradingSessionDesc::name));
            }));
            login.keep(login.subscribe(connector::hostsLoaded, [&](auto&) {
                auto* table = login.session()->dataModel().mainGroup().getTable(stage);
                // Ends the session whenever this table changes its status, first when it starts to
                // load.
                login.keep(
                    table->subscribe(model::tableStatusChange, [&](auto&) { broker.quil().endSessions(reason); }));
            }));
            login.keep(login.subscribe(connector::connectionFailed, [this](auto&) { told += "failed;"; }));
            login.keep(login.subscribe(connector::connectionSucceeded, [this](auto&) { told += "succeeded;"; }));
            login.connect("http://broker/", "Demo", std::make_shared<AuthenticationParams>("several", "practice"));
            // Exactly one event is expected: no second failure and no success after it.
            EXPECT_EQ(takeTold(), "failed;") << reason;
        }
    }
}

TEST_F(QuilSessionTest, survivesASecondEndAtAnyMomentOfAReconnect) {
    broker.market().setMoving(false);
    auto& session = logIn();
    session.setUseFastLogin(true);
    broker.prices().setLag(1s);
    // The second end comes 0 to 7.5 seconds after the first, in steps of half a second, so it
    // meets the reconnect at different stages. The lag of the prices stretches that time. The same
    // session goes through all 16 rounds.
    for (int delay = 0; delay < 8000; delay += 500) {
        broker.quil().endSessions("ORA-20176: Please log in again");
        loop.advance(std::chrono::milliseconds(delay));
        broker.quil().endSessions("ORA-20176: Please log in again");
        loop.advance(30s);
        ASSERT_EQ(session.tradingChannelStatus(), TransportStatus::Initialized) << delay;
        // More than one would mean that an interrupted attempt had left its session open on the
        // server.
        ASSERT_EQ(broker.quil().sessions(), 1u) << delay;
    }
}

// Unlike ORA-20176, this reason brings no reconnect. The price line has to go as well, though only
// the trading side was told.
TEST_F(QuilSessionTest, closesAllChannelsWhenTheServerEndsItForGood) {
    auto& session = logIn();
    broker.quil().endSessions("ORA-20103: expired");
    loop.advance(10s);
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Expired);
    EXPECT_EQ(broker.prices().lines(), 0u);
}

TEST_F(QuilSessionTest, everyCommandEndsWhenTheSessionDoes) {
    auto& session = logIn();
    std::string ends;
    std::vector<base::Subscription> subscriptions;
    const auto send = [&](const ICommandFactory::Command& command) {
        // Listening for both ends shows that each command reports exactly one of them.
        for (const auto status : {model::CommandStatus::COMPLETED, model::CommandStatus::FAILED}) {
            subscriptions.push_back(command->addStatusListener(status, [&](model::CommandStatusEvent& event) {
                ends += std::string(code(event.command->status())) + ";";
                // A completed command has no error and passes with "none", so this demands a text
                // only of those that failed.
                EXPECT_NE(event.command->error().value_or(model::TradingError{0, "none"}).message, "");
            }));
        }
        session.sendCommand(command);
    };
    // Created while the session is up but sent after the logout.
    const auto late = buy();
    send(buy());
    loop.advance(3s);
    EXPECT_EQ(std::exchange(ends, {}), "completed;");
    send(buy());
    send(buy());
    session.logout();
    // The clock isn't advanced between the logout and this check, so open commands must fail
    // within `logout` itself. The late one has to fail within `sendCommand`.
    EXPECT_EQ(std::exchange(ends, {}), "failed;failed;");
    send(late);
    EXPECT_EQ(ends, "failed;");
}

TEST_F(QuilSessionTest, reconnectsWhenAskedTo) {
    auto& session = logIn();
    std::string statuses;
    session.keep(session.subscribe(statusUpdate, [&](auto&) {
        const std::string now(code(session.priceChannelStatus()));
        // Status updates also come for other reasons, so a repeated status is written once.
        if (!statuses.ends_with(now + ";")) statuses += now + ";";
    }));
    session.forceReconnect();
    loop.advance(5s);
    EXPECT_EQ(statuses, "initialized;disconnected;reconnecting;initialized;");
    // The tables are loaded again without doubling the offers, and the old session and price line
    // are gone.
    EXPECT_EQ(session.dataModel().offers()->rowCount(), 40u);
    EXPECT_EQ(broker.quil().sessions(), 1u);
    EXPECT_EQ(broker.prices().lines(), 1u);
}

TEST_F(QuilSessionTest, sendsNoOrderWithARateThatIsNotFinite) {
    base::ResourceManager::instance().setText("en_US", "fxrvTextResources", "MsgCommandNotEncodable", "bad value");
    auto& session = logIn();
    const auto accountId = session.dataModel().accounts()->getRow(0)->getString("accountId");
    using Limits = std::numeric_limits<double>;
    // One bad value as the order's own rate and one as its stop, since both end up in the message.
    for (const auto& [rate, stop] : {std::pair(Limits::quiet_NaN(), 0.0), std::pair(1.0, Limits::infinity())}) {
        const auto command = commands().createEntryOrder(
            {accountId, "EUR/USD", model::MarketSide::BUY, rate, 1, 0, {stop}, {}, model::TimeInForceType::GTC});
        session.sendCommand(command);
        // The error must be there right after sending. If there is none, the text "sent" makes the
        // check fail.
        EXPECT_EQ(command->error().value_or(model::TradingError{0, "sent"}).message, "bad value");
    }
    // An ordinary order afterwards shows that the refused ones don't block what follows.
    const auto next = buy();
    session.sendCommand(next);
    loop.advance(3s);
    EXPECT_EQ(next->status(), model::CommandStatus::COMPLETED);
}

TEST_F(QuilSessionTest, failedTablesAreReadyAfterAReconnect) {
    auto& session = logIn();
    const auto& tables = session.dataModel().mainGroup().tables();
    // Marks every table as failed by hand. The reconnect has to load them all again, not only
    // those that were ready before.
    for (const auto& table : tables) table->setStatus(model::TableStatus::Error);
    session.forceReconnect();
    loop.advance(5s);
    for (const auto& table : tables)
        EXPECT_EQ(table->status(), model::TableStatus::Ready) << table->transportName();
    EXPECT_EQ(session.dataModel().offers()->rowCount(), 40u);
    EXPECT_GT(session.dataModel().accounts()->rowCount(), 0u);
}

// Without a length, the client can't tell from HTTP that the connection was lost within an answer.
TEST_F(QuilSessionTest, aTableWhoseAnswerIsCutOffIsNotEmpty) {
    broker.quil().setSendsTablesWithLogin(false);
    auto& session = logIn();
    const auto& positions = *session.dataModel().openPositions();
    session.sendCommand(buy());
    loop.advance(5s);
    ASSERT_EQ(positions.rowCount(), 1u);
    // Taken before the reconnect, because it is the text by which the server below recognizes the
    // answer with the position.
    const auto ticket = positions.getRow(0)->getString("tradeId");

    bool isCut = false;
    http.server = [&](auto exchange) {
        broker.answer(exchange->request, [&, exchange](base::HttpResponse response) {
            // The body may be packed or not. If it can't be inflated, it is used as it is.
            auto text = base::inflate(response.body).value_or(response.body);
            const auto row = text.find(ticket);
            // `exchange` runs only once the ticket was found, so exactly the first answer that
            // contains it is cut.
            if (row != text.npos && !std::exchange(isCut, true)) {
                // The text ends just before the ticket, so the position is lost. Reporting the
                // table as ready would tell the trader that he has no open position.
                text.resize(row);
                response.body = text;
            }
            exchange->answer(std::move(response));
        });
    };
    session.forceReconnect();
    loop.advance(10s);
    EXPECT_TRUE(isCut);
    EXPECT_EQ(positions.status(), model::TableStatus::Error);
}

TEST_F(QuilSessionTest, anAccountsTableIsNotReadyWhileThatOfAllAccountsHasFailed) {
    auto& session = logIn();
    auto& data = session.dataModel();
    const auto accountId = data.accounts()->getRow(0)->getString("accountId");
    const auto group = data.tableGroupManager().createAccountDetails(accountId);
    // The request for the one account is answered both times. Its table still takes the status of
    // the table for all accounts, as rows missing there could be missing here too.
    for (const auto status : {model::TableStatus::Error, model::TableStatus::Ready}) {
        data.orders()->setStatus(status);
        session.sendCommand(static_cast<CommandFactory&>(commands()).getOrdersByAccount(accountId));
        loop.advance(5s);
        EXPECT_EQ(group->getTable(model::TableType::Orders)->status(), status);
    }
}

// The rules of the server, not the hosts descriptor, say where the prices are.
TEST_F(QuilSessionTest, findsAPriceServerThatOnlyTheServerNames) {
    const auto logInWith = [this](const std::string& terminal) {
        TradingConnector login({loop, http, sockets}, "test", "1.0");
        login.keep(login.subscribe(connector::selectSession, [&](auto&) {
            const auto& sessions = login.sessionList();
            const auto polled = std::ranges::find(sessions, "Polled", &TradingSessionDesc::name);
            login.selectSession(TradingSessionDesc(*polled));
        }));
        login.keep(login.subscribe(connector::hostsLoaded, [&](auto&) {
            login.session()->keep(login.session()->subscribe(statusUpdate, [&](auto&) {
                if (login.session()->tradingChannelStatus() != TransportStatus::Initializing) return;
                // Plays the rule of the server: the property is set while the session is
                // initializing, before the price channel needs it.
                login.session()->dataModel().properties().setProperty("EXT_PRICE_TERMINAL", terminal);
            }));
        }));
        // The failure's text goes into the result, so a failed login shows its reason in the
        // comparison.
        login.keep(login.subscribe(connector::connectionFailed, [this](auto& event) { told += event.info; }));
        login.keep(login.subscribe(connector::connectionSucceeded,
                                   [this](auto&) { told += "lines: " + std::to_string(broker.prices().lines()); }));
        login.connect("http://broker/", "Demo", std::make_shared<AuthenticationParams>("several", "practice"));
        return takeTold();
    };
    EXPECT_EQ(logInWith("Extended stream"), "lines: 1");
    EXPECT_EQ(logInWith("Nowhere"), "lines: 0");  // the trader must still be able to close his positions
}

// Delays the broker's HTTP answers by `delay`, which a test may change at any time. The value is
// read when the broker answers, so answers already under way keep their old delay. The response is
// copied into the timer, because the reference is gone by the time it runs.
class PolledPricesTest : public QuilSessionTest, public testing::WithParamInterface<const char*> {
protected:
    PolledPricesTest() {
        http.server = [this](std::shared_ptr<base::FakeHttpClient::Exchange> exchange) {
            broker.answer(exchange->request, [this, exchange](const base::HttpResponse& response) {
                answers.push_back(loop.after(delay, [exchange, response] { exchange->answer(response); }));
            });
        };
    }

    base::Loop::Milliseconds delay{0};
    std::vector<base::Subscription> answers;
};

// On a line that is too slow for them, the answers to polls bring old prices.
TEST_P(PolledPricesTest, areOldWhenTheyArriveLate) {
    // Slows the line down only after the login, which would otherwise be delayed as well.
    connector.keep(connector.subscribe(connector::connectionSucceeded, [&](auto&) { delay = 7s; }));
    const auto& model = logIn(GetParam()).dataModel();
    // The second round shows that prices can grow old again after they have recovered.
    for (int time = 0; time < 2; ++time) {
        delay = 7s;
        // Gives the state 40 seconds to settle. It must then hold at each of 20 checks, one second
        // apart, and not flicker with each late answer.
        loop.advance(40s);
        for (int i = 0; i < 20; ++i, loop.advance(1s)) EXPECT_TRUE(model.hasOldPrices());
        delay = 1s;
        loop.advance(20s);
        EXPECT_FALSE(model.hasOldPrices());
    }
}

// The trader may let the client ask for them as rarely as that.
TEST_P(PolledPricesTest, areLiveWhenTheyArriveEveryTenSeconds) {
    auto& session = logIn(GetParam());
    delay = 400ms;
    const auto expectLive = [&](const char* when) {
        int old = 0;
        // Twelve seconds in steps of 100 ms, longer than one pause between polls, so the moment
        // just before the next answer is included.
        for (int i = 0; i < 120; ++i, loop.advance(100ms)) old += session.dataModel().hasOldPrices();
        EXPECT_EQ(old, 0) << when;
    };
    for (auto time = 3000ms; time < 6500ms; time += 300ms) {  // at each moment between two polls
        // Polls at the fast rate for `time` and then switches to the slow one. The twelve lengths
        // from 3 to 6.3 seconds place the switch at different moments between two polls.
        session.setPriceRefreshRate(0);
        loop.advance(time);
        session.setPriceRefreshRate(10'000);
        expectLive("after the choice");
    }
    session.forceReconnect();
    loop.advance(5s);
    expectLive("after a reconnect");
}

// Three sessions of the practice broker, so the same rules are checked for each way of fetching
// prices.
INSTANTIATE_TEST_SUITE_P(, PolledPricesTest, testing::Values("Polled", "Polled as text", "Terminals"));

// A server for prices or charts that is named without TLS gets the session's id encrypted if it can, beside an
// encrypted line. Once that has worked, no other way is used.
TEST_F(QuilSessionTest, triesTlsWithTheTerminalsFirst) {
    std::string routes, chartRoutes;
    bool hasTls = true;
    const auto note = [](std::string& taken, bool isSecure) {
        const std::string route = isSecure ? "TLS;" : "clear;";
        // Writes each route once, in the order of the first attempt: "TLS;clear;" means that TLS
        // was tried and then given up.
        if (taken.find(route) == taken.npos) taken += route;
    };
    // Wraps the broker's own handler, which is kept in `serve`. An attempt is noted before it is
    // refused, so failed ones count too.
    sockets.server = [&, serve = broker.sockets()](std::shared_ptr<base::FakeSockets::Peer> peer) {
        note(routes, peer->address.secure);
        if (peer->address.secure && !hasTls) return peer->close(base::Error{base::httpError::security, "no TLS"});
        serve(peer);
    };
    http.server = [&, serve = broker.server()](std::shared_ptr<base::FakeHttpClient::Exchange> exchange) {
        const auto& url = exchange->request.url;
        const bool isSecure = url.starts_with("https:"), isPrices = url.find("/price-terminal") != url.npos;
        const bool isTerminal = isPrices || url.find("/chart-terminal") != url.npos;
        // Only requests to the two terminals are noted and refused. The rest of the login works
        // the same with or without TLS.
        if (isTerminal) note(isPrices ? routes : chartRoutes, isSecure);
        if (isTerminal && isSecure && !hasTls) return exchange->fail("no TLS");
        serve(exchange);
    };
    for (const auto* session : {"Practice", "Terminals"}) {
        for (const bool isEncrypted : {true, false}) {
            bool hadTls = false;
            // The middle round offers TLS and the last takes it away again. Each round has a new
            // connector, so what was learned about TLS must outlive the one that learned it.
            for (const bool tls : {false, true, false}) {
                SCOPED_TRACE(std::string(session) + (isEncrypted ? " encrypted" : "") + (tls ? " TLS" : ""));
                hasTls = tls;
                hadTls = hadTls || tls;
                TradingConnector login({loop, http, sockets}, "test", "1.0");
                login.keep(login.subscribe(connector::selectSession, [&](auto&) {
                    // Starts the notes afresh for this login, just before its session is opened.
                    routes.clear();
                    chartRoutes.clear();
                    login.selectSession(
                        *std::ranges::find(login.sessionList(), session, &TradingSessionDesc::name));
                }));
                login.keep(login.subscribe(connector::connectionSucceeded, [&](auto&) { told += "succeeded"; }));
                login.connect(isEncrypted ? "https://broker/" : "http://broker/", "Demo",
                              std::make_shared<AuthenticationParams>("several", "practice"));
                // In the last round the terminals can't be reached at all, yet the login itself
                // has to succeed.
                EXPECT_EQ(takeTold(15s), "succeeded");
                // Beside an unencrypted line TLS is not even tried. Beside an encrypted one the
                // client falls back to a clear line only until TLS has worked once.
                EXPECT_EQ(routes, !isEncrypted ? "clear;" : hadTls ? "TLS;" : "TLS;clear;");
                // "Practice" asks for nothing from the chart terminal. "Terminals" must take the
                // same routes for charts as for prices.
                EXPECT_EQ(chartRoutes, session == std::string_view("Terminals") ? routes : "");
                login.session()->logout();
            }
        }
    }
}

// Behind one address, TLS may be there for the prices only.
TEST_F(QuilSessionTest, chartsDoNotNeedTheTlsOfThePrices) {
    http.server = [&, serve = broker.server()](std::shared_ptr<base::FakeHttpClient::Exchange> exchange) {
        // Over TLS the charts are answered with 404, while the prices from the same host are
        // served. That answer must count as a failed attempt for the charts alone.
        if (exchange->request.url.starts_with("https://broker/chart-terminal")) return exchange->answer(404, "");
        serve(exchange);
    };
    connector.connect("https://broker/", "Demo", std::make_shared<AuthenticationParams>("several", "practice"));
    loop.advance(1s);
    choose("Terminals");
    EXPECT_EQ(takeTold(20s), "selectSession;connectionSucceeded;");
    const auto isClear = [](auto& exchange) {
        return exchange->request.url.starts_with("http://broker/chart-terminal");
    };
    // Looks through the requests for one that went to the charts without TLS, the proof that the
    // client went on to the second way.
    EXPECT_TRUE(std::ranges::any_of(http.exchanges, isClear));
}

}  // namespace net::quil
