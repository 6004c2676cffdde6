// What the tests of prices share: a context with texts, a simulated clock, and listeners that record what they get.
#pragma once

#include <gmock/gmock.h>

#include <functional>
#include <ostream>
#include <string>
#include <utility>
#include <vector>

#include "base/Context.h"
#include "base/Convertor.h"
#include "base/ResourceManager.h"
#include "base/TimeZoneManager.h"
#include "base/fakes/FolderResources.h"
#include "base/fakes/MemoryResources.h"
#include "base/fakes/SimulatedLoop.h"
#include "prices/collection/IHistoryListener.h"
#include "prices/history/IHistoryPrice.h"
#include "prices/history/IHistoryPriceBar.h"
#include "prices/transport/IQuoteListener.h"
#include "prices/transport/ITransport.h"

namespace base {

inline void PrintTo(CivilTime time, std::ostream* out) {
    *out << Convertor::toDateTimeString(time, "YYYY-MM-DD JJ:NN:SS") << " +" << time.fields().millisecond;
}

}  // namespace base

namespace prices {

using namespace std::chrono_literals;
using base::CivilTime;
using Records = std::vector<PriceRecord>;

inline void PrintTo(const Ohlc& side, std::ostream* out) {
    *out << side.open << "/" << side.high << "/" << side.low << "/" << side.close;
}
inline void PrintTo(const PriceRecord& price, std::ostream* out) {
    using testing::PrintToString;
    *out << PrintToString(price.date) << " " << PrintToString(price.bid) << " " << PrintToString(price.ask) << " "
         << price.volume;
}

// March 2024 begins on a Friday. New York changes to daylight time on Sunday the 10th.
inline CivilTime march(int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0) {
    return CivilTime::of(2024, 3, day, hour, minute, second, millisecond);
}

inline PriceRecord flatPrice(CivilTime date, double bid, double volume = 1) {
    return {date, Ohlc::flat(bid), Ohlc::flat(bid + 1), volume};
}

// The content of a history of both sides, with its own dates.
inline Records contentOf(const IHistory& history) {
    const auto* bars = dynamic_cast<const IHistoryPriceBar*>(&history);
    const auto* ticks = dynamic_cast<const IHistoryPrice*>(&history);
    Records records;
    for (int i = 0; i < history.getLength(); ++i) {
        const auto barOf = [i](const auto& side) {
            return Ohlc{side->getOpen(i), side->getHigh(i), side->getLow(i), side->getClose(i)};
        };
        if (bars)
            records.push_back(
                {bars->getDate(i), barOf(bars->bidHistory()), barOf(bars->askHistory()), bars->getVolume(i)});
        else
            records.push_back({ticks->getDate(i), Ohlc::flat(ticks->bidHistory()->getTick(i)),
                               Ohlc::flat(ticks->askHistory()->getTick(i)), ticks->getVolume(i)});
    }
    return records;
}

// Prices may differ by rounding errors.
inline testing::AssertionResult samePrices(const Records& actual, const Records& expected) {
    const auto near = [](const Ohlc& a, const Ohlc& b) {
        return std::abs(a.open - b.open) + std::abs(a.high - b.high) + std::abs(a.low - b.low) +
                   std::abs(a.close - b.close) <
               1e-8;
    };
    for (std::size_t i = 0; i < std::min(actual.size(), expected.size()); ++i) {
        const auto &a = actual[i], &b = expected[i];
        if (a.date != b.date || a.volume != b.volume || !near(a.bid, b.bid) || !near(a.ask, b.ask))
            return testing::AssertionFailure() << "at " << i << " of " << expected.size() << ":\n"
                                               << testing::PrintToString(a) << " instead of\n"
                                               << testing::PrintToString(b);
    }
    if (actual.size() == expected.size()) return testing::AssertionSuccess();
    return testing::AssertionFailure() << actual.size() << " prices instead of " << expected.size();
}

struct NewYorkConverter final : base::IDateConverter {
    CivilTime convertFromServer(CivilTime time) const override { return time; }
    CivilTime convertToServer(CivilTime time) const override { return time; }
    CivilTime convertUTCToServer(CivilTime utc) const override {
        return zones.convertUTCToTimeZone(utc, zones.ZONE_EST);
    }
    CivilTime convertServerToUTC(CivilTime time) const override {
        return zones.convertTimeZoneToUTC(time, zones.ZONE_EST);
    }

    base::TimeZoneManager zones;
};

struct AnswerLog final : ITransportListener {
    void onPrice(const PriceRecord& price) override { prices.push_back(price); }
    void updateLastBarVolume(CivilTime utc, double volume) override { runningMinutes.emplace_back(utc, volume); }
    void onFinish() override { end += "finished"; }
    void onError(const std::string& message) override { end += "failed: " + message; }

    Records prices;
    std::vector<std::pair<CivilTime, double>> runningMinutes;
    std::string end;
};

struct StatusLog final : ITransportStatusListener {
    void onReady(ITransport&) override { log += "ready;"; }
    void onError(ITransport&, const base::Error& error) override { log += error.text + ";"; }
    std::string take() { return std::exchange(log, {}); }

    std::string log;
};

struct QuoteLog final : IQuoteListener {
    void quote(std::string_view, CivilTime utc, double bid, double ask, double volume) override {
        quotes.push_back({utc, Ohlc::flat(bid), Ohlc::flat(ask), volume});
        if (then) then();
    }

    Records quotes;
    std::function<void()> then;
};

struct EventLog final : IHistoryListener {
    void onStatusChanged(HistoryEvent event, const HistoryRef& history, std::string_view message) override {
        constexpr const char* names[]{"empty",   "loading", "loaded",    "removed",   "error ",  "cleared",
                                      "created", "updated", "newPeriod", "reloading", "reloaded"};
        log += names[static_cast<int>(event)] + std::string(message) + ";";
        if (then) then(event, *history);
    }
    std::string take() { return std::exchange(log, {}); }

    std::string log;
    std::function<void(HistoryEvent, IHistory&)> then;
};

inline const std::string noConnectionText =
    "The prices could not be loaded because there is no connection to the server.";
inline const std::string notAvailableText = "There are no prices for this instrument and period.";

class PricesTest : public testing::Test {
protected:
    explicit PricesTest(CivilTime now = march(13, 12))
        : loop(1, base::Instant(std::chrono::milliseconds(now.milliseconds()))) {
        const std::string texts = "texts/en_US/ZOVarodo/texts.properties";
        static const base::MemoryResources resources({{texts, *base::FolderResources().read(texts)}});
        base::ResourceManager::instance().load(resources);
    }

    static std::shared_ptr<AnswerLog> ask(ITransport& transport, const HistoryRequest& request) {
        auto answer = std::make_shared<AnswerLog>();
        transport.getHistory(answer, request);
        return answer;
    }

    base::Context context;
    base::SimulatedLoop loop;
};

}  // namespace prices
