/*
 * Builds the two tablet dialogs from shared pieces: a list and the closing pair of buttons. The
 * member ids match those of the phone pages, so a controller can look up the list, name box and
 * buttons in the same way on both.
 */
#include "mobile/chart/templates/TabletChartTemplatesViews.h"

#include "mobile/screens/FormColumn.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXEditBox.h"
#include "ui/lists/CheckedList.h"

namespace mobile::tablet {

using config::ViewResourceId;

std::shared_ptr<stage::Component> ChartTemplatesView::makeList() {
    auto list = makeMember<ui::CheckedList>("list");
    list->setStyleName("listIndicatorInstance");
    // A fixed height by density, which does not grow with the number of templates.
    list->setHeight(stage::byDensity(250, 250, 500));
    return list;
}

// Called last by both dialogs, so saving adds Save, Delete, Cancel in that order.
void ChartTemplatesView::addDeleteAndCancel() {
    addButton("deleteButton", ViewResourceId::BtnDelete);
    addButton("cancelButton", ViewResourceId::BtnCancel);
}

SaveChartTemplateView::SaveChartTemplateView() : ChartTemplatesView(ViewResourceId::LbSaveChartTemplate) {
    auto fields = stage::make<FormColumn>(false);
    fields->addField(ViewResourceId::LbName, makeMember<ui::FXEditBox>("nameEdit"));
    fields->addField(ViewResourceId::LbSavedTemplates, makeList());
    setContent(std::move(fields));
    addButton("saveButton", ViewResourceId::BtnSave, "primary");
    addDeleteAndCancel();
}

LoadChartTemplateView::LoadChartTemplateView() : ChartTemplatesView(ViewResourceId::LbLoadChartTemplate) {
    setContent(makeList());
    addDeleteAndCancel();
}

}  // namespace mobile::tablet
