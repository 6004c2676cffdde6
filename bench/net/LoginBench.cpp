// A login from the hosts descriptor to three channels that stand, against the practice broker, whose share of the
// time counts too. The goal: under 50 ms.
#include <benchmark/benchmark.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "net/login/TradingConnector.h"
#include "net/session/AuthenticationParams.h"
#include "net/session/ITradingSession.h"

namespace {

// Each iteration logs in with a fresh client and a fresh broker. The timer runs from connect()
// until the success callback has set loggedIn; building the objects, logging out and tearing down
// happen while it is paused.
void logIn(benchmark::State& state) {
    std::size_t exchanges = 0;
    base::Loop::Milliseconds took{0};
    for (auto _ : state) {
        state.PauseTiming();
        auto context = std::make_unique<base::Context>();
        // The block below ends the connector, the fakes and the broker before the loop, to which
        // they hold references, is released.
        auto loop = std::make_unique<base::SimulatedLoop>();
        {
            broker::Broker broker(*loop);
            base::FakeHttpClient http(*loop, broker.server());
            base::FakeSockets sockets(*loop, broker.sockets());
            net::TradingConnector connector({*loop, http, sockets}, "bench", "1.0");
            bool loggedIn = false;
            connector.keep(
                connector.subscribe(net::connector::connectionSucceeded, [&](auto&) { loggedIn = true; }));
            connector.keep(connector.subscribe(net::connector::selectSession, [&](auto&) {
                connector.selectSession(connector.sessionList().front());
            }));
            const auto begin = loop->now();
            state.ResumeTiming();

            connector.connect("http://broker/", "Demo",
                              std::make_shared<net::AuthenticationParams>("trader", "practice"));
            // Simulated time moves in steps of 1 ms, so simulated_ms has that resolution. The
            // limit of 30 simulated seconds ends the wait if the login never succeeds.
            while (!loggedIn && loop->now() < begin + std::chrono::seconds(30))
                loop->advance(std::chrono::milliseconds(1));

            state.PauseTiming();
            if (!loggedIn) state.SkipWithError("nobody is logged in");
            took = loop->now() - begin;
            exchanges = http.exchanges.size();
            connector.session()->logout();
        }
        // Released by hand while the timer is still paused. Left to the end of the scope, this
        // would happen after ResumeTiming and be counted.
        loop.reset();
        context.reset();
        state.ResumeTiming();
    }
    state.counters["exchanges"] = static_cast<double>(exchanges);
    state.counters["simulated_ms"] = static_cast<double>(took.count());
}

}  // namespace

BENCHMARK(logIn)->Unit(benchmark::kMillisecond);
