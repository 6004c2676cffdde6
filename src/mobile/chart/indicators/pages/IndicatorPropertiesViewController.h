// The page that edits one indicator configuration. Only `commitValues` changes the configuration, and the wizard
// brings it to the chart.
#pragma once

#include <string>
#include <vector>

#include "indicators/parameters/ParameterValue.h"
#include "mobile/chart/indicators/pages/IndicatorSourceOption.h"
#include "mobile/chart/indicators/pages/WizardPageController.h"

namespace mobile {

class IndicatorPropertiesView;

class IndicatorPropertiesViewController final : public WizardPageController {
public:
    IndicatorPropertiesViewController() : WizardPageController("indicatorProperties") {}

    // Must be called before the page is shown. The configuration must name a registered indicator.
    void edit(chart::IndicatorConfigRef config, std::vector<IndicatorSourceOption> sources,
              std::string chartSymbol);
    void commitValues();  // does nothing while the page is not shown

    void initialize() override;

private:
    IndicatorPropertiesView& page() const;
    void addDataSourceRow();
    void addShowLegendRow();
    void addParameterRows();
    void addApplyToRow();

    chart::IndicatorConfigRef mIndicatorConfig;
    std::vector<IndicatorSourceOption> mSources;
    std::string mChartSymbol;
    // The page's own settings are shown like parameters.
    indicators::ParameterValue mDataSource{"_dataSource", indicators::ParameterType::INT};  // index into mSources
    indicators::ParameterValue mShowLegend{"_showLegend", indicators::ParameterType::BOOLEAN};
    indicators::ParameterValue mApplyTo{"_sourceSymbol", indicators::ParameterType::INT};
};

}  // namespace mobile
