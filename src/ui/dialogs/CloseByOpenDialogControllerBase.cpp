#include "ui/dialogs/CloseByOpenDialogControllerBase.h"

#include <string_view>

#include "base/LocalizedText.h"
#include "base/ObservableList.h"
#include "base/ports/Loop.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/IOrderTypeController.h"
#include "ui/fields/ITimeInForceController.h"
#include "ui/fields/amounts/IAmountSelectionController.h"
#include "ui/fields/rates/IFXRateController.h"
#include "ui/fields/selection/ByTradeRowSelectionFilter.h"
#include "ui/fields/selection/SymbolPermissionFilter.h"
#include "ui/trading/DefaultSettingsProfile.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TableTrust.h"

namespace ui {

CloseByOpenDialogControllerBase::CloseByOpenDialogControllerBase()
    : MarketCommandDialogControllerBase(DefaultSettingsProfile::OpenTrade) {}

void CloseByOpenDialogControllerBase::initialize() {
    MarketCommandDialogControllerBase::initialize();
    const auto onChange = [this](FXChangeEvent&) { resetMaxAmount(); };
    mContextChanges += mAccountSelector->subscribe(FXChangeEvent::CHANGE, onChange);
    mContextChanges += mSymbolSelector->subscribe(FXChangeEvent::CHANGE, onChange);

    auto& model = dataModel();
    registerController(std::make_shared<NetStopLimitAccountFilter>(mAccountSelector, model));
    registerController(std::make_shared<NetStopLimitSymbolFilter>(mSymbolSelector, mAccountSelector, model));
    registerController(std::make_shared<SymbolPermissionFilter>(mSymbolSelector, model.properties().featureAccess(),
                                                                model::Feature::OpenPosition));
    registerView(model::TableType::OpenPositions, [this](base::ListEvent& event) { onPositionsChange(event); });
    selectDefaults();
}

void CloseByOpenDialogControllerBase::onInitializeComplete() {
    resetMaxAmount();
    if (const auto lots = mDefaultAmount != 0 ? mDefaultAmount : mOpenAmount; lots != 0)
        mAmountSelector->setLots(lots);
}

void CloseByOpenDialogControllerBase::finalize() {
    MarketCommandDialogControllerBase::finalize();
    mContextChanges.clear();
    mJudgement.end();
}

CloseByOpenDialogControllerBase::Held CloseByOpenDialogControllerBase::countHeld() const {
    Held held;
    for (const auto& position : dataModel().openPositions()->rows().all()) {
        if (position->getString("accountId") != mAccountId || position->getString("currency") != mSymbol) continue;
        (position->getBoolean("isBuy") ? held.bought : held.sold) += position->getInt("lot");
    }
    return held;
}

void CloseByOpenDialogControllerBase::resetMaxAmount() {
    if (mAccountSelector->row() && mSymbolSelector->row()) {
        mAccountId = mAccountSelector->accountId();
        mSymbol = mSymbolSelector->symbol();
    }
    mOpenAmount = countHeld().total();
    mAmountSelector->setMaxLots(mOpenAmount);
}

void CloseByOpenDialogControllerBase::onPositionsChange(const base::ListEvent& event) {
    if (event.change == base::ListChange::update || closeRequested() || result()) return;
    // A reconnect empties the tables, which closes no position. The selectors lose their rows too and end the
    // dialog.
    if (isReloading(*dataModel().openPositions())) return;
    judgeLater();
}

void CloseByOpenDialogControllerBase::judgeLater() {
    if (mJudgement) return;
    mJudgement = dataModel().loop().after(serverUpdateDuration, [this] {
        const auto running = std::move(mJudgement);
        if (closeRequested() || result() || cancelUnlessHeld(mOpenAmount)) return;
        if (!mAccountSelector->row() || !mSymbolSelector->row()) cancel();
    });
}

// The selectors list only what has positions.
void CloseByOpenDialogControllerBase::onRowSelectorEvent(RowSelectorEvent&) {
    if (!isCommandProcessing()) judgeLater();
}

// Returns true if it has cancelled the dialog.
bool CloseByOpenDialogControllerBase::cancelUnlessHeld(std::int32_t lots) {
    using Text = config::CommonMessageResourceId;
    const auto held = countHeld();
    const auto closingSide = held.bought >= held.sold ? model::MarketSide::SELL : model::MarketSide::BUY;
    std::string_view reason;
    if (held.total() == 0)
        reason = Text::MsgCloseByOpenZeroAmount;
    else if (closingSide != mMarketSideSelector->marketSide())
        reason = "MsgNetPositionChanged";
    else if (held.total() < lots)
        reason = Text::MsgCloseByOpenLargeAmount;
    else
        return false;
    environment().alerts().error(base::localizedText(reason));
    cancel();
    return true;
}

void CloseByOpenDialogControllerBase::onOK() {
    if (cancelUnlessHeld(mAmountSelector->lots())) return;  // a partial close only updates a row
    mClosesAll = mAmountSelector->lots() >= countHeld().total();
    saveSettings();
    if (auto command = createOpenOrder())
        sendCommand(std::move(command));
    else
        environment().alerts().error(base::localizedText("MsgOrderNotPossible"));
}

CloseByOpenDialogControllerBase::Command CloseByOpenDialogControllerBase::createOpenOrder() const {
    const auto accountId = mAccountSelector->accountId(), symbol = mSymbolSelector->symbol();
    return commandFactory().openTrade({.accountId = accountId,
                                       .symbol = symbol,
                                       .side = mMarketSideSelector->marketSide(),
                                       .rate = mRateSelector->rate(),
                                       .amount = mAmountSelector->lots(),
                                       .stop = {},
                                       .limit = {},
                                       .marketRange = mOrderTypeSelector->atMarket(),
                                       .execution = mOrderTypeSelector->orderType(),
                                       .timeInForce = mTimeInForceSelector->timeInForce()});
}

}  // namespace ui
