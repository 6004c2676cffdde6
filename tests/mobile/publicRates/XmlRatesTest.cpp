// The public rates feed: what its replies do to the offers, and when it is asked.
#include <gmock/gmock.h>

#include "base/Context.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/SimulatedLoop.h"
#include "mobile/publicRates/XmlRatesReader.h"
#include "mobile/publicRates/XmlRatesSession.h"
#include "model/offer/Offer.h"
#include "model/tables/Table.h"

namespace mobile {
namespace {

using namespace std::chrono_literals;

// The replies go either straight into the session's data model through read(), or over the fake
// HTTP client while the simulated loop moves time.
class XmlRates : public testing::Test {
protected:
    static std::string reply(std::string_view symbol, std::string_view children = "<Bid>1.5</Bid>") {
        return "<Any><Rate><Symbol>" + std::string(symbol) + "</Symbol>" + std::string(children) + "</Rate></Any>";
    }
    model::Table& offers() { return *session.dataModel().offers(); }
    // Returns the last row, which is the offer of this symbol only while it is the sole one or the
    // newest. With no children the rate carries just a symbol. An empty table must not come here,
    // because back() needs a row.
    model::Offer& read(std::string_view symbol, std::string_view children = {}) {
        EXPECT_TRUE(XmlRatesReader::apply(reply(symbol, children), session.dataModel()));
        return dynamic_cast<model::Offer&>(*offers().rows().all().back());
    }

