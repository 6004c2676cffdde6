// Saves a template under the name that the trader types or picks. After a failure it says so and stays open.
#pragma once

#include "mobile/chart/templates/ChartTemplatesViewController.h"

namespace mobile {

class SaveChartTemplateView;

class SaveChartTemplateViewController final : public ChartTemplatesViewController {
public:
    SaveChartTemplateViewController() : ChartTemplatesViewController("saveChartTemplate") {}

    void setTemplate(ChartTemplate chartTemplate) { mTemplate = std::move(chartTemplate); }  // before it is shown

private:
    void onTemplateChosen(const std::string& file) override;
    std::vector<Action> actions() override;
    void save();
    SaveChartTemplateView& savePage() const;

    ChartTemplate mTemplate;
};

}  // namespace mobile
