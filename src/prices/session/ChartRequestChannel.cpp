#include "prices/session/ChartRequestChannel.h"

#include <utility>

#include "net/session/IRequestSender.h"
#include "net/session/ITradingSession.h"
#include "prices/PriceText.h"

namespace prices {
namespace {

base::Error noConnection() {
    return {ChartRequestChannel::connectionError, priceText(PriceResourceId::PriceNoConnection)};
}

}  // namespace

// One open request. The channel owns it; the session refers to it weakly.
class ChartRequestChannel::Sender final : public net::IRequestSender {
public:
    Sender(ChartRequestChannel& channel, Done done)
        : mChannel(channel), mChannelWatch(channel.mLifetime.watch()), mDone(std::move(done)) {}

    // The caller keeps the sender alive.
    void end(const base::Result<base::Value>& answer) {
        const auto done = std::exchange(mDone, nullptr);
        if (!done || mChannelWatch.expired()) return;
        std::erase_if(mChannel.mSenders, [this](const auto& sender) { return sender.get() == this; });
        done(answer);
    }

    void onRequestCompleted(const std::shared_ptr<model::ITradingRequest>&,
                            const std::shared_ptr<model::ITradingResponse>& response) override {
        end(response ? response->data() : base::Value());
    }
    void onRequestFailed(const std::shared_ptr<model::ITradingRequest>&,
                         const model::TradingError& error) override {
        // These texts speak of an order.
        end(error.kind == model::TradingError::Kind::refused ? base::Error{sessionError, error.message}
                                                             : noConnection());
    }

private:
    ChartRequestChannel& mChannel;
    base::Lifetime::Watch mChannelWatch;
    Done mDone;
};

ChartRequestChannel::ChartRequestChannel(net::ITradingTransportProvider& session, std::function<void()> opened)
    : mSession(session),
      mOpened(std::move(opened)),
      mOpen(session.connectionStatus() == net::TransportStatus::Initialized),
      mStatus(session.addStatusListener(this)) {}

ChartRequestChannel::~ChartRequestChannel() = default;

model::FXDataModel* ChartRequestChannel::dataModel() const {
    auto* session = mOpen ? mSession.tradingSession() : nullptr;
    return session ? &session->dataModel() : nullptr;
}

void ChartRequestChannel::sendForValue(const MakeRequest& make, Done done) {
    auto* factory = mOpen ? mSession.chartRequestFactory() : nullptr;
    const auto request = factory ? make(*factory) : nullptr;
    const auto sender = mSenders.emplace_back(std::make_shared<Sender>(*this, std::move(done)));
    if (!request || !mSession.sendRequest(request, sender)) sender->end(noConnection());
}

void ChartRequestChannel::onTransportStatusChanged(net::TransportStatus status) {
    mOpen = status == net::TransportStatus::Initialized;
    if (mOpen) {
        const auto opened = mOpened;
        return opened();
    }
    for (const auto& sender : std::exchange(mSenders, {})) sender->end(noConnection());
}

}  // namespace prices
