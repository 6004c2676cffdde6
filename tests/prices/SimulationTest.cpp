// The developer aids: the HTTP simulation, the file price server and the simulated quotes.
#include "base/fakes/FakeHttpClient.h"
#include "prices/PricesFixture.h"
#include "prices/factory/TransportFactory.h"
#include "prices/fakes/FakeTransport.h"
#include "prices/simulation/MockQuoteSource.h"

namespace prices {
namespace {

class SimulationTest : public PricesTest {
protected:
    static HistoryRequest minutesOf(const ITransport& transport, std::string_view symbol) {
        return {transport.getSupportedInstruments()->find(symbol),
                *transport.getSupportedPeriods()->find({1, PeriodUnit::MINUTE})};
    }

    StatusLog status;
};

TEST_F(SimulationTest, TheHttpSimulationReadsCompletePriceLines) {
    base::FakeHttpClient http(loop);
    const auto transport = TransportFactory::CreateMockTransport(&status, http);
    EXPECT_EQ(status.take(), "ready;");

    auto request = minutesOf(*transport, "USD/JPY");
    const auto failing = ask(*transport, request);
    request.to = CivilTime(5000);
    const auto answer = ask(*transport, request);
    EXPECT_EQ(http.exchanges[1]->request.url,
              "http://localhost:8080/chartsource/charts/service?history=USD/JPY&p=m1&df=0&dt=5000");

    http.exchanges[0]->fail("Refused");
    http.exchanges[1]->answer(
        200,
        "HDR;x\r\nDAT;04.03.2024 10:00:00;1;2;3;4;5;6;7\r\n"
        "DAT;04/03/2024 10:01:00;1;2;3;4;5;6;7;8;more\r\nDAT;04.03.2024 10:02:00;1;2;3;4;5;6;7;8\n");
    EXPECT_EQ(failing->end, "failed: Refused");
    EXPECT_EQ(answer->prices, (Records{{march(4, 10, 1), {1, 2, 3, 4}, {5, 6, 7, 8}, 0}}));
    EXPECT_EQ(answer->end, "finished");
}

TEST_F(SimulationTest, TheFileServerAnswersWithTheNewestBarsUntilThe18thOfFebruary) {
    std::string text = "header\n";
    for (int minute = 0; minute < 1000; ++minute)
        text += "DAT;" +
                base::Convertor::toDateTimeString(CivilTime::of(2024, 2, 18, 0, minute), "DD.MM.YYYY JJ:NN:SS") +
                ";1;2;3;4;5;6;7;8\n";
    const base::MemoryResources resources({{"assets/AudUsd/AudUsd_minutes_history.csv", text}});
    const auto transport = TransportFactory::CreateFileMockTransport(&status, loop, resources);

    auto request = minutesOf(*transport, "AUD/USD");
    const auto open = ask(*transport, request), other = ask(*transport, minutesOf(*transport, "EUR/USD"));
    request.from = CivilTime::of(2024, 2, 18, 11, 58);
    const auto recent = ask(*transport, request);
    EXPECT_EQ(open->end, "");
    loop.advance(1s);

    ASSERT_EQ(open->prices.size(), 300u);
    EXPECT_EQ(open->prices.back().date, CivilTime::of(2024, 2, 18, 12));
    EXPECT_EQ(recent->prices.size(), 3u);
    EXPECT_EQ(other->end, "failed: " + notAvailableText);
}

TEST_F(SimulationTest, SimulatedQuotesWalkOnFromTheLastTick) {
    const auto transport = std::make_shared<FakeTransport>();
    MockQuoteSource source(loop, transport);
    QuoteLog log;
    EXPECT_THROW(source.subscribe("unknown", log), std::invalid_argument);

    source.subscribe("USD/JPY", log);
    loop.advance(6s);
    EXPECT_EQ(transport->waiting.size(), 1u);
    transport->fail("Not yet");
    loop.advance(2s);
    transport->answer({flatPrice(march(3), 149), flatPrice(march(4), 150)});
    loop.advance(20s);

    ASSERT_EQ(log.quotes.size(), 10u);
    const auto last = log.quotes.back();
    EXPECT_EQ(last.date, march(4) + 20s);
    EXPECT_NE(last.bid.close, 150);
    EXPECT_NEAR(last.bid.close, 150, 1);
    EXPECT_NEAR(last.ask.close - last.bid.close, 1, 1e-9);
    EXPECT_NEAR(last.bid.close * 1000, std::round(last.bid.close * 1000), 1e-6);

    source.unsubscribe("USD/JPY", log);
    loop.advance(20s);
    EXPECT_EQ(log.quotes.size(), 10u);
}

}  // namespace
}  // namespace prices
