// Sends chart requests through a trading session and makes sure that each of them ends exactly once: also when the
// session refuses it, or loses its connection or logs out before the answer.
//
// The session is not touched while its trading channel is down, so it may be destroyed after its logout.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "base/Lifetime.h"
#include "base/Result.h"
#include "base/Value.h"
#include "net/session/ChartResponseData.h"
#include "net/session/IChartRequestFactory.h"
#include "net/session/ITradingTransportProvider.h"

namespace model {
class FXDataModel;
}

namespace prices {

class ChartRequestChannel final : private net::ITransportStatusListener {
public:
    using MakeRequest = std::function<net::IChartRequestFactory::Request(net::IChartRequestFactory&)>;
    template <class Data>
    using Answer = base::Result<std::shared_ptr<Data>>;

    // The codes of the errors that the session itself reports, and of a request or answer that was lost.
    static constexpr int sessionError = 1, connectionError = 2;

    // `opened` is called whenever the trading channel becomes initialized after this.
    ChartRequestChannel(net::ITradingTransportProvider& session, std::function<void()> opened);
    ~ChartRequestChannel() override;  // abandons the open requests without a call

    bool isOpen() const { return mOpen; }
    model::FXDataModel* dataModel() const;  // null while the channel is closed

    // `done` gets the answer's record or an error, possibly before this returns. It may destroy the channel.
    template <class Data>
    void send(const MakeRequest& make, std::function<void(Answer<Data>)> done) {
        sendForValue(make, [done = std::move(done)](const base::Result<base::Value>& answer) {
            if (!answer) return done(answer.error());
            if (auto data = answer->object<Data>()) return done(std::move(data));
            const auto failure = answer->object<net::ChartErrorResponseData>();
            done(base::Error{0, failure ? failure->error : "No data found"});
        });
    }

private:
    class Sender;
    using Done = std::function<void(const base::Result<base::Value>&)>;

    void sendForValue(const MakeRequest& make, Done done);
    void onTransportStatusChanged(net::TransportStatus status) override;

    net::ITradingTransportProvider& mSession;
    std::function<void()> mOpened;
    bool mOpen;
    std::vector<std::shared_ptr<Sender>> mSenders;
    base::Subscription mStatus;
    base::Lifetime mLifetime;
};

}  // namespace prices
