/*
 * Builds the two phone pages from one base. Its constructor sets the title, the back button and
 * the vertical stack, and fills the bar of buttons, but neither the list nor the bar joins the
 * page until createList() runs. What is added before then, such as the name field for saving,
 * therefore stands above them.
 */
#include "mobile/chart/templates/PhoneChartTemplatesViews.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/BackButton.h"
#include "mobile/screens/FormColumn.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/ImageSeparator.h"

namespace mobile::phone {

ChartTemplatesView::ChartTemplatesView(std::string_view titleId,
                                       const std::vector<ui::DialogActionGroup::Item>& buttons)
    : actionGroup(stage::make<ui::DialogActionGroup>()) {
    setTitle(base::localizedText(titleId));
    const auto backButton = makeBackButton();
    declareMember("backButton", backButton.get());
    setNavigationContent({backButton, stage::make<ui::ActionBarSeparator>()});

    actionGroup->setPercentWidth(100);
    actionGroup->setDataProvider(buttons);
    // Each button becomes a member under its id, which is how a controller finds it. The provider
    // is set first because the buttons come from it.
    for (const auto& button : buttons) declareMember(button.id, actionGroup->getButton(button.id).get());

    auto column = std::make_shared<stage::VerticalLayout>();
    column->setGap(0);
    setLayout(std::move(column));
}

std::shared_ptr<ui::CheckedList> ChartTemplatesView::createList() {
    auto list = stage::make<ui::CheckedList>();
    list->setId("list");
    list->setStyleName("listIndicatorInstance");
    list->setPercentWidth(100);
    list->setPercentHeight(100);
    addElement(list);
    addElement(actionGroup);
    return list;
}

// This page offers a cancel button beside the back button; the load page has only the latter.
SaveChartTemplateView::SaveChartTemplateView()
    : ChartTemplatesView(
          config::ViewResourceId::LbSaveChartTemplate,
          {{"deleteButton", "BtnDelete"}, {"saveButton", "BtnSave", "primary"}, {"cancelButton", "BtnCancel"}}) {
    const double margin = stage::byDensity(10, 15, 20);
    const auto header = stage::make<FormColumn>(false);
    // The last padding is half the others: a margin of 10 leaves 5.
    header->layoutAs<stage::VerticalLayout>()->setPadding({margin, margin, margin, margin / 2});
    header->addField(config::ViewResourceId::LbName, makeMember<ui::FXEditBox>("nameEdit"));
    // The empty component leaves just a label, which serves as the heading of the list below.
    header->addField(config::ViewResourceId::LbSavedTemplates, stage::make<stage::Component>());
    addElement(header);
}

LoadChartTemplateView::LoadChartTemplateView()
    : ChartTemplatesView(config::ViewResourceId::LbLoadChartTemplate, {{"deleteButton", "BtnDelete"}}) {
    // The bar is a member too, so it can be reached as a whole and not only through its button.
    declareMember("deleteBar", actionGroup.get());
}

}  // namespace mobile::phone
