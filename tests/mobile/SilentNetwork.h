// The network between a client and the practice broker. It can fall silent without closing a connection, as when a
// phone loses its radio link or a server hangs.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "broker/vorn/Server.h"
#include "mobile/ClientOnPhone.h"

namespace mobile {

class SilentNetwork {
public:
    enum Line { trading = 1, prices = 2, both = 3 };

    explicit SilentNetwork(ClientOnPhone& phone) : mPhone(phone) {
        phone.sockets.server = [this](PeerRef client) { connect(std::move(client)); };
        phone.http.server = [this](ExchangeRef exchange) { carry(std::move(exchange)); };
    }

    ~SilentNetwork() {
        for (const auto& each : mWires) {
            each->client->received = nullptr;
            each->client->closed = nullptr;
        }
    }

    // Nothing passes any more, on the connections that are open and on new ones.
    void silence(int lines) { mSilent |= lines; }
    // New connections work again. Those that were silenced stay silent for ever.
    void restore() {
        for (auto& each : mWires) each->dead = each->dead || (mSilent & each->line);
        mSilent = mLossy = mRefused = 0;
    }
    // What the broker sends on these lines from now on is lost; requests still arrive.
    void loseAnswers(int lines) { mLossy = lines; }
    // What the trading server sends arrives so much later.
    void delayTrading(base::Loop::Milliseconds delay) { mDelay = delay; }
    // From now on prices arrive at half their speed: they keep coming, but ever later.
    void slowPrices() { mSlowSince = mPhone.loop.now(); }
    // The connections end, as when the phone changes to another network.
    void cut(int lines) {
        for (auto& each : std::vector(mWires))
            if (each->line & lines) each->client->close(base::Error{base::httpError::network, "No route"});
        for (const auto& [line, exchange] : std::exchange(mLost, {}))
            if (line & lines) exchange->fail("No route");
    }

    // As when the server has stopped: new connections fail at once, until `restore`.
    void cutAndRefuse(int lines) {
        mRefused |= lines;
        cut(lines);
    }

    int connections(int lines) const {  // so far
        return static_cast<int>(
            std::ranges::count_if(mWires, [&](auto& each) { return (each->line & lines) != 0; }));
    }

private:
    using PeerRef = std::shared_ptr<base::FakeSockets::Peer>;
    using ExchangeRef = std::shared_ptr<base::FakeHttpClient::Exchange>;
    struct Wire {
        int line;
        PeerRef client;
        bool dead = false;
    };

    void connect(PeerRef client) {
        const int line = client->address.port == broker::vorn::Server::usualPort ? trading : prices;
        if (line & mRefused) return client->close(base::Error{base::httpError::network, "Refused"});
        const auto wire = mWires.emplace_back(std::make_shared<Wire>(Wire{line, client}));
        const auto passes = [this, wire](bool toClient) {
            return !wire->dead && !(mSilent & wire->line) && !(toClient && (mLossy & wire->line));
        };
        base::Socket::Events towardsClient;
        towardsClient.connected = [=] {
            if (passes(true)) client->accept();
        };
        towardsClient.received = [=, this](std::string_view bytes) {
            arrive(line, [=, text = std::string(bytes)] {
                if (passes(true)) client->send(text);
            });
        };
        towardsClient.closed = [=](std::optional<base::Error> error) {
            if (passes(true)) client->close(std::move(error));
        };
        const auto server = std::make_shared<base::FakeSockets::Peer>(mPhone.loop, client->address, towardsClient);
        mPhone.broker.sockets()(server);
        client->received = [=](std::string_view bytes) {
            if (passes(false) && server->received) server->received(bytes);
        };
        client->closed = [=] {
            if (passes(false) && server->closed) server->closed();
        };
    }

    void carry(ExchangeRef exchange) {
        const auto& url = exchange->request.url;
        const int line = url.find("/price-terminal") != url.npos ? prices
                         : url.find("/servlet/") != url.npos     ? trading
                                                                 : 0;
        mTimeouts.push_back(mPhone.loop.after(exchange->request.timeout,
                                              [exchange] { exchange->fail("The server did not answer in time"); }));
        if (line & mRefused) return exchange->fail("Refused");
        if (line & mSilent) {
            mLost.emplace_back(line, exchange);
            return;
        }
        mPhone.broker.answer(exchange->request, [this, exchange, line](base::HttpResponse response) {
            if (line & (mSilent | mLossy)) return;
            if (response.status == broker::Service::noAnswer) return exchange->fail("The connection was closed");
            arrive(line, [exchange, response] { exchange->answer(response); });
        });
    }

    void arrive(int line, std::function<void()> call) {
        const auto slow = mSlowSince ? mPhone.loop.now() - *mSlowSince : base::Loop::Milliseconds(0);
        const auto delay = line == trading ? mDelay : slow;
        if (delay.count() == 0) return call();
        mTimeouts.push_back(mPhone.loop.after(delay, std::move(call)));
    }

    ClientOnPhone& mPhone;
    std::vector<std::shared_ptr<Wire>> mWires;
    std::vector<std::pair<int, ExchangeRef>> mLost;
    std::vector<base::Subscription> mTimeouts;
    base::Loop::Milliseconds mDelay{0};
    std::optional<base::Loop::Milliseconds> mSlowSince;
    int mSilent = 0, mLossy = 0, mRefused = 0;
};

}  // namespace mobile
