/*
 * Sets up the stop and limit fields with their defaults and then watches whether a stop or limit
 * still exists. Each change of the two editors runs followExistence(), which keeps the delete
 * button, the "setAgainGroup" and the flag mIsLost in step. A loss is reported a moment later
 * through mReport; if a command fails before that, catchUp() explains the failure by the same
 * loss.
 */
#include "ui/dialogs/BasicStopLimitDialogController.h"

#include <cmath>
#include <utility>

#include "base/Context.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "config/texts/ViewResourceId.h"
#include "model/FXDataModel.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/fields/stops/ITrailingStopController.h"
#include "ui/fields/stops/StopLimitEditControllerFactory.h"
#include "ui/trading/DialogEnvironment.h"

namespace ui {

using Text = config::ViewResourceId;

BasicStopLimitDialogController::~BasicStopLimitDialogController() = default;

void BasicStopLimitDialogController::initialize() {
    // Created before the base class initializes, since stopLimitFactory() dereferences the pointer
    // and has to work as soon as controllers are made.
    mStopLimitFactory =
        std::make_shared<StopLimitEditControllerFactory>(dataModel(), environment().rateFormatter());
    CommandDialogControllerBase::initialize();
}

void BasicStopLimitDialogController::onInitializeComplete() {
    mStopRateController->setEnabled(mStopChecked);
    mLimitRateController->setEnabled(mLimitChecked);
    if (!std::isnan(mDefaultStopRate)) mStopRateController->setRegularRate(mDefaultStopRate);
    if (!std::isnan(mDefaultLimitRate)) mLimitRateController->setRegularRate(mDefaultLimitRate);
    // Subscribed only after the defaults are set, so these do not run followExistence() one by
    // one; the call below covers them together.
    for (const auto& editor : {mStopRateController, mLimitRateController})
        mEditorChanges += editor->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { followExistence(); });
    followExistence();
}

void BasicStopLimitDialogController::finalize() {
    mReport.end();
    mEditorChanges.clear();
    CommandDialogControllerBase::finalize();
}

// What may be used can have changed while the dialog was busy.
void BasicStopLimitDialogController::enableControls(bool enable) {
    CommandDialogControllerBase::enableControls(enable);
    if (!enable || !dialog()) return;
    mStopRateController->enableAccess(true);
    mLimitRateController->enableAccess(true);
    mTrailingStopController->enableAccess(true);
    enableDelete();
}

void BasicStopLimitDialogController::enableDelete() {
    const bool exists = mStopRateController->exists() || mLimitRateController->exists();
    if (const auto button = getButton("deleteButton")) button->setEnabled(exists);
}

// ---- removed by somebody else

void BasicStopLimitDialogController::followExistence() {
    const bool exists = mStopRateController->exists() || mLimitRateController->exists();
    // While a command is processed the button is left alone; enableControls(true) brings it up to
    // date afterwards.
    if (!isCommandProcessing()) enableDelete();
    // Once lost, it stays lost until a stop or limit exists again, even if the editors stop
    // reporting it. A removed stop sets the flag; later changes without a stop or limit find it
    // already set and return below, so the loss is reported once.
    const bool isLost = !exists && (mIsLost || mStopRateController->isLost() || mLimitRateController->isLost());
    if (std::exchange(mIsLost, isLost) == isLost) return;
    dialog()->showGroup("setAgainGroup", isLost);
    mReport.end();
    // The same update may restore it, or remove its position too.
    if (isLost)
        mReport = base::Context::current().find<base::Loop>()->after(std::chrono::milliseconds(0),
                                                                     [this] { reportLoss(); });
}

std::optional<Errand> BasicStopLimitDialogController::errandOf(const Command& command) const {
    auto errand = CommandDialogControllerBase::errandOf(command);
    if (auto order = editedOrder()) errand->rows.push_back(std::move(order));
    return errand;
}

bool BasicStopLimitDialogController::catchUp(const model::ITradingCommand& failed) {
    // Only a loss that the trader has not been told of can explain the failure. Without one, or
    // when the position or order behind it is gone too, the caller handles the failure.
    if (!mReport || !isOwnerOpen()) return false;
    if (failed.type() == model::CommandType::DeleteOrder)
        close(FXDialogResult::OK);  // the trader has what he wanted
    else
        reportLoss();
    return true;
}

void BasicStopLimitDialogController::reportLoss() {
    const auto* orders = dataModel().orders();
    // During a reload the rows may be missing only for the moment. mReport is ended only past this
    // check, so an unreported loss is not marked as told.
    if (result() || closeRequested() || !isOwnerOpen() || (orders && isReloading(*orders))) return;
    mReport.end();
    const bool isStop = mStopRateController->isLost();
    const auto box = base::localizedText(isStop ? Text::BtnNewTradeStop : Text::BtnNewTradeLimit);
    environment().alerts().information(base::localizedText(isStop ? "MsgStopRemoved" : "MsgLimitRemoved", {box}));
}

}  // namespace ui
