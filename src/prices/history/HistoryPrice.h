// The bid and ask ticks of an instrument. It takes every addition for both sides and shows the side of its price
// type.
#pragma once

#include <memory>

#include "prices/history/HistoryTick.h"
#include "prices/history/IHistoryPrice.h"

namespace prices {

class HistoryPrice final : public IHistoryPrice, public IHistoryTickRaw {
public:
    HistoryPrice(const InstrumentRef& instrument, PriceType type, bool alive);

    std::shared_ptr<IHistoryTick> bidHistory() const override { return mBid; }
    std::shared_ptr<IHistoryTick> askHistory() const override { return mAsk; }
    PriceType getPriceType() const override { return mType; }
    void setPriceType(PriceType type) override { mType = type; }

    HistoryType getType() const override { return HistoryType::PRICE; }
    std::string getName() const override { return mBid->getName(); }
    std::string getShortName() const override { return mBid->getShortName(); }
    const InstrumentRef& getInstrument() const override { return mBid->getInstrument(); }
    int getLength() const override { return mBid->getLength(); }
    Period getGrouping() const override { return mBid->getGrouping(); }
    int getFirstAvailable() const override { return mBid->getFirstAvailable(); }
    int getSerial(int index) const override { return mBid->getSerial(index); }
    bool hasData(int index) const override { return mBid->hasData(index); }
    void resetData(int index) override { mBid->resetData(index); }
    base::CivilTime getDate(int index) const override { return mBid->getDate(index); }
    int getPeriod(base::CivilTime time) const override { return mBid->getPeriod(time); }
    const HistoryInfo& info() const override { return mBid->info(); }
    bool isAlive() const override { return mBid->isAlive(); }
    double getMinimum(int index) const override;
    double getIntervalMinimum(int first, int end) const override;
    double getMaximum(int index) const override;
    double getIntervalMaximum(int first, int end) const override;

    double getTick(int index) const override;
    double getVolume(int index) const override { return shown().getVolume(index); }
    TickPeriodAlign getTickAlign() const override;
    const RawValues& getTicksRaw() const override { return shown().getTicksRaw(); }
    const RawValues& getVolumeRaw() const override { return shown().getVolumeRaw(); }

    // `date` is on the server's clock. See HistoryTick for the rules.
    void addToBack(base::CivilTime date, double bid, double ask, double volume);
    void addToTop(base::CivilTime date, double bid, double ask, double volume);
    void removeLast(int countToKeep);
    void clear() { removeLast(0); }

private:
    const HistoryTick& shown() const { return mType == PriceType::ASK ? *mAsk : *mBid; }

    std::shared_ptr<HistoryTick> mBid;
    std::shared_ptr<HistoryTick> mAsk;
    PriceType mType;
};

}  // namespace prices
