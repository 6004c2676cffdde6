/*
 * Edits a clone of an indicator's configuration on a properties page. The page and the controller
 * share the clone, while a separate copy of the original tells the target which indicator to
 * replace.
 */
#include "mobile/chart/indicators/EditIndicatorWizardController.h"

#include "mobile/chart/indicators/pages/IndicatorPropertiesViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

std::shared_ptr<IndicatorPropertiesViewController> openIndicatorProperties(stage::ViewNavigator& navigator,
                                                                           const IndicatorTarget& target,
                                                                           chart::IndicatorConfigRef config,
                                                                           const chart::IndicatorConfig* onChart) {
    navigator.setTransitionsEnabled(true);
    auto page = TradingApplication::instance().viewFactory().make(Screen::editIndicatorPropertiesPage, navigator);
    // The sources are worked out before `config` is moved into the page, since the call still
    // reads it.
    auto sources = target.sources(*config, onChart);
    page->edit(std::move(config), std::move(sources), target.symbol());
    page->setHasPreviousPage(true);
    return page;
}

// The members are initialized in the order of their declaration, and `mPage` must stay last
// because it uses the other three.
EditIndicatorWizardController::EditIndicatorWizardController(stage::ViewNavigator& navigator,
                                                             IndicatorTarget target,
                                                             const chart::IndicatorConfig& config)
    : mTarget(std::move(target)),
      mUnedited(config),
      mEdited(config.clone()),
      mPage(openIndicatorProperties(navigator, mTarget, mEdited, &mUnedited)) {}

IndicatorTarget::Refusal EditIndicatorWizardController::replaceIndicator() {
    // Brings what the page still holds into `mEdited`, which would otherwise replace the indicator
    // without the latest input.
    mPage->commitValues();
    return mTarget.replace(mUnedited, *mEdited);
}

}  // namespace mobile
