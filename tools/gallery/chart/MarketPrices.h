// The practice broker's market as a chart's source of histories and live quotes, without a trading session between.
#pragma once

#include "base/Lifetime.h"
#include "broker/PriceHistory.h"
#include "prices/transport/IQuoteSource.h"
#include "prices/transport/ITransport.h"
#include "prices/transport/QuoteSubscribers.h"

namespace gallery {

// Owns its market and plays two parts for a chart: as a transport it answers requests for history,
// as a quote source it delivers live prices to listeners by instrument name. Being local, it is
// ready as soon as it is built.
class MarketPrices final : public prices::ITransport, public prices::IQuoteSource {
public:
    explicit MarketPrices(base::Loop& loop);

    bool isReady() const override { return true; }
    prices::ITransportStatusListener* client() const override { return mClient; }
    void setClient(prices::ITransportStatusListener* client) override { mClient = client; }
    const prices::ServerSupportedPeriodCollection* getSupportedPeriods() const override { return &mPeriods; }
    const prices::InstrumentCollection* getSupportedInstruments() const override { return &mInstruments; }
    void getHistory(std::shared_ptr<prices::ITransportListener> listener,
                    const prices::HistoryRequest& request) override;
    // Cancels the answers still waiting in the loop; the subscription to live quotes isn't
    // touched.
    void finalize() override { mLifetime.cancelCallbacks(); }

    void subscribe(std::string_view instrument, prices::IQuoteListener& listener) override {
        mSubscribers.add(instrument, listener);
    }
    void unsubscribe(std::string_view instrument, prices::IQuoteListener& listener) override {
        mSubscribers.remove(instrument, listener);
    }

private:
    void answer(prices::ITransportListener& listener, const prices::HistoryRequest& request) const;
    void onQuotes(broker::QuotesEvent& event);

    base::Loop& mLoop;
    broker::Market mMarket;
    // The getters hand out the addresses of these two collections, so the pointers are good only
    // as long as this object.
    prices::InstrumentCollection mInstruments;
    prices::ServerSupportedPeriodCollection mPeriods;
    prices::ITransportStatusListener* mClient = nullptr;
    prices::QuoteSubscribers mSubscribers;
    // Stands after the market and the subscribers because members are destroyed in reverse: the
    // subscription ends while both still exist.
    base::Subscription mQuotes;
    base::Lifetime mLifetime;
};

}  // namespace gallery
