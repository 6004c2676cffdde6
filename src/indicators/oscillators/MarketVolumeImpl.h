// The base of the indicators that show the volumes of the broker's market-summary service.
//
// It requests the volumes of the first bar that has none, one request at a time, recomputes when the answer comes,
// and refreshes the newest bars on a timer. After a failure only that timer asks again.
#pragma once

#include <memory>
#include <optional>
#include <set>
#include <string_view>

#include "indicators/data/MarketVolumeHistory.h"
#include "indicators/engine/IndicatorImpl.h"

namespace indicators::oscillators {

class MarketVolumeImpl : public IndicatorImpl {
public:
    void Update(int p) final;
    bool AsyncOperationFinished(int cookie, bool success, std::string_view message) final;

protected:
    static constexpr IndicatorKind kind{IndicatorType::OSCILLATOR, RequiredSource::BAR, "group", "name", "desc"};
    static constexpr LineParameters line{"clr", "width", "style"};

    virtual void write(int p, const MarketVolumePeriod* volumes) = 0;  // null when the bar has no record

    static void declareLine(LuaIndicatorBridge& indicator);  // with the parameters of `line`
    static double toThousands(double volume);

    void prepareCommon(std::string_view title);  // throws for an instrument that the service does not cover
    Output addVolumeStream(std::string_view id, std::string_view title, LineType type, const LineParameters& look);

private:
    struct Request {
        base::CivilTime from, to;  // the dates of its first and last bar
        bool needsFullPass;        // otherwise only the last bar waits for the answer
    };

    MarketVolumeHistory::Key keyOf(int p) const { return MarketVolumeHistory::timeToKey(source().date(p)); }
    void downloadHistory(int from);
    void onAnswer(bool success);
    void noteBlankBars(const Request& request);
    void onRefresh();

    std::shared_ptr<MarketVolumeHistory> mVolumes = std::make_shared<MarketVolumeHistory>();
    std::set<MarketVolumeHistory::Key> mBlankBars;  // requested, but the service had no record
    std::optional<Request> mRequest;                // while an answer is awaited
    bool mHasFailed = false;
    std::optional<base::CivilTime> mLastTime;  // the date of the last bar at the previous refresh
};

}  // namespace indicators::oscillators
