// The goals: a feed of 1 MB is decoded and merged in under 50 ms; a calendar of 500 events scrolls at under 4 ms
// a frame.
#include <benchmark/benchmark.h>

#include "base/Context.h"
#include "base/NumberText.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/SimulatedLoop.h"
#include "mobile/feeds/sources/AggregatedFeedController.h"
#include "shot/PaintedClient.h"
#include "shot/Scenarios.h"

namespace {

// Measures two feeds made of generated RSS: a news document of about 1 MB that is decoded and
// merged, and a calendar of 500 events that is dragged. The news goes straight to a controller
// through a fake HTTP client, without a screen. The calendar needs a whole painted client, whose
// server is wrapped so that the calendar's address gets the generated events and other requests go
// on to the broker.
std::string megabyteFeed() {
    std::string text = "<rss><channel>";
    for (int number = 0; text.size() < 1'000'000; ++number) {
        // The years run from 1990 to 2020 and start again with item 31, so the items are not in
        // order of date and many dates repeat.
        text += "<item><title>Prices &amp; wages rise</title><link>https://news.example/" + base::toText(number) +
                "</link><pubDate>Wed, 04 Mar " + base::toText(1990 + number % 31) +
                " 10:30:00 GMT</pubDate><description><![CDATA[" + std::string(300, 'x') +
                "]]></description></item>";
    }
    return text + "</channel></rss>";
}

void decodeAndMergeFeed(benchmark::State& state) {
    const base::Context context;
    base::SimulatedLoop loop;
    base::FakeHttpClient http(loop);
    const auto document = megabyteFeed();
    mobile::AggregatedNewsFeed feed;
    feed.sourceFeeds = {"https://news.example/feed"};
    for (auto _ : state) {
        mobile::AggregatedFeedController controller(feed, loop, http);
        controller.update();
        // The fake client outlives the rounds, so the last exchange is the one that this round's
        // update() has made.
        http.exchanges.back()->answer(200, document);
        // An item has about 476 characters, 300 of them filler, so the document holds about 2100.
        // Fewer than 2000 articles means that many were lost.
        if (controller.articles()->length() < 2000) state.SkipWithError("articles are missing");
    }
}
BENCHMARK(decodeAndMergeFeed)->Name("app_feed_1MB")->Unit(benchmark::kMillisecond);

std::string calendarOfOneDay(int events) {
    std::string text = "<rss><channel>";
    for (int number = 0; number < events; ++number) {
        text += "<item><description><![CDATA[<title>Release " + base::toText(number) +
                "</title><currency>USD</currency><actual>1.5%</actual><forecast>1.4%</forecast>"
                "<datetime>2099-03-04 12:00</datetime>]]></description></item>";
    }
    return text + "</channel></rss>";
}

// One iteration is one painted frame of a drag.
void scrollCalendar(benchmark::State& state) {
    shot::PaintedClient client("resources", *qt::DeviceScreen::find(320));
    client.http.server = [others = client.broker.server()](const auto& exchange) {
        if (!exchange->request.url.ends_with("calendar.rss")) return others(exchange);
        exchange->answer(200, calendarOfOneDay(500));
    };
    shot::walkTo("calendar", client);
    client.broker.market().setMoving(false);
    int painted = 0;
    client.window().surface().onPainted = [&](const QRect& rect) { painted += rect.height() > 300; };
    stage::Point finger{320, 900};
    client.press(finger);
    for (auto _ : state) {
        // The finger soon leaves the screen and the drag goes on: after 23 frames y is 900 - 23 *
        // 40 = -20.
        finger.y -= 40;
        client.moveTo(finger);
        client.advance(16);
    }
    client.window().surface().onPainted = nullptr;
    // For 500 frames at least 450 paints taller than 300 are required, so a few frames may go
    // without one.
    if (painted < state.iterations() * 9 / 10) state.SkipWithError("the list was not painted in every frame");
}
BENCHMARK(scrollCalendar)->Name("app_calendar_frame")->Unit(benchmark::kMillisecond)->Iterations(500);

}  // namespace
