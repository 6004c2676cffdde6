/*
 * Turns OK into a bunch of closing orders for the open positions that match the summary's symbol
 * and the mode, and ends the dialog when none is left. onOK keeps its plan in mClosings, where
 * catchUp and errandOf later look up what became of it. mSummary supplies symbol, offer and
 * amounts to nearly every step, so it must be set before the dialog starts. Subscriptions begun in
 * createControllers and initialize end in finalize.
 */
#include "mobile/trading/close/CloseTradeSetDialogController.h"

#include <algorithm>
#include <map>
#include <memory>
#include <string_view>
#include <utility>

#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/forms/DialogTitle.h"
#include "mobile/trading/forms/OrderFieldFactory.h"
#include "mobile/trading/forms/SummaryDialogController.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"
#include "model/tables/TableGroup.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/fields/IOrderTypeController.h"
#include "ui/fields/ITimeInForceController.h"
#include "ui/fields/selection/StaticRowSelectionController.h"
#include "ui/trading/DefaultSettingsProfile.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/RemovalText.h"

namespace mobile {

CloseTradeSetDialogController::CloseTradeSetDialogController()
    : MarketCommandDialogControllerBase(ui::DefaultSettingsProfile::CloseTrade) {}

void CloseTradeSetDialogController::createControllers() {
    const OrderFieldFactory fields(*dialog(), environment(),
                                   [this](auto field) { registerController(std::move(field)); });
    mOrderTypeSelector = fields.addOrderType();
    mTimeInForceSelector = fields.addTimeInForce(mOrderTypeSelector);
    const auto summaries = fields.add<ui::StaticRowSelectionController>(mSummary);
    // The subscription holds a plain reference to the selector, so it must end before the
    // registered fields are released; finalize sees to that.
    mReload = summaries->subscribe(ui::FXChangeEvent::CHANGE, [this, &selector = *summaries](ui::FXChangeEvent&) {
        mSummary = selector.row();  // a reconnect has replaced it
        // The new row may already be without an amount, and no update need follow. As mSummary was
        // just assigned, the row passes the identity test in onRowUpdate.
        onRowUpdate(mSummary);
    });
    // The fields are asked for through a function because the open sides can change while the
    // dialog is shown.
    fields.addLiveRate(summaries, [this] { return rateFields(); });
    if (auto row = SummaryDialogController::create(*dialog(), mSummary, application().isHedgingEnabled()))
        registerController(std::move(row));
    addSymbolToTitle(*dialog(), mSummary.get());
}

void CloseTradeSetDialogController::initialize() {
    // Indexed by mMode, so the order must be that of the enum: ModeCloseSell is 2 and picks the
    // third text.
    constexpr std::string_view titles[] = {"LbCloseAllForSymbol", "LbCloseAllBuyForSymbol",
                                           "LbCloseAllSellForSymbol"};
    MarketCommandDialogControllerBase::initialize();
    getLabel("dialogTitle")->setText(base::localizedText(titles[mMode]));
    // The row goes only if no order could use it: net orders cannot carry a time in force and
    // every position closes net. One position that needs an order of its own keeps the row. With
    // no positions, all_of is true as well.
    if (!canCarry(net::OrderTerm::NetCloseTimeInForce) &&
        std::ranges::all_of(positionsToClose(), [this](const auto& position) { return closesNet(*position); }))
        dialog()->showGroup("timeInForceRow", false);
    mSummaryChange = mSummary->table().rows().subscribe(*this);
    // With another account selected, OK would close other positions than the summary shows.
    mGroupChange = viewConfig().subscribe(ViewConfig::EVENT_GROUP_CHANGE, [this](base::Event&) { cancelOnce(); });
}

void CloseTradeSetDialogController::finalize() {
    // The callbacks use this object and its selector, so they are ended before the base class
    // finalizes.
    mGroupChange.end();
    mReload.end();
    mSummaryChange.end();
    MarketCommandDialogControllerBase::finalize();
}

// ---- nothing is left to close

void CloseTradeSetDialogController::onRowUpdate(const model::RowRef& row) {
    // With ModeCloseAll one empty side says nothing about the other, so only the one-sided modes
    // are judged here. During a reload an amount of zero may be passing, and is not taken as news.
    if (row != mSummary || mMode == ModeCloseAll || isReloading(row->table())) return;
    if (row->getNumber(mMode == ModeCloseBuy ? "amountKBuy" : "amountKSell") != 0) return;
    // False means that the dialog is already ending, so it is not cancelled a second time.
    if (tellThatNothingIsLeft()) cancel();
}

void CloseTradeSetDialogController::onRowSelectorEvent(ui::RowSelectorEvent& event) {
    // The message must come first: once the base class has closed the dialog, the check in
    // tellThatNothingIsLeft would suppress it.
    if (event.type() == ui::RowSelectorEvent::LIST_EMPTY.name) tellThatNothingIsLeft();
    MarketCommandDialogControllerBase::onRowSelectorEvent(event);  // closes the dialog
}

// Of the sides that will be closed.
std::vector<std::string_view> CloseTradeSetDialogController::rateFields() const {
    std::vector<std::string_view> fields;
    // Buys are closed by selling, hence the crossed names. For example, ModeCloseAll with
    // amountKBuy 30 and amountKSell 0 gives just "closeSell"; with both sides open it gives both,
    // and with none an empty list.
    if (mMode != ModeCloseSell && mSummary->getNumber("amountKBuy") != 0) fields.emplace_back("closeSell");
    if (mMode != ModeCloseBuy && mSummary->getNumber("amountKSell") != 0) fields.emplace_back("closeBuy");
    return fields;
}

// The dialog's own command may have closed them.
bool CloseTradeSetDialogController::tellThatNothingIsLeft() {
    // Returns whether the trader was told; once a result or a close request exists he is not.
    if (result() || closeRequested()) return false;
    const auto* otherSide = mMode == ModeCloseBuy ? "amountKSell" : "amountKBuy";
    // In a one-sided mode the symbol may still be held the other way. For example, ModeCloseBuy
    // with amountKSell 20 reports a changed net position instead of a zero amount.
    const bool holdsOtherSide = mMode != ModeCloseAll && mSummary->getNumber(otherSide) != 0;
    tellChange(holdsOtherSide ? "MsgNetPositionChanged"
                              : config::CommonMessageResourceId::MsgCloseByOpenZeroAmount);
    return true;
}

// If some of them were closed from here, the trader has what he wanted.
bool CloseTradeSetDialogController::catchUp(const model::ITradingCommand&) {
    // False when something is still open; true means that the dialog has been dealt with here.
    if (!positionsToClose().empty()) return false;
    const auto isDone = [](const Closing& closing) {
        return closing.command && closing.command->status() == model::CommandStatus::COMPLETED;
    };
    // One completed command of the last OK is enough. If of three orders one completed and the
    // other two positions vanished by other means, the dialog still ends with OK.
    if (std::ranges::any_of(mClosings, isDone)) {
        close(ui::FXDialogResult::OK);
    } else {
        tellThatNothingIsLeft();
        cancelOnce();
    }
    return true;
}

void CloseTradeSetDialogController::cancelOnce() {
    if (!result()) cancel();
}

// ---- OK

void CloseTradeSetDialogController::onOK() {
    saveSettings();
    // Replaces the plan of an earlier OK, so commands from before are no longer found in
    // mClosings.
    mClosings = planClosings();
    if (mClosings.empty()) {
        tellThatNothingIsLeft();
        return cancelOnce();
    }
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    Positions notClosable;
    for (const auto& [command, positions] : mClosings) {
        bunch->addCommand(command);
        // A null command marks positions that cannot be closed. They are gathered for one alert,
        // which does not keep the other orders from being sent.
        if (!command) notClosable.insert(notClosable.end(), positions.begin(), positions.end());
    }
    if (!notClosable.empty())
        environment().alerts().error(base::localizedText("MsgPositionsNotClosable", {ui::ticketsOf(notClosable)}));
    if (bunch->commandCount() > 0) sendBunch(std::move(bunch));
}

CloseTradeSetDialogController::Positions CloseTradeSetDialogController::positionsToClose() const {
    // Read from the table on each call, so the answer can differ between opening the dialog, OK
    // and a failed command.
    auto positions = viewConfig().tableGroup()->openPositions()->rows().all();
    std::erase_if(positions, [this](const model::RowRef& position) {
        // Drops a buy in ModeCloseSell and a sell in ModeCloseBuy. ModeCloseAll equals neither
        // value, so both sides stay.
        return position->getString("currency") != mSummary->getString("currency") ||
               mMode == (position->getBoolean("isBuy") ? ModeCloseSell : ModeCloseBuy);
    });
    return positions;
}

// One net order for each account and side where that is allowed, otherwise one order for each position.
std::vector<CloseTradeSetDialogController::Closing> CloseTradeSetDialogController::planClosings() const {
    std::vector<Closing> closings;
    std::map<std::pair<std::string, bool>, Positions> netted;  // by account; buys first
    for (const auto& position : positionsToClose()) {
        if (closesNet(*position))
            netted[{position->getString("accountId"), !position->getBoolean("isBuy")}].push_back(position);
        else
            closings.push_back({closeSingle(*position), {position}});
    }
    // The positions of a group share account, symbol and side, so one of them can stand for all;
    // its "close" is the rate of the order. Net orders follow the single ones.
    for (const auto& [key, positions] : netted) closings.push_back({closeNet(*positions.back()), positions});
    return closings;
}

CloseTradeSetDialogController::Command CloseTradeSetDialogController::closeNet(const model::Row& position) const {
    // No amount is given, unlike in closeSingle: the order names the account, symbol and side
    // opposite to the positions.
    return commandFactory().createNetCloseOrder(
        {.accountId = position.getString("accountId"),
         .symbol = position.getString("currency"),
         .side = position.getBoolean("isBuy") ? model::MarketSide::SELL : model::MarketSide::BUY,
         .rate = position.getNumber("close"),
         .marketRange = mOrderTypeSelector->atMarket(),
         .execution = mOrderTypeSelector->orderType(),
         .timeInForce = mTimeInForceSelector->timeInForce()});
}

CloseTradeSetDialogController::Command CloseTradeSetDialogController::closeSingle(
    const model::Row& position) const {
    // Null is how onOK learns that this position has to be named in the alert.
    if (!isEnabledFor(position, model::Feature::ClosePosition)) return nullptr;
    return commandFactory().closeTrade({.tradeId = position.getString("tradeId"),
                                        .rate = position.getNumber("close"),
                                        .amount = position.getInt("lot"),
                                        .marketRange = mOrderTypeSelector->atMarket(),
                                        .execution = mOrderTypeSelector->orderType(),
                                        .timeInForce = mTimeInForceSelector->timeInForce()});
}

bool CloseTradeSetDialogController::closesNet(const model::Row& position) const {
    // The one-sided modes never net, so there each position gets its own order even where netting
    // is enabled.
    return mMode == ModeCloseAll && isEnabledFor(position, model::Feature::NetClosePosition);
}

bool CloseTradeSetDialogController::isEnabledFor(const model::Row& position, model::Feature feature) const {
    // The right is checked for the account of each position, so one plan can mix net and single
    // orders. The offer is the summary's, as the positions share its symbol.
    const model::FeatureContext context(position.getString("accountId"), mSummary->getInt("offerId"));
    return dataModel().properties().featureAccess()->check(feature, context) == model::FeatureStatus::Enabled;
}

std::optional<ui::Errand> CloseTradeSetDialogController::errandOf(const Command& command) const {
    // Expects a command from the last OK, since mClosings is what leads from it back to its
    // positions.
    return ui::Errand{command, std::ranges::find(mClosings, command, &Closing::command)->positions, true};
}

}  // namespace mobile
