/*
 * Lets the trader set, change or delete the stop and the limit of a net position, and sends the
 * resulting commands as one bunch. When initialization completes, it notes the side shown and
 * whether there was a position. Table events, OK and a failed command later compare the editors
 * with that note, and the dialog is cancelled if the position has closed or changed sides. For
 * each editor, `createCommand` then chooses between deleting, creating, changing and doing
 * nothing.
 */
#include "ui/dialogs/NetStopLimitDialogControllerBase.h"

#include <algorithm>
#include <cstdint>
#include <memory>

#include "base/Context.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/ObservableList.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/fields/selection/ByTradeRowSelectionFilter.h"
#include "ui/fields/selection/SymbolPermissionFilter.h"
#include "ui/fields/stops/ITrailingStopController.h"
#include "ui/fields/stops/NetStopLimitEditController.h"
#include "ui/trading/DialogEnvironment.h"

namespace ui {
namespace {

// The stop comes first in every loop over these, so its command also precedes the limit's in the
// bunch.
constexpr model::CloseOrderType netOrderKinds[] = {model::CloseOrderType::Stop, model::CloseOrderType::Limit};

}  // namespace

void NetStopLimitDialogControllerBase::initialize() {
    BasicStopLimitDialogController::initialize();
    auto& model = dataModel();
    registerController(std::make_shared<NetStopLimitAccountFilter>(mAccountSelector, model));
    registerController(std::make_shared<NetStopLimitSymbolFilter>(mSymbolSelector, mAccountSelector, model));
    registerController(std::make_shared<SymbolPermissionFilter>(mSymbolSelector, model.properties().featureAccess(),
                                                                requiredFeature()));
    registerView(model::TableType::OpenPositions, [this](base::ListEvent&) { positionsChanged(); });
    // Comes last, so that the filters are already registered when the defaults are selected.
    selectDefaults();
}

void NetStopLimitDialogControllerBase::onInitializeComplete() {
    BasicStopLimitDialogController::onInitializeComplete();
    for (const auto kind : netOrderKinds) {
        const auto* editor = netEditor(kind);
        if (!editor) continue;
        mShownSide = editor->orderMarketSide();
        mHadPosition = editor->firstPosition() != nullptr;
    }
}

// Null if the dialog has no such editor or it is of another type; the loops over both kinds then
// skip it.
const NetStopLimitEditController* NetStopLimitDialogControllerBase::netEditor(model::CloseOrderType kind) const {
    const auto& editor = kind == model::CloseOrderType::Stop ? mStopRateController : mLimitRateController;
    return dynamic_cast<const NetStopLimitEditController*>(editor.get());
}

model::RowRef NetStopLimitDialogControllerBase::editedOrder() const {
    const auto* editor = netEditor(isStopChecked() ? model::CloseOrderType::Stop : model::CloseOrderType::Limit);
    return editor ? editor->existingOrder() : nullptr;
}

void NetStopLimitDialogControllerBase::finalize() {
    // The pending check captures `this` and reads the editors, so it is ended before the base
    // finalizes them.
    mCheck.end();
    BasicStopLimitDialogController::finalize();
}

// ---- the positions

// A rate chosen for one side makes no sense for the other, or for a position that has been closed.
bool NetStopLimitDialogControllerBase::isPositionChanged() const {
    return std::ranges::any_of(netOrderKinds, [this](auto kind) {
        const auto* editor = netEditor(kind);
        if (!editor) return false;
        // A position that appears where there was none is no change in itself; only a different
        // side is. If BUY was shown and the editor now says SELL, this is true even though a
        // position exists.
        return (mHadPosition && !editor->firstPosition()) || editor->orderMarketSide() != mShownSide;
    });
}

bool NetStopLimitDialogControllerBase::cancelIfPositionChanged() {
    if (!isPositionChanged()) return false;
    // Chooses the message: a position that is still there has changed sides, otherwise it is gone.
    const bool isHeld = std::ranges::any_of(netOrderKinds, [this](auto kind) {
        const auto* editor = netEditor(kind);
        return editor && editor->firstPosition();
    });
    tellChange(isHeld ? "MsgNetPositionChanged" : config::CommonMessageResourceId::MsgCloseByOpenZeroAmount);
    cancel();
    return true;
}

// Judged after the server update, which may replace one position by another.
void NetStopLimitDialogControllerBase::positionsChanged() {
    // A check that is already queued covers the further row events of the same update, so one is
    // enough.
    if (mCheck || !isPositionChanged()) return;
    mCheck = base::Context::current().find<base::Loop>()->after(std::chrono::milliseconds(0), [this] {
        // Ending the subscription empties `mCheck`, which lets a later event queue a new check.
        mCheck.end();
        // During a reload the table may lack rows that still exist, so a missing position says
        // nothing then.
        if (!result() && !closeRequested() && !isReloading(*dataModel().openPositions())) cancelIfPositionChanged();
    });
}

bool NetStopLimitDialogControllerBase::catchUp(const model::ITradingCommand& failed) {
    // A changed position comes first: it cancels the dialog, and the base has nothing left to
    // catch up with.
    return cancelIfPositionChanged() || BasicStopLimitDialogController::catchUp(failed);
}

// ---- OK

void NetStopLimitDialogControllerBase::onOK() {
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    for (const auto kind : netOrderKinds) {
        const auto* editor = netEditor(kind);
        if (!editor) continue;
        // Asked again here because a queued check may not have run yet. Returning drops the bunch,
        // so nothing has been sent.
        if (editor->enabled() && cancelIfPositionChanged()) return;  // deleting is always safe
        const auto command = createCommand(*editor, kind);
        if (!command) continue;
        // The outer optional is empty if there is nothing to do; a null command inside it means
        // that none could be made. Then the whole bunch is dropped, so that the stop is not sent
        // without the limit or the reverse.
        if (!*command) return environment().alerts().error(base::localizedText("MsgStopLimitNotSent"));
        bunch->addCommand(*command);
    }
    if (bunch->commandCount() == 0) return close(FXDialogResult::OK);
    sendBunch(std::move(bunch));
}

// What the trader left alone stays as the order has it now.
std::optional<NetStopLimitDialogControllerBase::Command> NetStopLimitDialogControllerBase::createCommand(
    const NetStopLimitEditController& editor, model::CloseOrderType kind) const {
    const auto order = editor.existingOrder();
    // A disabled editor means that the trader wants no such order: an existing one is deleted, and
    // without one there is nothing to send.
    if (!editor.enabled()) return order ? std::optional(commandFactory().deleteOrder(order)) : std::nullopt;

    const auto* trailing = kind == model::CloseOrderType::Stop ? mTrailingStopController.get() : nullptr;
    // Only a stop can trail; a limit, or a dialog without a trailing control, sends a step of 0.
    const std::int32_t step = trailing ? trailing->trailingStep() : 0;
    if (!order) {
        // The new order takes the side opposite to the one shown: BUY gives a SELL order.
        const auto side = mShownSide == model::MarketSide::BUY ? model::MarketSide::SELL : model::MarketSide::BUY;
        return commandFactory().createNetEntryOrder({.accountId = mAccountSelector->accountId(),
                                                     .symbol = mSymbolSelector->symbol(),
                                                     .side = side,
                                                     .rate = editor.serverRate(),
                                                     .kind = kind,
                                                     .trailingStep = step});
    }
    // A new trailing step alone is reason enough for a command, which then repeats the order's
    // current rate.
    if (!editor.isChanged() && !(trailing && trailing->isChanged())) return std::nullopt;
    return commandFactory().changeOrderRate(
        {.order = order,
         .rate = editor.isChanged() ? editor.serverRate() : order->getNumber("rate"),
         .amount = order->getInt("lot"),
         .trailingStep = step});
}

}  // namespace ui
