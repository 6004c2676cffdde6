// Signals when the price crosses the pivot, the first resistance or the first support of the previous trading day.
#include <chrono>
#include <optional>

#include "indicators/engine/CStyleFormat.h"
#include "indicators/engine/Crossings.h"
#include "indicators/engine/TradingCalendar.h"
#include "indicators/overlays/PivotLevels.h"
#include "indicators/strategies/Strategies.h"

namespace indicators::strategies {

namespace {

class PIVOTImpl final : public SignalStrategyImpl {
public:
    PIVOTImpl() : SignalStrategyImpl("t1") {}

private:
    static constexpr int daysCookie = 2;

    static base::CivilTime tradingDayOf(base::CivilTime date) {
        return getcandle({1, prices::PeriodUnit::DAY}, date).start;
    }

    void Prepare() override {
        watch();
        ExtSetupSignal("", parameters().getBoolean("ShowAlert"));
        const auto anchor = bid().size() > 0 ? bid().date(0) : host().getServerTime();
        mDays = host().requireHistory(daysCookie, bid().instrument(), "D1", side(),
                                      tradingDayOf(anchor) - std::chrono::days(7));
        nameWith({});
    }

    void AsyncOperationFinished(int cookie) override {
        SignalStrategyImpl::AsyncOperationFinished(cookie);
        if (cookie == daysCookie) mHasDays = true;
    }

    // The levels may have come from a daily bar that the reload has completed.
    void recalc() override { mDay.reset(); }

    std::string_view signalAt(int p) override {
        if (!mHasDays || p == 0 || host().isReloading(mDays)) return "";
        if (const auto day = tradingDayOf(watched().date(p)); day != mDay) beginDay(day);
        if (!mLevels) return "";

        const CrossLevels price(pricesOf(watched()), p);
        const auto& levels = *mLevels;
        if (crossesOver(price, levels[overlays::P])) return "R_PA";
        if (crossesUnder(price, levels[overlays::P])) return "R_PB";
        if (crossesOver(price, levels[overlays::R1])) return "R_PR";
        return crossesUnder(price, levels[overlays::S1]) ? "R_PS" : "";
    }

    // Without a bar for the day before, the whole day has no levels.
    void beginDay(base::CivilTime day) {
        mDay = day;
        mLevels.reset();
        auto pivotDay = day - std::chrono::days(1);
        if (const auto weekend = isnontrading(pivotDay)) pivotDay = *weekend - std::chrono::days(1);

        const int bar = mDays.findDate(pivotDay);
        const auto date = pivotDay.fields();
        require(bar >= 0, CStyleFormat::format("Historical data is broken, cannot find the pivot day %i/%i/%i",
                                               {date.year, date.month, date.day}));
        mLevels =
            overlays::pivotLevels(overlays::PivotMode::Pivot, {mDays.high[bar], mDays.low[bar], mDays.close[bar]});
    }

    History mDays;
    bool mHasDays = false;
    std::optional<base::CivilTime> mDay;  // the start of the trading day that the levels are for
    std::optional<overlays::PivotLevels> mLevels;
};

}  // namespace

StrategyImplPtr createPIVOT() { return std::make_unique<PIVOTImpl>(); }

}  // namespace indicators::strategies
