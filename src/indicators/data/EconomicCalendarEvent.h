// One scheduled economic release. Lists read its fields by name; the importance travels as its code.
#pragma once

#include <memory>
#include <string>

#include "base/CivilTime.h"
#include "base/Item.h"
#include "indicators/data/EventImportance.h"

namespace indicators {

struct EconomicCalendarEvent final : base::Item {
    base::CivilTime date;  // UTC
    EventImportance importance = EventImportance::Low;
    std::string currency;
    std::string description;  // the title of the release
    // The figures as the feed writes them, with their units.
    std::string actualValue;
    std::string forecastValue;
    std::string previousValue;
    std::string comment;

    bool has(std::string_view name) const override { return !get(name).isAbsent(); }
    base::Value get(std::string_view name) const override;
    void set(std::string_view name, base::Value value) override;
};

using EconomicCalendarEventRef = std::shared_ptr<EconomicCalendarEvent>;

}  // namespace indicators
