#include "ui/dialogs/DealerInterventionProcessorBase.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/NumberText.h"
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
    for (auto* each : {&mSent, &mFinished, &mStatus, &mOrdersStatus, &mWaitClosed, &mAcceptClosed}) each->end();
    mExecutions.cancel();
}

// ---- commands

void DealerInterventionProcessorBase::onCommandSent(net::TradingCommandEvent& event) {
    const auto type = event.command->type();
    if (mProcessingCommands == 0 && isDealerInterventionPossible(type)) {
        if (!mEpisode) mEpisode = Episode();  // else the dealer still holds orders of an earlier request
        mEpisode->opensTrades = isOpenTradeRequest(type);
        mEpisode->isAnswered = false;
    }
    if (++mProcessingCommands > 1 && mEpisode) mEpisode->isBunch = true;
}

void DealerInterventionProcessorBase::onCommandFinished(net::TradingCommandEvent& event) {
    const auto& command = *event.command;
    if (mProcessingCommands > 0) --mProcessingCommands;  // it may have been sent before this session was watched
    if (didDealerIntervent(command)) {
        hold(model::ResponseProperties::getString(command.response().get(), "OrderId"));
    } else if (mEpisode && command.status() == model::CommandStatus::COMPLETED) {
        if (isOpenTradeRequest(command.type())) ++mEpisode->opened;
        if (isDealerInterventionPossible(command.type())) ++mEpisode->completed;
    }
    if (mProcessingCommands > 0) return;
    mRemovedMeanwhile.clear();
    if (mEpisode) mEpisode->isAnswered = true;
    update();
}

bool DealerInterventionProcessorBase::didDealerIntervent(const model::ITradingCommand& command) const {
    if (!mEpisode || command.status() != model::CommandStatus::COMPLETED) return false;
    const auto response = command.response();
    return isDealerInterventionPossible(command.type()) &&
           model::ResponseProperties::getString(response.get(), "DealerIntervention") == "Y" &&
           !model::ResponseProperties::getString(response.get(), "OrderId").empty();
}

