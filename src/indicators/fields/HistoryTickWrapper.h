// Presents one price field of a bar history as a stream with one value per bar. It holds no values of its own.
#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "indicators/HistoryAdapter.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryTick.h"
#include "prices/history/IHistoryTickRaw.h"

namespace indicators {

enum class PriceField { open, high, low, close, typical, median, weighted };

// The field with that source id of `HistoryInfo`, such as "close".
std::optional<PriceField> priceFieldFromId(std::string_view id);

class HistoryTickWrapper final : public HistoryAdapter<prices::IHistoryTick>, public prices::IHistoryTickRaw {
public:
    HistoryTickWrapper(std::shared_ptr<prices::IHistoryBar> bars, PriceField field);

    // The identity of a field of that history: a price field, or "GROUP.field" of an indicator's candle group.
    static std::shared_ptr<prices::HistoryInfo> createWrapperInfo(const prices::IHistory& history,
                                                                  std::string_view fieldId);

    const prices::IHistoryBar& barHistory() const { return mBars; }

    std::string getName() const override;
    std::string getShortName() const override;
    prices::HistoryType getType() const override { return prices::HistoryType::TICK; }
    prices::Period getGrouping() const override { return {1, prices::PeriodUnit::TICK}; }
    double getMinimum(int period) const override { return getTick(period); }
    double getMaximum(int period) const override { return getTick(period); }
    // These two read every period of the interval. To fit an area, ask the bar history.
    double getIntervalMinimum(int first, int end) const override;
    double getIntervalMaximum(int first, int end) const override;
    const prices::HistoryInfo& info() const override { return *mInfo; }

    double getTick(int period) const override;
    double getVolume(int period) const override { return mBars.getVolume(period); }
    prices::TickPeriodAlign getTickAlign() const override;
    const prices::RawValues& getTicksRaw() const override;  // empty when the bars have no raw arrays
    const prices::RawValues& getVolumeRaw() const override;

private:
    const prices::IHistoryBar& mBars;  // the source
    PriceField mField;
    std::shared_ptr<prices::HistoryInfo> mInfo;
};

}  // namespace indicators
