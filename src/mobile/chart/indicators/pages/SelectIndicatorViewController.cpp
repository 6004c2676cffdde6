#include "mobile/chart/indicators/pages/SelectIndicatorViewController.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "config/ApplicationFeature.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/indicators/pages/AvailableIndicatorListController.h"
#include "mobile/chart/indicators/pages/IndicatorGroupEvent.h"
#include "mobile/chart/indicators/pages/IndicatorInstanceListController.h"
#include "mobile/chart/indicators/pages/SelectIndicatorView.h"
#include "mobile/chart/store/ChartElementsConfig.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/text/Label.h"
#include "ui/controls/FXEditBox.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

SelectIndicatorView& SelectIndicatorViewController::page() const {
    return dynamic_cast<SelectIndicatorView&>(*view());
}

void SelectIndicatorViewController::initialize() {
    WizardPageController::initialize();
    mSubscriptions +=
        page().subscribe(IndicatorGroupEvent::GROUP_ALL, [this](base::Event&) { showAllIndicators(); });
    mSubscriptions += page().subscribe(IndicatorGroupEvent::GROUP_RECENT, [this](base::Event&) {
        showStoredIndicators(mChartConfig->recentIndicators.items());
    });
    mSubscriptions += page().subscribe(IndicatorGroupEvent::GROUP_FAVORITE, [this](base::Event&) {
        showStoredIndicators(mChartConfig->favoriteIndicators.items());
    });
    mSubscriptions += page().filterInput->subscribe(stage::change, [this](base::Event&) { applyFilter(); });
    mSubscriptions += page().subscribe(WizardEvent::CHANGE, [this](base::Event&) { enableNext(); });
    showAllIndicators();
}

void SelectIndicatorViewController::finalize() {
    mSubscriptions.clear();
    if (const auto group = std::exchange(mGroup, nullptr)) group->finalize();
    WizardPageController::finalize();
}

void SelectIndicatorViewController::showAllIndicators() {
    const AvailableIndicatorListController::Sources sources{
        .hasSession = application().session() != nullptr,
        .hasNews = !application().isFeatureDisabled(config::ApplicationFeature::News)};
    setGroup(std::make_shared<AvailableIndicatorListController>(page().list, sources), true);
}

void SelectIndicatorViewController::showStoredIndicators(const chart::IndicatorConfigs& configs) {
    setGroup(
        std::make_shared<StoredIndicatorListController>(*page().list, configs, mChartConfig->favoriteIndicators),
        false);
}

void SelectIndicatorViewController::setGroup(std::shared_ptr<ui::BaseController> group, bool hasFilter) {
    if (mGroup) mGroup->finalize();
    mGroup = std::move(group);
    mGroup->initialize();
    page().showFilterInput(hasFilter);
    page().listLabel->setText({});
    enableNext();
}

void SelectIndicatorViewController::enableNext() { page().setNextEnabled(!isSelectionEmpty()); }

void SelectIndicatorViewController::applyFilter() {
    auto* available = dynamic_cast<AvailableIndicatorListController*>(mGroup.get());
    if (!available) return;
    available->setFilterText(page().filterInput->text());
    const bool nothingFound = page().list->dataProvider()->empty();
    page().listLabel->setText(nothingFound ? base::localizedText(config::ViewResourceId::LbNoResultsFound) : "");
}

const IIndicatorSelectionControl* SelectIndicatorViewController::selection() const {
    return dynamic_cast<const IIndicatorSelectionControl*>(mGroup.get());
}

chart::IndicatorConfigs SelectIndicatorViewController::selectedIndicators() const {
    if (!selection()) return {};
    auto configs = selection()->selectedIndicators();
    std::ranges::stable_sort(configs, {}, &chart::IndicatorConfig::name);
    return configs;
}

bool SelectIndicatorViewController::isSelectionEmpty() const {
    return !selection() || selection()->isSelectionEmpty();
}

}  // namespace mobile
