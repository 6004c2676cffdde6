#include "mobile/trading/stops/StopLimitDialogController.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "mobile/trading/stops/StaticStopLimitController.h"
#include "mobile/trading/stops/StaticTrailingStopController.h"
#include "model/FXDataModel.h"
#include "stage/Events.h"
#include "ui/controls/PopupDialogView.h"
#include "ui/dialogs/IFXButton.h"
#include "ui/dialogs/IFXCheckBox.h"
#include "ui/dialogs/IFXComboBox.h"
#include "ui/dialogs/IFXDialog.h"
#include "ui/dialogs/IFXLabel.h"
#include "ui/dialogs/IFXNumberEditBox.h"
#include "ui/fields/AStopLimitEditController.h"
#include "ui/fields/OrderTrailingStopController.h"
#include "ui/fields/StaticFlagController.h"
#include "ui/fields/StaticRowSelectionController.h"

namespace mobile {

using config::ViewResourceId;

// The order of registering is that of starting and of validating.
void StopLimitDialogController::createControllers() {
    StopLimitDialogControllerBase::createControllers();
    mTradeSelector = std::make_shared<ui::StaticRowSelectionController>(selectedRow());
    registerController(mTradeSelector);

    const bool isStop = isStopChecked();
    mFlag = std::make_shared<ui::StaticFlagController>(isStop);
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
    registerController(mStopRateController);
    registerController(mLimitRateController);

    if (isStop) {
        mTrailingStopController =
            std::make_shared<ui::OrderTrailingStopController>(mFlag, mTradeSelector, getCombo("trailingStopCombo"),
                                                              getNumberEdit("trailingStopStepEdit"), dataModel());
    } else {
        mTrailingStopController = std::make_shared<StaticTrailingStopController>();
    }
    registerController(mTrailingStopController);
    nameItself();
}

// A page has its own title.
void StopLimitDialogController::nameItself() {
    if (!dynamic_cast<ui::PopupDialogView*>(dialog()->view().get())) return;
    dialog()->setTitle(
        screenText(isStopChecked() ? ViewResourceId::BtnNewTradeStop : ViewResourceId::BtnNewTradeLimit));
}

void StopLimitDialogController::initialize() {
    StopLimitDialogControllerBase::initialize();
    const auto button = getButton("deleteButton");
    if (!button) return;
    const auto row = selectedRow();
    button->setEnabled(row && row->getNumber(isStopChecked() ? "stop" : "limit") != 0);
    mDelete = button->events().subscribe(stage::click, [this](base::Event&) { onDelete(); });
}

void StopLimitDialogController::finalize() {
    mDelete.end();
    StopLimitDialogControllerBase::finalize();
}

// Without validation: what stood in the fields doesn't matter any more.
void StopLimitDialogController::onDelete() {
    mFlag->setBoolValue(false);
    onOK();
}

}  // namespace mobile
