// The periods that a chart can offer, in the order of the period bar, and the one that it shows first.
#pragma once

#include <array>
#include <string_view>

#include "base/DeviceClass.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "prices/Period.h"

namespace mobile {

struct ChartPeriod {
    std::string_view barSize, buttonTextId, nameTextId;
};

inline constexpr auto chartPeriods = std::to_array<ChartPeriod>({
    {"m1", "BtnPeriodMin1", "LbPeriodMin1"},
    {"m5", "BtnPeriodMin5", "LbPeriodMin5"},
    {"m15", "BtnPeriodMin15", "LbPeriodMin15"},
    {"m30", "BtnPeriodMin30", "LbPeriodMin30"},
    {"H1", "BtnPeriodHour1", "LbPeriodHour1"},
    {"H2", "BtnPeriodHour2", "LbPeriodHour2"},
    {"H3", "BtnPeriodHour3", "LbPeriodHour3"},
    {"H4", "BtnPeriodHour4", "LbPeriodHour4"},
    {"H6", "BtnPeriodHour6", "LbPeriodHour6"},
    {"H8", "BtnPeriodHour8", "LbPeriodHour8"},
    {"D1", "BtnPeriodDay1", "LbPeriodDay1"},
    {"W1", "BtnPeriodWeek1", "LbPeriodWeek1"},
    {"M1", "BtnPeriodMonth1", "LbPeriodMonth1"},
});

inline std::size_t maxChartPeriods() { return base::DeviceClass::current().isPhone() ? 6 : 7; }  // on the bar

inline prices::Period defaultChartPeriod() {
    return prices::Period::fromBarSize(config::Options::getString(config::OptionId::DefaultPeriod))
        .value_or(prices::Period(5, prices::PeriodUnit::MINUTE));
}

inline void setDefaultChartPeriod(const prices::Period& period) {
    config::Options::setValue(config::OptionId::DefaultPeriod, period.barSize());
}

}  // namespace mobile
