// The storage of one output or internal stream. Its instance grows, trims and clears it in step with the source.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "indicators/HistoryAdapter.h"
#include "indicators/elements/IndicatorLineBase.h"
#include "indicators/outputs/IIndicatorOutput.h"
#include "indicators/outputs/Slot.h"
#include "prices/history/MaxMinCache.h"

namespace indicators {

class IndicatorOutput final : public HistoryAdapter<IIndicatorOutput> {
public:
    // The date of the periods past the end of the source: 1 January 1980.
    static constexpr base::CivilTime NODATE{315'532'800'000};

    struct Settings {
        std::string id = "internal";
        std::string name = ".internal";
        std::string label = "internal";
        base::Colour color = 0;
        LineType type = LineType::LINE;
        int first = 0;   // the first period with a value
        int extent = 0;  // how many periods longer than its source the stream is
        prices::TickPeriodAlign align = prices::TickPeriodAlign::Middle;  // over bars; otherwise that of the source
    };

    // Internal streams have no identity of their own.
    IndicatorOutput(prices::HistoryRef source, Settings settings,
                    std::shared_ptr<const prices::HistoryInfo> info = nullptr);

    std::string getName() const override { return mSettings.name; }
    std::string getShortName() const override { return mSettings.name; }
    int getLength() const override { return mValues.size(); }
    prices::HistoryType getType() const override { return prices::HistoryType::TICK; }
    prices::Period getGrouping() const override { return {1, prices::PeriodUnit::TICK}; }
    int getFirstAvailable() const override { return mSettings.first; }
    int getSerial(int period) const override;
    bool hasData(int period) const override { return holds(period) && slot::hasData(mValues[period]); }
    void resetData(int period) override { setNoData(period); }
    base::CivilTime getDate(int period) const override;
    double getMinimum(int period) const override { return getTick(period); }
    double getMaximum(int period) const override { return getTick(period); }
    double getIntervalMinimum(int first, int end) const override { return mCache.getIntervalMinimum(first, end); }
    double getIntervalMaximum(int first, int end) const override { return mCache.getIntervalMaximum(first, end); }
    const prices::HistoryInfo& info() const override { return mInfo ? *mInfo : prices::HistoryInfo::TICK; }

    double getTick(int period) const override { return holds(period) ? slot::of(mValues[period]) : 0; }
    double getVolume(int) const override { return 1; }
    prices::TickPeriodAlign getTickAlign() const override;
    const prices::RawValues& getTicksRaw() const override { return mValues; }  // see Slot.h
    const prices::RawValues& getVolumeRaw() const override { return prices::noRawValues; }

    const std::string& getID() const override { return mSettings.id; }
    const std::string& getLabel() const override { return mSettings.label; }
    base::Colour getColor() const override { return mSettings.color; }
    LineType getLineType() const override { return mSettings.type; }
    int getExtent() const override { return mSourceExtent + mSettings.extent; }
    const IndicatorElementCollection& getLevels() const override { return mLevels; }
    void setBookmark(int number, int period) override;
    int getBookmark(int number) const override;
    bool isInGroup() const override { return mIsInGroup; }
    double getWidth() const override { return mWidth; }
    LineStyle getStyle() const override { return mStyle; }
    int getPrecision() const override { return mPrecision; }
    bool isPeriodColorDefined(int period) const override { return lookAt(period).color.has_value(); }
    base::Colour getPeriodColor(int period) const override { return lookAt(period).color.value_or(0); }
    bool getBreak(int period) const override { return lookAt(period).isBreak; }
    bool isEmpty() const override { return mIsEmpty; }

    void setName(std::string name) { mSettings.name = std::move(name); }
    void setInGroup(bool isInGroup) { mIsInGroup = isInGroup; }
    void setWidth(double width) { mWidth = width; }
    void setStyle(LineStyle style) { mStyle = style; }
    void setPrecision(int precision) { mPrecision = precision; }
    void addLevel(double level, const LineLook& look = {});
    void markUsed() { mIsEmpty = false; }  // lists it in the legend before its first value

    // Values outside the stream are ignored.
    void setTick(int period, double value) {
        if (!holds(period)) return;
        write(period, slot::of(value));
        mIsEmpty = false;
    }
    void setNoData(int period) {
        if (holds(period)) write(period, slot::empty);
    }

    // These may be set ahead of the stream's growth. Negative periods are ignored.
    void setPeriodColor(int period, base::Colour color);
    void resetPeriodColor(int period);
    void setBreak(int period, bool isBreak);

    // Makes room for the results of `count` source periods.
    void growUp(int count) {
        if (const int length = count + mSettings.extent; length > mValues.size())
            mValues.resize(length, slot::empty);
    }
    void removeFirst(int count = 1);
    void clear();

private:
    struct PeriodLook {
        std::optional<base::Colour> color;
        bool isBreak = false;
    };

    bool holds(int period) const { return period >= 0 && period < mValues.size(); }
    void write(int period, double slot) {
        mValues[period] = slot;
        if (period != mValues.size() - 1) mCache.invalidate();
    }
    PeriodLook lookAt(int period) const {
        return period >= 0 && period < mLooks.size() ? mLooks[period] : PeriodLook{};
    }
    PeriodLook& editLook(int period);

    Settings mSettings;
    std::shared_ptr<const prices::HistoryInfo> mInfo;
    int mSourceExtent = 0;
    prices::RawValues mValues;
    prices::Column<PeriodLook> mLooks;  // only as long as the last period that has a colour or a break
    std::vector<int> mBookmarks;
    IndicatorElementCollection mLevels;
    prices::MaxMinCache mCache{*this};
    double mWidth = 2;
    LineStyle mStyle = LineStyle::Solid;
    int mPrecision;
    bool mIsInGroup = false;
    bool mIsEmpty = true;
};

}  // namespace indicators
