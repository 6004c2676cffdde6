// The session transport and the live quote source, over a session whose answers the test writes.
#include <deque>

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"
#include "net/session/IRequestSender.h"
#include "net/session/TestSession.h"
#include "prices/PricesFixture.h"
#include "prices/fakes/SampleBars.h"
#include "prices/session/MarketQuoteSource.h"
#include "prices/session/RTMPOldPriceServer.h"
#include "prices/session/TradingDayOffset.h"

namespace prices {
namespace {

using net::TransportStatus;

struct ScriptedRequest final : model::ITradingRequest {
    std::optional<model::MethodCall> serverMethodCall() const override { return {}; }
    void setParameter(std::string_view, std::string_view) override {}
    model::MessageKind messageKind() const override { return {}; }

    std::optional<CivilTime> from, to;
    std::weak_ptr<net::IRequestSender> sender;
};

struct ScriptedResponse final : model::ITradingResponse {
    base::Value data() const override { return value; }
    base::Value value;
};

struct ScriptedQuote final : net::IMarketQuote {
    ScriptedQuote(std::string symbol, double bid) : symbol(std::move(symbol)), price(bid) {}
    const std::string& instrument() const override { return symbol; }
    CivilTime date() const override { return march(4); }
    double bid() const override { return price; }
    double ask() const override { return price + 1; }
    double volume() const override { return 1; }

    std::string symbol;
    double price;
};

struct ScriptedSession final : net::TestSession, net::IChartRequestFactory {
    using TestSession::receiveQuote;
    using TestSession::TestSession;

    Request getInstruments() override { return std::make_shared<ScriptedRequest>(); }
    Request getPeriods() override { return getInstruments(); }
    Request getAmounts() override { return nullptr; }
    Request getHistory(std::string_view, std::string_view, std::optional<CivilTime> from,
                       std::optional<CivilTime> to, int) override {
        auto request = std::make_shared<ScriptedRequest>();
        request->from = from;
        request->to = to;
        return request;
    }
    IChartRequestFactory* chartRequestFactory() override { return this; }
    bool sendRequest(Request request, std::weak_ptr<net::IRequestSender> sender) override {
        if (refuses) return false;
        waiting.emplace_back(std::static_pointer_cast<ScriptedRequest>(request))->sender = std::move(sender);
        return true;
    }

    template <class Data>
    void answer(Data data) {
        const auto response = std::make_shared<ScriptedResponse>();
        response->value = std::make_shared<Data>(std::move(data));
        const auto request = takeOldest();
        if (const auto sender = request->sender.lock()) sender->onRequestCompleted(request, response);
    }
    void fail(std::string message, model::TradingError::Kind kind = model::TradingError::Kind::refused) {
        const auto request = takeOldest();
        request->sender.lock()->onRequestFailed(request, {0, std::move(message), kind});
    }
    std::shared_ptr<ScriptedRequest> takeOldest() {
        auto request = waiting.at(0);
        waiting.pop_front();
        return request;
    }

    std::deque<std::shared_ptr<ScriptedRequest>> waiting;
    bool refuses = false;
};

class SessionTransportTest : public PricesTest {
protected:
    static net::ChartInstrumentResponseData instruments(std::vector<net::ChartInstrumentData> records = {}) {
        net::ChartInstrumentResponseData data;
        data.instruments = std::move(records);
        return data;
    }
    static net::ChartPeriodResponseData periods(std::vector<net::ChartPeriodData> records = {{"0", 1, 1}}) {
        net::ChartPeriodResponseData data;
        data.periods = std::move(records);
        return data;
    }
    // Minute bars whose bid is their number, newest first.
    static net::ChartHistoryResponseData minutes(int first, int last) {
        net::ChartHistoryResponseData data;
        for (int i = last; i >= first; --i) {
            const double bid = i, ask = i + 1;
            data.historyPeriods.push_back({march(4, 0, i), bid, bid, bid, bid, ask, ask, ask, ask});
        }
        return data;
    }

    void makeReady() {
        session.updateTradingStatus(TransportStatus::Initialized);
        session.answer(instruments());
        session.answer(periods());
    }
    std::shared_ptr<AnswerLog> load(int minimumCount = 0, std::optional<CivilTime> to = {}) {
        return ask(*transport, {sample::instrument(), {"1", 1, PeriodUnit::MINUTE}, {}, to, minimumCount});
    }

