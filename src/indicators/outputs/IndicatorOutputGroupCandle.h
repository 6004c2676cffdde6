// Four streams that form candles. The group is a bar history, so it can be painted and used as a source like one.
//
// The open stream decides which periods have data, and its period colours are the colours of the candles.
#pragma once

#include <memory>

#include "indicators/HistoryAdapter.h"
#include "indicators/outputs/IIndicatorOutput.h"
#include "indicators/outputs/IndicatorOutputGroup.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryBarRaw.h"

namespace indicators {

// A view over the streams with derived prices of its own. The open stream is also handed to
// HistoryAdapter, so the two bases and the price getters must keep referring to the same stream.
class IndicatorOutputGroupCandle final : public IndicatorOutputGroup,
                                         public HistoryAdapter<prices::IHistoryBar>,
                                         public prices::IHistoryBarRaw {
public:
    struct Streams {
        IndicatorOutputRef open, high, low, close;
    };

    // All four streams and the info must be present, because the getters dereference them without
    // a test.
    IndicatorOutputGroupCandle(std::string id, std::string label, prices::Period period, Streams streams,
                               std::shared_ptr<const prices::HistoryInfo> info);

    const IndicatorOutputRef& openStream() const { return mStreams.open; }
    const IndicatorOutputRef& highStream() const { return mStreams.high; }
    const IndicatorOutputRef& lowStream() const { return mStreams.low; }
    const IndicatorOutputRef& closeStream() const { return mStreams.close; }

    // Has to run after the streams have changed and before the raw typical, median or weighted
    // arrays are read. The getters for single periods do not depend on it.
    void update(int from) override;

    std::string getName() const override { return label(); }
    std::string getShortName() const override { return label(); }
    prices::HistoryType getType() const override { return prices::HistoryType::BAR; }
    prices::Period getGrouping() const override { return mPeriod; }
    // Clears the period in the four streams. The derived arrays keep their old values there until
    // the next update().
    void resetData(int period) override;
    double getMinimum(int period) const override;
    double getMaximum(int period) const override;
    double getIntervalMinimum(int first, int end) const override;
    double getIntervalMaximum(int first, int end) const override;
    const prices::HistoryInfo& info() const override { return *mInfo; }

    double getOpen(int period) const override { return mStreams.open->getTick(period); }
    double getHigh(int period) const override { return mStreams.high->getTick(period); }
    double getLow(int period) const override { return mStreams.low->getTick(period); }
    double getClose(int period) const override { return mStreams.close->getTick(period); }
    // Computed from the streams at each call, and update() fills the raw array through it, so both
    // follow one formula. High 12, low 8 and close 11 give a typical price of 10.33, a median of
    // 10 and a weighted price of 10.5.
    double getTypical(int period) const override {
        return (getHigh(period) + getLow(period) + getClose(period)) / 3;
    }
    double getMedian(int period) const override { return (getHigh(period) + getLow(period)) / 2; }
    double getWeighted(int period) const override {
        return (getHigh(period) + getLow(period) + 2 * getClose(period)) / 4;
    }
    // Streams carry no volume, so single periods read as 0 and getVolumeRaw() returns the shared
    // noRawValues instead of an array of zeros.
    double getVolume(int) const override { return 0; }
    // The prices come from the indicator's own streams, so a change of price type has no effect on
    // them.
    void setPriceType(prices::PriceType) override {}

    const prices::RawValues& getOpenRaw() const override { return mStreams.open->getTicksRaw(); }
    const prices::RawValues& getHighRaw() const override { return mStreams.high->getTicksRaw(); }
    const prices::RawValues& getLowRaw() const override { return mStreams.low->getTicksRaw(); }
    const prices::RawValues& getCloseRaw() const override { return mStreams.close->getTicksRaw(); }
    // Unlike the four arrays above, which belong to the streams, these three belong to the group.
    const prices::RawValues& getTypicalRaw() const override { return mTypical; }
    const prices::RawValues& getMedianRaw() const override { return mMedian; }
    const prices::RawValues& getWeightedRaw() const override { return mWeighted; }
    const prices::RawValues& getVolumeRaw() const override { return prices::noRawValues; }

private:
    prices::Period mPeriod;
    Streams mStreams;
    std::shared_ptr<const prices::HistoryInfo> mInfo;
    // Kept at equal length by update(), which uses the size of mTypical to stand for all three.
    prices::RawValues mTypical, mMedian, mWeighted;
};

}  // namespace indicators
