#include "mobile/chart/templates/SaveChartTemplateViewController.h"

#include "config/texts/ViewResourceId.h"
#include "mobile/chart/templates/ChartTemplatesView.h"
#include "ui/controls/FXEditBox.h"

namespace mobile {

SaveChartTemplateView& SaveChartTemplateViewController::savePage() const {
    return dynamic_cast<SaveChartTemplateView&>(page());
}

void SaveChartTemplateViewController::onTemplateChosen(const std::string& file) {
    savePage().nameEdit->setText(ChartTemplateSerializer::getTemplateNameByFile(file));
}

std::vector<SaveChartTemplateViewController::Action> SaveChartTemplateViewController::actions() {
    return {{"cancelButton", config::ViewResourceId::BtnCancel, {}, [this] { back(); }},
            {"saveButton", config::ViewResourceId::BtnSave, "primary", [this] { save(); }}};
}

void SaveChartTemplateViewController::save() {
    mTemplate.name = savePage().nameEdit->text();
    if (mTemplate.name.empty()) return;
    using Result = ChartTemplateSerializer::SaveResult;
    switch (mStore.saveTemplate(mTemplate)) {
        case Result::saved:
            return complete();
        case Result::invalidName:
            return showError("MsgTemplateNameInvalid");
        case Result::tooLarge:
            return showError("MsgTemplateTooLarge");
        case Result::writeFailed:
            return showError("MsgTemplateNotSaved");
    }
}

}  // namespace mobile
