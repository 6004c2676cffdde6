#include <map>

#include "base/fakes/FakeHttpClient.h"
#include "broker/history/SevenZip.h"
#include "prices/PricesFixture.h"
#include "prices/archive/QuoteManagerTransport.h"
#include "prices/fakes/SampleBars.h"

namespace prices {
namespace {

// It is Wednesday of week 11, so the newest slice is week 10, which begins on 4 March.
class ArchiveTransportTest : public PricesTest {
protected:
    static constexpr std::string_view baseUrl = "http://archive/pricearchive";

    ArchiveTransportTest() {
        files["/catalog.xml"] = R"(<c><symbol name="EUR/USD" price-stream="S" default="true"/>
                                      <symbol name="US30" price-stream="S"/><symbol name="X" price-stream="T"/></c>)";
        week(9) = slice("26.02.2024", 30);
        week(10) = slice("04.03.2024", 250);
        transport.setClient(&status);
        transport.keep(transport.subscribe(transport.COMPLETE, [this](auto&) { status.log += "complete;"; }));
    }

    static std::string slice(const std::string& monday, int bars) {
        std::string text = "HDR;;;;10;" + monday + " 00:00:00\n";
        for (int i = 0; i < bars; ++i) text += i == 0 ? "0;0;;;;;;;0\n" : "1;1;;;;;;;0\n";
        return broker::sevenZip("rates.csv", text);
    }
    std::string& week(int number) { return files["/EURUSD_S/2024/" + std::to_string(number) + ".7z"]; }

    void serve(base::FakeHttpClient::Exchange& exchange) {
        const auto path = exchange.request.url.substr(baseUrl.size());
        fetched += path.substr(path.rfind('/') + 1) + ";";
        exchange.answer(files.contains(path) ? 200 : 404, files.contains(path) ? files[path] : "");
    }
    std::string initialize() {
        transport.initialize();
        loop.advance(1ms);
        fetched.clear();
        return status.take();
    }

    static HistoryRequest newest(int count) {
        return {sample::instrument(), {"1", 1, PeriodUnit::MINUTE}, {}, {}, 0, count};
    }
    static HistoryRequest before(CivilTime to, int count = 100) {
        return {sample::instrument(), {"1", 1, PeriodUnit::MINUTE}, {}, to, 0, count, true};
    }
    // The slices fetched, then the number of bars and the first and last bid, or the failure.
    std::string outcomeOf(const HistoryRequest& request) {
        const auto answer = ask(transport, request);
        loop.advance(1ms);
        const auto& bars = answer->prices;
        if (answer->end != "finished" || bars.empty()) return std::exchange(fetched, {}) + answer->end;
        return std::exchange(fetched, {}) + testing::PrintToString(bars.size()) + " from " +
               testing::PrintToString(bars.front().bid.open) + " to " +
               testing::PrintToString(bars.back().bid.open);
    }

