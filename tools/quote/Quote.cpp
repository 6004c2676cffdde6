/*
 * Runs a trading round trip as a chain of callbacks on the loop, where each step arranges the one
 * after it. Events of the connector lead through the choice of a session to the login; a timer
 * then ends the phase of live rates and starts the trade. Opening and closing both go through
 * send(), which waits for the command's status, and then waitFor(), which polls the table of
 * positions. The timer member is shared by the rate phase and the polling, so just one of them can
 * be pending. Success and the handled failures end in finish().
 */
#include "quote/Quote.h"

#include <algorithm>

#include "base/Convertor.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "model/FXDataModel.h"
#include "model/account/Account.h"
#include "model/offer/OffersTable.h"
#include "model/order/OpenPosition.h"
#include "model/tables/TableGroup.h"
#include "net/session/AuthenticationParams.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingSession.h"

namespace quote {

using namespace std::chrono_literals;
using model::MarketSide;

namespace {

// The unknown case is kept apart from a refusal because the order may have been executed, and a
// second attempt could then open another position.
std::string describe(const model::TradingError& failure) {
    using enum model::TradingError::Kind;
    if (failure.kind == unknown) return "It is not known whether the order was carried out. Check the positions.";
    if (failure.kind == notSent) return "The order was not sent.";
    return "The server refuses: " + failure.message;
}

}  // namespace

// The handlers are subscribed here, before start() connects, so that no event of the login is
// missed. A failed connection and a failed authentication share one handler, as both end the run.
Quote::Quote(const net::Network& network, Order order, Print print, Finished finished)
    : mNetwork(network),
      mOrder(std::move(order)),
      mPrint(std::move(print)),
      mFinished(std::move(finished)),
      mConnector(network, "Quote", "1.0") {
    const auto fail = [this](net::TradingConnectorEvent& event) {
        finish("Login failed: " + event.info + " (" + base::toText(event.errorCode) + ")");
    };
    mConnector.keep(mConnector.subscribe(net::connector::selectSession, [this](auto&) { selectSession(); }));
    mConnector.keep(mConnector.subscribe(net::connector::connectionSucceeded, [this](auto&) { onLoggedIn(); }));
    mConnector.keep(mConnector.subscribe(net::connector::connectionFailed, fail));
    mConnector.keep(mConnector.subscribe(net::connector::authenticationFailed, fail));
}

void Quote::start() {
    mConnector.connect(mOrder.hostsUrl, mOrder.connection,
                       std::make_shared<net::AuthenticationParams>(mOrder.user, mOrder.password));
}

void Quote::selectSession() {
    const auto& sessions = mConnector.sessionList();
    // A session given by name is taken whether or not it says it is usable. Without a name the
    // first usable one in the list wins.
    const auto fits = [this](const net::TradingSessionDesc& each) {
        return mOrder.session.empty() ? each.usable() : each.name == mOrder.session;
    };
    const auto chosen = std::ranges::find_if(sessions, fits);
    if (chosen == sessions.end()) return finish("There is no such trading session.");
    mPrint("Trading session " + chosen->name);
    mConnector.selectSession(*chosen, mOrder.pin);
}

void Quote::onLoggedIn() {
    auto& model = session()->dataModel();
    const auto counts = [](const model::Table* table) { return base::toText(table->rowCount()); };
    mPrint("Logged in: " + counts(model.accounts()) + " accounts, " + counts(model.offers()) + " offers, " +
           counts(model.openPositions()) + " positions, " + counts(model.orders()) + " orders");
    // From here on a connection that can't be restored ends the run, whichever step it is in.
    mFault = session()->subscribe(net::reconnectFailed, [this](auto& event) { finish(event.text); });
    mLiveQuotes = session()->addQuoteListener(mOrder.symbol, this);
    // The time for live rates starts with the login and not with the first rate, so it also ends
    // when no rate arrives at all.
    mTimer = mNetwork.loop.after(mOrder.duration, [this] { openPosition(); });
}

void Quote::receiveMarketQuote(const net::IMarketQuote& quote) {
    ++mQuotes;
    // Five decimals keep the columns even: 1.1 is printed as 1.10000.
    mPrint(base::Convertor::toDateTimeString(quote.date(), "JJ:NN:SS") + "  " + quote.instrument() + "  " +
           base::toFixed(quote.bid(), 5) + "  " + base::toFixed(quote.ask(), 5));
}

void Quote::openPosition() {
    // Ends the rates first, so that the lines about the trade are not mixed with them.
    mLiveQuotes.end();
    auto& model = session()->dataModel();
    const auto offer = model.mainGroup().get<model::OffersTable>()->findOffer(mOrder.symbol);
    const auto account = model.accounts()->getRow(0);
    if (!offer || !account) return finish("There is no account, or no offer " + mOrder.symbol + ".");
    // The ids of the positions that exist before the order. They are how newPosition() tells the
    // one opened here from the others, so they must be collected before the command is sent.
    for (const auto& row : model.openPositions()->rows().all()) mOldPositions.push_back(row->getString("tradeId"));

    net::MarketOrderTerms terms;
    const auto accountId = account->getString("accountId");
    terms.accountId = accountId;
    terms.symbol = mOrder.symbol;
    terms.side = MarketSide::BUY;
    terms.rate = offer->buy();
    // At least 1, also when the offer has a unit size of 0.
    terms.amount = std::max(offer->tradingUnitSize(), 1);
    terms.execution = model::ExecutionType::ATBEST;
    terms.timeInForce = model::TimeInForceType::GTC;
    // A completed command doesn't mean that the position is in the table yet, hence the wait
    // before closing it.
    send(session()->tradingPlatform()->commandFactory().openTrade(terms), [this] {
        waitFor([this] { return newPosition() != nullptr; }, "the new position", [this] { closePosition(); });
    });
}

// Gives the first position whose id was not there before the order, or null. With 7 and 8 noted
// earlier and 7, 8 and 9 in the table now, it is 9. Another position opened meanwhile on the same
// account would count as new too.
std::shared_ptr<model::OpenPosition> Quote::newPosition() const {
    for (const auto& row : session()->dataModel().openPositions()->rows().all()) {
        if (std::ranges::find(mOldPositions, row->getString("tradeId")) != mOldPositions.end()) continue;
        return std::static_pointer_cast<model::OpenPosition>(row);
    }
    return nullptr;
}

// Runs only after waitFor() has seen the new position in the same turn, so the pointer is not
// checked. The whole lot is closed, at the position's current closing rate.
void Quote::closePosition() {
    const auto position = newPosition();
    mPrint("Opened " + position->tradeId() + " at " + base::toText(position->open()));
    send(session()->tradingPlatform()->commandFactory().closeTrade({.tradeId = position->tradeId(),
                                                                    .rate = position->close(),
                                                                    .amount = position->lot(),
                                                                    .execution = model::ExecutionType::ATBEST,
                                                                    .timeInForce = model::TimeInForceType::GTC}),
         [this] {
             // The same test turned round: the trade is over when no id is left that was not there
             // at the start.
             waitFor([this] { return newPosition() == nullptr; }, "the closed position",
                     [this] {
                         const auto account = session()->dataModel().accounts()->getRow(0);
                         mPrint("Closed; the balance is " + account->getString("balance"));
                         finish();
                     });
         });
}

// Both listeners are in place before the command goes out, so its outcome can't be missed. They
// replace those of the command before, which is done by then, since closing starts from the
// polling timer and not from a listener.
void Quote::send(std::shared_ptr<model::ITradingCommand> command, std::function<void()> completed) {
    if (!command) return finish("The broker doesn't offer this command.");
    mCompleted = command->addStatusListener(model::CommandStatus::COMPLETED,
                                            [completed = std::move(completed)](auto&) { completed(); });
    mFailed = command->addStatusListener(model::CommandStatus::FAILED, [this](model::CommandStatusEvent& event) {
        finish(describe(*event.command->error()));
    });
    session()->sendCommand(std::move(command));
}

// Checks every 100 ms, at most 100 times, so it gives up after about ten seconds. The first check
// comes after 100 ms and not at once.
void Quote::waitFor(std::function<bool()> condition, std::string what, std::function<void()> then) {
    mTimer = mNetwork.loop.every(100ms, [=, this, left = 100]() mutable {
        if (condition()) {
            // Moved into a local first, because ending the timer may destroy this callback
            // together with what it captured. The timer ends before the next step runs, as that
            // step may set a new one.
            const auto next = std::exchange(then, nullptr);
            mTimer.end();
            next();
        } else if (--left == 0) {
            finish("Waited in vain for " + what + ".");
        }
    });
}

// The first call decides the outcome; later ones find mFinished empty and return. An empty text
// means success. The subscriptions end before the logout, so that nothing the logout causes is
// taken for a fault.
void Quote::finish(const std::string& failure) {
    if (!mFinished) return;
    for (auto* each : {&mFault, &mCompleted, &mFailed, &mTimer}) each->end();
    if (!failure.empty()) mPrint(failure);
    // A login that failed may have left no session to log out from.
    if (session()) session()->logout();
    // Emptied before it is called, so a further finish() from inside the callback does nothing.
    std::exchange(mFinished, nullptr)(failure.empty());
}

}  // namespace quote
