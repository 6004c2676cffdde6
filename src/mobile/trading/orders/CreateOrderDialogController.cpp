/*
 * Creates the field controllers of a new order page and links them to each other, for market and
 * entry orders alike. Account, symbol and side come first, because the rate, amount, stop, limit
 * and figures are built on them. The controllers are kept in the base class's mFields, from which
 * onOK reads what it logs before the base class takes over. The market variant also decides
 * whether the cost disclaimer is visible.
 */
#include "mobile/trading/orders/CreateOrderDialogController.h"

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/trading/forms/DialogTitle.h"
#include "mobile/trading/forms/MarketRateController.h"
#include "mobile/trading/forms/OrderFieldFactory.h"
#include "mobile/trading/forms/StaticSelectionControllers.h"
#include "mobile/trading/forms/ToggleMarketSideController.h"
#include "model/FXDataModel.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/fields/CheckBoxController.h"
#include "ui/fields/rates/EntryRateEditController.h"
#include "ui/fields/stops/NewOrderPipsCheckController.h"
#include "ui/fields/stops/StopLimitEditControllerFactory.h"
#include "ui/fields/stops/TrailingStopController.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

void CreateOrderDialogController::createControllers() {
    CreateOrderDialogControllerBase::createControllers();
    const OrderFieldFactory fields(*dialog(), environment(),
                                   [this](auto field) { registerController(std::move(field)); });
    // There is no return here, so the controllers below are created even when the dialog has just
    // been cancelled.
    if (!fields.addSymbolRow(defaultSymbol())) cancel();
    addSymbolToTitle(*dialog(), defaultSymbol());
    addWhatIsTraded(fields);
    mAmountSelector = fields.addAmount(mAccountSelector, mFields.symbol);
    // Order type has to precede time in force, which takes it as an argument. For an entry order
    // no order type is created here.
    if (isMarketOrder()) mFields.orderType = fields.addOrderType();
    mFields.timeInForce = fields.addTimeInForce(mFields.orderType);
    addStopAndLimit(fields);
    fields.addFigures(mAccountSelector, mFields.symbol, mAmountSelector);
    fields.addAmountLabel();
}

// Has to run before the amount, stop and limit are added, as they take the selectors that are
// stored here.
void CreateOrderDialogController::addWhatIsTraded(const OrderFieldFactory& fields) {
    auto& model = dataModel();
    mAccountSelector = fields.add<StaticAccountSelectionController>(model);
    mFields.symbol = fields.add<StaticSymbolSelectionController>(model);
    mFields.side = fields.add<ToggleMarketSideController>(
        std::dynamic_pointer_cast<ui::ToggleRadioGroup>(dialog()->getControl("sideToggle")));
    if (isMarketOrder()) {
        // A market order has no rate field to edit: its rate controller is built from symbol and
        // side alone, and the live rate is shown instead.
        mFields.rate = fields.add<MarketRateController>(mFields.symbol, mFields.side);
        fields.addLiveRate(mFields.symbol, rateFieldOf(mFields.side), mFields.side);
        return;
    }
    // An entry order's rate is typed by the trader, so its controller also needs the edit box and
    // a formatter.
    mFields.rate = fields.add<ui::EntryRateEditController>(getNumberEdit("rateEdit"), mFields.symbol, mFields.side,
                                                           model, environment().rateFormatter());
}

void CreateOrderDialogController::addStopAndLimit(const OrderFieldFactory& fields) {
    // One check box serves both editors and the pips controller below, so stop and limit switch
    // between rate and pips together.
    const auto inPips = getCheck("inPipsCheck");
    const auto stopFlag = fields.add<ui::CheckBoxController>(getCheck("stopCheck"));
    mFields.stop = addEditor(
        {getNumberEdit("stopRateEdit"), nullptr, getLabel("stopRestrictionLabel"), stopFlag, inPips}, true);
    const auto limitFlag = fields.add<ui::CheckBoxController>(getCheck("limitCheck"));
    mFields.limit = addEditor(
        {getNumberEdit("limitRateEdit"), nullptr, getLabel("limitRestrictionLabel"), limitFlag, inPips}, false);
    // Takes the same flag controller as the stop editor, so it must be created after stopFlag.
    mFields.trailingStop =
        fields.add<ui::TrailingStopController>(stopFlag, getCombo("trailingStopCombo"),
                                               getNumberEdit("trailingStopStepEdit"), dataModel(), mFields.symbol);
    fields.add<ui::NewOrderPipsCheckController>(getCheck("stopCheck"), getCheck("limitCheck"), inPips, dataModel());
}

// Picks the editor by the kind of order: one for a market order depends on symbol and side, one
// for an entry order also on mFields.rate, which must therefore exist by now. Only the chosen
// branch is evaluated, so controls is moved from once.
std::shared_ptr<ui::IStopLimitEditController> CreateOrderDialogController::addEditor(ui::StopLimitControls controls,
                                                                                     bool isStop) {
    const auto type = isStop ? model::CloseOrderType::Stop : model::CloseOrderType::Limit;
    auto editor = isMarketOrder() ? stopLimitFactory().createMarketController(type, std::move(controls),
                                                                              mFields.symbol, mFields.side)
                                  : stopLimitFactory().createNewEntryController(
                                        type, std::move(controls), mFields.rate, mFields.symbol, mFields.side);
    registerController(editor);
    return editor;
}

// The event is logged and the options are saved before the base class acts, so both happen
// whatever becomes of the order.
void CreateOrderDialogController::onOK() {
    const auto text = [](bool value) { return value ? "true" : "false"; };
    Analytics::instance().logEvent(
        isMarketOrder() ? TrackedEvent::CreateMarketOrder : TrackedEvent::CreateEntryOrder,
        {{TrackedParameter::Side, mFields.side->marketSide() == model::MarketSide::BUY ? "buy" : "sell"},
         {TrackedParameter::Stop, text(mFields.stop->enabled())},
         {TrackedParameter::Limit, text(mFields.limit->enabled())}});
    options().save();
    CreateOrderDialogControllerBase::onOK();
}

// The page closes by itself then; the trader shall know why.
void CreateOrderDialogController::onRowSelectorEvent(ui::RowSelectorEvent& event) {
    // The selector is cast to the type of target() before the addresses are compared, because an
    // object's address can differ between its base classes.
    const bool isSymbol = event.target() == static_cast<base::EventDispatcher*>(mFields.symbol.get());
    // Other selectors' events, and a symbol that goes while a command is being processed, bring no
    // message. The base class still receives each event.
    if (isSymbol && !isCommandProcessing() && event.type() == ui::RowSelectorEvent::SELECTION_REMOVED.name) {
        environment().alerts().error(
            base::localizedText("MsgOrderSymbolGone", {event.row ? event.row->getString("currency") : ""}));
    }
    CreateOrderDialogControllerBase::onRowSelectorEvent(event);
}

void CreateMarketOrderDialogController::initialize() {
    CreateOrderDialogController::initialize();
    // Only the first locale counts: a chain of de_DE, en_US shows the box, while en_US, de_DE
    // hides it.
    dialog()->showGroup("costDisclaimerBox", base::ResourceManager::instance().localeChain().front() == "de_DE");
}

}  // namespace mobile
