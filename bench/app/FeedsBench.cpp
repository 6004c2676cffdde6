// The goal: a feed of 1 MB is decoded and merged in under 50 ms.
#include <benchmark/benchmark.h>

#include "base/Context.h"
#include "base/NumberText.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/SimulatedLoop.h"
#include "mobile/feeds/sources/AggregatedFeedController.h"

namespace {

std::string megabyteFeed() {
    std::string text = "<rss><channel>";
    for (int number = 0; text.size() < 1'000'000; ++number) {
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
        http.exchanges.back()->answer(200, document);
        if (controller.articles()->length() < 2000) state.SkipWithError("articles are missing");
    }
}
BENCHMARK(decodeAndMergeFeed)->Name("app_feed_1MB")->Unit(benchmark::kMillisecond);

}  // namespace
