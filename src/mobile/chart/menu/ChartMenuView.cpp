#include "mobile/chart/menu/ChartMenuView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/FormColumn.h"
#include "stage/controls/ButtonBar.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"

namespace mobile {

ChartMenuView::ChartMenuView()
    : displayModeBar(stage::make<stage::ButtonBar>()),
      priceBar(stage::make<stage::ButtonBar>()),
      toolsBar(stage::make<stage::ButtonBar>()),
      maximizeButton(stage::make<ui::FXButton>()),
      saveTemplateButton(stage::make<ui::FXButton>()),
      loadTemplateButton(stage::make<ui::FXButton>()),
      autoScaleCheck(stage::make<ui::FXCheckBox>()) {
    using Text = config::ViewResourceId;
    setTitle(base::localizedText(Text::LbChartOptions));
    for (const auto& bar : {displayModeBar, priceBar, toolsBar}) {
        bar->setStyleName("chartIndicatorGroupButtonBar");
        bar->setRequireSelection(true);
        bar->setPercentWidth(100);
        bar->setHeight(stage::byDensity(36, 54, 72));
    }
    saveTemplateButton->setLabel(base::localizedText(Text::LbSaveChartTemplate));
    loadTemplateButton->setLabel(base::localizedText(Text::LbLoadChartTemplate));
    autoScaleCheck->setId("autoScaleCheck");
    autoScaleCheck->setLabel(base::localizedText(Text::LbChartAutoScale));

    const auto column = stage::make<FormColumn>();
    column->addField(Text::LbChartType, displayModeBar);
    column->addChild(priceBar);
    column->addChild(maximizeButton);
    column->addChild(autoScaleCheck);
    column->addField(Text::LbChartTools, toolsBar);
    column->addField(Text::LbChartTemplates, saveTemplateButton);
    column->addChild(loadTemplateButton);
    addChild(column);
}

}  // namespace mobile
