// What a trader waits for while he trades, and what the client costs while nobody looks at it. The practice broker
// and the painting count; the time is the processor's.
#include <benchmark/benchmark.h>

#include <algorithm>

#include "Measuring.h"
#include "chart/control/ChartControl.h"
#include "driver/DirectChart.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "shot/PaintedClient.h"
#include "shot/Scenarios.h"

namespace {

using namespace driver::literals;

using bench::heapInKilobytes, bench::timeOf;

// Measures what the client costs in typical moments of a session: a batch of prices, the order
// page, charts, and a minute after logging out. The benchmarks bring a painted client to the right
// screen, then time only the interesting step with timeOf() and collect the results for report(),
// which gives their median and worst. The loop's own time also contains the preparation between
// rounds, so the counters are the figures to read. Where a step ends with a painted page, a
// callback on the surface notices the paint and stops the simulated clock.
void report(benchmark::State& state, std::vector<double>& times) {
    std::ranges::sort(times);
    // For an even number of times this is the upper of the two middle ones: of 50 times, index 25,
    // which is the 26th. The list must not be empty.
    state.counters["median_ms"] = times[times.size() / 2];
    state.counters["worst_ms"] = times.back();
}

// The main screen of a trader who follows all 40 instruments. The broker's quotes are held back until they are
// wanted.
class RatesScreen {
public:
    explicit RatesScreen(const qt::DeviceScreen& screen = *qt::DeviceScreen::find(320))
        : client("resources", screen) {
        auto& user = *client.broker.users().find("trader");
        for (const auto& each : broker::instruments()) user.subscriptions[each.offerId] = 'T';
        // Replaces the server before walkTo() connects, so the session runs through this relay:
        // what the client sends goes straight to the broker, what the broker sends is collected in
        // mHeld.
        client.sockets.server = [this](const std::shared_ptr<base::FakeSockets::Peer>& peer) {
            mPeer = peer;
            const auto line =
                client.broker.prices().connect([this](std::string_view bytes) { mHeld += bytes; }, [] {});
            peer->received = [line](std::string_view bytes) { line->receive(bytes); };
            peer->accept();
            // Passes on what the broker wrote while the line was being connected, which had to
            // wait until the peer was accepted.
            deliver();
        };
        // As long as nothing is held back, the collected bytes go out every 10 ms of simulated
        // time, so that the login can proceed.
        mDelivery = client.loop.every(std::chrono::milliseconds(10), [this] {
            if (!mHolds) deliver();
        });
        shot::walkTo("main", client);
        client.broker.market().setMoving(false);
        client.advance(3000);
    }

    // From the first call on mHolds stays true, so the client hears nothing more until deliver()
    // is called. The simulated second lets the broker write its quotes into mHeld.
    void moveAllRates(double way) {
        mHolds = true;
        auto& market = client.broker.market();
        for (const auto& each : broker::instruments())
            market.setMiddle(each.offerId, market.quote(each.offerId).bid * way);
        client.advance(1000);
    }
    void deliver() {
        // The text is emptied before it is sent, so bytes that arrive during the sending start a
        // new batch. Checking for an empty text also keeps mPeer untouched before there is a
        // connection.
        if (!mHeld.empty()) mPeer->send(std::exchange(mHeld, {}));
    }
    std::size_t held() const { return mHeld.size(); }

