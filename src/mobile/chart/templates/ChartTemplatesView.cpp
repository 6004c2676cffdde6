#include "mobile/chart/templates/ChartTemplatesView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/templates/ChartTemplateSerializer.h"
#include "mobile/screens/FormColumn.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/views/DialogActionGroup.h"
#include "ui/lists/CheckedList.h"

namespace mobile {
namespace {

std::shared_ptr<stage::Group> templatePageColumn(double padding) {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(0);
    layout->setPadding({padding, padding, padding, padding});
    auto column = stage::make<stage::Group>();
    column->setLayout(std::move(layout));
    column->setPercentWidth(100);
    return column;
}

std::shared_ptr<stage::Component> templateNameHeader(const std::shared_ptr<ui::FXEditBox>& nameEdit) {
    const auto fields = stage::make<FormColumn>(false);
    fields->addField(config::ViewResourceId::LbName, nameEdit);
    fields->addField(config::ViewResourceId::LbSavedTemplates, stage::make<stage::Group>());
    const auto header = templatePageColumn(stage::byDensity(10, 15, 20));
    header->addChild(fields);
    return header;
}

}  // namespace

ChartTemplatesView::ChartTemplatesView(std::string_view titleId, const std::shared_ptr<stage::Component>& header)
    : list(stage::make<ui::CheckedList>()), actionGroup(stage::make<ui::DialogActionGroup>()) {
    setTitle(base::localizedText(titleId));
    list->setId("list");
    list->setStyleName("listIndicatorInstance");
    list->setPercentWidth(100);
    list->setPercentHeight(100);
    actionGroup->setPercentWidth(100);

    const auto column = templatePageColumn(0);
    column->setPercentHeight(100);
    if (header) column->addChild(header);
    column->addChild(list);
    column->addChild(actionGroup);
    addChild(column);
}

SaveChartTemplateView::SaveChartTemplateView() : SaveChartTemplateView(stage::make<ui::FXEditBox>()) {}

SaveChartTemplateView::SaveChartTemplateView(std::shared_ptr<ui::FXEditBox> edit)
    : ChartTemplatesView(config::ViewResourceId::LbSaveChartTemplate, templateNameHeader(edit)),
      nameEdit(std::move(edit)) {
    std::string anyBut = "^";
    for (const char forbidden : ChartTemplateSerializer::FORBIDDEN_IN_NAMES) anyBut += {'\\', forbidden};
    nameEdit->setId("nameEdit");
    nameEdit->setRestrict(anyBut);
    nameEdit->setMaxChars(ChartTemplateSerializer::MAX_NAME_LENGTH);
}

LoadChartTemplateView::LoadChartTemplateView()
    : ChartTemplatesView(config::ViewResourceId::LbLoadChartTemplate, nullptr) {}

}  // namespace mobile
