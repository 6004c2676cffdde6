/*
 * Converts lists of ids to and from one text joined by semicolons, with a cache in front, so an id
 * must not contain a semicolon.
 */
#include "chart/options/ChartViewSettings.h"

#include "base/StringUtils.h"

namespace chart {

std::vector<std::string> ChartViewSettings::readIds(Id setting, CachedIds& cache) const {
    if (cache) return *cache;
    // Filled before the text is checked, so that an empty setting also counts as read.
    cache.emplace();
    if (const auto text = baseSettings().getString(setting); !text.empty()) {
        for (const auto id : base::StringUtils::split(text, ';')) cache->emplace_back(id);
    }
    return *cache;
}

void ChartViewSettings::writeIds(Id setting, CachedIds& cache, std::vector<std::string> ids) {
    std::string text;
    for (const auto& id : ids) text.append(id).push_back(';');
    if (!text.empty()) text.pop_back();
    // Updated before `setString`, so that a listener reading the ids gets the new list.
    cache = std::move(ids);
    setString(setting, std::move(text));
}

}  // namespace chart
