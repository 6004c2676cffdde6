// The first page of the add wizard. It starts in the group "all" with nothing ticked, also when it is shown again.
#pragma once

#include <memory>

#include "mobile/chart/indicators/pages/IIndicatorSelectionControl.h"
#include "mobile/chart/indicators/pages/WizardPageController.h"

namespace ui {
class BaseController;
}

namespace mobile {

class ChartElementsConfig;
class SelectIndicatorView;

class SelectIndicatorViewController final : public WizardPageController, public IIndicatorSelectionControl {
public:
    SelectIndicatorViewController() : WizardPageController("selectIndicator") {}

    // Holds the favourite and recent indicators. It must be set before the page is shown, and outlive it.
    void setChartConfig(ChartElementsConfig& config) { mChartConfig = &config; }

    chart::IndicatorConfigs selectedIndicators() const override;  // sorted by name
    bool isSelectionEmpty() const override;

    void initialize() override;
    void finalize() override;

private:
    SelectIndicatorView& page() const;
    const IIndicatorSelectionControl* selection() const;
    void showAllIndicators();
    void showStoredIndicators(const chart::IndicatorConfigs& configs);
    void setGroup(std::shared_ptr<ui::BaseController> group, bool hasFilter);
    void applyFilter();
    void enableNext();

    ChartElementsConfig* mChartConfig = nullptr;
    std::shared_ptr<ui::BaseController> mGroup;  // the list controller of the group that is shown
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
