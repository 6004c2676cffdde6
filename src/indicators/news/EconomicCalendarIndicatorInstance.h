// Shows the number of economic releases of each bar, alternately under its low and over its high.
//
// It asks for the calendar when it computes its first bar, and keeps the one it receives.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/Subscription.h"
#include "indicators/contracts/IEconomicCalendarIndicatorInstance.h"
#include "indicators/engine/AIndicatorInstance.h"
#include "indicators/engine/LuaHistoryBridge.h"

namespace indicators {

class EconomicCalendarIndicatorInstance final : public AIndicatorInstance,
                                                public IEconomicCalendarIndicatorInstance {
public:
    EconomicCalendarIndicatorInstance(IndicatorRef indicator, prices::HistoryRef source, BrelixHostRef host,
                                      ParameterValueCollection values);

    std::vector<EconomicCalendarEventRef> getEvents(int period) const override;
    void release() override;

private:
    void updatePeriod(int period) override;
    void requestCalendar();
    void onCalendarLoaded();
    bool isIncluded(const EconomicCalendarEvent& event) const;
    bool isPreviousMarkAtBottom(int period) const;

    History mBars;
    bool mHasAllCurrencies;
    std::optional<EventImportance> mLeastImportance;  // none: no event passes
    std::shared_ptr<IndicatorTextOutput> mBottomOutput, mTopOutput;

    bool mHasAsked = false;
    std::shared_ptr<ICalendarTransport> mTransport;  // kept if it was loading
    base::Subscription mCompletion;
    std::shared_ptr<const EconomicCalendar> mCalendar;
};

}  // namespace indicators
