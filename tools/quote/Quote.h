// A client without a screen: logs in to a broker with the session code of the real one, prints live rates for some
// seconds, opens and closes one position, and logs out.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "net/login/TradingConnector.h"
#include "net/session/IMarketQuote.h"

namespace model {
class ITradingCommand;
class OpenPosition;
}  // namespace model

namespace quote {

struct Order {
    std::string hostsUrl;
    std::string connection = "Practice";
    std::string user, password;
    std::string pin;      // for a session that wants one
    std::string session;  // its name; the first that can be used when it is empty
    std::string symbol = "EUR/USD";
    std::chrono::seconds duration{5};
};

class Quote final : private net::IMarketQuoteListener {
public:
    using Print = std::function<void(const std::string& line)>;
    using Finished = std::function<void(bool succeeded)>;

    // `finished` is called once, possibly while a method of this object is on the call stack.
    Quote(const net::Network& network, Order order, Print print, Finished finished);

    void start();

    int quotes() const { return mQuotes; }
    const std::shared_ptr<net::ITradingSession>& session() const { return mConnector.session(); }

private:
    void selectSession();
    void onLoggedIn();
    void receiveMarketQuote(const net::IMarketQuote& quote) override;
    void openPosition();
    void closePosition();
    std::shared_ptr<model::OpenPosition> newPosition() const;
    void send(std::shared_ptr<model::ITradingCommand> command, std::function<void()> completed);
    // Tables follow their command with the next poll.
    void waitFor(std::function<bool()> condition, std::string what, std::function<void()> then);
    void finish(const std::string& failure = {});

    const net::Network mNetwork;
    const Order mOrder;
    const Print mPrint;
    Finished mFinished;
    net::TradingConnector mConnector;
    std::vector<std::string> mOldPositions;
    int mQuotes = 0;
    base::Subscription mLiveQuotes, mFault, mCompleted, mFailed, mTimer;
};

}  // namespace quote
