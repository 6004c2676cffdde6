/*
 * Assembles the page that closes one position. The first selected row goes into one shared row
 * selector, from which the title, the close rate, the live rate and the amount field take their
 * position.
 */
#include "mobile/trading/close/CloseTradeDialogController.h"

#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/close/CloseRateSelectionController.h"
#include "mobile/trading/close/PositionTitleController.h"
#include "mobile/trading/close/TradeDialogController.h"
#include "mobile/trading/forms/OrderFieldFactory.h"
#include "model/FXDataModel.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/fields/amounts/RowAmountControllers.h"
#include "ui/fields/selection/StaticRowSelectionController.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

// In this order they start and are checked.
void CloseTradeDialogController::createControllers() {
    CloseTradeDialogControllerBase::createControllers();
    auto& model = dataModel();
    const OrderFieldFactory fields(*dialog(), environment(),
                                   [this](auto field) { registerController(std::move(field)); });
    // Further selected rows are ignored. With none the position is null:
    // TradeDialogController::create then returns null, so no row is registered, and the selector
    // starts out with a null position.
    const auto position = selectedRows().empty() ? nullptr : selectedRows().front();

    if (auto row = TradeDialogController::create(*dialog(), position, model)) registerController(std::move(row));
    // Must exist before the controllers below, which receive it in their constructors.
    mTradeSelector = std::make_shared<ui::StaticRowSelectionController>(position);
    registerController(mTradeSelector);
    registerController(std::make_shared<PositionTitleController>(*dialog(), mTradeSelector));
    mCloseRateController = std::make_shared<CloseRateSelectionController>(mTradeSelector);
    registerController(mCloseRateController);
    // A fixed list is enough, because the page always shows the position's own "close" column,
    // whichever side it is.
    fields.addLiveRate(mTradeSelector, [] { return std::vector<std::string_view>{"close"}; });
    mAmountSelector = std::make_shared<ui::TradeAmountComboController>(
        getAmountInput("amountCombo"), mTradeSelector, model, viewConfig().amountFormatter);
    registerController(mAmountSelector);
    mOrderTypeSelector = fields.addOrderType();
    // Takes the order type field from the line above, so the two cannot be swapped.
    mTimeInForceSelector = fields.addTimeInForce(mOrderTypeSelector);
    fields.addAmountLabel();
}

}  // namespace mobile
