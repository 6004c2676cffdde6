#include "ui/dialogs/StopLimitDialogControllerBase.h"

#include <algorithm>
#include <cmath>

#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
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

void addFound(std::vector<model::RowRef>& rows, const model::Table* table, std::string_view field,
              std::string_view id) {
    if (auto row = table ? table->findRow(field, std::string(id)) : nullptr) rows.push_back(std::move(row));
}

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

// ---- OK

bool StopLimitDialogControllerBase::validate() {
    if (!BasicStopLimitDialogController::validate()) return false;
    mForceStopModify.clear();
    if (!mStopRateController->enabled() || mTrailingStopController->trailingType() != model::TrailingType::None) {
        return true;
    }
    std::string ids;
    for (const auto& row : mSelectedRows) {
        if (OrderTrailingStopController::getTradeStopMove(dataModel(), *row) == 0) continue;
        ids += (ids.empty() ? "" : ", ") + row->getString("tradeId");
        mForceStopModify.push_back(row);
    }
    if (mForceStopModify.empty() || mForceStopModify.size() == mSelectedRows.size()) return true;
    environment().alerts().confirmation(
        base::localizedText(config::CommonMessageResourceId::MsgConfirmRemoveTrailingStop, {ids}),
        base::guarded(this, [this](AlertResult::Flags pressed) {
            if (!dialog() || pressed != AlertResult::YES) return;
            const auto bunch = createCommands();
            if (bunch && bunch->commandCount() > 0) send(bunch);
        }));
    return false;
}

void StopLimitDialogControllerBase::onOK() {
    const auto bunch = createCommands();
    if (!bunch) return;
    if (bunch->commandCount() == 0) return BasicStopLimitDialogController::onOK();
    send(bunch);
}

StopLimitDialogControllerBase::Bunch StopLimitDialogControllerBase::createCommands() {
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    for (const auto& row : mTradeSelector->rows()) {
        for (const bool isStop : {true, false}) {
            const auto& editor = isStop ? *mStopRateController : *mLimitRateController;
            if (!isChangeWanted(row, editor, isStop)) continue;
            auto command = createStopLimitCommand(row, editor, isStop);
            if (!command && editor.enabled()) {
                environment().alerts().error(base::localizedText("MsgStopLimitNotSent"));
                return nullptr;
            }
            bunch->addCommand(std::move(command));  // there may be nothing to delete
        }
    }
    return bunch;
}

void StopLimitDialogControllerBase::send(const Bunch& bunch) {
    saveSettings();  // the send may destroy the fields
    sendBunch(bunch);
}

bool StopLimitDialogControllerBase::isChangeWanted(const model::RowRef& row, const IStopLimitEditController& editor,
                                                   bool isStop) const {
    if (editor.isChanged()) return true;
    return isStop && (mTrailingStopController->isChanged() ||
                      std::ranges::find(mForceStopModify, row) != mForceStopModify.end());
}

StopLimitDialogControllerBase::Command StopLimitDialogControllerBase::createStopLimitCommand(
    const model::RowRef& row, const IStopLimitEditController& editor, bool isStop) {
    if (!editor.enabled()) return commandFactory().deleteStopLimit(row, isStop);
    const auto trailingStep = isStop ? mTrailingStopController->trailingStep() : 0;
    if (mOfPositions)
        return changeStopLimit(row, isStop, editor.regularRate(), PegBaseType::Undefined, trailingStep);
    const auto base = !editor.isPegged() ? PegBaseType::Undefined : isStop ? PegBaseType::Close : PegBaseType::Open;
    return changeStopLimit(row, isStop, editor.serverRate(), base, trailingStep);
}

StopLimitDialogControllerBase::Command StopLimitDialogControllerBase::changeStopLimit(const model::RowRef& row,
                                                                                      bool isStop, double rate,
                                                                                      std::int32_t pegType,
                                                                                      std::int32_t trailingStep) {
    const bool exists = !row->getString(isStop ? "stopOrderId" : "limitOrderId").empty();
    if (mOfPositions || exists || !dataModel().properties().isFIFOServer()) {
        return commandFactory().changeStopLimit(row, isStop, rate, pegType, trailingStep);
    }
    // Such a server knows stops and limits of an entry only as entry orders attached to it.
    const auto accountId = row->getString("accountId"), symbol = row->getString("currency");
    net::EntryOrderTerms terms;
    terms.accountId = accountId;
    terms.symbol = symbol;
    terms.side = row->getBoolean("isBuy") ? model::MarketSide::SELL : model::MarketSide::BUY;
    terms.rate = rate;
    terms.amount = row->getInt("lot");
    terms.trailingStep = trailingStep;
    terms.timeInForce = model::TimeInForceType::GTC;
    auto command = commandFactory().createEntryOrder(terms);
    if (command) commandFactory().initSecondaryELSOrder(command, row->getString("orderId"), pegType);
    return command;
}

void StopLimitDialogControllerBase::saveSettings() {
    const auto position = mTradeSelector->row();
    if (!mOfPositions || !position) return;
    auto& remembered = rememberedDistances(environment(), *position);
    if (mStopRateController->enabled()) remembered.stop = mStopRateController->marketDistance();
    if (mLimitRateController->enabled()) remembered.limit = mLimitRateController->marketDistance();
}

}  // namespace ui