    std::map<std::string, std::string> files;
    std::string fetched;
    base::FakeHttpClient http{loop, [this](auto exchange) { serve(*exchange); }};
    StatusLog status;
    QuoteManagerTransport transport{loop, http, std::string(baseUrl)};
    const std::string damaged = "failed: The price archive sent a file that cannot be read.";
};

TEST_F(ArchiveTransportTest, AGoodCatalogStaysUntilAnotherGoodOneArrives) {
    const auto catalog = std::exchange(files["/catalog.xml"], "<html>Please log in to this network");
    EXPECT_EQ(initialize(), "complete;Failed to load the catalog;");
    EXPECT_FALSE(transport.isReady());

    files["/catalog.xml"] = catalog;
    transport.initialize();
    EXPECT_EQ(initialize(), "complete;ready;");
    EXPECT_EQ(http.exchanges.size(), 2u);

    files.erase("/catalog.xml");
    EXPECT_EQ(initialize(), "complete;Failed to load the catalog;");
    EXPECT_EQ(transport.getSupportedInstruments()->getLength(), 3);

    files["/catalog.xml"] = "<empty/>";
    EXPECT_EQ(initialize(), "complete;ready;");
    EXPECT_EQ(transport.getSupportedInstruments()->getLength(), 0);
    EXPECT_EQ(transport.getSupportedPeriods()->getSupportedPeriod(1)->barSize(), "H1");
}

TEST_F(ArchiveTransportTest, ExtensionsUseTheKeptBarsAndThenTheSliceBefore) {
    initialize();
    EXPECT_EQ(outcomeOf(newest(100)), "10.7z;100 from 150 to 249");
    EXPECT_EQ(outcomeOf(before(march(4, 0, 150))), "150 from 0 to 149");
    EXPECT_EQ(outcomeOf(before(march(4))), "9.7z;30 from 0 to 29");
    EXPECT_EQ(outcomeOf(before(CivilTime::of(2024, 2, 26))), "8.7z;failed: " + notAvailableText);
}

TEST_F(ArchiveTransportTest, TwoHistoriesLeaveNoGapsInEachOther) {
    initialize();
    outcomeOf(newest(20));
    EXPECT_EQ(outcomeOf(before(march(4, 0, 230), 20)), "20 from 210 to 229");
    EXPECT_EQ(outcomeOf(before(march(4, 0, 230), 20)), "20 from 210 to 229");

    outcomeOf(before(march(4)));  // replaces the kept bars
    EXPECT_EQ(outcomeOf(before(march(4, 0, 210), 20)), "9.7z;10.7z;20 from 190 to 209");

    week(10) = "broken";
    outcomeOf(newest(20));
    EXPECT_EQ(outcomeOf(before(march(4, 0, 190), 20)), "9.7z;10.7z;" + damaged);
}

TEST_F(ArchiveTransportTest, AFailedSliceIsSkippedUnlessNothingElseLoads) {
    initialize();
    auto request = newest(0);
    request.from = CivilTime::of(2024, 2, 26, 0, 10);
    EXPECT_EQ(outcomeOf(request), "9.7z;10.7z;270 from 10 to 249");

    week(9).resize(40);
    EXPECT_EQ(outcomeOf(request), "9.7z;10.7z;250 from 0 to 249");
    week(10) = broker::sevenZip("rates.csv", "no header");
    EXPECT_EQ(outcomeOf(request), "9.7z;10.7z;" + damaged);
    week(10) = slice("04.03.2024", 0);
    EXPECT_EQ(outcomeOf(newest(100)), "10.7z;finished");

    week(9) = slice("26.02.2024", 30);
    files.erase("/EURUSD_S/2024/10.7z");
    EXPECT_EQ(outcomeOf(newest(100)), "10.7z;9.7z;30 from 0 to 29") << "the newest slice is not published yet";
    files.erase("/EURUSD_S/2024/9.7z");
    EXPECT_EQ(outcomeOf(newest(100)), "10.7z;9.7z;failed: " + notAvailableText);
}

TEST_F(ArchiveTransportTest, RequestsThatNameNoSliceFail) {
    initialize();
    auto request = newest(100);
    request.period = {"3", 1, PeriodUnit::DAY};
    EXPECT_EQ(outcomeOf(request), "failed: Nothing to load");
    for (const char* symbol : {"X", "unknown"}) {
        request.instrument = std::make_shared<Instrument>(symbol, 1, 1);
        EXPECT_EQ(outcomeOf(request), "failed: " + notAvailableText);
    }
}

TEST_F(ArchiveTransportTest, RequestsRunSideBySide) {
    initialize();
    const auto first = ask(transport, newest(10)), second = ask(transport, before(march(4, 0, 5)));
    loop.advance(1ms);
    EXPECT_EQ(first->prices.size(), 10u);
    EXPECT_EQ(second->prices.size(), 35u);
}

}  // namespace
}  // namespace prices
