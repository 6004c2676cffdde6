// The chart that the indicator screens work on. Each change is made on the chart and saved at once.
//
// When the chart has passed to another page or the session has ended, it has no indicators and changes do nothing.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "mobile/chart/indicators/pages/IndicatorSourceOption.h"

namespace mobile {

class ChartViewController;

class IndicatorTarget {
public:
    using Refusal = std::optional<std::string>;  // the text for the trader; none after a success

    // The chart must have a history.
    explicit IndicatorTarget(std::shared_ptr<ChartViewController> chart);

    ChartViewController& chartController() const { return *mChart; }
    std::string symbol() const;
    chart::IndicatorConfigs indicators() const;
    bool isRunning(const chart::IndicatorConfig& config) const;

    // A stored indicator that is added keeps its source where that can be used, and belongs to this chart's symbol
    // if it belonged to one.
    void adopt(chart::IndicatorConfig& config) const;
    // What that indicator may be calculated from. `replaced` is left out, with all that is calculated from it. The
    // source that it has already is offered also when it is not on the chart; `add` brings it along.
    std::vector<IndicatorSourceOption> sources(const chart::IndicatorConfig& config,
                                               const chart::IndicatorConfig* replaced) const;

    // Refused indicators are left out; the others stay on the chart.
    Refusal add(const chart::IndicatorConfigs& configs);
    // After a refusal the chart is as it was. A change that would stop another indicator is refused too.
    Refusal replace(const chart::IndicatorConfig& old, const chart::IndicatorConfig& replacement);
    void remove(const chart::IndicatorConfigs& configs);  // with all that is calculated from them

    void addToRecent(const chart::IndicatorConfigs& running);

private:
    void createMissingSource(const chart::IndicatorDataSourceConfig& wanted,
                             std::vector<indicators::IndicatorInstanceRef>& instances) const;
    Refusal tryToReplace(const chart::IndicatorConfig& old, const chart::IndicatorConfig& replacement);
    std::string refusalOf(const chart::IndicatorConfig& config) const;
    chart::IndicatorConfigs withMissingSources(const chart::IndicatorConfigs& configs) const;

    std::shared_ptr<ChartViewController> mChart;
    prices::HistoryRef mHistory;
};

}  // namespace mobile
