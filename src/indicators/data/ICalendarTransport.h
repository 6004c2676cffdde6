// Loads the economic calendar.
#pragma once

#include <memory>
#include <string_view>

#include "base/EventDispatcher.h"
#include "indicators/data/EconomicCalendar.h"

namespace indicators {

class ICalendarTransport : public base::EventDispatcher {
public:
    static constexpr base::EventType<base::Event> COMPLETE{"complete"};  // a load has ended, also with a failure

    virtual void load(std::string_view url) = 0;  // does nothing while a load is running
    virtual bool isLoading() const = 0;
    virtual std::shared_ptr<const EconomicCalendar> loadedCalendar() const = 0;  // null until a load succeeds
};

}  // namespace indicators
