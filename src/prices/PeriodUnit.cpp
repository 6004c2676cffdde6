#include "prices/PeriodUnit.h"

#include <algorithm>
#include <array>

#include "prices/PriceText.h"

namespace prices {
namespace {

struct UnitNames {
    PeriodUnit unit;
    std::string_view shortName;
    std::string_view textId;
};

constexpr std::array unitNames{
    UnitNames{PeriodUnit::TICK, "T", PriceResourceId::PeriodUnitNameTick},
    UnitNames{PeriodUnit::MINUTE, "M", PriceResourceId::PeriodUnitNameMinute},
    UnitNames{PeriodUnit::HOUR, "H", PriceResourceId::PeriodUnitNameHour},
    UnitNames{PeriodUnit::DAY, "D", PriceResourceId::PeriodUnitNameDay},
    UnitNames{PeriodUnit::WEEK, "W", PriceResourceId::PeriodUnitNameWeek},
    UnitNames{PeriodUnit::MONTH, "MN", PriceResourceId::PeriodUnitNameMonth},
    UnitNames{PeriodUnit::YEAR, "Y", PriceResourceId::PeriodUnitNameYear},
};

UnitNames namesOf(PeriodUnit unit) {
    const auto found = std::ranges::find(unitNames, unit, &UnitNames::unit);
    return found != unitNames.end() ? *found : UnitNames{unit, "", PriceResourceId::PriceUnknownValue};
}

}  // namespace

std::string_view getShortName(PeriodUnit unit) { return namesOf(unit).shortName; }

std::string toString(PeriodUnit unit) { return priceText(namesOf(unit).textId); }

}  // namespace prices
