// The stored description of one indicator on a chart, and of what it is computed over. Copies are independent.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "indicators/contracts/IIndicatorInstance.h"
#include "prices/HistoryInfo.h"

namespace chart {

class ChartElement;
struct IndicatorConfig;
class IndicatorElement;

struct IndicatorDataSourceConfig {
    struct Source {
        prices::HistoryRef history;                 // null if the source is not available
        indicators::IndicatorInstanceRef instance;  // null for prices
    };

    static IndicatorDataSourceConfig create(const prices::HistoryInfo& info,
                                            const indicators::IIndicatorInstance* sourceInstance);
    // For a new indicator on that chart history; none if the indicator needs bars and the chart has ticks.
    static std::optional<IndicatorDataSourceConfig> createDefault(const prices::IHistory& history,
                                                                  const indicators::IIndicator& indicator);

    bool isIndicatorSource() const { return history.sourceType() != prices::HistorySourceType::PRICE; }
    bool compare(const IndicatorDataSourceConfig& other) const;
    // Finds the source among the chart's prices and the running instances.
    Source getHistory(const prices::HistoryRef& chartHistory,
                      const std::vector<indicators::IndicatorInstanceRef>& instances) const;

    prices::HistoryInfo history;
    std::shared_ptr<const IndicatorConfig> indicator;  // the source, if that is another indicator
};

struct IndicatorConfig {
    static IndicatorConfig createFromInstance(const indicators::IIndicatorInstance& instance);
    static IndicatorConfig createFromElement(const IndicatorElement& element);

    // True if both compute the same: same indicator, parameter values and source. The other fields do not count.
    bool compare(const IndicatorConfig& other) const;
    std::shared_ptr<IndicatorConfig> clone() const { return std::make_shared<IndicatorConfig>(*this); }

    std::string name;  // the id in the indicator registry
    std::string displayName;
    std::optional<indicators::ParameterValueCollection> parameters;
    std::optional<IndicatorDataSourceConfig> dataSource;
    bool showLegend = true;
    bool showInBackground = false;
    double areaHeight = 0;     // in percent of the chart's visible areas; 0 if unknown or among the prices
    std::string sourceSymbol;  // the only symbol on which it is shown; empty for all
    // The indicator that it describes, to tell equal ones apart while they run. Neither stored nor compared.
    std::weak_ptr<const ChartElement> element;
};

using IndicatorConfigRef = std::shared_ptr<IndicatorConfig>;
using IndicatorConfigs = std::vector<IndicatorConfigRef>;

}  // namespace chart
