#include <gmock/gmock.h>

#include "base/Context.h"
#include "base/Convertor.h"
#include "base/Json.h"
#include "base/WebAddress.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/MemoryResources.h"
#include "base/fakes/SimulatedLoop.h"
#include "config/RuntimeConfig.h"
#include "mobile/feeds/sources/CalendarFilter.h"
#include "mobile/feeds/sources/FeedDates.h"
#include "mobile/feeds/sources/Feeds.h"
#include "mobile/feeds/sources/INewsListener.h"
#include "mobile/feeds/sources/NewsFolder.h"
#include "mobile/feeds/sources/RSSDecoder.h"
#include "mobile/feeds/sources/TransportFactory.h"
#include "mobile/feeds/sources/XMLUtil.h"

namespace mobile {

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

class FeedSources : public testing::Test {
protected:
    static std::string utc(std::optional<base::Instant> date) {
        if (!date) return "none";
        return base::Convertor::toDateTimeString(base::CivilTime(date->time_since_epoch().count()),
                                                 "YYYY-MM-DD JJ:NN:SS");
    }
    static std::string rssOfDays(std::initializer_list<int> days) {
        std::string text = "<rss><channel>";
        for (const int day : days) {
            const auto number = std::to_string(day);
            text += "<item><title>" + number + "</title><pubDate>" + number + " Mar 2015</pubDate></item>";
        }
        return text + "</channel></rss>";
    }
    static std::string titles(const AggregatedFeedController& feed) {
        std::string text;
        for (const auto& item : feed.articles()->items()) text += item->get("title").toText() + " ";
        return text;
    }
    void answer(std::string body, std::size_t fromEnd = 0) {
        http.exchanges.rbegin()[static_cast<long>(fromEnd)]->answer(200, std::move(body));
    }

