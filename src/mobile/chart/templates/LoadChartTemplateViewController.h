// Loads the template that the trader picks and writes its indicators and drawings into a chart's stored
// configuration. That chart must not be shown meanwhile, or it would store its own ones again.
#pragma once

#include "mobile/chart/store/ChartViewElementsConfig.h"
#include "mobile/chart/templates/ChartTemplatesViewController.h"

namespace mobile {

class LoadChartTemplateViewController final : public ChartTemplatesViewController {
public:
    LoadChartTemplateViewController() : ChartTemplatesViewController("loadChartTemplate") {}

    void setTargetConfig(std::shared_ptr<ChartViewElementsConfig> config) { mTargetConfig = std::move(config); }
    // At "complete": what the details page still has to apply. None if the file could not be read.
    const std::optional<ChartTemplate>& pendingTemplate() const { return mPendingTemplate; }

    void initialize() override;

private:
    void onTemplateChosen(const std::string& file) override;
    void applyTemplate(const ChartTemplate& loaded);

    std::shared_ptr<ChartViewElementsConfig> mTargetConfig;
    std::optional<ChartTemplate> mPendingTemplate;
};

}  // namespace mobile
