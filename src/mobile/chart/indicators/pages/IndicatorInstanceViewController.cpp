/*
 * Links the indicator page to the chart's stored configuration. `setChart` and `setInstanceList`
 * keep their arguments until `createListController` builds the list controller from them. That
 * controller is held from then until `finalize`; outside this time, removing gives an empty result
 * and the selected indicator is null.
 */
#include "mobile/chart/indicators/pages/IndicatorInstanceViewController.h"

#include "mobile/chart/controls/ChartMenuToggleItemRenderer.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/indicators/pages/IndicatorInstanceListController.h"
#include "mobile/chart/indicators/pages/IndicatorInstanceView.h"
#include "mobile/chart/store/ChartElementsConfig.h"

namespace mobile {

void IndicatorInstanceViewController::setChart(ChartElementsConfig& chartConfig, std::string targetViewId,
                                               std::string symbolName) {
    mChartConfig = &chartConfig;
    mTargetViewId = std::move(targetViewId);
    mSymbolName = std::move(symbolName);
}

void IndicatorInstanceViewController::setInstanceList(chart::IndicatorConfigs configs) {
    // Kept here as well as passed on, so that a list controller created later starts with the
    // latest indicators.
    mInstanceList = std::move(configs);
    if (mList) mList->setInstanceList(mInstanceList);
}

std::shared_ptr<ui::EditableListController> IndicatorInstanceViewController::createListController() {
    mList = std::make_shared<IndicatorInstanceListController>(*get<ui::CheckedList>("list"), mInstanceList,
                                                              mChartConfig->favoriteIndicators, mSymbolName);
    return mList;
}

void IndicatorInstanceViewController::initialize() {
    EditableListViewControllerBase::initialize();
    const auto stored = mChartConfig->getViewElements(mTargetViewId);
    auto& toggle = *dynamic_cast<IndicatorInstanceView&>(*view()).showIndicatorsToggle;
    // Set before the handler is attached, so this first value is not taken for a change. A chart
    // without stored elements shows the toggle as on, and gets no handler because there is no flag
    // to write.
    toggle.setChecked(!stored || stored->showIndicators);
    if (!stored) return;
    // Written at once: the chart page that returns reads the flag before this page is finalized.
    mToggle = toggle.subscribe(stage::change, [stored, &toggle](base::Event&) {
        stored->showIndicators = toggle.checked();
        MobileChartModule::instance().store().saveSoon();
    });
}

void IndicatorInstanceViewController::finalize() {
    // The handler holds a plain reference to the view's toggle, so the subscription must not
    // outlast the view.
    mToggle.end();
    mList.reset();
    EditableListViewControllerBase::finalize();
}

chart::IndicatorConfigs IndicatorInstanceViewController::removeSelected() {
    return mList ? mList->removeSelected() : chart::IndicatorConfigs();
}

chart::IndicatorConfigRef IndicatorInstanceViewController::selectedIndicator() const {
    return mList ? mList->selectedIndicator() : nullptr;
}

}  // namespace mobile