    shot::PaintedClient client;

private:
    std::shared_ptr<base::FakeSockets::Peer> mPeer;
    std::string mHeld;
    bool mHolds = false;
    // Declared last and so destroyed first, before the text and the peer that its callback uses.
    base::Subscription mDelivery;
};

void priceBatch(benchmark::State& state) {
    RatesScreen screen;
    std::vector<double> times;
    double way = 1.001;
    for (auto _ : state) {
        // The factor alternates between about 0.999 and 1.001, so each round moves the rates the
        // opposite way from the one before.
        screen.moveAllRates(way = 1 / way);
        if (screen.held() == 0) state.SkipWithError("the broker has no quotes");
        bool painted = false;
        // Only a repaint taller than 300 counts as the list; smaller ones elsewhere on the screen
        // do not end the measurement.
        screen.client.window().surface().onPainted = [&](const QRect& rect) {
            painted = painted || rect.height() > 300;
        };
        times.push_back(timeOf([&] {
            screen.deliver();
            // Gives up after 150 frames of 16 ms, which is 2.4 simulated seconds.
            for (int i = 0; i < 150 && !painted; ++i) screen.client.advance(16);
        }));
        if (!painted) state.SkipWithError("the list was not painted");
        // The callback refers to a variable of this round, so it must be gone before the next
        // round moves the clock.
        screen.client.window().surface().onPainted = nullptr;
    }
    report(state, times);
}
BENCHMARK(priceBatch)->Name("app_price_batch")->Unit(benchmark::kMillisecond)->Iterations(50);

// List, pane and chart are painted in different frames, so the time is that of all frames until each has had its
// turn. Only portrait shows the list.
void tabletPriceBatch(benchmark::State& state, bool portrait) {
    RatesScreen screen(*qt::DeviceScreen::find(160, base::LayoutKind::tablet));
    if (portrait) screen.client.turn();
    std::vector<double> times;
    double way = 1.001;
    for (auto _ : state) {
        screen.moveAllRates(way = 1 / way);
        // Compared after the batch, because the time of a screen that did not change would mean
        // nothing.
        const auto before = screen.client.everything();
        times.push_back(timeOf([&] {
            screen.deliver();
            screen.client.advance(1100);
        }));
        if (screen.client.everything() == before) return state.SkipWithError("no price has changed");
    }
    report(state, times);
}
BENCHMARK_CAPTURE(tabletPriceBatch, landscape, false)
    ->Name("app_tablet_price_batch_landscape")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(50);
BENCHMARK_CAPTURE(tabletPriceBatch, portrait, true)
    ->Name("app_tablet_price_batch_portrait")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(50);

// Logs out through the confirming question and lets five seconds pass, so the end of the session
// is not charged to the first measured minute.
void loggedOut(benchmark::State& state) {
    shot::PaintedClient client("resources", *qt::DeviceScreen::find(320));
    shot::walkTo("main", client);
    client.tap(client.control("logoutButton"));
    client.advance(1000);
    client.tap(client.visibleText("BtnYes"_text));
    client.advance(5000);
    client.broker.market().setMoving(false);
    std::vector<double> times;
    for (auto _ : state) times.push_back(timeOf([&] { client.advance(60'000); }));
    report(state, times);
}
BENCHMARK(loggedOut)->Name("app_logged_out_60s")->Unit(benchmark::kMillisecond)->Iterations(3);

void orderPage(benchmark::State& state) {
    shot::PaintedClient client("resources", *qt::DeviceScreen::find(320));
    shot::walkTo("main", client);
    std::vector<double> times;
    for (auto _ : state) {
        // The market stands still during the measurement and moves again between the rounds.
        client.broker.market().setMoving(false);
        client.advance(2000);
        bool painted = false;
        // Set anew with each paint: it becomes true with the first one that happens while the
        // page's submit text can be found.
        client.window().surface().onPainted = [&](const QRect&) { painted = client.findText("BtnSubmit"_text); };
        times.push_back(timeOf([&] {
            // A fixed place on this screen, so it depends on the layout of the main page.
            client.tap(stage::Point{540, 250});
            for (int i = 0; i < 60 && !painted; ++i) client.advance(16);
        }));
        client.window().surface().onPainted = nullptr;
        if (!painted) return state.SkipWithError("there was no order page");
        client.advance(1000);
        // Leaves the page again, since the next round taps the main screen.
        client.tap(client.visibleText("BtnCancel"_text));
        client.broker.market().setMoving(true);
        client.advance(1000);
    }
    report(state, times);
}
BENCHMARK(orderPage)->Name("app_order_page")->Unit(benchmark::kMillisecond)->Iterations(20);

// Taps a symbol and runs until its candles are painted. False if they never are.
bool openChart(shot::PaintedClient& client) {
    bool painted = false;
    client.window().surface().onPainted = [&](const QRect&) {
        const auto chart = driver::DirectChart::find(*client);
        // A paint counts only once the chart exists and its control is visible; earlier paints
        // belong to the way there.
        painted = chart && chart->control().visible();
    };
    client.tap(client.visibleText("EUR/USD").localToGlobal({5, 5}));
    for (int i = 0; i < 120 && !painted; ++i) client.advance(16);
    client.window().surface().onPainted = nullptr;
    return painted;
}

// Lets the chart settle, goes back, and waits until the main screen can be tapped again.
void leaveChart(shot::PaintedClient& client) {
    client.advance(500);
    client.back();
    client.advance(1000);
}

// Each round is a new client, so the time includes all that is set up for the first chart.
void firstChart(benchmark::State& state) {
    std::vector<double> times;
    for (auto _ : state) {
        shot::PaintedClient client("resources", *qt::DeviceScreen::find(320));
        shot::walkTo("main", client);
        client.broker.market().setMoving(false);
        client.advance(2000);
        bool painted = false;
        times.push_back(timeOf([&] { painted = openChart(client); }));
        if (!painted) return state.SkipWithError("there was no chart");
    }
    report(state, times);
}
BENCHMARK(firstChart)->Name("app_first_chart")->Unit(benchmark::kMillisecond)->Iterations(10);

void chartOpenings(benchmark::State& state) {
    shot::PaintedClient client("resources", *qt::DeviceScreen::find(320));
    shot::walkTo("main", client);
    client.broker.market().setMoving(false);
    std::vector<double> times;
    const auto openAndLeave = [&] {
        times.push_back(timeOf([&] {
            if (!openChart(client)) state.SkipWithError("there was no chart");
        }));
        leaveChart(client);
        client.http.exchanges.clear();  // the fake keeps all requests
    };
    // These rounds also go into the times, so the median and the worst are taken from 240
    // openings, not 200.
    for (int i = 0; i < 40; ++i) openAndLeave();  // until the caches and the diagnostic log are full
    // Read after the first 40 openings, so the counter shows the growth over all 200 measured ones
    // together, not for each.
    const double before = heapInKilobytes();
    for (auto _ : state) openAndLeave();
    state.counters["heap_growth_kB"] = heapInKilobytes() - before;
    report(state, times);
}
BENCHMARK(chartOpenings)->Name("app_chart_openings")->Unit(benchmark::kMillisecond)->Iterations(200);

}  // namespace
