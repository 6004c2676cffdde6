/*
 * Runs the dialog that sets, changes or deletes one net order, stop or limit, for an account in a
 * symbol. createControllers() gives a real editor to the side that isStopChecked() names and a
 * static controller to the other. initialize() then looks up the symbol's summary row, subscribes
 * the Delete button and words the title of a popup; finalize() ends that subscription. The steps
 * share mFlag: Delete clears it before onOK(), and a failed bunch sets it again as long as the
 * order still exists.
 */
#include "mobile/trading/stops/NetStopLimitDialogController.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/forms/DialogTitle.h"
#include "mobile/trading/forms/OrderFieldFactory.h"
#include "mobile/trading/forms/StaticSelectionControllers.h"
#include "mobile/trading/forms/SummaryDialogController.h"
#include "mobile/trading/stops/StaticStopLimitController.h"
#include "mobile/trading/stops/StaticTrailingStopController.h"
#include "model/FXDataModel.h"
#include "model/tables/TableGroup.h"
#include "stage/Events.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/controls/views/PopupDialogView.h"
#include "ui/fields/CheckBoxController.h"
#include "ui/fields/stops/NetStopLimitEditController.h"
#include "ui/fields/stops/OrderTrailingStopController.h"
#include "ui/fields/stops/StopLimitEditControllerFactory.h"

namespace mobile {

void NetStopLimitDialogController::createControllers() {
    const OrderFieldFactory fields(*dialog(), environment(),
                                   [this](auto field) { registerController(std::move(field)); });
    // initialize() and labelPopup() ask isStopChecked() again, so the choice has to be made before
    // this runs and must stay the same while the dialog is open.
    const bool isStop = isStopChecked();
    mAccountSelector = fields.add<StaticAccountSelectionController>(dataModel());
    mSymbolSelector = fields.add<StaticSymbolSelectionController>(dataModel());
    mFlag = fields.add<ui::CheckBoxController>(getCheck("setAgainCheck"));

    // The editor takes the flag and both selectors as arguments, so these three have to be created
    // first.
    const auto editor =
        stopLimitFactory().createNetController(isStop ? model::CloseOrderType::Stop : model::CloseOrderType::Limit,
                                               {.edit = getNumberEdit("rateEdit"),
                                                .alternativeEdit = nullptr,
                                                .restriction = getLabel("restrictionLabel"),
                                                .enabled = mFlag,
                                                .inPips = nullptr},
                                               mSymbolSelector, mAccountSelector);
    // Registered by hand because it comes from stopLimitFactory() and not from fields.add().
    registerController(editor);
    if (isStop) {
        mStopRateController = editor;
        // Its exists() is false, so onBunchFailed() can ask both sides without a null check and
        // only the edited one can answer true.
        mLimitRateController = fields.add<StaticStopLimitController>();
        mTrailingStopController = fields.add<ui::NetTrailingStopController>(
            mFlag, editor, getCombo("trailingStopCombo"), getNumberEdit("trailingStopStepEdit"), dataModel());
    } else {
        mStopRateController = fields.add<StaticStopLimitController>();
        mLimitRateController = editor;
        // Only a stop trails; this one starts with the type None and the step 0 and needs no input
        // controls.
        mTrailingStopController = fields.add<StaticTrailingStopController>();
    }
}

void NetStopLimitDialogController::initialize() {
    NetStopLimitDialogControllerBase::initialize();
    const auto summary = viewConfig().tableGroup()->summary()->findRow("currency", defaultSymbol());
    if (auto row = SummaryDialogController::create(*dialog(), summary, application().isHedgingEnabled()))
        registerController(std::move(row));
    offerDelete();
    // No summary row counts as no order, just like a rate of 0. With a netStop of 1.085 in a stop
    // dialog this is true, and the popup gets the wording for a change.
    const bool exists = summary && summary->getNumber(isStopChecked() ? "netStop" : "netLimit") != 0;
    if (dynamic_cast<ui::PopupDialogView*>(dialog()->view().get())) labelPopup(exists);
    // Comes after labelPopup(), whose setTitle() would replace a title that already had the
    // symbol.
    addSymbolToTitle(*dialog(), defaultSymbol());
}

void NetStopLimitDialogController::finalize() {
    mDelete.end();
    NetStopLimitDialogControllerBase::finalize();
}

// The popups also serve single positions.
void NetStopLimitDialogController::labelPopup(bool exists) {
    using Text = config::ViewResourceId;
    // The net editor was created without an inPips control, so the check box would have no effect
    // here.
    dialog()->showGroup("inPipsCheck", false);
    const auto created = isStopChecked() ? Text::BtnNewNetStop : Text::BtnNewNetLimit;
    const auto changed = isStopChecked() ? Text::BtnModifyNetStop : Text::BtnModifyNetLimit;
    dialog()->setTitle(base::localizedText(exists ? changed : created));
    if (const auto label = getLabel("rateLabel"))
        label->setText(base::localizedText(isStopChecked() ? Text::LbStopNet : Text::LbLimitNet));
}

void NetStopLimitDialogController::offerDelete() {
    const auto button = getButton("deleteButton");
    // A view without a Delete button leaves mDelete empty.
    if (!button) return;
    mDelete = button->events().subscribe(stage::click, [this](base::Event&) {
        mFlag->setBoolValue(false);
        onOK();  // without validation: the fields don't matter any more
    });
}

// A stop or limit that could not be deleted is there to be changed: the next OK must not delete it.
void NetStopLimitDialogController::onBunchFailed(model::BunchStatusEvent& event) {
    // Holds the dialog until the method ends, since result(), the rate controllers and mFlag are
    // used after the base handler has run.
    const auto keepAlive = weak_from_this().lock();
    NetStopLimitDialogControllerBase::onBunchFailed(event);
    if (!result() && (mStopRateController->exists() || mLimitRateController->exists())) mFlag->setBoolValue(true);
}

}  // namespace mobile
