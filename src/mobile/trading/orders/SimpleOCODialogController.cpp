/*
 * Builds the field controllers for a pair of OCO orders that share one account, symbol, amount and
 * time in force, while each order has its own side and rate. Later controllers take earlier ones
 * as arguments, so the order of creation matters: account and symbol first, then the amount, then
 * the two orders, and last what depends on both.
 */
#include "mobile/trading/orders/SimpleOCODialogController.h"

#include <array>
#include <memory>
#include <string>

#include "mobile/trading/forms/DialogTitle.h"
#include "mobile/trading/forms/OrderFieldFactory.h"
#include "mobile/trading/forms/StaticSelectionControllers.h"
#include "mobile/trading/forms/ToggleMarketSideController.h"
#include "mobile/trading/stops/StaticStopLimitController.h"
#include "model/FXDataModel.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/fields/rates/EntryRateEditController.h"
#include "ui/fields/rates/SyncRatesController.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

void SimpleOCODialogController::createControllers() {
    const OrderFieldFactory fields(*dialog(), environment(),
                                   [this](auto field) { registerController(std::move(field)); });
    mAccountSelector = fields.add<StaticAccountSelectionController>(dataModel());
    mSymbolSelector = fields.add<StaticSymbolSelectionController>(dataModel());
    if (!fields.addSymbolRow(defaultSymbol())) cancel();
    addSymbolToTitle(*dialog(), defaultSymbol());
    mAmountSelector = fields.addAmount(mAccountSelector, mSymbolSelector);
    fields.addAmountLabel();
    mTimeInForceSelector = fields.addTimeInForce();

    std::array<std::shared_ptr<ui::EntryRateEditController>, 2> rates;
    for (std::size_t i = 0; i < mOrders.size(); ++i) {
        // Control ids count from 1 but mOrders from 0: index 0 takes sideToggle1 and rateEdit1,
        // index 1 takes sideToggle2 and rateEdit2.
        const auto number = std::to_string(i + 1);
        auto& order = mOrders[i];
        order.side =
            fields.add<ToggleMarketSideController>(fields.control<ui::ToggleRadioGroup>("sideToggle" + number));
        // The side must exist before its rate, which takes it as an argument. `rates` keeps both
        // rate controllers for the sync controller after the loop.
        order.rate = rates[i] =
            fields.add<ui::EntryRateEditController>(getNumberEdit("rateEdit" + number), mSymbolSelector, order.side,
                                                    dataModel(), environment().rateFormatter());
        order.stop = fields.add<StaticStopLimitController>();
        order.limit = fields.add<StaticStopLimitController>();
    }
    // Needs the sides and rates of both orders, so it can't move into the loop.
    fields.add<ui::SyncRatesController>(mOrders[0].side, mOrders[1].side, rates[0], rates[1],
                                        getCheck("syncRatesCheckBox"));
    fields.addFigures(mAccountSelector, mSymbolSelector, mAmountSelector);
}

}  // namespace mobile
