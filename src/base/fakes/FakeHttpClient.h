// An HTTP client for tests: `server` answers the requests, at once or when the test decides.
#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "base/Loop.h"
#include "base/ports/HttpClient.h"

namespace base {

class FakeHttpClient final : public HttpClient {
public:
    // One received request. `answer` completes it; a second call, or one after the client has cancelled, does
    // nothing.
    class Exchange {
    public:
        Exchange(HttpRequest request, Answer answer) : request(std::move(request)), mAnswer(std::move(answer)) {}

        void answer(Result<HttpResponse> result) {
            if (auto call = std::exchange(mAnswer, nullptr)) call(std::move(result));
        }
        void answer(int status, std::string body) { answer(HttpResponse{status, {}, std::move(body)}); }
        void fail(std::string text, int code = httpError::network) { answer(Error{code, std::move(text)}); }
        bool open() const { return mAnswer != nullptr; }
        void abandon() { mAnswer = nullptr; }

        const HttpRequest request;

    private:
        Answer mAnswer;
    };
    using Server = std::function<void(std::shared_ptr<Exchange>)>;

    explicit FakeHttpClient(Loop& loop, Server server = {}) : server(std::move(server)), mLoop(loop) {}

    Subscription send(HttpRequest request, Answer answer) override {
        struct Abandon final : Subscription::Link {
            std::shared_ptr<Exchange> exchange;
            void end() noexcept override { exchange->abandon(); }
        };
        auto exchange = std::make_shared<Exchange>(std::move(request), std::move(answer));
        exchanges.push_back(exchange);
        mLoop.defer([this, exchange] { transmit(exchange); });
        auto link = std::make_shared<Abandon>();
        link->exchange = std::move(exchange);
        return Subscription(std::move(link));
    }

    // Without a network, requests wait here until there is one.
    void setOnline(bool isOnline) {
        mIsOnline = isOnline;
        for (const auto& exchange : std::exchange(mUnsent, {})) transmit(exchange);
    }

    Server server;                                     // without one, requests wait for the test
    std::vector<std::shared_ptr<Exchange>> exchanges;  // all requests so far

private:
    void transmit(const std::shared_ptr<Exchange>& exchange) {
        if (!exchange->open()) return;
        if (!mIsOnline) return mUnsent.push_back(exchange);
        const auto& mayLeave = exchange->request.mayLeave;
        if (mayLeave && !mayLeave()) return exchange->fail("It is too late");
        if (server) server(exchange);
    }

    Loop& mLoop;
    bool mIsOnline = true;
    std::vector<std::shared_ptr<Exchange>> mUnsent;
};

}  // namespace base
