#include "mobile/trading/orders/CreateOrderDialogController.h"

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/rows/SymbolDetailsController.h"
#include "mobile/trading/AmountLabelController.h"
#include "mobile/trading/MarketRateController.h"
#include "mobile/trading/StaticSelectionControllers.h"
#include "mobile/trading/SymbolDialogView.h"
#include "mobile/trading/ToggleMarketSideController.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXDateTimePicker.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/fields/CheckBoxController.h"
#include "ui/fields/TimeInForceComboController.h"
#include "ui/fields/amounts/AmountComboController.h"
#include "ui/fields/amounts/CurrencyPerPointTextController.h"
#include "ui/fields/amounts/UsedMarginTextController.h"
#include "ui/fields/rates/DefaultOrderTypeController.h"
#include "ui/fields/rates/EntryRateEditController.h"
#include "ui/fields/stops/NewOrderPipsCheckController.h"
#include "ui/fields/stops/StopLimitEditControllerFactory.h"
#include "ui/fields/stops/TrailingStopController.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/DetailedListItemRenderer.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

// Each field is registered as it is made: in this order they start and are checked.
template <class Controller, class... Arguments>
std::shared_ptr<Controller> CreateOrderDialogController::add(Arguments&&... arguments) {
    auto controller = std::make_shared<Controller>(std::forward<Arguments>(arguments)...);
    registerController(controller);
    return controller;
}

void CreateOrderDialogController::createControllers() {
    CreateOrderDialogControllerBase::createControllers();
    addSymbolRow();
    addWhatIsTraded();
    addAmount();
    addDuration();
    addStopAndLimit();
    addFigures();
}

// The row shows each price at once: what is sent is what stands there.
void CreateOrderDialogController::addSymbolRow() {
    const auto page = std::dynamic_pointer_cast<SymbolDialogView>(dialog()->view());
    if (!page || !page->renderer()) return;
    const auto offer = dataModel().offers()->findRow("currency", defaultSymbol());
    if (!offer) return cancel();
    auto row = add<SymbolDialogDetailsPhoneController>(dataModel(), page->header());
    row->setUpdatePeriod(SingleRowViewController::Milliseconds(0));
    row->setRenderer(page->renderer());
    row->setRow(offer);
    row->setView(*page->renderer());
}

void CreateOrderDialogController::addWhatIsTraded() {
    auto& model = dataModel();
    mAccountSelector = add<StaticAccountSelectionController>(model);
    mFields.symbol = add<StaticSymbolSelectionController>(model);
    mFields.side = add<ToggleMarketSideController>(
        std::dynamic_pointer_cast<ui::ToggleRadioGroup>(dialog()->getControl("sideToggle")));
    if (isMarketOrder())
        mFields.rate = add<MarketRateController>(mFields.symbol, mFields.side);
    else
        mFields.rate = add<ui::EntryRateEditController>(getNumberEdit("rateEdit"), mFields.symbol, mFields.side,
                                                        model, environment().rateFormatter());
}

void CreateOrderDialogController::addAmount() {
    mAmountSelector = add<ui::AmountComboController>(getAmountInput("amountCombo"), dataModel(),
                                                     TradingApplication::instance().viewConfig().amountFormatter,
                                                     mAccountSelector, mFields.symbol);
}

void CreateOrderDialogController::addDuration() {
    auto& config = environment().config();
    if (isMarketOrder()) {
        mFields.orderType = add<ui::DefaultOrderTypeController>(
            getCombo("orderTypeCombo"), getNumberEdit("atMarketEdit"), config, dataModel().properties());
    }
    const auto expiration =
        std::dynamic_pointer_cast<ui::IFXDateTimePicker>(dialog()->getControl("expirationDatePicker"));
    if (expiration) {
        auto& application = TradingApplication::instance();
        expiration->setDateFormatter(application.viewConfig().dateConverter);
        expiration->setSelectedDateUTC(application.endOfDayUTC());
    }
    const auto timeInForce = add<ui::TimeInForceComboController>(getCombo("timeInForceCombo"), dataModel(), config,
                                                                 mFields.orderType, expiration);
    timeInForce->setMarketOrder(isMarketOrder());
    timeInForce->setExpiryDateSupported(canCarry(net::OrderTerm::ExpiryDate));
    mFields.timeInForce = timeInForce;
}

void CreateOrderDialogController::addStopAndLimit() {
    const auto inPips = getCheck("inPipsCheck");
    const auto stopFlag = add<ui::CheckBoxController>(getCheck("stopCheck"));
    mFields.stop = addEditor(
        {getNumberEdit("stopRateEdit"), nullptr, getLabel("stopRestrictionLabel"), stopFlag, inPips}, true);
    const auto limitFlag = add<ui::CheckBoxController>(getCheck("limitCheck"));
    mFields.limit = addEditor(
        {getNumberEdit("limitRateEdit"), nullptr, getLabel("limitRestrictionLabel"), limitFlag, inPips}, false);
    mFields.trailingStop =
        add<ui::TrailingStopController>(stopFlag, getCombo("trailingStopCombo"),
                                        getNumberEdit("trailingStopStepEdit"), dataModel(), mFields.symbol);
    add<ui::NewOrderPipsCheckController>(getCheck("stopCheck"), getCheck("limitCheck"), inPips, dataModel());
}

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

void CreateOrderDialogController::addFigures() {
    auto& model = dataModel();
    add<ui::UsedMarginTextController>(getLabel("usedMarginLabel"), model, mFields.symbol, mAccountSelector,
                                      mAmountSelector);
    const auto mode = ui::amountModeFromCode(config::Options::getInt(config::OptionId::AmountMode));
    if (mode == ui::AmountMode::PointTrade)  // the amount says it already
        dialog()->showGroup("currencyPerPointLabel", false);
    else
        add<ui::CurrencyPerPointTextController>(getLabel("currencyPerPointLabel"), model.properties(),
                                                mFields.symbol, mAccountSelector, mAmountSelector)
            ->setAmountMode(mode.value_or(ui::AmountMode::Lot));
    add<AmountLabelController>(getLabel("amountLabel"), model);
}

void CreateOrderDialogController::onOK() {
    const auto text = [](bool value) { return value ? "true" : "false"; };
    Analytics::instance().logEvent(
        isMarketOrder() ? TrackedEvent::CreateMarketOrder : TrackedEvent::CreateEntryOrder,
        {{TrackedParameter::Side, mFields.side->marketSide() == model::MarketSide::BUY ? "buy" : "sell"},
         {TrackedParameter::Stop, text(mFields.stop->enabled())},
         {TrackedParameter::Limit, text(mFields.limit->enabled())}});
    TradingApplication::instance().options().save();
    CreateOrderDialogControllerBase::onOK();
}

// The page closes by itself then; the trader shall know why.
void CreateOrderDialogController::onRowSelectorEvent(ui::RowSelectorEvent& event) {
    const bool isSymbol = event.target() == static_cast<base::EventDispatcher*>(mFields.symbol.get());
    if (isSymbol && !isCommandProcessing() && event.type() == ui::RowSelectorEvent::SELECTION_REMOVED.name) {
        environment().alerts().error(
            base::localizedText("MsgOrderSymbolGone", {event.row ? event.row->getString("currency") : ""}));
    }
    CreateOrderDialogControllerBase::onRowSelectorEvent(event);
}

void CreateMarketOrderDialogController::initialize() {
    CreateOrderDialogController::initialize();
    dialog()->showGroup("costDisclaimerBox", base::ResourceManager::instance().localeChain().front() == "de_DE");
}

}  // namespace mobile
