// The live quotes of a trading session, for charts. It registers with the session once per instrument, however many
// histories follow that instrument.
#pragma once

#include <map>
#include <string>

#include "net/session/IMarketQuote.h"
#include "net/session/ITradingTransportProvider.h"
#include "prices/transport/IQuoteSource.h"
#include "prices/transport/QuoteSubscribers.h"

namespace prices {

class MarketQuoteSource final : public IQuoteSource, public net::IMarketQuoteListener {
public:
    // The session must be alive whenever `subscribe` is called.
    explicit MarketQuoteSource(net::ITradingTransportProvider& session) : mSession(session) {}

    void subscribe(std::string_view instrument, IQuoteListener& listener) override;
    void unsubscribe(std::string_view instrument, IQuoteListener& listener) override;
    void receiveMarketQuote(const net::IMarketQuote& quote) override;

private:
    net::ITradingTransportProvider& mSession;
    QuoteSubscribers mListeners;
    std::map<std::string, base::Subscription> mRegistrations;
};

}  // namespace prices
