/*
 * Enables or disables the "In pips" box from two conditions: the feature permission and the state
 * of the stop and limit boxes. A commit of either box evaluates both again.
 */
#include "ui/fields/stops/NewOrderPipsCheckController.h"

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "stage/Events.h"
#include "ui/contracts/IFXCheckBox.h"

namespace ui {

void NewOrderPipsCheckController::initialize() {
    BaseController::initialize();
    const auto react = [this](base::Event&) { update(); };
    mStopCommit = mStop->events().subscribe(stage::valueCommit, react);
    mLimitCommit = mLimit->events().subscribe(stage::valueCommit, react);
    // Sets the starting state, since the subscriptions react only to later commits.
    update();
}

void NewOrderPipsCheckController::finalize() {
    mStopCommit.end();
    mLimitCommit.end();
    BaseController::finalize();
}

void NewOrderPipsCheckController::update() {
    const auto access = mModel.properties().featureAccess();
    const bool isAllowed = access->check(model::Feature::PeggedRates, model::FeatureContext::Global()) ==
                           model::FeatureStatus::Enabled;
    // Only availability changes here; the box's own tick is left alone.
    mInPips->setEnabled(isAllowed && (mStop->checked() || mLimit->checked()));
}

}  // namespace ui
