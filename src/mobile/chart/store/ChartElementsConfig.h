// What the chart screens remember between runs: recent and favourite indicators, and each screen's indicators and
// drawings.
#pragma once

#include "base/XmlNode.h"
#include "mobile/chart/store/ChartViewElementsConfig.h"

namespace mobile {

class ChartElementsConfig {
public:
    using Views = std::map<std::string, std::shared_ptr<ChartViewElementsConfig>, std::less<>>;
    static constexpr std::size_t recentLimit = 15;

    // Drawings of unregistered classes and unknown indicators are left out.
    static ChartElementsConfig deserialize(const base::XmlNode& root);
    base::XmlNodeRef serialize() const;

    // An indicator's display name with the word "Symbol" in place of the instrument.
    static std::string removeSymbol(std::string displayName, std::string_view symbol);

    // Replaces an entry that is equal or has the same display name.
    void addRecent(const chart::IndicatorConfigRef& config);
    void addRecentList(const chart::IndicatorConfigs& configs);

    const Views& views() const { return mViews; }
    std::shared_ptr<ChartViewElementsConfig> getViewElements(std::string_view viewId) const;  // or null
    void setViewElements(std::string viewId, std::shared_ptr<ChartViewElementsConfig> config) {
        mViews.insert_or_assign(std::move(viewId), std::move(config));
    }

    void forgetLiveElements();  // call it when the drawings have been taken off the chart

    chart::IndicatorConfigCollection favoriteIndicators;
    chart::IndicatorConfigCollection recentIndicators;  // newest first

private:
    Views mViews;
};

}  // namespace mobile
