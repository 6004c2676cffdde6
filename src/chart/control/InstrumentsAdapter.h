// The instruments that the chart may show, labelled with their names.
#pragma once

#include "chart/control/ListAdapter.h"
#include "prices/InstrumentCollection.h"

namespace chart {

class InstrumentsAdapter final : public ListAdapter<prices::InstrumentRef> {
public:
    explicit InstrumentsAdapter(prices::InstrumentCollection instruments = {})
        : mInstruments(std::move(instruments)) {}

    int length() const override { return mInstruments.getLength(); }
    std::optional<Item> getItemAt(int index) const override {
        const auto instrument = mInstruments.getInstrument(index);
        return instrument ? std::optional(Item{instrument->getName(), instrument}) : std::nullopt;
    }
    int getItemIndex(const prices::InstrumentRef& instrument) const {
        return mInstruments.getItemIndex(instrument);
    }
    int getItemIndex(const Item& item) const { return getItemIndex(item.data); }
    prices::InstrumentRef getByName(std::string_view name) const { return mInstruments.find(name); }  // or null

    void addItem(prices::InstrumentRef instrument) { addItemAt(std::move(instrument), length()); }
    void addItemAt(prices::InstrumentRef instrument, int index) {  // null is ignored
        if (instrument) mInstruments.addInstrumentAt(std::move(instrument), index);
    }
    prices::InstrumentRef removeItemAt(int index) { return mInstruments.removeItemAt(index); }
    void removeAll() { mInstruments.removeAll(); }

private:
    prices::InstrumentCollection mInstruments;
};

}  // namespace chart
