#include "ui/dialogs/CloseTradeDialogControllerBase.h"

#include "base/LocalizedText.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/order/OpenPosition.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "net/session/ICommandFactory.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/fields/IOrderTypeController.h"
#include "ui/fields/ITimeInForceController.h"
#include "ui/fields/amounts/IAmountSelectionController.h"
#include "ui/fields/rates/IFXRateController.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SymbolPermissionFilter.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TradingConfig.h"

namespace ui {

CloseTradeDialogControllerBase::CloseTradeDialogControllerBase(std::string_view okButtonId,
                                                               std::string_view cancelButtonId)
    : MarketCommandDialogControllerBase(DefaultSettingsProfile::CloseTrade, okButtonId, cancelButtonId) {}

CloseTradeDialogControllerBase::~CloseTradeDialogControllerBase() = default;

void CloseTradeDialogControllerBase::addSelectedTrade(std::string_view tradeId) {
    const auto* positions = dataModel().mainGroup().getTable(model::TableType::OpenPositions);
    if (!positions) return;
    if (auto position = positions->findRow("tradeId", std::string(tradeId))) addSelectedRow(std::move(position));
}

void CloseTradeDialogControllerBase::tell(std::string_view textId) const {
    environment().alerts().error(base::localizedText(textId));
}

void CloseTradeDialogControllerBase::initialize() {
    MarketCommandDialogControllerBase::initialize();
    registerController(std::make_shared<SymbolPermissionFilter>(
        mTradeSelector, dataModel().properties().featureAccess(), model::Feature::ClosePosition));
    if (!mSelectedRows.empty()) mTradeSelector->setRows(mSelectedRows);
    if (!lacksPrices()) return;
    mOrderTypeSelector->setOrderType(model::ExecutionType::ATBEST);
    mOrderTypeSelector->enableAccess(false);
}

// Then there is no rate that the trader could ask for.
bool CloseTradeDialogControllerBase::lacksPrices() const {
    const auto position = std::dynamic_pointer_cast<model::OpenPosition>(mTradeSelector->row());
    return position && position->lacksPrices();
}

bool CloseTradeDialogControllerBase::validate() {
    const auto position = mTradeSelector->row();
    if (position && position->getBoolean("nonTradableClose")) {
        tell("MsgNonTradablePrice");
        return false;
    }
    return CommandDialogControllerBase::validate();
}

void CloseTradeDialogControllerBase::onOK() {
    const auto position = mTradeSelector->row();
    if (!position) return close(FXDialogResult::OK);
    auto command = closeTrade(position->getString("tradeId"), mAmountSelector->lots());
    if (!command) {  // it isn't open any more
        tell(isReloading(position->table()) ? "MsgPageClosedByReconnect" : "MsgTradeClosed");
        return close(FXDialogResult::Cancel);
    }
    if (!lacksPrices()) saveSettings();  // whatever becomes of it; the answer may come inside the send
    sendCommand(std::move(command));
}

std::optional<Errand> CloseTradeDialogControllerBase::errandOf(const Command& command) const {
    const auto position = mTradeSelector->row();
    return Errand{command, {position}, mAmountSelector->lots() >= position->getInt("lot")};
}

CloseTradeDialogControllerBase::Command CloseTradeDialogControllerBase::closeTrade(std::string_view tradeId,
                                                                                   std::int32_t lots) {
    return commandFactory().closeTrade({.tradeId = tradeId,
                                        .rate = mCloseRateController->rate(),
                                        .amount = lots,
                                        .marketRange = mOrderTypeSelector->atMarket(),
                                        .execution = mOrderTypeSelector->orderType(),
                                        .timeInForce = mTimeInForceSelector->timeInForce()});
}

}  // namespace ui
