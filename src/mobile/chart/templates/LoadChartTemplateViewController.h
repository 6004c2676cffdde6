// Loads the template that the trader picks, and writes its indicators into a chart's stored configuration. On the
// symbol that it was saved on, its drawings replace the chart's.
#pragma once

#include "mobile/chart/store/ChartViewElementsConfig.h"
#include "mobile/chart/templates/ChartTemplatesViewController.h"

namespace mobile {

class LoadChartTemplateViewController final : public ChartTemplatesViewController {
public:
    LoadChartTemplateViewController() : ChartTemplatesViewController("loadChartTemplate", true) {}

    void setTarget(std::shared_ptr<ChartViewElementsConfig> config, std::string symbol) {
        mTargetConfig = std::move(config);
        mSymbol = std::move(symbol);
    }
    // At "complete": the caller applies its price side, size and auto scale. None if the file could not be read.
    const std::optional<ChartTemplate>& loadedTemplate() const { return mLoaded; }

private:
    void onTemplateChosen(const std::string& file) override;
    void applyTemplate(const ChartTemplate& loaded);

    std::shared_ptr<ChartViewElementsConfig> mTargetConfig;
    std::string mSymbol;  // of the chart
    std::optional<ChartTemplate> mLoaded;
};

}  // namespace mobile
