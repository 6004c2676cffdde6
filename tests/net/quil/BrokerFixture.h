// A client whose session talks to the practice broker, under a simulated clock.
#pragma once

#include <set>
#include <string>

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "broker/quil/Server.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/order/OpenPosition.h"
#include "model/tables/TableGroup.h"
#include "net/login/TradingConnector.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingSession.h"

namespace net::quil {

using std::chrono_literals::operator""s;

// Member order matters: the loop comes before the broker, HTTP client and sockets built on it, and
// the connector comes last, so it is destroyed before everything it refers to.
class QuilSessionTest : public testing::Test {
protected:
    QuilSessionTest() {
        // Each id is registered as its own text, so tests can expect the id instead of a wording.
        for (const auto* id : {"MsgCommandNotSent", "IDERRORA_20104"}) {
            base::ResourceManager::instance().setText("en_US", "fxrvTextResources", id, id);
        }
        for (const auto& type : {connector::selectSession, connector::authenticationFailed,
                                 connector::connectionFailed, connector::connectionSucceeded}) {
            // Events are appended as "type;" or, with a nonzero code such as 5, "type 5;". One
            // string therefore shows both which events came and their order.
            connector.keep(connector.subscribe(type, [this](TradingConnectorEvent& event) {
                told += std::string(event.type()) + (event.errorCode ? " " + std::to_string(event.errorCode) : "") +
                        ";";
            }));
        }
    }

    // Picks the first session with this name and leaves the loop at once, so the list isn't walked
    // after the selection. An unknown name selects nothing.
    void choose(const std::string& name, const std::string& pin = {}) {
        for (const auto& each : connector.sessionList()) {
            if (each.name == name) return connector.selectSession(TradingSessionDesc(each), pin);
        }
    }
    // Runs the clock first so that pending events arrive, then empties told, so the next call
    // reports only newer events.
    std::string takeTold(base::Loop::Milliseconds time = 5s) {
        loop.advance(time);
        return std::exchange(told, {});
    }
    // Login takes two steps: connecting offers the sessions within a second, and choosing one
    // completes it. The selectSession event from the first step is still in told at the check, so
    // told must be empty on entry.
    ITradingSession& logIn(const std::string& name = "Practice", const std::string& user = "several",
                           const std::string& connection = "Demo") {
        connector.connect("http://broker/", connection, std::make_shared<AuthenticationParams>(user, "practice"));
        loop.advance(1s);
        choose(name, "1234");
        EXPECT_EQ(takeTold(), "selectSession;connectionSucceeded;");
        return *connector.session();
    }
    ICommandFactory& commands() { return connector.platform()->commandFactory(); }

    // Needs a logged-in session with at least one account. The order uses the first account, the
    // offer's current buy rate and one trading unit.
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

}  // namespace net::quil
