/*
 * Connects the fields of a page or popup to the stop or the limit of the one selected row.
 * createControllers() sets up the row selector, the flag, the edited and the static side, and the
 * trailing, then words the title. The kind of editor is left to the subclass through
 * createEditor(). OK and Delete both end in onOK(); what differs is mFlag, which onDelete() clears
 * first and onBunchFailed() sets again if the order is still there.
 */
#include "mobile/trading/stops/StopLimitDialogController.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/trading/forms/DialogTitle.h"
#include "mobile/trading/stops/StaticStopLimitController.h"
#include "mobile/trading/stops/StaticTrailingStopController.h"
#include "model/FXDataModel.h"
#include "stage/Events.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/controls/views/PopupDialogView.h"
#include "ui/fields/CheckBoxController.h"
#include "ui/fields/selection/StaticRowSelectionController.h"
#include "ui/fields/stops/AStopLimitEditController.h"
#include "ui/fields/stops/OrderTrailingStopController.h"

namespace mobile {

using config::ViewResourceId;

// The order of registering is that of starting and of validating.
void StopLimitDialogController::createControllers() {
    StopLimitDialogControllerBase::createControllers();
    // Set before createEditor() is called, because subclasses reach the row through selector().
    // The row is null when nothing is selected.
    mTradeSelector = std::make_shared<ui::StaticRowSelectionController>(selectedRow());
    registerController(mTradeSelector);

    const bool isStop = isStopChecked();
    // The editor and the trailing controller both receive this flag, so it has to exist before
    // them.
    mFlag = std::make_shared<ui::CheckBoxController>(getCheck("setAgainCheck"));
    registerController(mFlag);
    auto edited = createEditor(isStop ? model::CloseOrderType::Stop : model::CloseOrderType::Limit,
                               {.edit = getNumberEdit("rateEdit"),
                                .alternativeEdit = nullptr,
                                .restriction = getLabel("restrictionLabel"),
                                .enabled = mFlag,
                                .inPips = getCheck("inPipsCheck")});
    auto other = std::make_shared<StaticStopLimitController>();
    mStopRateController = isStop ? edited : other;
    mLimitRateController = isStop ? other : edited;
    // The stop is registered before the limit whichever of them is edited.
    registerController(mStopRateController);
    registerController(mLimitRateController);

    if (isStop) {
        mTrailingStopController =
            std::make_shared<ui::OrderTrailingStopController>(mFlag, mTradeSelector, getCombo("trailingStopCombo"),
                                                              getNumberEdit("trailingStopStepEdit"), dataModel());
    } else {
        // The views for a limit have no trailing controls to look up.
        mTrailingStopController = std::make_shared<StaticTrailingStopController>();
    }
    registerController(mTrailingStopController);
    nameItself();
    // Comes after nameItself(), whose setTitle() would replace a title that already had the
    // symbol.
    addSymbolToTitle(*dialog(), selectedRow().get());
}

// A page has its own title.
void StopLimitDialogController::nameItself() {
    if (!dynamic_cast<ui::PopupDialogView*>(dialog()->view().get())) return;
    const bool isStop = isStopChecked();
    // A rate of 0 means that there is no such order, and so does a missing row. With a stop of
    // 1.25 and a limit of 0, the stop popup is worded as a change and the limit popup as a new
    // order.
    const bool exists = selectedRow() && selectedRow()->getNumber(isStop ? "stop" : "limit") != 0;
    const auto created = isStop ? ViewResourceId::BtnNewTradeStop : ViewResourceId::BtnNewTradeLimit;
    const auto changed = isStop ? ViewResourceId::BtnChangeStop : ViewResourceId::BtnChangeLimit;
    dialog()->setTitle(base::localizedText(exists ? changed : created));
}

void StopLimitDialogController::initialize() {
    StopLimitDialogControllerBase::initialize();
    const auto button = getButton("deleteButton");
    if (!button) return;
    mDelete = button->events().subscribe(stage::click, [this](base::Event&) { onDelete(); });
}

void StopLimitDialogController::finalize() {
    // The click handler captures a bare this, so the subscription must not outlive the dialog.
    mDelete.end();
    StopLimitDialogControllerBase::finalize();
}

// Without validation: the contents of the fields do not matter for a deletion.
void StopLimitDialogController::onDelete() {
    // Has to come before onOK(), which would otherwise submit the order as it stands in the
    // fields.
    mFlag->setBoolValue(false);
    onOK();
}

// A stop or limit that could not be deleted is there to be changed: the next OK must not delete it.
void StopLimitDialogController::onBunchFailed(model::BunchStatusEvent& event) {
    // Holds the dialog until the method ends, since its members are used after the base handler
    // has run.
    const auto keepAlive = weak_from_this().lock();
    StopLimitDialogControllerBase::onBunchFailed(event);
    // After a failed Delete the flag is off. If the edited side still exists it goes on again; if
    // neither side exists it is left as it is.
    if (!result() && (mStopRateController->exists() || mLimitRateController->exists())) mFlag->setBoolValue(true);
}

}  // namespace mobile
