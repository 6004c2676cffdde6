/*
 * Creates the controllers for the usual fields of a trading dialog, joins them to the controls
 * found by id and to the session's data model, and hands them to the dialog's register function.
 * Some are built on others: the amount has to exist before the figures, and the order type before
 * the time in force of a market order. A lookup gives null if the view lacks the control or has
 * one of another type. The symbol row, the expiry date and the live rate are set up only where the
 * view has a place for them.
 */
#include "mobile/trading/forms/OrderFieldFactory.h"

#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/rates/SymbolDetailsController.h"
#include "mobile/trading/forms/AmountLabelController.h"
#include "mobile/trading/forms/LiveRateController.h"
#include "mobile/trading/forms/SymbolDialogView.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IFXAmountInput.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXDateTimePicker.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/fields/TimeInForceComboController.h"
#include "ui/fields/amounts/AmountComboController.h"
#include "ui/fields/amounts/CurrencyPerPointTextController.h"
#include "ui/fields/amounts/UsedMarginTextController.h"
#include "ui/fields/rates/DefaultOrderTypeController.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/DetailedListItemRenderer.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

// The row shows each price at once, because that is the price which is sent.
bool OrderFieldFactory::addSymbolRow(const std::string& symbol) const {
    const auto page = std::dynamic_pointer_cast<SymbolDialogView>(mDialog.view());
    // A view without a place for the row counts as success; the symbol is not even looked up then.
    if (!page || !page->renderer()) return true;
    auto& model = mEnvironment.session()->dataModel();
    const auto offer = model.offers()->findRow("currency", symbol);
    // Returns before a controller is registered, so an unknown symbol leaves the dialog's list of
    // controllers as it was.
    if (!offer) return false;
    const auto row = add<SymbolDialogDetailsPhoneController>(model, page->header());
    row->setUpdatePeriod(SingleRowViewController::Milliseconds(0));
    row->setRenderer(page->renderer());
    row->setRow(offer);
    row->setView(*page->renderer());
    return true;
}

// The caller keeps the result to pass it to addFigures, which computes margin and pip value from
// the same amount.
OrderFieldFactory::Amount OrderFieldFactory::addAmount(const Account& account, const Symbol& symbol) const {
    return add<ui::AmountComboController>(control<ui::IFXAmountInput>("amountCombo"),
                                          mEnvironment.session()->dataModel(), viewConfig().amountFormatter,
                                          account, symbol);
}

void OrderFieldFactory::addAmountLabel() const {
    add<AmountLabelController>(control<ui::IFXLabel>("amountLabel"), mEnvironment.session()->dataModel());
}

// One controller serves both the list of order types and the field for the market range.
OrderFieldFactory::OrderType OrderFieldFactory::addOrderType() const {
    return add<ui::DefaultOrderTypeController>(control<ui::IFXComboBox>("orderTypeCombo"),
                                               control<ui::IFXNumberEditBox>("atMarketEdit"), mEnvironment.config(),
                                               mEnvironment.session()->dataModel().properties());
}

std::shared_ptr<ui::ITimeInForceController> OrderFieldFactory::addTimeInForce(const OrderType& orderType) const {
    const auto expiration = control<ui::IFXDateTimePicker>("expirationDatePicker");
    // A dialog may have no date picker; the controller below then gets null for it. Where there is
    // one, it starts with the end of the day in UTC, set before the controller is created.
    if (expiration) {
        expiration->setDateFormatter(viewConfig().dateConverter);
        expiration->setSelectedDateUTC(application().endOfDayUTC());
    }
    auto timeInForce = add<ui::TimeInForceComboController>(control<ui::IFXComboBox>("timeInForceCombo"),
                                                           mEnvironment.session()->dataModel(),
                                                           mEnvironment.config(), orderType, expiration);
    // The mere presence of the order type controller makes this a market order, whatever type is
    // selected in it.
    timeInForce->setMarketOrder(orderType != nullptr);
    const auto& platform = mEnvironment.platform();
    // Without a platform expiry dates count as supported; else the platform says whether its
    // orders can carry one.
    timeInForce->setExpiryDateSupported(!platform || platform->canCarry(net::OrderTerm::ExpiryDate));
    return timeInForce;
}

void OrderFieldFactory::addLiveRate(std::shared_ptr<ui::IRowSelectionController> rows,
                                    LiveRateController::Fields fields,
                                    std::shared_ptr<ui::IFXController> side) const {
    // FieldRows::addLiveRate creates this label on the tablet only. Without it nothing is
    // registered.
    if (auto label = control<ui::IFXLabel>("liveRateLabel"))
        add<LiveRateController>(std::move(label), mEnvironment.rateFormatter(), std::move(rows), std::move(fields),
                                std::move(side));
}

// The margin is registered in every mode, the pip value only if the amount is not itself money per
// pip. The early return matches FieldRows::costHints, which creates no label for the pip value in
// that mode.
void OrderFieldFactory::addFigures(const Account& account, const Symbol& symbol, const Amount& amount) const {
    auto& model = mEnvironment.session()->dataModel();
    add<ui::UsedMarginTextController>(control<ui::IFXLabel>("usedMarginLabel"), model, symbol, account, amount);
    const auto mode = ui::amountModeFromCode(config::Options::getInt(config::OptionId::AmountMode));
    if (mode == ui::AmountMode::PointTrade)
        return mDialog.showGroup("currencyPerPointLabel", false);  // the amount says it
    // An option code that stands for no mode is treated as Lot. The mode is set after the
    // controller has been registered, so registering must not depend on it.
    add<ui::CurrencyPerPointTextController>(control<ui::IFXLabel>("currencyPerPointLabel"), model.properties(),
                                            symbol, account, amount)
        ->setAmountMode(mode.value_or(ui::AmountMode::Lot));
}

}  // namespace mobile
