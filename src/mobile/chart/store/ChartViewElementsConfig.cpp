#include "mobile/chart/store/ChartViewElementsConfig.h"

namespace mobile {

namespace {

std::string areaNameForSymbol(std::string name, std::string_view shownSymbol, std::string_view symbol) {
    if (const auto at = name.find(shownSymbol); at != std::string::npos)
        name.replace(at, shownSymbol.size(), symbol);
    return name;
}

}  // namespace

void ChartViewElementsConfig::renameAreas(const std::vector<std::string>& before,
                                          const std::vector<std::string>& after, std::string_view symbol) {
    if (before.size() != after.size()) return;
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
