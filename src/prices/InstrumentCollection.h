// An ordered list of instruments.
#pragma once

#include <initializer_list>
#include <string_view>
#include <vector>

#include "prices/Instrument.h"

namespace prices {

class InstrumentCollection {
public:
    InstrumentCollection() = default;
    InstrumentCollection(std::initializer_list<InstrumentRef> instruments) : mInstruments(instruments) {}

    int getLength() const { return static_cast<int>(mInstruments.size()); }
    InstrumentRef getInstrument(int index) const;             // null outside the list
    InstrumentRef find(std::string_view name) const;          // the first of that name, or null
    int getItemIndex(const InstrumentRef& instrument) const;  // by identity; -1 when absent

    void addInstrument(InstrumentRef instrument);
    void addInstrumentAt(InstrumentRef instrument, int index);  // an index past the end appends
    InstrumentRef removeItemAt(int index);                      // null outside the list
    void removeAll() { mInstruments.clear(); }

    auto begin() const { return mInstruments.begin(); }
    auto end() const { return mInstruments.end(); }

private:
    std::vector<InstrumentRef> mInstruments;
};

}  // namespace prices
