/*
 * Counts the economic events that fall within each bar and writes the count above or below it, on
 * alternating sides. The first update asks the host for the calendar. If that is still loading,
 * the bars stay unmarked until the completion event stores the calendar and recalculates them all.
 * The filters for currency and importance are read once, in the constructor.
 */
#include "indicators/news/EconomicCalendarIndicatorInstance.h"

#include <algorithm>
#include <utility>

#include "base/NumberText.h"
#include "indicators/engine/TradingCalendar.h"
#include "indicators/news/EconomicCalendarIndicator.h"

namespace indicators {

namespace {

using Profile = EconomicCalendarIndicator;

// An unknown choice gives no value, and isIncluded then rejects every event.
std::optional<EventImportance> leastImportance(std::string_view choice) {
    if (choice == Profile::IMPORTANCE_ALL) return EventImportance::Low;
    if (choice == Profile::IMPORTANCE_ABOVE_MEDIUM) return EventImportance::Medium;
    if (choice == Profile::IMPORTANCE_HIGH) return EventImportance::High;
    return std::nullopt;
}

}  // namespace

// The source is passed on by copy, not moved, because mBars is built from it afterwards.
EconomicCalendarIndicatorInstance::EconomicCalendarIndicatorInstance(IndicatorRef indicator,
                                                                     prices::HistoryRef source, BrelixHostRef host,
                                                                     ParameterValueCollection values)
    : AIndicatorInstance(std::move(indicator), source, std::move(host), std::move(values)), mBars(source) {
    const auto usable = getIndicator()->getParameters().usableValues(getParameters());
    mHasAllCurrencies = usable.findValue(Profile::PARAM_INSTRUMENT)->getBoolean();
    mLeastImportance = leastImportance(usable.findValue(Profile::PARAM_IMPORTANCE)->getString());

    setName(getIndicator()->getName());
    const auto color = usable.findValue(Profile::PARAM_COLOR)->getColor();
    mBottomOutput =
        addTextOutput({"N", "N", "Arial", 20, IndiTextHorzAlign::CENTER, IndiTextVertAlign::BOTTOM, color});
    mTopOutput = addTextOutput({"P", "P", "Arial", 20, IndiTextHorzAlign::CENTER, IndiTextVertAlign::TOP, color});
}

// A bar lasts until the next one starts, so the events of a weekend belong to the bar before it.
std::vector<EconomicCalendarEventRef> EconomicCalendarIndicatorInstance::getEvents(int period) const {
    if (!mCalendar || !mBars.contains(period)) return {};
    // Bar dates are on the server's clock, so both bounds are converted to UTC before they are
    // compared with event dates.
    const auto& converter = prices::Period::dateConverter();
    const auto start = converter.convertServerToUTC(mBars.date(period));
    // The last bar has no successor to end it, so its end is worked out from the bar size.
    const auto end = converter.convertServerToUTC(
        period < mBars.last() ? mBars.date(period + 1) : getcandle(mBars.barSize(), mBars.date(period)).end);

    std::vector<EconomicCalendarEventRef> found;
    const auto& events = mCalendar->events();
    // The binary search needs the events sorted by date. The start counts and the end does not:
    // with hourly bars, an event at 11:00 belongs to the 11:00 bar and not to the 10:00 one.
    auto event = std::ranges::lower_bound(events, start, {}, &EconomicCalendarEvent::date);
    for (; event != events.end() && (*event)->date < end; ++event)
        if (isIncluded(**event)) found.push_back(*event);
    return found;
}

void EconomicCalendarIndicatorInstance::release() {
    // The subscription's callback holds a plain `this`, so it has to end before the instance is
    // taken down.
    mCompletion.end();
    mTransport.reset();
    AIndicatorInstance::release();
}

void EconomicCalendarIndicatorInstance::updatePeriod(int period) {
    // The flag is set before the request is made, so later updates and recalculations do not ask
    // again, even if the host had no calendar.
    if (!std::exchange(mHasAsked, true)) requestCalendar();
    // Both sides are cleared first, since a recalculated bar may lose its mark or have it move to
    // the other side.
    mBottomOutput->setNoData(period);
    mTopOutput->setNoData(period);
    const auto count = getEvents(period).size();
    if (count == 0) return;

    // A bottom mark is followed by a top one and the reverse. With no earlier mark the first goes
    // to the bottom, so three marked bars give bottom, top, bottom.
    if (isPreviousMarkAtBottom(period))
        mTopOutput->setData(period, {mBars.high[period], base::toText(count)});
    else
        mBottomOutput->setData(period, {mBars.low[period], base::toText(count)});
}

void EconomicCalendarIndicatorInstance::requestCalendar() {
    const auto transport = host()->loadCalendar();
    if (!transport) return;
    if (!transport->isLoading()) {
        mCalendar = transport->loadedCalendar();
        return;
    }
    // Kept because onCalendarLoaded fetches the calendar from it.
    mTransport = transport;
    mCompletion = transport->subscribe(ICalendarTransport::COMPLETE, [this](base::Event&) { onCalendarLoaded(); });
    setLoading(true);
}

void EconomicCalendarIndicatorInstance::onCalendarLoaded() {
    // Holds the instance until the method returns, in case one of the calls below drops the last
    // other reference to it.
    const auto keepAlive = shared_from_this();
    mCompletion.end();
    mCalendar = mTransport->loadedCalendar();
    setLoading(false);
    // Bars updated during loading found no calendar and got no marks, so they are calculated again
    // now that mCalendar is set.
    recalc();
    updateView();
}

// The currency only has to occur in the instrument's name: an event for USD counts for EUR/USD as
// well as for USD/JPY.
bool EconomicCalendarIndicatorInstance::isIncluded(const EconomicCalendarEvent& event) const {
    return (mHasAllCurrencies || mBars.instrument().find(event.currency) != std::string::npos) &&
           mLeastImportance && event.importance >= *mLeastImportance;
}

// Walks back to the nearest marked bar, so the answer depends on earlier periods having been
// updated already. Unmarked bars in between are skipped, and a long stretch of them makes the
// search longer.
bool EconomicCalendarIndicatorInstance::isPreviousMarkAtBottom(int period) const {
    for (int earlier = period - 1; earlier >= 0; --earlier) {
        if (mBottomOutput->hasData(earlier)) return true;
        if (mTopOutput->hasData(earlier)) return false;
    }
    return false;
}

}  // namespace indicators
