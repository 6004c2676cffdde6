// Presents an output stream moved sideways and up or down. Its level lines stay where they are.
#pragma once

#include <algorithm>
#include <memory>
#include <optional>

#include "indicators/HistoryAdapter.h"
#include "indicators/outputs/IIndicatorOutput.h"
#include "indicators/shift/Shift.h"

namespace indicators {

// Converts in both directions: a period passed in goes through inner, and a period or length given
// out has the shift added. With a shift of 5, the source's period 10 appears as period 15. The
// value of the shift is added to ticks, minima and maxima.
class ShiftedIndicatorOutput final : public HistoryAdapter<IIndicatorOutput> {
public:
    // The output must not be null, and it has to exist as long as this object, since mOutput is a
    // plain reference to it.
    ShiftedIndicatorOutput(const IndicatorOutputRef& output, Shift shift,
                           std::shared_ptr<const prices::HistoryInfo> info)
        : HistoryAdapter(output), mOutput(*output), mShift(shift), mInfo(std::move(info)) {}

    // These keep the raw array current, once it has been asked for.
    void update();  // after the last period has changed or periods were appended
    void recalc();  // after any other change

    std::string getName() const override { return mOutput.getName(); }
    std::string getShortName() const override { return mOutput.getShortName(); }
    int getLength() const override;
    prices::HistoryType getType() const override { return mOutput.getType(); }
    prices::Period getGrouping() const override { return mOutput.getGrouping(); }
    // Held at 0: a source that begins at period 3, shifted by -5, is available from 0 and not from
    // -2.
    int getFirstAvailable() const override { return std::max(mOutput.getFirstAvailable() + mShift.periods, 0); }
    int getSerial(int period) const override;
    // The test for negative periods is needed when the shift is negative: with -5, period -1 would
    // become the source's period 4, which may well have data.
    bool hasData(int period) const override { return period >= 0 && mOutput.hasData(inner(period)); }
    // Writes through to the source, so the data is reset there and not just in this view.
    void resetData(int period) override { mOutput.resetData(inner(period)); }
    base::CivilTime getDate(int period) const override { return mOutput.getDate(inner(period)); }
    // The counterpart of getDate: with a shift of 5, the date of the source's period 10 is found
    // at 15, and getDate(15) gives that date back.
    int getPeriod(base::CivilTime time) const override { return mOutput.getPeriod(time) + mShift.periods; }
    // A period has a single value here, so its minimum and maximum are both the tick.
    double getMinimum(int period) const override { return getTick(period); }
    double getMaximum(int period) const override { return getTick(period); }
    // The interval is cut to the presented periods before it is converted. With a shift of -5, a
    // first period of -2 would otherwise become the source's period 3, which lies before the start
    // of the shifted stream.
    double getIntervalMinimum(int first, int end) const override {
        return mOutput.getIntervalMinimum(inner(std::max(first, 0)), inner(std::min(end, getLength()))) +
               mShift.value;
    }
    double getIntervalMaximum(int first, int end) const override {
        return mOutput.getIntervalMaximum(inner(std::max(first, 0)), inner(std::min(end, getLength()))) +
               mShift.value;
    }
    // The info handed to the constructor, not that of the source.
    const prices::HistoryInfo& info() const override { return *mInfo; }

    double getTick(int period) const override { return mOutput.getTick(inner(period)) + mShift.value; }
    double getVolume(int period) const override { return mOutput.getVolume(inner(period)); }
    prices::TickPeriodAlign getTickAlign() const override { return mOutput.getTickAlign(); }
    const prices::RawValues& getTicksRaw() const override;
    const prices::RawValues& getVolumeRaw() const override { return prices::noRawValues; }

    const std::string& getID() const override { return mOutput.getID(); }
    const std::string& getLabel() const override { return mOutput.getLabel(); }
    base::Colour getColor() const override { return mOutput.getColor(); }
    LineType getLineType() const override { return mOutput.getLineType(); }
    int getExtent() const override { return mOutput.getExtent() + mShift.periods; }
    const IndicatorElementCollection& getLevels() const override { return mOutput.getLevels(); }
    // A negative period is passed on as -1 without conversion. With a shift of -5, inner(-1) would
    // be 4 and would set a real bookmark.
    void setBookmark(int number, int period) override {
        mOutput.setBookmark(number, period < 0 ? -1 : inner(period));
    }
    int getBookmark(int number) const override;
    bool isInGroup() const override { return mOutput.isInGroup(); }
    double getWidth() const override { return mOutput.getWidth(); }
    LineStyle getStyle() const override { return mOutput.getStyle(); }
    int getPrecision() const override { return mOutput.getPrecision(); }
    bool isPeriodColorDefined(int period) const override { return mOutput.isPeriodColorDefined(inner(period)); }
    base::Colour getPeriodColor(int period) const override { return mOutput.getPeriodColor(inner(period)); }
    bool getBreak(int period) const override { return mOutput.getBreak(inner(period)); }
    bool isEmpty() const override { return mOutput.isEmpty(); }

private:
    // Does no range check: the result can be negative or beyond the source's end, so callers test
    // or clamp where it matters.
    int inner(int period) const { return period - mShift.periods; }
    void fillCache() const;

    // Not const, because resetData and setBookmark change the source.
    IIndicatorOutput& mOutput;  // the source
    Shift mShift;
    std::shared_ptr<const prices::HistoryInfo> mInfo;
    // Unset until getTicksRaw is first called, which spares streams whose raw array is not wanted
    // the copy. It is mutable because that getter is const.
    mutable std::optional<prices::RawValues> mCache;
};

}  // namespace indicators
