#include "mobile/chart/store/ChartViewElementsConfig.h"

#include <algorithm>

namespace mobile {

namespace {

std::string areaNameForSymbol(std::string name, std::string_view shownSymbol, std::string_view symbol) {
    if (const auto at = name.find(shownSymbol); at != std::string::npos)
        name.replace(at, shownSymbol.size(), symbol);
    return name;
}

}  // namespace

void ChartViewElementsConfig::renameAreas(std::vector<std::string> before, std::vector<std::string> after,
                                          std::string_view symbol) {
    if (before.size() != after.size()) return;
    // An indicator moves behind a new source, so the areas that keep their names may have changed places.
    for (const auto& name : std::vector(before)) {
        const auto kept = std::ranges::find(after, name);
        if (kept == after.end() || std::ranges::count(before, name) > 1) continue;
        after.erase(kept);
        std::erase(before, name);
    }
    for (auto& [owner, records] : elementsBySymbol) {
        for (auto& record : records) {
            for (std::size_t i = 0; i < before.size(); ++i) {
                if (record.areaName != areaNameForSymbol(before[i], symbol, owner)) continue;
                record.areaName = areaNameForSymbol(after[i], symbol, owner);
                break;
            }
        }
    }
}

}  // namespace mobile
