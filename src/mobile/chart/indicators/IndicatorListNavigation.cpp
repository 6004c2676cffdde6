/*
 * Moves between the list of a chart's indicators and the wizard that adds or edits one. A wizard
 * starts only when none is running, and works on the target; when it is left by Back, the list is
 * read from the target again.
 */
#include "mobile/chart/indicators/IndicatorListNavigation.h"

#include "mobile/chart/indicators/IndicatorHosting.h"
#include "mobile/chart/indicators/pages/IndicatorInstanceViewController.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

IndicatorListNavigation::IndicatorListNavigation(stage::ViewNavigator& navigator, IndicatorTarget target)
    : mNavigator(navigator),
      mTarget(std::move(target)),
      mListPage(viewFactory().make(Screen::indicatorInstancePage, navigator)) {
    mListPage->setChart(ChartViewController::chartsConfig(), mTarget.chartController().viewId(), mTarget.symbol());
    mListPage->setInstanceList(mTarget.indicators());
}

bool IndicatorListNavigation::hasCheckedItems() const { return mListPage->hasCheckedItems(); }

void IndicatorListNavigation::startAdding() {
    if (isWizardRunning()) return;
    mNavigator.setTransitionsEnabled(true);
    mAddWizard.emplace(mNavigator, mTarget, !mListPage->isEmpty());
}

void IndicatorListNavigation::editSelected() {
    if (isWizardRunning()) return;
    // Without a selection nothing opens.
    if (const auto selected = mListPage->selectedIndicator()) mEditWizard.emplace(mNavigator, mTarget, *selected);
}

void IndicatorListNavigation::deleteChecked() {
    if (isWizardRunning()) return;
    mTarget.remove(mListPage->removeSelected());
    mListPage->setInstanceList(mTarget.indicators());  // their dependants were deleted too
}

void IndicatorListNavigation::next() {
    // Only the add wizard has further pages, so an edit page ignores the request.
    if (mAddWizard) mAddWizard->next();
}

void IndicatorListNavigation::back() {
    // If the add wizard can step back by itself, that is all. Otherwise its first page, or the
    // edit page, is popped below.
    if (!isWizardRunning() || (mAddWizard && mAddWizard->back())) return;
    // Leaving the edit page by Back also applies the changes. A refusal is shown, but the page
    // closes all the same.
    if (mEditWizard) apply();
    mNavigator.pop();
    mAddWizard.reset();
    mEditWizard.reset();
    mListPage->setInstanceList(mTarget.indicators());
}

bool IndicatorListNavigation::apply() {
    if (!isWizardRunning()) return false;
    // Without an edit wizard the running one must be the add wizard, which holds because a second
    // wizard cannot be started.
    const auto refusal = mEditWizard ? mEditWizard->replaceIndicator() : mAddWizard->addIndicators();
    showRefusal(refusal);
    return !refusal;
}

}  // namespace mobile
