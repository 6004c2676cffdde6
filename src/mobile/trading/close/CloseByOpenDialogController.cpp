/*
 * Builds the fields of a dialog that closes positions with an opposite order, and reports a sent
 * order when the dialog is about one trade. Account and symbol come first, the market side is
 * built on both, and rate, live rate and amount draw on these selectors.
 */
#include "mobile/trading/close/CloseByOpenDialogController.h"

#include "mobile/trading/close/TradeDialogController.h"
#include "mobile/trading/dealer/ClosedInstead.h"
#include "mobile/trading/forms/DialogTitle.h"
#include "mobile/trading/forms/MarketRateController.h"
#include "mobile/trading/forms/OrderFieldFactory.h"
#include "mobile/trading/forms/StaticSelectionControllers.h"
#include "model/FXDataModel.h"
#include "ui/fields/TradeListMarketSideController.h"
#include "ui/fields/amounts/IAmountSelectionController.h"

namespace mobile {

void CloseByOpenDialogController::createControllers() {
    const OrderFieldFactory fields(*dialog(), environment(),
                                   [this](auto field) { registerController(std::move(field)); });
    if (auto row = TradeDialogController::create(*dialog(), trade(), dataModel()))
        registerController(std::move(row));
    addSymbolToTitle(*dialog(), defaultSymbol());
    // The selectors are handed to later fields as they stand at that moment, so each must be
    // assigned above the line that uses it.
    mAccountSelector = fields.add<StaticAccountSelectionController>(dataModel());
    mSymbolSelector = fields.add<StaticSymbolSelectionController>(dataModel());
    mMarketSideSelector =
        fields.add<ui::TradeListMarketSideController>(mAccountSelector, mSymbolSelector, dataModel());
    mRateSelector = fields.add<MarketRateController>(mSymbolSelector, mMarketSideSelector);
    fields.addLiveRate(mSymbolSelector, rateFieldOf(mMarketSideSelector));
    mAmountSelector = fields.addAmount(mAccountSelector, mSymbolSelector);
    mOrderTypeSelector = fields.addOrderType();
    mTimeInForceSelector = fields.addTimeInForce(mOrderTypeSelector);
    fields.addAmountLabel();
}

void CloseByOpenDialogController::onSending(const Command& order) {
    // Without a trade there is nothing to follow. The lots are read here, at sending, so they are
    // those chosen by then.
    if (trade()) ClosedInstead::current().follow(order, *trade(), mAmountSelector->lots());
}

}  // namespace mobile
