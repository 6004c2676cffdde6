#include "ui/dialogs/DealerInterventionProcessorBase.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/ports/Loop.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/FXDataModel.h"
#include "model/commands/ResponseProperties.h"
#include "model/order/Order.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/dialogs/AcceptOrderDialogControllerBase.h"
#include "ui/dialogs/WaitDealerAnswerDialogController.h"

namespace ui {

namespace {

using model::CommandType;
using model::OrderStatus;

bool isDealerInterventionPossible(CommandType type) {
    return type == CommandType::OpenTrade || type == CommandType::CloseTrade || type == CommandType::ChangeOrder ||
           type == CommandType::CreateNetCloseOrder;
}

bool isOpenTradeRequest(CommandType type) {
    return type == CommandType::OpenTrade || type == CommandType::ChangeOrder || type == CommandType::CreateEntry;
}

std::string dealerText(std::string_view id, std::string value) {
    return base::localizedText(id, {std::move(value)});
}

std::string_view statusOf(const model::Row& order) { return dynamic_cast<const model::Order&>(order).status(); }

bool contains(const std::vector<std::string>& ids, std::string_view id) {
    return std::ranges::find(ids, id) != ids.end();
}

}  // namespace

DealerInterventionProcessorBase::DealerInterventionProcessorBase(std::shared_ptr<net::ITradingSession> session)
    : mSession(std::move(session)),
      mExecutions(*mSession, [this](const auto& order, auto outcome) { onExecutionChecked(order, outcome); }) {
    auto& orders = *mSession->dataModel().orders();
    mSent = mSession->subscribe(net::commandSent, [this](auto& event) { onCommandSent(event); });
    mFinished = mSession->subscribe(net::commandFinished, [this](auto& event) { onCommandFinished(event); });
    mStatus = mSession->subscribe(net::statusUpdate, [this](auto&) { onTablesReady(); });
    mOrdersStatus = orders.subscribe(model::tableStatusChange, [this](auto&) { onTablesReady(); });
    orders.rows().addListener(this);
}

DealerInterventionProcessorBase::~DealerInterventionProcessorBase() { finalize(); }

void DealerInterventionProcessorBase::finalize() {
    mSession->dataModel().orders()->rows().removeListener(this);
    for (auto* each : {&mSent, &mFinished, &mStatus, &mOrdersStatus, &mWaitClosed, &mAcceptClosed, &mSummaryTimer})
        each->end();
    mExecutions.cancel();
}

// ---- commands

void DealerInterventionProcessorBase::onCommandSent(net::TradingCommandEvent& event) {
    const auto type = event.command->type();
    if (mProcessingCommands == 0 && isDealerInterventionPossible(type)) {
        stop(false);
        mEpisode.emplace(Episode()).opensTrades = isOpenTradeRequest(type);
    }
    if (++mProcessingCommands > 1 && mEpisode) mEpisode->isBunch = true;
}

void DealerInterventionProcessorBase::onCommandFinished(net::TradingCommandEvent& event) {
    const auto& command = *event.command;
    if (mProcessingCommands > 0) --mProcessingCommands;  // it may have been sent before this session was watched
    if (command.status() == model::CommandStatus::COMPLETED) {
        if (isOpenTradeRequest(command.type())) ++mOpenedTrades;
        if (isDealerInterventionPossible(command.type())) ++mCompletedOrders;
    }
    if (didDealerIntervent(command)) {
        awaitOrder(model::ResponseProperties::getString(command.response().get(), "OrderId"));
    }
    if (mProcessingCommands == 0) allAnswered();
}

bool DealerInterventionProcessorBase::didDealerIntervent(const model::ITradingCommand& command) const {
    if (!mEpisode || command.status() != model::CommandStatus::COMPLETED) return false;
    const auto response = command.response();
    return isDealerInterventionPossible(command.type()) &&
           model::ResponseProperties::getString(response.get(), "DealerIntervention") == "Y" &&
           !model::ResponseProperties::getString(response.get(), "OrderId").empty();
}

void DealerInterventionProcessorBase::count(int orders) {
    if (mEpisode->opensTrades) mOpenedTrades += orders;
    mCompletedOrders += orders;
}

// The dealer may have been faster than the answer.
void DealerInterventionProcessorBase::awaitOrder(const std::string& id) {
    mEpisode->awaited.push_back(id);
    mHeld.push_back(id);
    const auto found = std::ranges::find(mEpisode->gone, id, &Gone::id);
    if (found != mEpisode->gone.end()) orderIsGone(Gone(*found));
}

void DealerInterventionProcessorBase::allAnswered() {
    if (mEpisode && mEpisode->waitDialog) return;  // it was a dialog's own command
    if (!mEpisode || mEpisode->awaited.empty()) return stop(false);
    mEpisode->gone.clear();
    count(-static_cast<int>(mEpisode->awaited.size()));
    showWaitDialog(mEpisode->awaited);
    lookAtOrders();
}

void DealerInterventionProcessorBase::showWaitDialog(const Ids& orders) {
    const auto dialog = createWaitDialog();
    mEpisode->waitDialog = dialog;
    for (const auto& id : orders) dialog->addOrderId(id);
    mWaitClosed = dialog->dialog()->subscribe(FXDialogEvent::FINALIZE, [this](auto&) {
        mWaitClosed.end();
        endWhenDone();
    });
    dialog->dialog()->show(dialogParent());
}

// A reconnecting application clears its screen of dialogs.
void DealerInterventionProcessorBase::waitAgain() {
    if (mWaitClosed || mEpisode->waitDialog->result()) return;
    Ids held;
    for (const auto& id : mEpisode->awaited) {
        const auto order = findOrder(id);
        if (order && statusOf(*order) != OrderStatus::REQUOTED) held.push_back(id);
    }
    if (!held.empty()) showWaitDialog(held);
}

// ---- orders

// While the session logs in again its orders are unknown, not gone.
bool DealerInterventionProcessorBase::isBookKnown() const {
    return mSession->tradingChannelStatus() == net::TransportStatus::Initialized &&
           mSession->dataModel().orders()->status() == model::TableStatus::Ready;
}

model::RowRef DealerInterventionProcessorBase::findOrder(std::string_view id) const {
    return mSession->dataModel().orders()->findRow("orderId", std::string(id));
}

void DealerInterventionProcessorBase::onTablesReady() {
    if (!mEpisode || !mEpisode->waitDialog || !isBookKnown()) return;
    const auto awaited = mEpisode->awaited;
    for (const auto& id : awaited) {
        if (mEpisode && !findOrder(id) && !contains(mEpisode->checked, id)) orderIsGone({id, Outcome::unknown});
    }
    lookAtOrders();
    if (mEpisode) waitAgain();
}

void DealerInterventionProcessorBase::onRowUpdate(const model::RowRef&) {
    if (mEpisode && mEpisode->waitDialog) lookAtOrders();
}

void DealerInterventionProcessorBase::onRowRemoved(const model::RowRef& row) {
    if (!isBookKnown()) return;
    const ExecutionCheck::RemovedOrder order(dynamic_cast<const model::Order&>(*row));
    const bool wasHeld = std::erase(mHeld, order.id) > 0;
    if (order.wasExecuting) {
        if (wasHeld && !order.mayClosePositions) mExecutions.add(order);
        return onOrderSettled({order.id, Outcome::filled});
    }
    if (!mEpisode) return;
    // The answer that names a held order may still be on its way.
    if (contains(mEpisode->awaited, order.id) || !mEpisode->waitDialog) {
        mEpisode->checked.push_back(order.id);
        mExecutions.add(order);
    }
    endWhenDone();
}

void DealerInterventionProcessorBase::onExecutionChecked(const ExecutionCheck::RemovedOrder& order,
                                                         Outcome outcome) {
    if (!order.wasExecuting) return onOrderSettled({order.id, outcome, order.symbol});
    if (outcome == Outcome::filled) return;
    --mSummary;
    showInformationAlert(dealerText("MsgOrderNotFilled", order.symbol));
}

void DealerInterventionProcessorBase::onOrderSettled(const Gone& order) {
    if (!mEpisode) return;
    std::erase(mEpisode->checked, order.id);
    if (!mEpisode->waitDialog) mEpisode->gone.push_back(order);
    if (contains(mEpisode->awaited, order.id)) orderIsGone(order);
    endWhenDone();
}

void DealerInterventionProcessorBase::lookAtOrders() {
    if (!mEpisode) return;
    const Ids awaited(mEpisode->awaited.rbegin(), mEpisode->awaited.rend());
    for (const auto& id : awaited) {
        const auto order = findOrder(id);
        if (!mEpisode) return;
        if (!order) continue;
        const auto status = statusOf(*order);
        if (status == OrderStatus::REQUOTED) {
            offerAgain(*order, id);
        } else if (status == OrderStatus::EXECUTING) {
            mEpisode->lastWasNet = order->getBoolean("isNetQuantity");
            count(1);
            const auto accept = mEpisode->acceptDialog;
            stopWaiting(id);
            if (accept && accept->orderId() == id) accept->onOrderExecuted();
        }
    }
    if (!mEpisode) return;
    std::erase_if(mEpisode->requoted, [this](auto& id) {
        const auto order = findOrder(id);
        return !order || statusOf(*order) != OrderStatus::REQUOTED;
    });
    endWhenDone();
}

void DealerInterventionProcessorBase::offerAgain(const model::Row& order, const std::string& id) {
    const Offer offer{id, order.getNumber("rate"), order.getDate("time")};
    auto& answered = mEpisode->answered;
    if (std::ranges::find(answered, offer) == answered.end() && !contains(mEpisode->requoted, id)) {
        mEpisode->requoted.push_back(id);
        showNextOffer();
    }
    const auto waitDialog = mEpisode->waitDialog;
    waitDialog->cancelWaiting(id);
}

void DealerInterventionProcessorBase::stopWaiting(const std::string& id) {
    std::erase(mEpisode->awaited, id);
    if (const auto dialog = mEpisode->waitDialog) dialog->cancelWaiting(id);
}

void DealerInterventionProcessorBase::orderIsGone(const Gone& order) {
    const auto wait = mEpisode->waitDialog;
    const auto accept = mEpisode->acceptDialog;
    const bool answered =
        std::ranges::find(mEpisode->answered, order.id, &Offer::orderId) != mEpisode->answered.end();
    const bool accepted = contains(mEpisode->accepted, order.id);
    const bool isFilled = order.outcome == Outcome::filled;
    const bool isOffered = accept && accept->orderId() == order.id;
    // An awaited order counts as completed until the wait dialog opens.
    if (isFilled == (wait != nullptr)) count(wait ? 1 : -1);
    if (isOffered) mEpisode->isOfferGone = order.outcome == Outcome::nothingTraded;
    std::erase(mEpisode->requoted, order.id);
    stopWaiting(order.id);
    if (order.outcome == Outcome::nothingTraded) {
        if (isOffered) return accept->onOrderRemoved();
        if (accepted) return showInformationAlert(dealerText("MsgOrderFateUnknown", order.id));
        if (!answered && !(wait && wait->isTakenBack(order.id)))
            showInformationAlert(dealerText("MsgDealerRefused", order.symbol));
        return;
    }
    if (isOffered) accept->onOrderExecuted();
    if (!isFilled) showInformationAlert(dealerText("MsgOrderFateUnknown", order.id));
}

// ---- offers

void DealerInterventionProcessorBase::showNextOffer() {
    if (mEpisode->acceptDialog || mEpisode->requoted.empty()) return;
    const auto dialog = createAcceptOrderDialog();
    mEpisode->acceptDialog = dialog;
    dialog->setOrderId(mEpisode->requoted.front());
    mAcceptClosed = dialog->dialog()->subscribe(FXDialogEvent::FINALIZE, [this](auto&) { acceptDialogClosed(); });
    dialog->dialog()->show(dialogParent());
}

void DealerInterventionProcessorBase::acceptDialogClosed() {
    mAcceptClosed.end();
    const auto dialog = std::exchange(mEpisode->acceptDialog, nullptr);
    const auto& id = dialog->orderId();
    std::erase(mEpisode->requoted, id);
    // An offer that was closed without an answer is shown again.
    if (dialog->result()) {
        const auto order = findOrder(id);
        mEpisode->answered.push_back(order ? Offer{id, dialog->offeredRate(), order->getDate("time")} : Offer{id});
    }
    std::erase(mEpisode->accepted, id);
    const bool isGone = std::exchange(mEpisode->isOfferGone, false);
    if (dialog->isAccepted()) {
        mEpisode->accepted.push_back(id);
        if (isGone) showInformationAlert(dealerText("MsgOrderFateUnknown", id));
    }
    showNextOffer();
    endWhenDone();
}

// ---- the end

// Until all commands are answered it is not known what to wait for.
void DealerInterventionProcessorBase::endWhenDone() {
    if (!mEpisode || !mEpisode->waitDialog) return;
    if (mEpisode->awaited.empty() && !mEpisode->acceptDialog && mEpisode->requoted.empty()) stop(true);
}

// Once it is known which orders have come to nothing.
void DealerInterventionProcessorBase::summarize() {
    mSummary = mOpenedTrades;
    mSummaryTimer = mSession->dataModel().loop().after(ExecutionCheck::patience * 3 / 2, [this] {
        if (mSummary <= 0) return;
        showInformationAlert(
            dealerText(config::CommonMessageResourceId::MsgTotalPositionsOpened, base::toText(mSummary)));
    });
}

void DealerInterventionProcessorBase::stop(bool withSummary) {
    const auto ended = std::exchange(mEpisode, std::nullopt);  // its dialogs may be among the callers
    if (withSummary && ended->opensTrades && ended->isBunch && !ended->lastWasNet) summarize();
    mAcceptClosed.end();
    dispatch(base::Event(complete));
    mOpenedTrades = mCompletedOrders = 0;
}

}  // namespace ui
