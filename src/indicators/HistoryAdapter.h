// The base of histories that are derived from another one. It answers with the source's instrument, periods and
// dates.
#pragma once

#include <utility>

#include "prices/history/IHistory.h"

namespace indicators {

// Forwards the questions about instrument, periods and dates to one source history, so that a
// derived class adds just what differs, such as its values. `Interface` is the history interface
// to implement. Nothing is cached: a period that the source gains shows at once in `getLength`.
template <class Interface>
class HistoryAdapter : public Interface {
public:
    const prices::HistoryRef& source() const { return mSource; }

    const prices::InstrumentRef& getInstrument() const override { return mSource->getInstrument(); }
    int getLength() const override { return mSource->getLength(); }
    prices::PriceType getPriceType() const override { return mSource->getPriceType(); }
    int getFirstAvailable() const override { return mSource->getFirstAvailable(); }
    int getSerial(int index) const override { return mSource->getSerial(index); }
    bool hasData(int index) const override { return mSource->hasData(index); }
    // Acts on the source itself, so everything else that reads that history is affected too.
    void resetData(int index) override { mSource->resetData(index); }
    base::CivilTime getDate(int index) const override { return mSource->getDate(index); }
    int getPeriod(base::CivilTime time) const override { return mSource->getPeriod(time); }
    bool isAlive() const override { return mSource->isAlive(); }

protected:
    // The source must not be null, as the forwarding methods dereference it unchecked.
    explicit HistoryAdapter(prices::HistoryRef source) : mSource(std::move(source)) {}

private:
    prices::HistoryRef mSource;
};

}  // namespace indicators
