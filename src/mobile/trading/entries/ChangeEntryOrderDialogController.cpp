/*
 * Joins the fields of the change page to one entry order. A selector that holds this order is
 * created first and handed to the controllers of the rate, the amount and the trailing stop, so
 * that they all work on the same row. The figures come last, because they also read the amount
 * controller. Controls are found by name, so those names have to match the ones in the views.
 */
#include "mobile/trading/entries/ChangeEntryOrderDialogController.h"

#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/entries/OrderRow.h"
#include "mobile/trading/forms/AmountLabelController.h"
#include "mobile/trading/forms/DialogTitle.h"
#include "model/FXDataModel.h"
#include "model/commands/ContingencyType.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/fields/amounts/CurrencyPerPointTextController.h"
#include "ui/fields/amounts/RowAmountControllers.h"
#include "ui/fields/amounts/UsedMarginTextController.h"
#include "ui/fields/rates/OrderRateEditController.h"
#include "ui/fields/selection/StaticRowSelectionController.h"
#include "ui/fields/stops/OrderTrailingStopController.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

// In this order they start and are checked.
void ChangeEntryOrderDialogController::createControllers() {
    ChangeEntryDialogControllerBase::createControllers();
    // Without a default order the page is still built: the selector holds null, the order's row is
    // left out and the check for the contingency type ends early.
    const auto order = defaultOrders().empty() ? nullptr : defaultOrders().front();
    mOrderSelector = std::make_shared<ui::StaticRowSelectionController>(order);
    registerController(mOrderSelector);
    // The result is null for a view without the order's row, such as the tablet dialog, and must
    // not be registered then.
    if (auto row = OrderRow::createController(*dialog(), order)) registerController(std::move(row));
    addSymbolToTitle(*dialog(), order.get());
    mRateController = std::make_shared<ui::OrderRateEditController>(mOrderSelector, getNumberEdit("rateEdit"),
                                                                    dataModel(), environment().rateFormatter());
    registerController(mRateController);
    mAmountController = std::make_shared<ui::OrderAmountController>(getAmountInput("amountCombo"), dataModel(),
                                                                    viewConfig().amountFormatter, mOrderSelector);
    registerController(mAmountController);
    mTrailingStopController = std::make_shared<ui::EntryOrderTrailingStopController>(
        mOrderSelector, getCombo("trailingStopCombo"), getNumberEdit("trailingStopStepEdit"), dataModel());
    registerController(mTrailingStopController);
    // This needs mOrderSelector and mAmountController, so it cannot move above their creation.
    addFigures();
}

void ChangeEntryOrderDialogController::addFigures() {
    auto& model = dataModel();
    registerController(std::make_shared<ui::OrderUsedMarginTextController>(getLabel("usedMarginLabel"), model,
                                                                           mOrderSelector, mAmountController));
    const auto mode = ui::amountModeFromCode(config::Options::getInt(config::OptionId::AmountMode));
    // In this mode the amount itself is money per point, so the figure gets no controller and its
    // whole group is hidden.
    if (mode == ui::AmountMode::PointTrade) {  // the amount says it already
        dialog()->showGroup("currencyPerPointLabel", false);
    } else {
        auto money = std::make_shared<ui::CurrencyPerPointOrderTextController>(
            getLabel("currencyPerPointLabel"), model.properties(), mOrderSelector, mAmountController);
        // A stored code that matches no mode is treated as lots.
        money->setAmountMode(mode.value_or(ui::AmountMode::Lot));
        registerController(std::move(money));
    }
    registerController(std::make_shared<AmountLabelController>(getLabel("amountLabel"), model));
    const auto order = mOrderSelector->row();
    // For this contingency type both figures are hidden, although their controllers are
    // registered. The check stands at the end so that it has the last word on the groups; without
    // an order they stay as they are.
    if (!order || order->getInt("contingencyType") != model::ContingencyType::ELS) return;
    for (const char* figure : {"usedMarginLabel", "currencyPerPointLabel"}) dialog()->showGroup(figure, false);
}

}  // namespace mobile
