// A chart transport for tests. It records the requests and answers them when the test says so.
//
//     auto history = manager.loadHistory(listener, sample::instrument(), transport->period("m1"), PriceType::BID);
//     transport->answer(sample::randomBars(300));
#pragma once

#include <deque>
#include <string_view>
#include <vector>

#include "prices/transport/ITransport.h"

namespace prices {

class FakeTransport final : public ITransport {
public:
    struct Waiting {
        std::shared_ptr<ITransportListener> listener;
        HistoryRequest request;
    };

    // Ready, with "EUR/USD", "USD/JPY", "GBP/USD" and the usual periods from "t1" to "M1", whose ids are those
    // codes.
    FakeTransport();

    const ServerSupportedPeriod& period(std::string_view barSize) const;

    // These end the oldest waiting request; they throw when there is none.
    void answer(const std::vector<PriceRecord>& prices);
    void fail(const std::string& message);
    // Answers the requests that wait now, each with the newest of these prices that its dates and count allow.
    void answerAllFrom(const std::vector<PriceRecord>& prices);

    bool isReady() const override { return ready; }
    ITransportStatusListener* client() const override { return mClient; }
    void setClient(ITransportStatusListener* client) override { mClient = client; }
    const ServerSupportedPeriodCollection* getSupportedPeriods() const override {
        return ready ? &periods : nullptr;
    }
    const InstrumentCollection* getSupportedInstruments() const override { return ready ? &instruments : nullptr; }
    void getHistory(std::shared_ptr<ITransportListener> listener, const HistoryRequest& request) override;
    void finalize() override { finalized = true; }

    bool ready = true;
    bool finalized = false;
    ServerSupportedPeriodCollection periods;
    InstrumentCollection instruments;
    std::deque<Waiting> waiting;

private:
    std::shared_ptr<ITransportListener> takeOldest();

    ITransportStatusListener* mClient = nullptr;
};

}  // namespace prices
