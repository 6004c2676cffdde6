// The bid and ask bars of an instrument. It takes every addition for both sides and shows the side of its price
// type.
#pragma once

#include <memory>

#include "prices/history/HistoryBar.h"
#include "prices/history/IHistoryPriceBar.h"

namespace prices {

class HistoryBarPrice final : public IHistoryPriceBar, public IHistoryBarRaw {
public:
    // Throws std::invalid_argument for BOTH, as `setPriceType` does.
    HistoryBarPrice(const InstrumentRef& instrument, Period grouping, PriceType type, bool alive);

    std::shared_ptr<IHistoryBar> askHistory() const override { return mAsk; }
    std::shared_ptr<IHistoryBar> bidHistory() const override { return mBid; }
    PriceType getPriceType() const override { return mActive->getPriceType(); }
    void setPriceType(PriceType type) override;

    HistoryType getType() const override { return HistoryType::BAR; }
    std::string getName() const override { return mActive->getName(); }
    std::string getShortName() const override { return mActive->getShortName(); }
    const InstrumentRef& getInstrument() const override { return mActive->getInstrument(); }
    int getLength() const override { return mActive->getLength(); }
    Period getGrouping() const override { return mActive->getGrouping(); }
    int getFirstAvailable() const override { return mActive->getFirstAvailable(); }
    int getSerial(int index) const override { return mActive->getSerial(index); }
    bool hasData(int index) const override { return mActive->hasData(index); }
    void resetData(int index) override { mActive->resetData(index); }
    base::CivilTime getDate(int index) const override { return mActive->getDate(index); }
    int getPeriod(base::CivilTime time) const override { return mActive->getPeriod(time); }
    const HistoryInfo& info() const override { return mActive->info(); }
    bool isAlive() const override { return mActive->isAlive(); }
    double getMinimum(int index) const override { return mActive->getMinimum(index); }
    double getIntervalMinimum(int first, int end) const override { return mActive->getIntervalMinimum(first, end); }
    double getMaximum(int index) const override { return mActive->getMaximum(index); }
    double getIntervalMaximum(int first, int end) const override { return mActive->getIntervalMaximum(first, end); }

    double getOpen(int index) const override { return mActive->getOpen(index); }
    double getHigh(int index) const override { return mActive->getHigh(index); }
    double getLow(int index) const override { return mActive->getLow(index); }
    double getClose(int index) const override { return mActive->getClose(index); }
    double getTypical(int index) const override { return mActive->getTypical(index); }
    double getMedian(int index) const override { return mActive->getMedian(index); }
    double getWeighted(int index) const override { return mActive->getWeighted(index); }
    double getVolume(int index) const override { return mActive->getVolume(index); }

    const RawValues& getOpenRaw() const override { return mActive->getOpenRaw(); }
    const RawValues& getCloseRaw() const override { return mActive->getCloseRaw(); }
    const RawValues& getHighRaw() const override { return mActive->getHighRaw(); }
    const RawValues& getLowRaw() const override { return mActive->getLowRaw(); }
    const RawValues& getTypicalRaw() const override { return mActive->getTypicalRaw(); }
    const RawValues& getMedianRaw() const override { return mActive->getMedianRaw(); }
    const RawValues& getWeightedRaw() const override { return mActive->getWeightedRaw(); }
    const RawValues& getVolumeRaw() const override { return mActive->getVolumeRaw(); }

    WeekendDataMode weekendDataMode() const { return mAsk->weekendDataMode(); }
    void setWeekendDataMode(WeekendDataMode mode);
    bool mergesWeekends() const { return mAsk->mergesWeekends(); }

    // `date` is on the server's clock; the record has the UTC date. See HistoryBar for the rules.
    void addToBack(base::CivilTime date, const PriceRecord& bar);
    void addToTop(base::CivilTime date, const PriceRecord& bar);
    void addTick(base::CivilTime date, base::CivilTime utc, double bid, double ask, double volume);
    void removeLast(int countToKeep);

    struct Item {
        HistoryItemBar bid, ask;
    };
    Item getItem(int index) const { return {mBid->getItem(index), mAsk->getItem(index)}; }
    void restoreItem(const Item& item);

private:
    std::shared_ptr<HistoryBar> mBid;
    std::shared_ptr<HistoryBar> mAsk;
    HistoryBar* mActive = nullptr;
};

}  // namespace prices