    base::Context context;
    // The session is built from the loop and the client, so both are declared before it and are
    // destroyed after it.
    base::SimulatedLoop loop;
    base::FakeHttpClient http{loop};
    XmlRatesSession session{loop, http, "http://feed/RatesXML2"};
};

TEST_F(XmlRates, OnlyASixLetterNameThatIsNoCfdGetsASlash) {
    // SPX500 has six characters but not six letters, AB/CDE has its slash already, and Copper is
    // six letters but a CFD. The umlauts take two bytes each in UTF-8, so the name must be counted
    // and split by letters: three, a slash, three.
    const std::pair<const char*, const char*> names[] = {
        {"EURUSD", "EUR/USD"}, {"GBP/USD", "GBP/USD"}, {"US30", "US30"},     {"USDOLLAR", "USDOLLAR"},
        {"SPX500", "SPX500"},  {"Copper", "Copper"},   {"AB/CDE", "AB/CDE"}, {"ÄÖÜäöü", "ÄÖÜ/äöü"}};
    for (const auto& [sent, shown] : names) EXPECT_EQ(read(sent).currency(), shown);
    // Neither reply may add a row: EUR/USD is what the EURUSD of the first case became, and an
    // empty symbol makes no offer. The count therefore stays at the eight names above.
    read("EUR/USD");
    read("");
    EXPECT_EQ(offers().rowCount(), std::size(names));
}

TEST_F(XmlRates, TheLongestPriceSetsPrecisionAndPip) {
    // Digits are counted in the text after the point, without the spaces around it, and the price
    // with the most decides: 1.23456 beats 1.2346 and gives 5. With 5 or 3 digits the pip is one
    // place coarser than the last digit, with 1 it is that digit itself, and with 0 or 6 it is 1.
    const std::tuple<const char*, int, double> cases[] = {
        {"<Bid>1.23456</Bid><Ask>1.2346</Ask><Low>1.2</Low><High>1.23</High>", 5, 0.0001},
        {"<Bid>110.12</Bid><Ask> 110.125 </Ask>", 3, 0.01},
        {"<Bid>5</Bid><High>5.5</High>", 1, 0.1},
        {"<Bid>17</Bid><Ask>18</Ask>", 0, 1},
        {"<Low>0.123456</Low>", 6, 1}};
    for (const auto& [prices, digits, pip] : cases) {
        const auto& offer = read("EURUSD", prices);
        EXPECT_EQ(std::pair(offer.fractionDigits(), offer.pip()), std::pair(digits, pip)) << prices;
    }
}

TEST_F(XmlRates, AValueThatCannotBeReadKeepsTheOneBefore) {
    const auto& offer =
        read("EURUSD", "<Bid>1.1001</Bid><Ask>1.1003</Ask><Low>1.09</Low><High>1.11</High><Last>14:32:07</Last>");
    EXPECT_EQ(std::tuple(offer.sell(), offer.buy(), offer.low(), offer.high()),
              std::tuple(1.1001, 1.1003, 1.09, 1.11));
    const auto time = offer.time().value();
    EXPECT_EQ(std::tuple(time.fields().hour, time.fields().minute, time.fields().second), std::tuple(14, 32, 7));

    // Bid and Ask are present but unreadable, so sell and buy stay. High is missing altogether,
    // which sets it to 0. The precision stays 4 although 1.08 has two digits. None of the three
    // times is accepted: one lacks seconds, one has hour 99, one is empty.
    for (const std::string last : {"14:33", "99:00:00", ""}) {
        read("EURUSD", "<Bid>n/a</Bid><Ask>Infinity</Ask><Low>1.08</Low><Last>" + last + "</Last>");
        EXPECT_EQ(std::tuple(offer.sell(), offer.buy(), offer.low(), offer.high()),
                  std::tuple(1.1001, 1.1003, 1.08, 0));
        EXPECT_EQ(offer.fractionDigits(), 4);
        EXPECT_EQ(offer.time(), time);
    }
}

TEST_F(XmlRates, OneRequestRunsAtATimeAndOnlyAGoodReplyCompletesTheSession) {
    int completions = 0;
    const auto listener = session.subscribe(XmlRatesSession::COMPLETE, [&](auto&) { ++completions; });
    session.resume();
    // The first request leaves five seconds after resume(). By 15 seconds there is still one,
    // because it has not been answered.
    loop.advance(4999ms);
    EXPECT_TRUE(http.exchanges.empty());
    loop.advance(10001ms);
    ASSERT_EQ(http.exchanges.size(), 1u);

    // A transport error, a 503 with a good body and a 200 with broken XML each count as failures,
    // and the next request follows five seconds later all the same.
    http.exchanges.back()->fail("no network");
    loop.advance(5s);
    http.exchanges.back()->answer(503, reply("EURUSD"));
    loop.advance(5s);
    http.exchanges.back()->answer(200, "<html");
    EXPECT_EQ(completions, 0);
    for (const auto* symbol : {"EURUSD", "USDJPY"}) {
        loop.advance(5s);
        http.exchanges.back()->answer(200, reply(symbol));
    }
    // The second good reply does not complete the session again, and it leaves the EURUSD row in
    // place though it names only USDJPY.
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(offers().rowCount(), 2u);
    ASSERT_EQ(http.exchanges.size(), 5u);
    EXPECT_THAT(http.exchanges[4]->request.url, testing::MatchesRegex("http://feed/RatesXML2\\?id=[0-9]+"));
    EXPECT_NE(http.exchanges[4]->request.url, http.exchanges[3]->request.url);

    // The sixth request is on its way when pause() closes it. A total of seven at the end shows
    // that the minute of pause sent nothing.
    loop.advance(5s);
    session.pause();
    EXPECT_FALSE(http.exchanges.back()->open());
    loop.advance(60s);
    session.resume();
    loop.advance(5s);
    EXPECT_EQ(http.exchanges.size(), 7u);
}

TEST_F(XmlRates, AreOldAfterALongPauseUntilTheNextReply) {
    const auto hasOldPrices = [this] { return session.dataModel().hasOldPrices(); };
    session.resume();
    loop.advance(5s);
    http.exchanges.back()->answer(200, reply("EURUSD"));
    session.pause();
    loop.advance(60s);
    session.resume();
    loop.advance(5s);
    // The prices are 65 seconds old here, and the new request is still open.
    EXPECT_TRUE(hasOldPrices());
    http.exchanges.back()->answer(200, reply("EURUSD"));
    loop.advance(1s);
    EXPECT_FALSE(hasOldPrices());
}

TEST_F(XmlRates, AreOldIfEachReplyIsLongOnItsWay) {
    std::vector<base::Subscription> answers;
    http.server = [&](std::shared_ptr<base::FakeHttpClient::Exchange> exchange) {
        // The first request leaves at 5 seconds and is answered at 12. At 20 seconds the offer is
        // in the table, yet its prices count as old.
        answers.push_back(loop.after(7s, [exchange] { exchange->answer(200, reply("EURUSD")); }));
    };
    session.resume();
    loop.advance(20s);
    EXPECT_EQ(offers().rowCount(), 1u);
    EXPECT_TRUE(session.dataModel().hasOldPrices());
}

}  // namespace
}  // namespace mobile