    static constexpr const char* hotspot = "<html><body>Please log in</body></html>";
    base::Context context;
    base::SimulatedLoop loop;
    base::FakeHttpClient http{loop};
};

TEST_F(FeedSources, DatesAreReadAsPublishersWriteThem) {
    const std::pair<const char*, const char*> cases[] = {
        {"Wed, 04 Mar 2015 10:30:15 +0200", "2015-03-04 08:30:15"},
        {" 4 March 15 10:30 EST\n", "2015-03-04 15:30:00"},
        {"Wednesday, 04-Mar-99 10:30:00 GMT", "1999-03-04 10:30:00"},
        {"Wed, 04 Mar 2015 10:30:00 GMT+05:30", "2015-03-04 05:00:00"},
        {"2015-03-04T23:30:00.123456-01:00", "2015-03-05 00:30:00"},
        {"2015-03-04t23:59:60z", "2015-03-04 23:59:59"},
        {"2015-03-04", "2015-03-04 00:00:00"},
        {"3/4/2015 12:05 AM", "2015-03-04 00:05:00"},
        {"2015-02-30T10:00:00Z", "none"},
        {"2015-03-04T10:00:00+99", "none"},
        {"04 Mrz 2015", "none"},
        {"", "none"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(utc(readFeedDate(text)), expected) << text;
}

TEST_F(FeedSources, AllThreeFormatsAndTheirEncodingsAreDecoded) {
    const std::pair<const char*, const char*> cases[] = {
        {"\n<?xml version='1.0' encoding='ISO-8859-1'?><rss xmlns:m='m'><channel><item><m:title>no</m:title>"
         "<title><![CDATA[Z\xFCrich <b>]]></title><link> l </link><guid>g</guid><author>A, B,,</author>"
         "<pubDate>4 Mar 2015 10:30 GMT</pubDate></item></channel></rss>",
         "Zürich <b>|l|g|A, B|2015-03-04 10:30:00"},
        {"\xEF\xBB\xBF<a:feed xmlns:a='http://www.w3.org/2005/Atom'><a:entry><a:title>&lt;rss</a:title>"
         "<a:link href='1'/><a:link href='2'/><a:updated>2015-03-04T10:30:00Z</a:updated></a:entry></a:feed>",
         "<rss|1|1||2015-03-04 10:30:00"},
        {"<r:RDF xmlns:r='r' xmlns='http://purl.org/rss/1.0/' "
         "xmlns:dc='http://purl.org/dc/elements/1.1/'><channel/>"
         "<item><title>t</title><link>l</link><dc:creator>c</dc:creator><dc:date>2015-03-04</dc:date></item></"
         "r:RDF>",
         "t|l|l|c|2015-03-04 00:00:00"},
        {"<rss><channel><item/></channel></rss>", "||||none"},
    };
    for (const auto& [document, expected] : cases) {
        const auto feed = RSSDecoder::decodeRSS(document);
        ASSERT_TRUE(feed) << document;
        const auto& news = *feed->items.at(0);
        EXPECT_EQ(news.title + "|" + news.link + "|" + news.guid + "|" + news.author + "|" + utc(news.date),
                  expected);
    }
    const auto linked = RSSDecoder::decodeRSS(
        "<feed xmlns='http://www.w3.org/2005/Atom' xml:base='/en/'>"
        "<entry><title type='html'>Fed&amp;#8217;s &lt;b>day&lt;/b> AT&amp;amp;T &amp;euro; &amp;#150; a &lt; "
        "b</title>"
        "<link rel='replies' href='c'/><link rel='alternate' href='../a?x=1'/><link href='d'/></entry>"
        "<entry><title type='xhtml'><div>A <b>b</b></div></title><link rel='self' href='//other/e'/></entry>"
        "</feed>",
        0, "https://news.example/feed/atom?page=1");
    ASSERT_TRUE(linked);
    EXPECT_EQ(linked->items.at(0)->title, "Fed’s day AT&T € – a < b");
    EXPECT_EQ(linked->items.at(0)->link, "https://news.example/a?x=1");
    EXPECT_EQ(linked->items.at(1)->title, "A b");
    EXPECT_EQ(linked->items.at(1)->link, "https://other/e");

    const auto guids = RSSDecoder::decodeRSS(
        "<rss><channel><item><guid>http://a/1</guid></item><item><guid isPermaLink='false'>http://a/2</guid></item>"
        "<item><guid>17</guid></item></channel></rss>");
    for (const auto& [item, link] : {std::pair(0, "http://a/1"), std::pair(1, ""), std::pair(2, "")})
        EXPECT_EQ(guids->items.at(static_cast<std::size_t>(item))->link, link);

    for (const auto* broken : {"", hotspot, "<rss/>", "<rss><channel><item>"})
        EXPECT_FALSE(RSSDecoder::decodeRSS(broken)) << broken;
    EXPECT_EQ(RSSDecoder::decodeRSS(rssOfDays({1, 2, 3}), 2)->items.back()->title, "2");
}

TEST_F(FeedSources, TheReadListIsSearchedThroughFoldersOnly) {
    const auto list =
        *base::XmlNode::parse("<r><folder><folder><a url='x'/></folder></folder><b><a url='y'/></b></r>");
    EXPECT_TRUE(RSSDecoder::isReadNews(list.get(), "x"));
    for (const auto* link : {"X", "y", ""}) EXPECT_FALSE(RSSDecoder::isReadNews(list.get(), link)) << link;
}

TEST_F(FeedSources, AddressesAreCompletedLikeABrowserDoes) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"http://h/a/b?q#f", "c", "http://h/a/c"},
        {"http://h/a/b", "../../../c/./d/..", "http://h/c/"},
        {"http://h", "c", "http://h/c"},
        {"http://h/a/b?q#f", "?r", "http://h/a/b?r"},
        {"http://h/a/b?q#f", "#g", "http://h/a/b?q#g"},
        {"https://h/a", "//i/c?d=/../e", "https://i/c?d=/../e"},
        {"http://h/a", "mailto:a@b", "mailto:a@b"},
        {"http://h/a", "/c:d", "http://h/c:d"},
        {"http://h/a", "", ""},
        {"", "c", "c"}};
    for (const auto& [base, reference, expected] : cases)
        EXPECT_EQ(base::resolveAddress(base, reference), expected) << base << " " << reference;
}

