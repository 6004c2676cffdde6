// Presents a second history as if it were indexed like the chart's main history, by matching dates.
//
// A bar has a value only where the second history has a bar of the very same date. A tick takes the value of the
// first tick that is not earlier, or else of the last one.
#pragma once

#include <memory>
#include <string>

#include "chart/frames/IPeriodConverter.h"
#include "prices/history/IHistory.h"

namespace chart {

class HistoryAdapterBase : public virtual prices::IHistory, public IPeriodConverter {
public:
    const prices::HistoryRef& mainHistory() const { return mMain; }
    const prices::HistoryRef& secondaryHistory() const { return mSecondary; }

    int convertPeriod(int index, bool exact = true) const override;
    int periodCount() const override { return mMain->getLength(); }

    int getLength() const override { return mMain->getLength(); }
    prices::Period getGrouping() const override { return mMain->getGrouping(); }
    int getFirstAvailable() const override { return mMain->getFirstAvailable(); }
    int getSerial(int index) const override { return mMain->getSerial(index); }
    base::CivilTime getDate(int index) const override { return mMain->getDate(index); }
    int getPeriod(base::CivilTime time) const override { return mMain->getPeriod(time); }
    bool isAlive() const override { return mMain->isAlive(); }

    std::string getName() const override { return getInstrument()->getName(); }
    std::string getShortName() const override { return getName(); }
    const prices::InstrumentRef& getInstrument() const override { return mSecondary->getInstrument(); }
    prices::HistoryType getType() const override { return mSecondary->getType(); }
    prices::PriceType getPriceType() const override { return mSecondary->getPriceType(); }
    const prices::HistoryInfo& info() const override { return mSecondary->info(); }

    bool hasData(int index) const override { return mSecondary->hasData(convertPeriod(index)); }
    void resetData(int /*index*/) override {}
    double getMinimum(int index) const override;
    double getMaximum(int index) const override;
    double getIntervalMinimum(int first, int end) const override;
    double getIntervalMaximum(int first, int end) const override;

protected:
    // The intervals are read from `ranges`, which is indexed like `secondary`; by default from that itself.
    HistoryAdapterBase(prices::HistoryRef main, prices::HistoryRef secondary, prices::HistoryRef ranges);

    template <class History>
    double valueAt(const History& history, double (History::*getter)(int) const, int index,
                   double otherwise = 0) const {
        const int period = convertPeriod(index);
        return history.hasData(period) ? (history.*getter)(period) : otherwise;
    }

private:
    std::pair<int, int> secondaryInterval(int first, int end) const;

    prices::HistoryRef mMain, mSecondary, mRanges;
    mutable int mLastOffset = 0;  // from a main index to its match; it usually holds for the neighbours too
};

}  // namespace chart
