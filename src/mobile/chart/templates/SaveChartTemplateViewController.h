// Saves a template under the name that the trader types or picks. After a failure it says so and stays open.
#pragma once

#include "mobile/chart/templates/ChartTemplatesViewController.h"

namespace ui {
class FXEditBox;
}

namespace mobile {

class SaveChartTemplateViewController final : public ChartTemplatesViewController {
public:
    SaveChartTemplateViewController() : ChartTemplatesViewController("saveChartTemplate", false) {}

    void setTemplate(ChartTemplate chartTemplate) { mTemplate = std::move(chartTemplate); }  // before it is shown

    void initialize() override;
    void finalize() override;

private:
    void onTemplateChosen(const std::string& file) override;
    void enableSave();
    void save();
    ui::FXEditBox& nameEdit() const;

    ChartTemplate mTemplate;
    base::Subscription mTyped;
};

}  // namespace mobile
