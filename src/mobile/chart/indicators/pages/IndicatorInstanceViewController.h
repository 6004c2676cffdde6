// The logic of the page that lists a chart's indicators. It changes the favourites and the stored "show indicators"
// flag; its host changes the chart.
#pragma once

#include <memory>
#include <string>

#include "chart/elements/indicators/IndicatorConfig.h"
#include "mobile/lists/EditableListViewControllerBase.h"

namespace mobile {

class ChartElementsConfig;
class IndicatorInstanceListController;

class IndicatorInstanceViewController final : public EditableListViewControllerBase {
public:
    IndicatorInstanceViewController() : EditableListViewControllerBase("indicatorInstanceView") {}

    // Must be called before the page is shown. The configuration must outlive the page.
    void setChart(ChartElementsConfig& chartConfig, std::string targetViewId, std::string symbolName);
    void setInstanceList(chart::IndicatorConfigs configs);  // at any time

    chart::IndicatorConfigs removeSelected();             // removes the ticked rows and returns them in order
    chart::IndicatorConfigRef selectedIndicator() const;  // a copy of the tapped row's configuration, or null

    void initialize() override;
    void finalize() override;

protected:
    std::shared_ptr<ui::EditableListController> createListController() override;

private:
    ChartElementsConfig* mChartConfig = nullptr;
    std::string mTargetViewId, mSymbolName;
    chart::IndicatorConfigs mInstanceList;
    std::shared_ptr<IndicatorInstanceListController> mList;  // while the page is shown
    base::Subscription mToggle;
};

}  // namespace mobile