void DealerInterventionProcessorBase::hold(const std::string& id) {
    const auto order = std::make_shared<HeldOrder>(HeldOrder{id});
    mOrders.push_back(order);
    // The dealer may have been faster than the answer.
    const auto removed = std::ranges::find(mRemovedMeanwhile, id, &ExecutionCheck::RemovedOrder::id);
    if (removed != mRemovedMeanwhile.end()) onDeleted(order, ExecutionCheck::RemovedOrder(*removed));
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

DealerInterventionProcessorBase::OrderRef DealerInterventionProcessorBase::findHeld(std::string_view id) const {
    const auto found = std::ranges::find_if(mOrders, [id](auto& order) { return order->id == id; });
    return found == mOrders.end() ? nullptr : *found;
}

void DealerInterventionProcessorBase::onTablesReady() {
    if (!mEpisode || !mEpisode->isAnswered || !isBookKnown()) return;
    for (const auto& order : std::vector(mOrders)) {
        if (order->state < State::deleted && !findOrder(order->id))
            settle(order, order->state == State::executing ? Outcome::filled : Outcome::unknown);
    }
    update();
}

void DealerInterventionProcessorBase::onRowRemoved(const model::RowRef& row) {
    if (!isBookKnown()) return;
    const ExecutionCheck::RemovedOrder removed(dynamic_cast<const model::Order&>(*row));
    if (const auto order = findHeld(removed.id))
        onDeleted(order, removed);
    else if (mProcessingCommands > 0)
        mRemovedMeanwhile.push_back(removed);
}

// Reads the rows of the held orders, and shows what the trader has to know.
void DealerInterventionProcessorBase::update() {
    if (!mEpisode || !mEpisode->isAnswered || !isBookKnown()) return;
    for (const auto& order : std::vector(mOrders.rbegin(), mOrders.rend())) {
        if (order->state < State::executing) readRow(order);
    }
    showWaitDialog();
    showNextOffer();
    endWhenDone();
}

void DealerInterventionProcessorBase::readRow(const OrderRef& order) {
    const auto row = findOrder(order->id);
    if (!row) return;
    const auto status = dynamic_cast<const model::Order&>(*row).status();
    if (status == OrderStatus::EXECUTING) {
        if (mAcceptDialog && mAcceptDialog->orderId() == order->id) mAcceptDialog->onOrderExecuted();
        moveTo(*order, State::executing);
    } else if (status == OrderStatus::REQUOTED) {
        const HeldOrder::Offer offer{row->getNumber("rate"), row->getDate("time")};
        const auto& answered = order->answeredOffers;
        if (std::ranges::find(answered, offer) == answered.end()) moveTo(*order, State::offered);
    } else if (!mAcceptDialog || mAcceptDialog->orderId() != order->id) {
        moveTo(*order, State::held);
    }
}

// The only place where an order changes its state.
void DealerInterventionProcessorBase::moveTo(HeldOrder& order, State next) {
    if (std::exchange(order.state, next) == next) return;
    if (next == State::offered) {
        order.wish = HeldOrder::Wish::none;
        const auto it = std::ranges::find_if(mOrders, [&order](auto& each) { return each.get() == &order; });
        if (it != mOrders.end()) std::rotate(it, it + 1, mOrders.end());
    }
    if (const auto dialog = mWaitDialog; dialog && next != State::held) {
        if (dialog->isTakenBack(order.id)) order.wish = HeldOrder::Wish::takeBack;
        dialog->cancelWaiting(order.id);
    }
}

void DealerInterventionProcessorBase::onDeleted(const OrderRef& order, const ExecutionCheck::RemovedOrder& row) {
    moveTo(*order, State::deleted);
    if (row.wasExecuting && row.mayClosePositions) return settle(order, Outcome::filled, &row);
    mExecutions.add(row);
}

void DealerInterventionProcessorBase::onExecutionChecked(const ExecutionCheck::RemovedOrder& row, Outcome outcome) {
    if (const auto order = findHeld(row.id)) settle(order, outcome, &row);
}

void DealerInterventionProcessorBase::settle(const OrderRef& order, Outcome outcome,
                                             const ExecutionCheck::RemovedOrder* row) {
    order->outcome = outcome;
    if (mEpisode && outcome == Outcome::filled) mEpisode->lastWasNet = row && row->isNet;
    moveTo(*order, State::settled);
    const auto accept = mAcceptDialog && mAcceptDialog->orderId() == order->id ? mAcceptDialog : nullptr;
    if (outcome == Outcome::nothingTraded) {
        tellNothingTraded(*order, *row);
    } else {
        if (accept) accept->onOrderExecuted();
        if (outcome == Outcome::unknown) showInformationAlert(dealerText("MsgOrderFateUnknown", order->id));
    }
    endWhenDone();
}

void DealerInterventionProcessorBase::tellNothingTraded(const HeldOrder& order,
                                                        const ExecutionCheck::RemovedOrder& row) {
    using enum HeldOrder::Wish;
    if (row.wasExecuting) return showInformationAlert(dealerText("MsgOrderNotFilled", row.symbol));
    if (const auto dialog = mAcceptDialog; dialog && dialog->orderId() == order.id) return dialog->onOrderRemoved();
    if (order.wish == accept) showInformationAlert(dealerText("MsgOrderFateUnknown", order.id));
    if (order.wish == none) showInformationAlert(dealerText("MsgDealerRefused", row.symbol));
}

// ---- dialogs

void DealerInterventionProcessorBase::showWaitDialog() {
    std::vector<std::string> held;
    for (const auto& order : mOrders) {
        if (order->state == State::held && order->wish == HeldOrder::Wish::none) held.push_back(order->id);
    }
    if (mWaitDialog || held.empty()) return;
    mWaitDialog = createWaitDialog();
    for (auto& id : held) mWaitDialog->addOrderId(std::move(id));
    mWaitClosed = mWaitDialog->dialog()->subscribe(FXDialogEvent::FINALIZE, [this](auto&) { waitDialogClosed(); });
    mWaitDialog->dialog()->show(dialogParent());
}

// A reconnecting application clears its screen of dialogs; they are shown again once the book is known.
void DealerInterventionProcessorBase::waitDialogClosed() {
    mWaitClosed.end();
    const auto dialog = std::exchange(mWaitDialog, nullptr);
    for (const auto& order : mOrders) {
        if (dialog->isTakenBack(order->id)) order->wish = HeldOrder::Wish::takeBack;
    }
    endWhenDone();
}

void DealerInterventionProcessorBase::showNextOffer() {
    const auto order = std::ranges::find_if(mOrders, [](auto& each) { return each->state == State::offered; });
    if (mAcceptDialog || order == mOrders.end()) return;
    mAcceptDialog = createAcceptOrderDialog();
    mAcceptDialog->setOrderId((*order)->id);
    mAcceptClosed =
        mAcceptDialog->dialog()->subscribe(FXDialogEvent::FINALIZE, [this](auto&) { acceptDialogClosed(); });
    mAcceptDialog->dialog()->show(dialogParent());
}

void DealerInterventionProcessorBase::acceptDialogClosed() {
    using Wish = HeldOrder::Wish;
    mAcceptClosed.end();
    const auto dialog = std::exchange(mAcceptDialog, nullptr);
    if (const auto order = findHeld(dialog->orderId())) {
        // An offer that was closed without an answer is shown again.
        if (dialog->result()) {
            const auto row = findOrder(order->id);
            order->answeredOffers.push_back({dialog->offeredRate(), row ? row->getDate("time") : std::nullopt});
            order->wish = dialog->isAccepted() ? Wish::accept : Wish::decline;
        }
        if (order->state == State::offered) moveTo(*order, State::held);
        if (order->wish == Wish::accept && order->outcome == Outcome::nothingTraded)
            showInformationAlert(dealerText("MsgOrderFateUnknown", order->id));
    }
    showNextOffer();
    endWhenDone();
}

// ---- the end

void DealerInterventionProcessorBase::endWhenDone() {
    if (!mEpisode || !mEpisode->isAnswered || mAcceptDialog) return;
    if (!std::ranges::all_of(mOrders, [](auto& order) { return order->state == State::settled; })) return;
    const auto ended = *std::exchange(mEpisode, std::nullopt);
    const auto orders = std::exchange(mOrders, {});
    const auto filled = static_cast<int>(
        std::ranges::count_if(orders, [](auto& order) { return order->outcome == Outcome::filled; }));
    const int opened = ended.opened + filled;
    if (ended.opensTrades && ended.isBunch && !ended.lastWasNet && !orders.empty() && opened > 0)
        showInformationAlert(
            dealerText(config::CommonMessageResourceId::MsgTotalPositionsOpened, base::toText(opened)));
    mCompletedOrders = ended.completed + filled;
    dispatch(base::Event(complete));
    mCompletedOrders = 0;
}

}  // namespace ui
