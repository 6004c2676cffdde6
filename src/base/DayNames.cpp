#include "base/DayNames.h"

#include <algorithm>

#include "base/Context.h"

namespace base {

const std::string& DayNames::shortName(int weekday) {
    return Context::current().get<DayNames>().mShortNames.at(static_cast<std::size_t>(weekday));
}

void DayNames::setShortNames(std::string_view names) {
    auto& current = Context::current().get<DayNames>();
    current = {};
    if (std::ranges::count(names, ',') != 6) return;
    for (auto& name : current.mShortNames) {
        name = names.substr(0, names.find(','));
        names.remove_prefix(std::min(name.size() + 1, names.size()));
    }
}

}  // namespace base
