// Shows in the legend how long the current candle still runs. It draws nothing.
#include <chrono>
#include <cmath>

#include "base/NumberText.h"
#include "indicators/engine/CStyleFormat.h"
#include "indicators/engine/LuaIndicatorHostBridge.h"
#include "indicators/engine/TradingCalendar.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// The host's timer drives this, not the arrival of prices: Prepare starts it, and each call of
// AsyncOperationFinished writes a fresh text to the status.
class SHOWTIMETOENDImpl final : public IndicatorImpl {
    static constexpr Alternative displays[]{{"0", "string_alternative_T_Time"},
                                            {"1", "string_alternative_T_Percentage"},
                                            {"2", "string_alternative_T_Both"}};
    static constexpr int secondCookie = 1;

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(overlay(RequiredSource::BAR, ""))
            .addString("T", "0", displays)
            .addLine(colorParameter("FC", COLOR_LABEL, {"param_FC_name", "param_FC_desc"}));
    }

    void Prepare() override {
        require(source().isAlive(), "assert_livePrice");
        // Ticks have no candle length to count down from.
        require(source().barSize().getUnit() != prices::PeriodUnit::TICK, "assert_bar");
        name();
        mDisplay = parameters().getString("T");
        instance().addTextOutput(
            {"O", "O", "Arial", 9, IndiTextHorzAlign::CENTER, IndiTextVertAlign::TOP, parameters().getColor("FC")});
        host().setTimer(secondCookie, 1);
    }

    // Empty because the countdown has to move on even when no price comes in.
    void Update(int) override {}

    // The cookie is ignored, as the timer is the one operation started here.
    bool AsyncOperationFinished(int, bool, std::string_view) override {
        if (source().size() <= 1) return false;
        const auto start = source().date(source().last());
        host().setStatus(statusText(wholeSeconds(host().getServerTime() - start),
                                    wholeSeconds(getcandle(source().barSize(), start).length())));
        return true;
    }

    // The time is what remains, the percentage what has passed. With 1000 of 3600 seconds elapsed,
    // 2600 are left, which gives "0:43:20" and "27%", since 27.7 is rounded down.
    std::string statusText(double elapsed, double length) const {
        // The candle's time can run out before a bar of the next one arrives; the text is then
        // empty rather than negative.
        if (elapsed >= length) return "";
        const int left = base::toInt32(length - elapsed);
        const auto time = CStyleFormat::format("%i:%02i:%02i", {left / 3600, left / 60 % 60, left % 60});
        const auto percentage = CStyleFormat::format("%i%%", {std::floor(100 * elapsed / length)});
        if (mDisplay == "0") return time;
        if (mDisplay == "1") return percentage;
        return mDisplay == "2" ? time + " " + percentage : "";
    }

    // Rounds to the nearest second, so 59.6 becomes 60 and 59.4 becomes 59.
    static double wholeSeconds(std::chrono::duration<double> duration) {
        return std::floor(duration.count() + 0.5);
    }

    std::string mDisplay;
};

}  // namespace

IndicatorImplPtr createSHOWTIMETOEND() { return std::make_unique<SHOWTIMETOENDImpl>(); }

}  // namespace indicators::overlays
