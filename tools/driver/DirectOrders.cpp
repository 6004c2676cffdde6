/*
 * Builds order commands from the state of the running application. Session and command factory are
 * fetched from the application singleton on each use, so a login must have come first. termsFor
 * fills in what market and entry orders have in common; marketBuy and entryOrder then add their
 * own part and ask the factory for the command.
 */
#include "driver/DirectOrders.h"

#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"

namespace driver {

namespace {

// At the buy price; `accountId` must outlive the terms.
template <class Terms>
Terms termsFor(const std::string& accountId, model::MarketSide side, int units) {
    // The offer is used without a check, so the EUR/USD rate must already be in the offers table.
    const auto offer =
        DirectOrders::session().dataModel().mainGroup().get<model::OffersTable>()->findOffer("EUR/USD");
    Terms terms;
    terms.accountId = accountId;
    terms.symbol = "EUR/USD";
    terms.side = side;
    terms.rate = offer->buy();
    // Two units of an instrument with a trading unit of 1000 give an amount of 2000.
    terms.amount = units * offer->tradingUnitSize();
    terms.timeInForce = model::TimeInForceType::GTC;
    return terms;
}

std::string firstAccountId() {
    // Needs at least one row in the accounts table.
    return DirectOrders::session().dataModel().accounts()->getRow(0)->getString("accountId");
}

}  // namespace

net::ITradingSession& DirectOrders::session() { return *mobile::TradingApplication::instance().session(); }

net::ICommandFactory& DirectOrders::commands() {
    return mobile::TradingApplication::instance().lastLogin().platform->commandFactory();
}

DirectOrders::Command DirectOrders::marketBuy(int units) {
    // A named local, because the terms rely on this string until the command has been created.
    const auto accountId = firstAccountId();
    auto terms = termsFor<net::MarketOrderTerms>(accountId, model::MarketSide::BUY, units);
    terms.execution = model::ExecutionType::ATBEST;
    return commands().openTrade(terms);
}

DirectOrders::Command DirectOrders::entryOrder(model::MarketSide side, int units, double distanceFromMarket) {
    const auto accountId = firstAccountId();
    auto terms = termsFor<net::EntryOrderTerms>(accountId, side, units);
    // Both sides start from the buy price. At 1.1000 and a distance of 0.0050, a buy order is
    // placed at 1.0950 and a sell order at 1.1050; a negative distance swaps the directions.
    terms.rate += side == model::MarketSide::BUY ? -distanceFromMarket : distanceFromMarket;
    return commands().createEntryOrder(terms);
}

}  // namespace driver
