// The price channel to a host that speaks quil itself: prices come with the polls, from the moment it has attached.
#pragma once

#include "net/quil/attached/QuilTransportConnection.h"
#include "net/session/price/IPriceConnection.h"

namespace net::quil {

class QuilPriceConnection final : public IPriceConnection {
public:
    QuilPriceConnection(base::Loop& loop, base::HttpClient& http, ConnectionParams params, IChannelOwner& owner);

    // Creates a new connection for each attempt. All arguments must outlive the maker.
    static PriceConnectionMaker maker(base::Loop& loop, base::HttpClient& http, ConnectionParams params,
                                      IChannelOwner& owner);

    void connect(const std::string& url = {}) override { mChannel.connect(url); }
    void disconnect() override { mChannel.disconnect(); }
    TransportStatus status() const override { return mChannel.status(); }
    [[nodiscard]] base::Subscription addStatusListener(StatusHandler handler) override {
        return mChannel.addStatusListener(std::move(handler));
    }

    // There is nothing to start: these do nothing.
    void start(std::optional<PriceStreamMode>, ResultHandler) override {}
    void stop(ResultHandler) override {}
    void resume(ResultHandler) override {}
    void close(ResultHandler) override {}

    int priceRefreshRate() const override;
    void setPriceRefreshRate(int milliseconds) override;

private:
    int mPriceRefreshRate = 0;
    base::Subscription mPolled;
    QuilTransportConnection mChannel;
};

}  // namespace net::quil
