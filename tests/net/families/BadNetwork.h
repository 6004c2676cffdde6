// Between a client and the broker: while it is bad it loses, delays and holds up what passes, as the network of a
// phone does.
#pragma once

#include <list>
#include <memory>
#include <random>

#include "broker/Broker.h"

namespace net {

class BadNetwork {
public:
    BadNetwork(base::Loop& loop, broker::Broker& broker, unsigned seed)
        : mLoop(loop), mBroker(broker), mRandom(seed) {}

    bool bad = false;

    base::FakeHttpClient::Server server() {
        return [this](ExchangeRef exchange) { carry(std::move(exchange)); };
    }
    // RTMP connections are refused, or cut before or after the broker has read what the client sends.
    base::FakeSockets::Server sockets() {
        return [this](std::shared_ptr<base::FakeSockets::Peer> peer) {
            const base::Error noRoute{0, "No route"};
            if (bad && pick(4) == 0) return peer->close(noRoute);
            mBroker.sockets()(peer);
            peer->received = [this, noRoute, line = peer.get(), deliver = peer->received](std::string_view bytes) {
                const auto fate = bad ? pick(12) : passes;
                if (fate == requestLost || fate == answerLost) line->close(noRoute);
                if (fate != requestLost) deliver(bytes);
            };
        };
    }
    int pick(int count) { return static_cast<int>(mRandom() % static_cast<unsigned>(count)); }
    base::Loop::Milliseconds pickTime(int most) { return base::Loop::Milliseconds(pick(most)); }

private:
    using ExchangeRef = std::shared_ptr<base::FakeHttpClient::Exchange>;
    enum Fate { passes, requestLost, answerLost, requestLate, answerLate, hangs };

    void carry(ExchangeRef exchange) {
        const auto fate = bad ? static_cast<Fate>(pick(hangs + 1)) : passes;
        after(exchange->request.timeout, [exchange] { exchange->fail("The server did not answer in time"); });
        if (fate == requestLost) return exchange->fail("The connection was closed");
        if (fate == hangs) return;
        after(fate == requestLate ? pickTime(20'000) : pickTime(200), [this, exchange, fate] {
            // What has left the client arrives, whether it still waits for the answer or not.
            mBroker.answer(exchange->request, [this, exchange, fate](base::HttpResponse response) {
                const bool lost = fate == answerLost || response.status == broker::Service::noAnswer;
                after(fate == answerLate ? pickTime(20'000) : pickTime(200), [exchange, lost, response] {
                    if (lost)
                        exchange->fail("The connection was closed");
                    else
                        exchange->answer(response);
                });
            });
        });
    }

    void after(base::Loop::Milliseconds delay, base::Loop::Call call) {
        mCalls.push_back(mLoop.after(delay, std::move(call)));
        if (mCalls.size() > 1000) mCalls.pop_front();  // long over
    }

    base::Loop& mLoop;
    broker::Broker& mBroker;
    std::mt19937 mRandom;
    std::list<base::Subscription> mCalls;
};

}  // namespace net