TEST_F(FeedSources, OnlyArticlesThatEnterTheListCountAsNew) {
    AggregatedFeedController feed({"", false, {"a", "b"}, 3, 5min}, loop, http);
    int passes = 0;
    const auto counting = feed.subscribe(feed.COMPLETE, [&](base::Event&) { ++passes; });
    feed.update();
    answer(rssOfDays({4, 1}), 1);
    EXPECT_EQ(passes, 0);
    answer(rssOfDays({2, 3}));
    EXPECT_EQ(titles(feed), "4 3 2 ");
    EXPECT_EQ(feed.addedArticles(), 0);

    feed.articles()->setFilter([](const auto&) { return false; });
    feed.articles()->refresh();
    loop.advance(5min);
    answer(rssOfDays({5, 4, 1}), 1);
    answer(rssOfDays({2, 3}));
    feed.articles()->setFilter({});
    feed.articles()->refresh();
    EXPECT_EQ(titles(feed), "5 4 3 ");
    EXPECT_EQ(feed.addedArticles(), 1);

    const auto lastGood = feed.lastUpdateDate();
    loop.advance(5min);
    answer(hotspot, 1);
    http.exchanges.back()->fail("no network");
    EXPECT_EQ(titles(feed), "5 4 3 ");
    EXPECT_EQ(feed.lastUpdateDate(), lastGood);
    EXPECT_EQ(passes, 3);

    feed.enableAutoUpdates(false);
    loop.advance(1h);
    EXPECT_EQ(http.exchanges.size(), 6u);
}

TEST_F(FeedSources, NoUpdateTimeReloadsWithoutPause) {
    const std::tuple<std::string, std::chrono::minutes, std::chrono::milliseconds> cases[] = {
        {"0", 1min, 0ms},    {"-3", 1min, 0ms},   {"\"x\"", 1min, 0ms},
        {"2.9", 2min, 174s}, {"1e-9", 1min, 10s}, {"1e30", 168h, 168h}};
    for (const auto& [time, articles, videos] : cases) {
        config::RuntimeConfig runtime("ib", base::MemoryResources{{{"config/runtime.json", R"({"default": {}})"}}});
        const auto section = R"({"url": "a", "updateTime": )" + time + "}";
        runtime.setServerConfig(
            base::parseJson(R"({"news": {"articles": )" + section + R"(, "video": )" + section + "}}")
                ->object<base::Record>());
        const auto read = NewsFeedConfig::read(runtime);
        EXPECT_EQ(read.feeds.at(0).updateTime, articles) << time;
        EXPECT_EQ(read.videoFeedUpdateTime, videos) << time;
    }
}

TEST_F(FeedSources, TheCalendarSkipsBrokenEventsAndSurvivesAHotspot) {
    CalendarRSSLoader loader(loop, http);
    int ends = 0;
    const auto counting = loader.subscribe(loader.COMPLETE, [&](base::Event&) { ++ends; });
    loader.load("a");
    loader.load("a");
    answer(
        "<rss><channel><item><description><![CDATA[<title>A]]></description></item>"
        "<item><description><![CDATA[<title>R&D</title><importance>HIGH</importance><currency>USD</currency>"
        "<actual>1K</actual><datetime>2015-03-04 10:30</datetime>]]></description></item></channel></rss>");
    loader.load("a");
    answer(hotspot);
    EXPECT_EQ(ends, 2);
    EXPECT_EQ(http.exchanges.size(), 2u);
    ASSERT_EQ(loader.loadedCalendar()->events().size(), 1u);
    const auto& event = *loader.loadedCalendar()->events()[0];
    EXPECT_EQ(event.description + event.currency + event.actualValue, "R&DUSD1K");
    EXPECT_EQ(event.importance, indicators::EventImportance::High);
    EXPECT_EQ(event.date, base::CivilTime::of(2015, 3, 4, 10, 30));
}

TEST_F(FeedSources, VideoReloadsKeepTheirRhythmAndTheLastGoodFeed) {
    VideoFeedXMLTransport transport(http);
    FeedUpdatesLoader updates(loop, transport);
    updates.start("a", 60s);
    loop.advance(60s);
    answer(
        "<urlset xmlns='s' xmlns:v='http://www.google.com/schemas/sitemap-video/1.1'><url><loc>p</loc>"
        "<v:video><v:title>1</v:title></v:video><v:video><v:title>2</v:title><v:content_loc>c</v:content_loc>"
        "<v:publication_date>2015-03-04T10:30:00+02:00</v:publication_date></v:video></url></urlset>");
    updates.stop();
    loop.advance(40s);
    updates.start("a", 60s);
    loop.advance(19s);
    EXPECT_FALSE(transport.isLoading());
    loop.advance(1s);
    EXPECT_TRUE(transport.isLoading());
    answer(hotspot);
    const auto& video = *transport.loadedFeed().value().videos.at(0);
    EXPECT_THAT((std::vector{video.location, video.title, video.videoURL, utc(video.date)}),
                ElementsAre("p", "2", "c", "2015-03-04 08:30:00"));
}

