// Presents a drawn line or label moved by whole bars of the price history, and up or down.
#pragma once

#include <memory>
#include <utility>

#include "indicators/elements/IIndicatorOutputElement.h"
#include "indicators/shift/Shift.h"
#include "prices/history/IHistory.h"

namespace indicators {

// The date that many bars later. Beyond the ends of the history the bars are taken to continue without gaps.
base::CivilTime shiftedDate(const prices::IHistory& history, base::CivilTime date, int periods);

// Holds the original element and works out the moved values anew on each call. Nothing is cached,
// so a change in the original or in the price history shows at the next call.
template <class Interface>
class ShiftedIndicatorElement : public Interface {
public:
    // The cast is not checked at run time, so the caller must pass an element that really
    // implements Interface.
    ShiftedIndicatorElement(const IndicatorElementRef& element, Shift shift, prices::HistoryRef prices)
        : mElement(std::static_pointer_cast<Interface>(element)), mShift(shift), mPrices(std::move(prices)) {}

    // The original's id is kept, so the moved element can be matched with it.
    int id() const override { return mElement->id(); }

protected:
    const Interface& element() const { return *mElement; }
    // The two overloads are told apart by argument type alone: a date moves by periods, a double
    // by the value of the shift.
    base::CivilTime shifted(base::CivilTime date) const { return shiftedDate(*mPrices, date, mShift.periods); }
    double shifted(double level) const { return level + mShift.value; }

private:
    std::shared_ptr<const Interface> mElement;
    Shift mShift;
    prices::HistoryRef mPrices;
};

class ShiftedIndicatorLabel final : public ShiftedIndicatorElement<IIndicatorLabel> {
public:
    using ShiftedIndicatorElement::ShiftedIndicatorElement;

    base::CivilTime date() const override { return shifted(element().date()); }
    double level() const override { return shifted(element().level()); }
    const std::string& text() const override { return element().text(); }
};

// The two ends move separately, each by the same number of bars. A line from bar 10 to bar 12,
// moved by 3, runs from bar 13 to bar 15, even if a gap in the dates makes its span in time longer
// than before.
class ShiftedIndicatorLine final : public ShiftedIndicatorElement<IIndicatorLine> {
public:
    using ShiftedIndicatorElement::ShiftedIndicatorElement;

    base::Colour color() const override { return element().color(); }
    LineStyle style() const override { return element().style(); }
    double width() const override { return element().width(); }
    base::CivilTime fromDate() const override { return shifted(element().fromDate()); }
    double fromLevel() const override { return shifted(element().fromLevel()); }
    base::CivilTime toDate() const override { return shifted(element().toDate()); }
    double toLevel() const override { return shifted(element().toLevel()); }
    const std::string& tooltip() const override { return element().tooltip(); }
};

}  // namespace indicators
