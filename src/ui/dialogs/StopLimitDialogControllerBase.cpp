/*
 * Applies one stop editor and one limit editor to all selected rows. The rows are gathered before
 * the dialog is shown and reach `mTradeSelector` in `initialize`. On OK each row gets up to two
 * commands from `createStopLimitCommand`: a deletion, the old rate with a new trailing step, or a
 * new rate. The last two end in `changeStopLimit`, which picks the server's call. All commands go
 * out in one bunch, or none do.
 */
#include "ui/dialogs/StopLimitDialogControllerBase.h"

#include <cmath>

#include "base/LocalizedText.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SymbolPermissionFilter.h"
#include "ui/fields/stops/IStopLimitEditController.h"
#include "ui/fields/stops/OrderTrailingStopController.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TradingConfig.h"

namespace ui {

using model::PegBaseType;

namespace {

// A null table counts as no match, so callers can pass the data model's pointer unchecked.
void addFound(std::vector<model::RowRef>& rows, const model::Table* table, std::string_view field,
              std::string_view id) {
    if (auto row = table ? table->findRow(field, std::string(id)) : nullptr) rows.push_back(std::move(row));
}

// Keyed by symbol and returned by reference, so that `saveSettings` writes into the store itself.
auto& rememberedDistances(const DialogEnvironment& environment, const model::Row& position) {
    return environment.config().defaults().distances(position.getString("currency"));
}

}  // namespace

void StopLimitDialogControllerBase::addSelectedTrade(std::string_view tradeId) {
    addFound(mSelectedRows, dataModel().openPositions(), "tradeId", tradeId);
}

void StopLimitDialogControllerBase::addSelectedOrder(std::string_view orderId) {
    addFound(mSelectedRows, dataModel().orders(), "orderId", orderId);
}

void StopLimitDialogControllerBase::initialize() {
    BasicStopLimitDialogController::initialize();
    if (mOfPositions && !mSelectedRows.empty()) {
        const auto& remembered = rememberedDistances(environment(), *mSelectedRows.front());
        // NaN means that no default rate was given. A given rate wins over the remembered
        // distance, which for several rows is that of the first row's symbol.
        if (std::isnan(defaultStopRate())) mStopRateController->setMarketDistance(remembered.stop);
        if (std::isnan(defaultLimitRate())) mLimitRateController->setMarketDistance(remembered.limit);
    }
    const auto access = dataModel().properties().featureAccess();
    if (mOfPositions) {
        registerController(
            std::make_shared<SymbolPermissionFilter>(mTradeSelector, access, model::Feature::CreateStopLimit));
    } else {
        registerController(std::make_shared<OrderStopLimitFilter>(mTradeSelector, access));
    }
    mTradeSelector->setRows(mSelectedRows);
}

std::string StopLimitDialogControllerBase::unsentInputText() const {
    return base::localizedText("MsgStopLimitNotPlaced");
}

bool StopLimitDialogControllerBase::isOwnerOpen() const { return mTradeSelector->row() != nullptr; }

// Follows the id that the row stores for its stop or limit, whichever is checked, to the order
// itself. The result is null without a row or an orders table.
model::RowRef StopLimitDialogControllerBase::editedOrder() const {
    const auto row = mTradeSelector->row();
    const auto* orders = dataModel().orders();
    return row && orders
               ? orders->findRow("orderId", row->getString(isStopChecked() ? "stopOrderId" : "limitOrderId"))
               : nullptr;
}

// ---- OK

void StopLimitDialogControllerBase::onOK() {
    // Nothing is sent inside the loops, so a command that cannot be built for the last row also
    // drops those of the rows before it.
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    for (const auto& row : mTradeSelector->rows()) {
        for (const bool isStop : {true, false}) {
            const auto& editor = isStop ? *mStopRateController : *mLimitRateController;
            if (!isChangeWanted(editor, isStop)) continue;
            auto command = createStopLimitCommand(row, editor, isStop);
            // Null is an error only while the editor is on. With three rows and one that cannot
            // take the stop, the trader gets the alert and no row changes.
            if (!command && editor.enabled())
                return environment().alerts().error(base::localizedText("MsgStopLimitNotSent"));
            bunch->addCommand(std::move(command));  // there may be nothing to delete
        }
    }
    if (bunch->commandCount() == 0) return BasicStopLimitDialogController::onOK();
    saveSettings();  // the send may destroy the fields
    sendBunch(std::move(bunch));
}

// The trailing step belongs to the stop, so its change counts only there and only while the stop
// is on. A new step with untouched rates thus gives one command for each row, not two.
bool StopLimitDialogControllerBase::isChangeWanted(const IStopLimitEditController& editor, bool isStop) const {
    return editor.isChanged() || (isStop && editor.enabled() && mTrailingStopController->isChanged());
}

// What the trader left alone stays as each row has it now.
StopLimitDialogControllerBase::Command StopLimitDialogControllerBase::createStopLimitCommand(
    const model::RowRef& row, const IStopLimitEditController& editor, bool isStop) {
    if (!editor.enabled()) return commandFactory().deleteStopLimit(row, isStop);
    // Asked for each row, because a selection can mix rows that have a stop with rows that don't.
    const bool exists = !row->getString(isStop ? "stopOrderId" : "limitOrderId").empty();
    std::int32_t trailingStep = 0;
    if (isStop) {
        // With the trailing control untouched, each existing stop keeps its own step: two
        // positions with steps 0 and 5 still have 0 and 5 after a common new rate. A row without a
        // stop takes the step shown.
        trailingStep = exists && !mTrailingStopController->isChanged()
                           ? OrderTrailingStopController::getTradeStopMove(dataModel(), *row)
                           : mTrailingStopController->trailingStep();
    }
    // For a stop this is the case where only the trailing step was changed. A row that has no stop
    // yet has no rate to keep, so it goes on and takes the editor's.
    if (exists && !editor.isChanged()) return keepRate(row, isStop, trailingStep);
    // Positions get a plain rate without a peg type, even from a pegged editor. Entry orders get
    // the server rate together with its base.
    if (mOfPositions)
        return changeStopLimit(
            {.row = row, .isStop = isStop, .rate = editor.regularRate(), .trailingStep = trailingStep});
    const auto base = !editor.isPegged() ? PegBaseType::Undefined : isStop ? PegBaseType::Close : PegBaseType::Open;
    return changeStopLimit(
        {.row = row, .isStop = isStop, .rate = editor.serverRate(), .pegType = base, .trailingStep = trailingStep});
}

StopLimitDialogControllerBase::Command StopLimitDialogControllerBase::keepRate(const model::RowRef& row,
                                                                               bool isStop,
                                                                               std::int32_t trailingStep) {
    // Rate and peg type must come from the same choice, or an offset would go out as a rate. A
    // pegged stop of an entry order is read from `stopPegOffset`, an unpegged one from `stop`.
    const auto pegType =
        mOfPositions ? PegBaseType::Undefined : row->getInt(isStop ? "stopPegBaseType" : "limitPegBaseType");
    const auto* field = pegType == PegBaseType::Undefined ? (isStop ? "stop" : "limit")
                                                          : (isStop ? "stopPegOffset" : "limitPegOffset");
    return changeStopLimit({.row = row,
                            .isStop = isStop,
                            .rate = row->getNumber(field),
                            .pegType = pegType,
                            .trailingStep = trailingStep});
}

StopLimitDialogControllerBase::Command StopLimitDialogControllerBase::changeStopLimit(
    const net::StopLimitTerms& terms) {
    const auto& row = terms.row;
    const bool exists = !row->getString(terms.isStop ? "stopOrderId" : "limitOrderId").empty();
    // The direct change serves positions, stops and limits that exist already, and servers without
    // FIFO. What remains is a new stop or limit of an entry order on a FIFO server. It has to
    // close what the entry opens, so a buy entry gets a SELL order of the same amount.
    if (mOfPositions || exists || !dataModel().properties().isFIFOServer()) {
        return commandFactory().changeStopLimit(terms);
    }
    // Such a server knows stops and limits of an entry only as entry orders attached to it.
    auto command = commandFactory().createEntryOrder(
        {.accountId = row->getString("accountId"),
         .symbol = row->getString("currency"),
         .side = row->getBoolean("isBuy") ? model::MarketSide::SELL : model::MarketSide::BUY,
         .rate = terms.rate,
         .amount = row->getInt("lot"),
         .trailingStep = terms.trailingStep,
         .timeInForce = model::TimeInForceType::GTC});
    // The link to the entry and the peg type are set on the finished command. Without this step it
    // would be an entry order of its own.
    if (command) commandFactory().initSecondaryELSOrder(command, row->getString("orderId"), terms.pegType);
    return command;
}

void StopLimitDialogControllerBase::saveSettings() {
    const auto position = mTradeSelector->row();
    // Distances are remembered for positions only, under the symbol of the selector's current row.
    // An editor that is off leaves the older distance in place.
    if (!mOfPositions || !position) return;
    auto& remembered = rememberedDistances(environment(), *position);
    if (mStopRateController->enabled()) remembered.stop = mStopRateController->marketDistance();
    if (mLimitRateController->enabled()) remembered.limit = mLimitRateController->marketDistance();
}

}  // namespace ui
