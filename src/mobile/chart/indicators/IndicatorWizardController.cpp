#include "mobile/chart/indicators/IndicatorWizardController.h"

#include "mobile/chart/indicators/EditIndicatorWizardController.h"
#include "mobile/chart/indicators/pages/IndicatorPropertiesViewController.h"
#include "mobile/chart/indicators/pages/SelectIndicatorViewController.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

IndicatorWizardController::IndicatorWizardController(stage::ViewNavigator& navigator, IndicatorTarget target,
                                                     bool hasPreviousPage)
    : mNavigator(navigator),
      mTarget(std::move(target)),
      mSelectionPage(viewFactory().make(Screen::selectIndicatorPage, navigator)) {
    mSelectionPage->setChartConfig(ChartViewController::chartsConfig());
    mSelectionPage->setHasPreviousPage(hasPreviousPage);
}

bool IndicatorWizardController::isNextEnabled() const {
    return pageIndex() > 0 || !mSelectionPage->isSelectionEmpty();
}

bool IndicatorWizardController::next() {
    if (!isNextEnabled()) return false;
    if (pageIndex() == 0) takeSelection();
    commitChanges();
    if (pageIndex() + 1 == pageCount()) return false;

    const auto& entry = mEntries[pageIndex()];
    mPropertiesPages.push_back(openIndicatorProperties(mNavigator, mTarget, entry.config, entry.onChart.get()));
    mPropertiesPages.back()->setHasNextPage(pageIndex() + 1 < pageCount());
    return true;
}

bool IndicatorWizardController::back() {
    if (pageIndex() == 0) return false;
    commitChanges();
    mNavigator.pop();
    mPropertiesPages.pop_back();
    return true;
}

void IndicatorWizardController::takeSelection() {
    mEntries.clear();
    for (auto& config : mSelectionPage->selectedIndicators()) {
        mTarget.adopt(*config);
        mEntries.push_back({std::move(config), nullptr});
    }
}

void IndicatorWizardController::commitChanges() {
    if (!mPropertiesPages.empty()) mPropertiesPages.back()->commitValues();
}

IndicatorTarget::Refusal IndicatorWizardController::addIndicators() {
    commitChanges();
    if (auto refusal = updateAddedIndicators()) return refusal;

    chart::IndicatorConfigs all, missing;
    for (const auto& entry : mEntries) {
        all.push_back(entry.config);
        if (!entry.onChart) missing.push_back(entry.config);
    }
    auto refusal = mTarget.add(missing);
    for (auto& entry : mEntries) {
        if (mTarget.isRunning(*entry.config)) entry.onChart = entry.config->clone();
    }
    if (!refusal) mTarget.addToRecent(all);
    return refusal;
}

// Since the last try the trader may have returned to the page of an indicator that was added then.
IndicatorTarget::Refusal IndicatorWizardController::updateAddedIndicators() {
    for (auto& entry : mEntries) {
        if (!entry.onChart) continue;
        if (auto refusal = mTarget.replace(*entry.onChart, *entry.config)) return refusal;
        entry.onChart = entry.config->clone();
    }
    return {};
}

}  // namespace mobile