TEST_F(FeedSources, StoredFiltersAreReadAsFarAsTheyGo) {
    const std::pair<const char*, const char*> cases[] = {{"", ";;false"},
                                                         {"2,", ";;false"},
                                                         {"2,;", "2,;;false"},
                                                         {"2,;;", "2,;;true"},
                                                         {"5,x,1,;USD,,EUR,;false", "0,1,;USD,EUR,;false"}};
    for (const auto& [stored, written] : cases) EXPECT_EQ(CalendarFilter::fromString(stored).toString(), written);
}

TEST_F(FeedSources, AHugeCalendarTitleIsCut) {
    const auto calendar =
        CalendarRSSLoader::decode("<rss><channel><item><description><![CDATA[<title>" + std::string(100'000, 'x') +
                                  "</title>]]></description></item></channel></rss>");
    EXPECT_LT(calendar->events().at(0)->description.size(), 1000u);
}

TEST_F(FeedSources, SettingTheReadStateNotifiesEachLivingListenerOnce) {
    struct Counter final : INewsListener {
        void update() override { ++calls; }
        int calls = 0;
    };
    const auto counter = std::make_shared<Counter>();
    News news;
    news.addNewsListener(std::make_shared<Counter>());  // destroyed at once
    news.addNewsListener(counter);
    news.addNewsListener(counter);
    news.setRead(true);
    news.setRead(true);
    EXPECT_TRUE(news.isRead());
    EXPECT_EQ(counter->calls, 2);
}

TEST_F(FeedSources, OnlyAKnownKindOfTransportIsMade) {
    auto& factory = TransportFactory::getInstance();
    EXPECT_NE(factory.getTransportInstance(http), nullptr);
    factory.setDefaultTransport("ftpTransport");
    EXPECT_THROW(TransportFactory::getInstance().getTransportInstance(http), std::logic_error);
}

TEST_F(FeedSources, XmlIsValidWithARootElementAndSiblingsStopAtTheEnds) {
    EXPECT_TRUE(XMLUtil::isValidXML("<a/>"));
    for (const auto* text : {"", "text", "<!-- comment -->", "<a>"})
        EXPECT_FALSE(XMLUtil::isValidXML(text)) << text;

    const auto root = *base::XmlNode::parse("<r><a/><a/></r>");
    const auto first = root->children().at(0), last = root->children().at(1);
    EXPECT_EQ(XMLUtil::getNextSibling(*root, *first), last);
    EXPECT_EQ(XMLUtil::getPreviousSibling(*root, *last), first);
    EXPECT_EQ(XMLUtil::getNextSibling(*root, *last), nullptr);
    EXPECT_EQ(XMLUtil::getPreviousSibling(*root, *first), nullptr);
    EXPECT_EQ(XMLUtil::getPreviousSibling(*root, *root), nullptr);
}

TEST_F(FeedSources, AFolderListsEachLinkOnceAndFindsItemsDepthFirst) {
    const auto feed = [](std::int32_t id, const char* link) {
        auto made = std::make_shared<NewsFeed>();
        made->id = id;
        made->link = link;
        return made;
    };
    const auto a = feed(1, "L"), b = feed(2, "L"), c = feed(3, "M"), d = feed(3, "N");
    const auto inner = std::make_shared<NewsFolder>();
    inner->children = {b, c};
    NewsFolder root;
    root.children = {a, inner, d};
    EXPECT_THAT(root.getNewsFeeds(), ElementsAre(a.get(), c.get(), d.get()));
    EXPECT_EQ(root.findItemById(0), &root);
    EXPECT_EQ(root.findItemById(3), c.get());
    EXPECT_EQ(root.findItemById(4), nullptr);
}

}  // namespace

}  // namespace mobile
