#include "ui/dialogs/NetStopLimitDialogControllerBase.h"

#include <cstdint>
#include <memory>

#include "base/LocalizedText.h"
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

constexpr model::CloseOrderType netOrderKinds[] = {model::CloseOrderType::Stop, model::CloseOrderType::Limit};

}  // namespace

void NetStopLimitDialogControllerBase::initialize() {
    BasicStopLimitDialogController::initialize();
    auto& model = dataModel();
    registerController(std::make_shared<NetStopLimitAccountFilter>(mAccountSelector, model));
    registerController(std::make_shared<NetStopLimitSymbolFilter>(mSymbolSelector, mAccountSelector, model));
    registerController(std::make_shared<SymbolPermissionFilter>(mSymbolSelector, model.properties().featureAccess(),
                                                                requiredFeature()));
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

const NetStopLimitEditController* NetStopLimitDialogControllerBase::netEditor(model::CloseOrderType kind) const {
    const auto& editor = kind == model::CloseOrderType::Stop ? mStopRateController : mLimitRateController;
    return dynamic_cast<const NetStopLimitEditController*>(editor.get());
}

void NetStopLimitDialogControllerBase::onOK() {
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    for (const auto kind : netOrderKinds) {
        const auto* editor = netEditor(kind);
        if (!editor) continue;
        if (const auto reason = reasonToCancel(*editor); !reason.empty()) {
            environment().alerts().error(base::localizedText(reason));
            return cancel();
        }
        const auto command = createCommand(*editor, kind);
        if (!command) continue;
        if (!*command) return environment().alerts().error(base::localizedText("MsgStopLimitNotSent"));
        bunch->addCommand(*command);
    }
    if (bunch->commandCount() == 0) return close(FXDialogResult::OK);
    sendBunch(std::move(bunch));
}

// An order that executed meanwhile must not be created again, and a rate chosen for one side makes no sense for the
// other, or for a position that has been closed.
std::string_view NetStopLimitDialogControllerBase::reasonToCancel(const NetStopLimitEditController& editor) const {
    if (!editor.originalOrderId().empty() && !existingOrder(editor))
        return config::CommonMessageResourceId::MsgOrderClosed;
    if (editor.serverRate() == 0) return {};  // deleting is always safe
    const bool isClosed = mHadPosition && !editor.firstPosition();
    return isClosed || editor.orderMarketSide() != mShownSide ? "MsgNetPositionChanged" : "";
}

model::RowRef NetStopLimitDialogControllerBase::existingOrder(const NetStopLimitEditController& editor) const {
    return editor.originalOrderId().empty() ? nullptr
                                            : dataModel().orders()->findRow("orderId", editor.originalOrderId());
}

std::optional<NetStopLimitDialogControllerBase::Command> NetStopLimitDialogControllerBase::createCommand(
    const NetStopLimitEditController& editor, model::CloseOrderType kind) const {
    const auto order = existingOrder(editor);
    const double rate = editor.serverRate();
    if (rate == 0) return order ? std::optional(commandFactory().deleteOrder(order)) : std::nullopt;

    const bool trails = kind == model::CloseOrderType::Stop && mTrailingStopController;
    const std::int32_t step = trails ? mTrailingStopController->trailingStep() : 0;
    if (!order) {
        const auto side = mShownSide == model::MarketSide::BUY ? model::MarketSide::SELL : model::MarketSide::BUY;
        return commandFactory().createNetEntryOrder(mAccountSelector->accountId(), mSymbolSelector->symbol(), side,
                                                    rate, kind, step);
    }
    if (order->getNumber("rate") == rate && order->getInt("trailingMinMove") == step) return std::nullopt;
    return commandFactory().changeOrderRate(order, rate, model::PegBaseType::Undefined, order->getInt("lot"), step);
}

}  // namespace ui
