/*
 * Closes the positions of one account and symbol by an order on the opposite side, or by a net
 * order where that is possible. Changes of the positions table and of the selectors go to
 * judgeLater(), which gathers them into one judge(): it cancels the dialog if its purpose is gone,
 * or else followPositions() adjusts the amounts. mAccountId and mSymbol remember what is being
 * closed, and countHeld() counts by them. validate() repeats the check, so that OK does not rely
 * on an outdated judgement.
 */
#include "ui/dialogs/CloseByOpenDialogControllerBase.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "base/LocalizedText.h"
#include "base/Loop.h"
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
#include "ui/fields/selection/ReloadedRow.h"
#include "ui/fields/selection/SymbolPermissionFilter.h"
#include "ui/trading/DefaultSettingsProfile.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/RemovalText.h"
#include "ui/trading/TableTrust.h"

namespace ui {

CloseByOpenDialogControllerBase::CloseByOpenDialogControllerBase()
    : MarketCommandDialogControllerBase(DefaultSettingsProfile::OpenTrade) {}

void CloseByOpenDialogControllerBase::initialize() {
    MarketCommandDialogControllerBase::initialize();
    const auto onChange = [this](FXChangeEvent&) { judgeLater(); };
    mContextChanges += mAccountSelector->subscribe(FXChangeEvent::CHANGE, onChange);
    mContextChanges += mSymbolSelector->subscribe(FXChangeEvent::CHANGE, onChange);

    auto& model = dataModel();
    registerController(std::make_shared<NetStopLimitAccountFilter>(mAccountSelector, model));
    registerController(std::make_shared<NetStopLimitSymbolFilter>(mSymbolSelector, mAccountSelector, model));
    registerController(std::make_shared<SymbolPermissionFilter>(mSymbolSelector, model.properties().featureAccess(),
                                                                model::Feature::OpenPosition));
    registerView(model::TableType::OpenPositions, [this](base::ListEvent&) { judgeLater(); });
    // Comes after the subscriptions and filters, so a change that it causes is judged like any
    // other.
    selectDefaults();
}

void CloseByOpenDialogControllerBase::onInitializeComplete() { followPositions(); }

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

// ---- the positions change

void CloseByOpenDialogControllerBase::followPositions() {
    // If a selector has lost its row, the last account and symbol stay. countHeld() then still
    // counts for them and finds 0, which gives reasonToCancel() its message.
    if (mAccountSelector->row() && mSymbolSelector->row()) {
        mAccountId = mAccountSelector->accountId();
        mSymbol = mSymbolSelector->symbol();
    }
    const auto held = countHeld().total();
    if (held != std::exchange(mOpenAmount, held)) mAmountSelector->setMaxLots(held);
    mAmountSelector->followLots(proposedAmount());
}

std::int32_t CloseByOpenDialogControllerBase::proposedAmount() const {
    if (const auto position = mTrade ? reloadedRow(*mTrade) : nullptr) return position->getInt("lot");
    // With a default of 5 lots and only 3 open, 3 are proposed; a default of 0 means all that is
    // open.
    return mDefaultAmount != 0 ? std::min(mDefaultAmount, mOpenAmount) : mOpenAmount;
}

// The server closes the oldest positions first.
std::int32_t CloseByOpenDialogControllerBase::amountThatClosesTrade() const {
    std::int32_t lots = 0;
    for (const auto& position : dataModel().openPositions()->rows().all()) {
        // Positions of 2 lots at 9:00, 3 lots at 10:00 and 4 lots at 11:00 give 5 for the one of
        // 10:00: the older 2 go first, and <= includes the trade itself.
        if (position->getString("accountId") == mAccountId && position->getString("currency") == mSymbol &&
            position->getDate("time") <= mTrade->getDate("time"))
            lots += position->getInt("lot");
    }
    return lots;
}

void CloseByOpenDialogControllerBase::judgeLater() {
    // A judgement that is already waiting covers this change too, so a burst of updates leads to
    // one judgement and does not put it off.
    if (mJudgement || closeRequested() || result()) return;
    mJudgement = dataModel().loop().after(serverUpdateDuration, [this] {
        // Moved out first, because judge() may call judgeLater(), which does nothing while
        // mJudgement is set. The local keeps the subscription until judge() has returned.
        const auto running = std::move(mJudgement);
        judge();
    });
}

void CloseByOpenDialogControllerBase::judge() {
    if (closeRequested() || result()) return;
    // During a reload missing rows would look like closed positions, so the question is asked
    // again later.
    if (isReloading(*dataModel().openPositions())) return judgeLater();
    // Before the check of the selectors, since this one tells the trader why the dialog goes and
    // the next cancels without a word.
    if (cancelIfGone()) return;
    if (!mAccountSelector->row() || !mSymbolSelector->row()) return cancel();
    followPositions();
}

// The selectors list only what has positions.
void CloseByOpenDialogControllerBase::onRowSelectorEvent(RowSelectorEvent&) {
    if (!isCommandProcessing()) judgeLater();
}

std::string_view CloseByOpenDialogControllerBase::reasonToCancel() const {
    const auto held = countHeld();
    const auto closingSide = held.bought >= held.sold ? model::MarketSide::SELL : model::MarketSide::BUY;
    // Must be tested before the side: with nothing held, 0 >= 0 gives SELL, and a buying dialog
    // would report a changed net position. With 5 bought and 3 sold the closing side is SELL; if 4
    // more are sold, 5 against 7 makes it BUY and the dialog is cancelled.
    if (held.total() == 0) return config::CommonMessageResourceId::MsgCloseByOpenZeroAmount;
    if (closingSide != mMarketSideSelector->marketSide()) return "MsgNetPositionChanged";
    return mTrade && !reloadedRow(*mTrade) ? config::CommonMessageResourceId::MsgTradeClosed : std::string_view();
}

bool CloseByOpenDialogControllerBase::cancelIfGone() {
    const auto reason = reasonToCancel();
    if (reason.empty()) return false;
    tellChange(reason);
    // Only for a trade that is itself gone, not when merely the side has turned.
    if (mTrade && isGone(mTrade)) environment().outcomes().setKnown(mTrade);
    cancel();
    return true;
}

std::optional<Errand> CloseByOpenDialogControllerBase::errandOf(const Command& command) const {
    if (!mTrade) return Errand{command};
    // The last value tells whether the amount reaches the trade: if 5 lots are needed to close it,
    // an order for 4 leaves part of it open.
    return Errand{command, {mTrade}, mAmountSelector->lots() >= amountThatClosesTrade()};
}

// ---- OK

// Some changes have not been judged yet.
bool CloseByOpenDialogControllerBase::validate() {
    if (cancelIfGone()) return false;
    // Brings the largest amount and the proposal up to date before the base class checks the
    // input.
    followPositions();
    return MarketCommandDialogControllerBase::validate();
}

void CloseByOpenDialogControllerBase::onOK() {
    saveSettings();
    auto command = createOrder();
    if (!command) return environment().alerts().error(base::localizedText("MsgOrderNotPossible"));
    // Comes before sending, which moves the command away.
    onSending(command);
    sendCommand(std::move(command));
}

// If somebody else closes the positions before the order arrives, an opposite order opens one. A net order does
// not, but it can only close them all.
bool CloseByOpenDialogControllerBase::canSendNetOrder() const {
    const model::FeatureContext context(mAccountSelector->accountId(), mSymbolSelector->row()->getInt("offerId"));
    // A net order carries no amount, so it is right only if the trader closes everything: with 8
    // lots held, 8 may go as a net order, while 5 need an opposite one. A time in force other than
    // GTC must also be one that such an order can carry.
    return mAmountSelector->lots() >= countHeld().total() &&
           dataModel().properties().featureAccess()->check(model::Feature::NetClosePosition, context) ==
               model::FeatureStatus::Enabled &&
           (canCarry(net::OrderTerm::NetCloseTimeInForce) ||
            mTimeInForceSelector->timeInForce() == model::TimeInForceType::GTC);
}

CloseByOpenDialogControllerBase::Command CloseByOpenDialogControllerBase::createOrder() const {
    const auto accountId = mAccountSelector->accountId(), symbol = mSymbolSelector->symbol();
    if (canSendNetOrder())
        return commandFactory().createNetCloseOrder({.accountId = accountId,
                                                     .symbol = symbol,
                                                     .side = mMarketSideSelector->marketSide(),
                                                     .rate = mRateSelector->rate(),
                                                     .marketRange = mOrderTypeSelector->atMarket(),
                                                     .execution = mOrderTypeSelector->orderType(),
                                                     .timeInForce = mTimeInForceSelector->timeInForce()});
    // The opposite order gets no stop and no limit, as it is meant to close and not to leave a
    // position.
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
