// The indicators of one chart as a list of configurations. It creates, hides, replaces and deletes them, and keeps
// the configurations that could not be created, so that they are stored and tried again.
//
// The running indicators belong to the chart's elements manager. A new collection is hidden.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "base/Result.h"
#include "chart/elements/indicators/IndicatorConfig.h"
#include "chart/elements/manager/ChartElementsManager.h"

namespace chart {

class IElementChart;
class ITagFactory;

struct IndicatorPlacement {
    bool showLegend = false;
    bool showInBackground = false;
    IElementArea* area = nullptr;  // null for the price area
    bool inNewArea = false;
    double areaHeight = 0;  // of a new area, in percent; 0 for the default
};

class ChartIndicatorCollection {
public:
    explicit ChartIndicatorCollection(IElementChart& chart) : mChart(chart) {}  // the chart must outlive it

    const std::shared_ptr<ITagFactory>& levelTagFactory() const { return mLevelTagFactory; }
    void setLevelTagFactory(std::shared_ptr<ITagFactory> factory) { mLevelTagFactory = std::move(factory); }

    // Hidden indicators exist only as configurations.
    bool showIndicators() const { return mShowIndicators; }
    void setShowIndicators(bool show);

    bool hasIndicators() const;
    // Fresh configurations of the running indicators, sources before dependants, then the failed ones. While
    // hidden, the hidden list.
    IndicatorConfigs indicators() const;
    std::vector<IndicatorElementRef> indicatorElements() const;
    std::vector<indicators::IndicatorInstanceRef> indicatorInstances() const;
    IndicatorElementRef findIndicator(const IndicatorConfig& config) const;

    const IndicatorConfigs& indicatorsWithErrors() const { return mErrorIndicators; }
    void setIndicatorsWithErrors(IndicatorConfigs configs) { mErrorIndicators = std::move(configs); }
    const std::optional<base::Error>& lastError() const {
        return mLastError;
    }  // of the latest list, edit or replace

    base::Result<IndicatorElementRef> addIndicator(indicators::IIndicator& indicator, prices::HistoryRef source,
                                                   indicators::ParameterValueCollection parameters,
                                                   IndicatorPlacement placement = {});
    // Shows the indicators and creates these, each after its source. Gives the configurations of those that were
    // created or failed; one whose source has failed counts as failed. One whose source indicator is neither on the
    // chart nor in the list is left out.
    IndicatorConfigs addIndicators(IndicatorConfigs configs);
    void setupIndicators(IndicatorConfigs configs);  // the same, but while hidden they become the hidden list

    // Each is the indicator that the configuration was read from, or else the first equal one.
    void deleteIndicators(const IndicatorConfigs& configs);  // with their dependants
    void deleteAll();                                        // leaves the hidden list as it is

    // Creates all indicators again, with the new one in place of the old one, also as a source of others. Of
    // several equal ones, it replaces the one that `old` was read from, or else the first.
    void replaceIndicator(const IndicatorConfig& old, const IndicatorConfigRef& replacement);
    // Replaces one indicator and creates its dependants again; those that cannot run any more are removed.
    // If the new one cannot be created, the chart stays as it is and the result is null.
    IndicatorElementRef editIndicator(IndicatorElementRef element, prices::HistoryRef source,
                                      indicators::ParameterValueCollection parameters,
                                      IndicatorPlacement placement = {});

private:
    struct Batch;

    IndicatorElementRef place(indicators::IndicatorInstanceRef instance, const IndicatorPlacement& placement,
                              IndicatorConfigRef config);
    bool tryCreate(const IndicatorConfigRef& config, Batch& batch);
    static IndicatorConfigs::iterator findEntry(IndicatorConfigs& configs, const IndicatorConfig& wanted);
    std::vector<double> heightsOf(const Batch& batch) const;  // of its new areas
    void keepAsFailed(const IndicatorConfigRef& config, Batch& batch);
    IElementArea* areaOf(const indicators::IndicatorInstanceRef& instance) const;
    void recreateDependants(const std::vector<IndicatorTreeNode>& dependants, const IndicatorElement* source);

    IElementChart& mChart;
    std::shared_ptr<ITagFactory> mLevelTagFactory;
    bool mShowIndicators = false;
    std::optional<IndicatorConfigs> mHiddenIndicators;
    IndicatorConfigs mErrorIndicators;
    std::optional<base::Error> mLastError;
};

}  // namespace chart
