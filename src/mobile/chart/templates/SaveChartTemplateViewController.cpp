/*
 * Connects the name box, the list and the store for saving. A tap on a saved template only copies
 * its name into the box; save() then takes whatever the box holds, so typed and picked names go
 * the same way.
 */
#include "mobile/chart/templates/SaveChartTemplateViewController.h"

#include "stage/controls/Button.h"
#include "ui/controls/FXEditBox.h"

namespace mobile {

void SaveChartTemplateViewController::initialize() {
    ChartTemplatesViewController::initialize();
    // A leading ^ admits every character but those listed. The backslash makes each one literal:
    // if / and - were forbidden, the pattern would be ^\/\-.
    std::string anyBut = "^";
    for (const char forbidden : ChartTemplateSerializer::FORBIDDEN_IN_NAMES) anyBut += {'\\', forbidden};
    nameEdit().setRestrict(anyBut);
    nameEdit().setMaxChars(ChartTemplateSerializer::MAX_NAME_LENGTH);
    onButton("saveButton", [this] { save(); });
    mTyped = nameEdit().subscribe(stage::valueCommit, [this](base::Event&) { enableSave(); });
    // The subscription reports only later commits, so the button's first state is set here.
    enableSave();
}

void SaveChartTemplateViewController::finalize() {
    // The callback reaches the view's controls, so it ends before the base finalizes.
    mTyped.end();
    ChartTemplatesViewController::finalize();
}

ui::FXEditBox& SaveChartTemplateViewController::nameEdit() const { return *get<ui::FXEditBox>("nameEdit"); }

void SaveChartTemplateViewController::onTemplateChosen(const std::string& file) {
    nameEdit().setText(ChartTemplateSerializer::getTemplateNameByFile(file));
}

void SaveChartTemplateViewController::enableSave() {
    get<stage::Button>("saveButton")->setEnabled(!nameEdit().text().empty());
}

void SaveChartTemplateViewController::save() {
    mTemplate.name = nameEdit().text();
    using Result = ChartTemplateSerializer::SaveResult;
    switch (store().saveTemplate(mTemplate)) {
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