    net::TestPlatform platform{loop};
    ScriptedSession session{loop, platform};
    StatusLog status;
    std::unique_ptr<ITransport> transport = std::make_unique<RTMPOldPriceServer>(&status, session);
};

TEST_F(SessionTransportTest, BecomesReadyOnceWithTheUsableRecords) {
    EXPECT_TRUE(session.waiting.empty());
    session.updateTradingStatus(TransportStatus::Initialized);
    session.answer(instruments({{"C", 5, 3}, {"A", 5, 1}, {"B", 3, 2, 0.01}}));
    EXPECT_FALSE(transport->isReady());
    session.answer(periods({{"a", 2, 1}, {"b", 7, 1}, {"c", 3, 24}, {"d", 3, 4}}));

    EXPECT_EQ(status.take(),
              "The first period is not 1-tick;Unknown period unit received;length must be between 1 and 23;ready;");
    EXPECT_EQ(transport->getSupportedInstruments()->getInstrument(1)->pointSize(), 0.01);
    EXPECT_EQ(transport->getSupportedInstruments()->getInstrument(2)->getName(), "C");
    ASSERT_EQ(transport->getSupportedPeriods()->getLength(), 1);
    EXPECT_EQ(*transport->getSupportedPeriods()->begin(), ServerSupportedPeriod("d", 4, PeriodUnit::HOUR));

    session.updateTradingStatus(TransportStatus::Connecting);
    session.updateTradingStatus(TransportStatus::Initialized);
    EXPECT_TRUE(session.waiting.empty());
}

TEST_F(SessionTransportTest, AFailedStartIsRepeatedAfterTheNextReconnect) {
    session.updateTradingStatus(TransportStatus::Initialized);
    session.answer(periods());  // not what was asked
    session.updateTradingStatus(TransportStatus::Connecting);
    EXPECT_EQ(status.take(), "No data found;" + noConnectionText + ";");

    session.waiting.clear();
    makeReady();
    EXPECT_EQ(status.take(), "ready;");
}

TEST_F(SessionTransportTest, AsksAgainForWhatWasLostWhileTheSessionStaysConnected) {
    session.updateTradingStatus(TransportStatus::Initialized);
    session.fail("", model::TradingError::Kind::unknown);
    session.answer(periods());
    EXPECT_EQ(status.take(), noConnectionText + ";");
    loop.advance(11s);
    ASSERT_EQ(session.waiting.size(), 1);
    session.fail("Charts are switched off");
    loop.advance(11s);
    EXPECT_TRUE(session.waiting.empty()) << "the server has refused";
    session.updateTradingStatus(TransportStatus::Connecting);
    session.updateTradingStatus(TransportStatus::Initialized);
    session.answer(instruments());
    EXPECT_EQ(status.take(), "Charts are switched off;ready;");
}

TEST_F(SessionTransportTest, AsksForOlderBarsUntilItHasTheMinimum) {
    makeReady();
    const auto answer = load(100);
    session.answer(minutes(100, 159));
    EXPECT_EQ(session.waiting.at(0)->to, march(4, 0, 100));
    EXPECT_TRUE(answer->prices.empty());
    session.answer(minutes(51, 100));

    Records expected;
    for (int i = 51; i <= 159; ++i) expected.push_back(flatPrice(march(4, 0, i), i, 0));
    EXPECT_EQ(answer->prices, expected);
    EXPECT_EQ(answer->end, "finished");

    const auto single = load(100);
    session.answer(minutes(1, 1));
    EXPECT_EQ(single->end, "finished");
}

TEST_F(SessionTransportTest, AddsTheMarkupsAndSeparatesTheRunningMinute) {
    makeReady();
    auto* offers = session.dataModel().mainGroup().get<model::OffersTable>();
    const auto offer = offers->createRow();
    offer->set("currency", "EUR/USD");
    offer->set("sellAdj", 0.25);
    offer->set("buyAdj", 0.5);
    offers->addRow(offer);

    auto data = minutes(1, 2);
    data.historyPeriods.front().volume = 500;
    data.historyPeriods.back().askLow = net::ChartHistoryPeriodData::none;
    data.lastMinute = "20240304-00:02:00";
    data.lastMinuteVolume = 20;
    const auto live = load(), ended = load(0, march(4, 0, 1));
    session.answer(data);
    session.answer(data);

    EXPECT_EQ(live->prices, (Records{{march(4, 0, 2), Ohlc::flat(2.25), Ohlc::flat(3.5), 480}}));
    EXPECT_THAT(live->runningMinutes, testing::ElementsAre(std::pair(march(4, 0, 2), 20)));
    EXPECT_TRUE(ended->runningMinutes.empty()) << "the present minute is not part of a history that ends earlier";
}

TEST_F(SessionTransportTest, EveryLoadEndsExactlyOnce) {
    makeReady();
    const std::pair<std::function<void()>, std::string> cases[]{
        {[&] { session.answer(net::ChartErrorResponseData("Wrong period")); }, "Wrong period"},
        {[&] { session.answer(periods()); }, "No data found"},
        {[&] { session.fail("Timeout"); }, "Error: Timeout"},
        {[&] { session.fail(""); }, "Error"},
        {[&] {
             session.refuses = true;
             session.answer(minutes(1, 2));
         },
         noConnectionText},
        {[&] { session.updateTradingStatus(TransportStatus::Connecting); }, noConnectionText},
        {[&] { session.logout(); }, noConnectionText},
    };
    for (const auto& [happen, text] : cases) {
        session.refuses = false;
        session.updateTradingStatus(TransportStatus::Initialized);
        const auto answer = load(100);
        happen();
        if (!session.waiting.empty()) session.answer(minutes(1, 200));  // too late
        EXPECT_EQ(answer->end, "failed: " + text);
        EXPECT_TRUE(answer->prices.empty());
    }
    EXPECT_EQ(load()->end, "failed: " + noConnectionText);
}

TEST_F(SessionTransportTest, RunningLoadsSurviveFinalizeAndAnswersSurviveTheTransport) {
    makeReady();
    const auto first = load(), second = load();
    transport->finalize();
    EXPECT_EQ(transport->getSupportedPeriods(), nullptr);
    session.answer(minutes(1, 2));
    EXPECT_EQ(first->end, "finished");

    transport.reset();
    session.answer(minutes(1, 2));
    EXPECT_EQ(second->end, "");
}

TEST_F(SessionTransportTest, TheTradingDayOffsetFollowsTheServersDayEnd) {
    const struct {
        const char *zone, *end;
        int offset;
    } cases[]{{"Asia/Tokyo", "22:00:00", 7}, {"Asia/Hong_Kong", "22:00:00", 6},
              {"Unknown", "22:00:00", -2},   {"UTC", "00:00:00", 0},
              {"Asia/Tokyo", "", -7},        {"UTC", "2200", -7}};
    auto& properties = session.dataModel().properties();
    for (const auto& [zone, end, offset] : cases) {
        properties.resetProperties();
        properties.setProperty(model::TradingProperties::SERVER_TIME_ZONE, zone);
        if (*end) properties.setProperty("END_TRADING_DAY", end);
        Period::setTradingTimeOffsets(99, -1);
        setTradingDayOffset(properties);
        EXPECT_EQ(Period::TradingDayBeginOffset(), offset) << zone << " " << end;
    }
}

// New York changes its clocks on Sunday, 8 March 2026. The tests' device is 5:45 hours ahead of UTC.
TEST_F(SessionTransportTest, TheTradingDayOffsetIsTheSameOnBothSidesOfAClockChange) {
    context.put<base::Loop>(std::shared_ptr<base::Loop>(std::shared_ptr<void>(), &loop));
    auto& properties = session.dataModel().properties();
    for (const auto& [day, end] : {std::pair(7, "22:00:00"), std::pair(8, "21:00:00")}) {
        loop.setWallClock(base::Instant(std::chrono::milliseconds(CivilTime::of(2026, 3, day, 20).milliseconds())));
        properties.resetProperties();
        properties.setProperty(model::TradingProperties::SERVER_TIME_ZONE, "America/New_York");
        properties.setProperty("END_TRADING_DAY", end);
        setTradingDayOffset(properties);
        EXPECT_EQ(Period::TradingDayBeginOffset(), -7) << day;
    }
}

TEST_F(SessionTransportTest, QuotesReachEachSubscriptionOfTheirInstrument) {
    MarketQuoteSource source(session);
    QuoteLog twice, once;
    source.subscribe("EUR/USD", twice);
    source.subscribe("EUR/USD", twice);
    source.subscribe("EUR/USD", once);
    source.unsubscribe("USD/JPY", once);
    session.receiveQuote(ScriptedQuote("EUR/USD", 5));
    session.receiveQuote(ScriptedQuote("USD/JPY", 5));
    session.receiveQuote(ScriptedQuote("EUR/USD", 0));  // a side is missing
    EXPECT_EQ(twice.quotes.size(), 2u);
    EXPECT_EQ(once.quotes, Records{flatPrice(march(4), 5)});

    twice.then = [&] {
        source.unsubscribe("EUR/USD", once);
        source.unsubscribe("EUR/USD", twice);
    };
    session.receiveQuote(ScriptedQuote("EUR/USD", 6));
    session.receiveQuote(ScriptedQuote("EUR/USD", 7));
    source.subscribe("EUR/USD", once);
    session.receiveQuote(ScriptedQuote("EUR/USD", 8));
    EXPECT_EQ(twice.quotes.size(), 4u);
    EXPECT_EQ(once.quotes, (Records{flatPrice(march(4), 5), flatPrice(march(4), 8)}));
}

TEST_F(SessionTransportTest, AQuoteOfOneSideTakesTheOtherFromTheOffer) {
    auto* offers = session.dataModel().mainGroup().get<model::OffersTable>();
    const auto offer = offers->createRow();
    offer->set("currency", "EUR/USD");
    offer->set("sell", 3);
    offers->addRow(offer);

    MarketQuoteSource source(session);
    QuoteLog log;
    source.subscribe("EUR/USD", log);
    session.receiveQuote(ScriptedQuote("EUR/USD", 0));  // only its ask is there
    EXPECT_EQ(log.quotes, (Records{{march(4), Ohlc::flat(3), Ohlc::flat(1), 1}}));
}

}  // namespace
}  // namespace prices
