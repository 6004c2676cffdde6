/*
 * Answers each news request from the clock and a few word tables, keeping no stories. A path is
 * looked up in newsDocuments, whose entry builds an XML tree that is sent as text. The story feeds
 * differ in period and markup but share latestStories, where a story is little more than the
 * number of its period since the epoch. That number picks the headline and is also the id in the
 * link, so the article page rebuilds the same headline from the id alone.
 */
#include "broker/NewsService.h"

#include <vector>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "base/XmlNode.h"

namespace broker {

namespace {

using namespace std::chrono_literals;

constexpr std::string_view newsCurrencies[] = {"EUR", "USD", "JPY", "GBP", "CHF", "AUD", "CAD", "NZD", "CNY"};
constexpr std::string_view newsMoves[] = {"edges higher", "slips", "holds its range", "recovers", "pares gains"};
constexpr std::string_view newsReasons[] = {"as traders wait for the rate decision",
                                            "after a quiet session",
                                            "on firmer factory orders",
                                            "while bond yields drift",
                                            "ahead of the jobs report",
                                            "as retail sales surprise",
                                            "in thin trading"};
constexpr std::string_view newsReleases[] = {"Consumer prices", "Retail sales",   "Rate decision",
                                             "Trade balance",   "Factory orders", "Unemployment rate",
                                             "Building permits"};
constexpr std::string_view newsImportances[] = {"Low", "Medium", "High", "Low"};

// The remainder wraps a number past the table's end: 10 in a table of nine gives index 1. The cast
// turns a negative number into a large unsigned one, so it too stays in range.
template <std::size_t size>
std::string inTurn(const std::string_view (&texts)[size], std::int64_t number) {
    return std::string(texts[static_cast<std::size_t>(number) % size]);
}

// The tables have 9, 5 and 7 entries, which share no factor, so a headline returns only after 315
// numbers. Number 10 takes the indexes 1, 0 and 3: "USD edges higher while bond yields drift".
// Resizing a table changes the headlines of stories already listed.
std::string headline(std::int64_t number) {
    return inTurn(newsCurrencies, number) + " " + inTurn(newsMoves, number) + " " + inTurn(newsReasons, number);
}

std::string rfc3339(base::CivilTime utc) { return base::Convertor::toDateTimeString(utc, "YYYY-MM-DDTJJ:NN:SSZ"); }

// The month must be an English name, so it is put between two formatted pieces. Months count from
// 1: March takes index 2.
std::string rfc822(base::CivilTime utc) {
    constexpr std::string_view months[] = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                           "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
    return base::Convertor::toDateTimeString(utc, "DD ") + inTurn(months, utc.fields().month - 1) +
           base::Convertor::toDateTimeString(utc, " YYYY JJ:NN:SS +0000");
}

struct Story {
    std::string title, link;
    base::CivilTime date;
};

// The latest ten, newest first.
std::vector<Story> latestStories(const std::string& address, base::CivilTime now,
                                 std::chrono::milliseconds period) {
    std::vector<Story> stories;
    // The division rounds down to the period in progress, and a story is dated at its period's
    // start. With a period of 600000 ms and a clock at 1500000, the first story is number 2, dated
    // 1200000, and the next is number 1, dated 600000.
    for (auto number = now.milliseconds() / period.count(); stories.size() < 10; --number) {
        stories.push_back({headline(number), address + "/news/article?id=" + base::toText(number),
                           base::CivilTime(number * period.count())});
    }
    return stories;
}

using NewsFields = std::initializer_list<std::pair<std::string_view, std::string>>;

// Children become elements that hold only text, in the order given; deeper nesting is made by
// adding the result to another element. Both lists refer to temporaries of the caller's
// expression, so they must not be kept beyond the call.
base::XmlNodeRef newsElement(std::string_view name, NewsFields children, NewsFields attributes = {}) {
    auto element = base::XmlNode::element(name);
    for (const auto& [child, text] : children) element->add(child)->addText(text);
    for (const auto& [attribute, value] : attributes) element->setAttribute(attribute, value);
    return element;
}

base::XmlNodeRef rss2Feed(const std::string& address, base::CivilTime now) {
    auto root = newsElement("rss", {}, {{"version", "2.0"}});
    const auto channel = root->add(newsElement("channel", {{"title", "Practice markets"}}));
    for (const auto& story : latestStories(address, now, 47min)) {
        channel->add(newsElement("item", {{"title", story.title},
                                          {"link", story.link},
                                          {"author", "Markets desk"},
                                          {"pubDate", rfc822(story.date)}}));
    }
    return root;
}

base::XmlNodeRef rss1Feed(const std::string& address, base::CivilTime now) {
    auto root = newsElement("rdf:RDF", {},
                            {{"xmlns:rdf", "http://www.w3.org/1999/02/22-rdf-syntax-ns#"},
                             {"xmlns:dc", "http://purl.org/dc/elements/1.1/"},
                             {"xmlns", "http://purl.org/rss/1.0/"}});
    // In RSS 1.0 the items are siblings of the channel, so both are added to the root.
    root->add(newsElement("channel", {{"title", "Practice research"}}));
    for (const auto& story : latestStories(address, now, 5h)) {
        root->add(newsElement("item", {{"title", story.title},
                                       {"link", story.link},
                                       {"dc:creator", "Research desk"},
                                       {"dc:date", rfc3339(story.date)}}));
    }
    return root;
}

base::XmlNodeRef atomFeed(const std::string& address, base::CivilTime now) {
    auto root = newsElement("feed", {{"title", "Practice wire"}}, {{"xmlns", "http://www.w3.org/2005/Atom"}});
    for (const auto& story : latestStories(address, now, 10min)) {
        root->add(newsElement("entry", {{"title", story.title}, {"published", rfc3339(story.date)}}))
            ->add(newsElement("link", {}, {{"href", story.link}}));
    }
    return root;
}

base::XmlNodeRef videoSitemap(const std::string& address, base::CivilTime now) {
    auto root = newsElement("urlset", {},
                            {{"xmlns", "http://www.sitemaps.org/schemas/sitemap/0.9"},
                             {"xmlns:video", "http://www.google.com/schemas/sitemap-video/1.1"}});
    for (const auto& story : latestStories(address, now, 12h)) {
        root->add(newsElement("url", {{"loc", story.link}}))
            ->add(newsElement("video:video", {{"video:title", "Briefing: " + story.title},
                                              {"video:content_loc", story.link},
                                              {"video:publication_date", rfc3339(story.date)}}));
    }
    return root;
}

// A release every four hours from Sunday to Saturday; its actual figure is known once its time has come.
base::XmlNodeRef calendarFeed(const std::string&, base::CivilTime now) {
    auto root = newsElement("rss", {}, {{"version", "2.0"}});
    const auto channel = root->add(newsElement("channel", {{"title", "Practice calendar"}}));
    // Sunday is weekday 0, so on a Wednesday this goes back three days. The week is cut in UTC,
    // the zone that rfc3339 writes.
    const auto sunday = now.startOfDay() - now.weekday() * 24h;
    for (int number = 0; number < 7 * 6; ++number) {
        // Runs from Sunday 02:30 (number 0) to Saturday 22:30 (number 41).
        const auto time = sunday + 150min + number * 4h;
        // Depends only on the release's place in the week, so repeated requests agree, and stays
        // between 0.0% and 3.9%. Number 6 gives 0.2% as previous, 0.3% as forecast and, once due,
        // 0.4% as actual.
        const auto figure = [number](int shift) {
            return base::toFixed((number * 7 + shift) % 40 / 10.0, 1) + "%";
        };
        const auto record = newsElement("event", {{"title", inTurn(newsReleases, number)},
                                                  {"currency", inTurn(newsCurrencies, number)},
                                                  {"importance", inTurn(newsImportances, number)},
                                                  {"datetime", rfc3339(time)},
                                                  {"actual", time <= now ? figure(2) : ""},
                                                  {"forecast", figure(1)},
                                                  {"previous", figure(0)},
                                                  {"longComment", "An invented release for practice."}});
        // The record's fields are written out as markup and then added as text, so a client has to
        // parse the description once more. The "event" element itself is left out.
        std::string description;
        for (const auto& field : record->children()) description += field->toText();
        channel->add(newsElement("item", {{"description", description}}));
    }
    return root;
}

// The functions share one signature so that they fit in this table, which is why calendarFeed
// takes an address that it does not use. The paths must match those that configuration() hands
// out.
constexpr std::pair<std::string_view, base::XmlNodeRef (*)(const std::string&, base::CivilTime)> newsDocuments[] = {
    {"/news/markets.rss", rss2Feed},      {"/news/research.rdf", rss1Feed},   {"/news/wire.atom", atomFeed},
    {"/news/calendar.rss", calendarFeed}, {"/news/videos.xml", videoSitemap},
};

}  // namespace

std::string NewsService::configuration(const std::string& address) {
    // Adds the quotes and the slash before "news", so the address has to come without a slash at
    // its end.
    const auto url = [&](std::string_view name) { return '"' + address + "/news/" + std::string(name) + '"'; };
    return R"({"tweets": {"nameId": "LbRealTimeNews", "maxCount": 50, "updateTime": 2, "url": )" +
           url("wire.atom") + R"(}, "articles": {"url": [)" + url("markets.rss") + ", " + url("research.rdf") +
           R"(]}, "calendar": {"url": )" + url("calendar.rss") + R"(}, "video": {"updateTime": 30, "url": )" +
           url("videos.xml") + "}}";
}

void NewsService::answer(const base::HttpRequest& request, Reply reply) {
    const auto path = pathOf(request.url);
    // The count must be in milliseconds, since latestStories divides it by a period in
    // milliseconds.
    const base::CivilTime now(mLoop.wallClock().time_since_epoch().count());
    for (const auto& [name, write] : newsDocuments) {
        if (name == path)
            return reply(
                {200, {{"Content-Type", "text/xml; charset=utf-8"}}, write(addressOf(request), now)->toText()});
    }
    // Whether a feed ever listed the id is not checked: each number yields a headline. The id only
    // selects words from the tables; its own text does not enter the page.
    if (path != "/news/article") return reply({404, {}, "There is no such feed."});
    reply({200,
           {{"Content-Type", "text/html; charset=utf-8"}},
           "<html><body><h1>" + headline(base::leadingInt(queryValue(request.url, "id"))) +
               "</h1><p>This story is invented for practice.</p></body></html>"});
}

}  // namespace broker
