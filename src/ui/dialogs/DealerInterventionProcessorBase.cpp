#include "ui/dialogs/DealerInterventionProcessorBase.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/FXDataModel.h"
#include "model/order/Order.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"
#include "stage/DisplayObject.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/dialogs/AcceptOrderDialogControllerBase.h"
#include "ui/dialogs/WaitDealerAnswerDialogController.h"
#include "ui/trading/OrderAnswer.h"
#include "ui/trading/TableTrust.h"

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

// Whether the dealer may hold the order that the answer names.
bool isPerhapsHeld(const model::ITradingCommand& command, const OrderAnswer& answer) {
    return isDealerInterventionPossible(command.type()) && !answer.orderId.empty() && answer.isHeld.value_or(true);
}

// Entry orders have such statuses, too, but wait for their rate.
bool isWithTheDealer(const model::Order& order) {
    return !order.isConditional() &&
           (order.status() == OrderStatus::INPROCESS || order.status() == OrderStatus::PENDING);
}

}  // namespace

DealerInterventionProcessorBase::DealerInterventionProcessorBase(std::shared_ptr<net::ITradingSession> session)
    : mSession(std::move(session)), mExecutions(*mSession, [this](const auto& row, auto outcome) {
          if (const auto order = findHeld(row.id)) settle(order, outcome);
      }) {
    auto& orders = *mSession->dataModel().orders();
    mSent = mSession->subscribe(net::commandSent, [this](auto& event) { onCommandSent(event); });
    mFinished = mSession->subscribe(net::commandFinished, [this](auto& event) { onCommandFinished(event); });
    mStatus = mSession->subscribe(net::statusUpdate, [this](auto&) { onTablesReady(); });
    mOrdersStatus = orders.subscribe(model::tableStatusChange, [this](auto&) { onTablesReady(); });
    mOrdersChange = orders.rows().subscribe(*this);
}

DealerInterventionProcessorBase::~DealerInterventionProcessorBase() { finalize(); }

void DealerInterventionProcessorBase::finalize() {
    for (auto* each : {&mSent, &mFinished, &mStatus, &mOrdersStatus, &mOrdersChange, &mWaitClosed, &mAcceptClosed,
                       &mUnseenTimer})
        each->end();
    mExecutions.cancel();
}

// ---- commands

void DealerInterventionProcessorBase::onCommandSent(net::TradingCommandEvent& event) {
    const auto type = event.command->type();
    if (isDealerInterventionPossible(type)) {
        if (!mEpisode) mEpisode = Episode();  // else the dealer still holds orders of an earlier request
        if (mProcessingCommands == 0) mEpisode->opensTrades = isOpenTradeRequest(type);
        mEpisode->isAnswered = false;
    }
    if (++mProcessingCommands > 1 && mEpisode) mEpisode->isBunch = true;
}

void DealerInterventionProcessorBase::onCommandFinished(net::TradingCommandEvent& event) {
    const auto& command = *event.command;
    if (mProcessingCommands > 0) --mProcessingCommands;  // it may have been sent before this session was watched
    const OrderAnswer answer(command);
    if (mEpisode && isPerhapsHeld(command, answer))
        follow(answer.orderId, answer.isHeld ? State::held : State::sent);
    else if (mEpisode && command.status() == model::CommandStatus::COMPLETED && isOpenTradeRequest(command.type()))
        ++mEpisode->opened;
    if (mProcessingCommands > 0) return;
    mRemovedMeanwhile.clear();
    if (mEpisode) mEpisode->isAnswered = true;
    update();
}

bool DealerInterventionProcessorBase::whenSettled(const model::ITradingCommand& command, Settled settled) {
    const OrderAnswer answer(command);
    if (!isPerhapsHeld(command, answer)) return false;
    // The other commands of a bunch may have been answered later.
    if (const auto order = findHeld(answer.orderId); order && order->state == State::settled)
        order->reportTo(settled);
    else
        mWatchers.emplace_back(answer.orderId, std::move(settled));
    return true;
}

void DealerInterventionProcessorBase::follow(const std::string& id, State state) {
    const auto order = std::make_shared<HeldOrder>();
    order->id = id;
    order->state = state;
    mOrders.push_back(order);
    mEpisode->wasHeld |= state == State::held;
    if (state == State::sent) {
        mUnseenTimer = mSession->dataModel().loop().after(ExecutionCheck::patience * 2, [this] { forgetUnseen(); });
    }
    // The dealer may have been faster than the answer.
    const auto removed = std::ranges::find(mRemovedMeanwhile, id, &ExecutionCheck::RemovedOrder::id);
    if (removed != mRemovedMeanwhile.end()) onDeleted(order, ExecutionCheck::RemovedOrder(*removed));
}

// The server has filled them without ever listing them as orders.
void DealerInterventionProcessorBase::forgetUnseen() {
    for (const auto& order : std::vector(mOrders)) {
        if (order->state == State::sent) settle(order, Outcome::filled);
    }
}

// ---- orders

// While the session logs in again its orders are unknown, not gone.
bool DealerInterventionProcessorBase::isBookKnown() const {
    return isTableCurrent(*mSession, *mSession->dataModel().orders());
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
    const bool isComplete = isTableComplete(*mSession, *mSession->dataModel().orders());
    for (const auto& order : std::vector(mOrders)) {
        const bool isHeld = order->state == State::held || order->state == State::offered;
        if (order->state < State::deleted && !findOrder(order->id) && (isHeld || isComplete))
            settle(order, isHeld ? Outcome::unknown : Outcome::filled);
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
    const auto& listed = dynamic_cast<const model::Order&>(*row);
    const auto status = listed.status();
    if (status == OrderStatus::REQUOTED) {
        const HeldOrder::Offer offer{row->getNumber("rate"), row->getDate("time")};
        const auto& answered = order->answeredOffers;
        if (std::ranges::find(answered, offer) == answered.end()) moveTo(*order, State::offered);
    } else if (isWithTheDealer(listed)) {
        if (!mAcceptDialog || mAcceptDialog->orderId() != order->id) moveTo(*order, State::held);
    } else if (order->state == State::sent) {
        settle(order, Outcome::filled);  // or waiting for its rate: no dealer has to decide on it
    } else if (status == OrderStatus::EXECUTING) {
        moveTo(*order, State::executing);
    }
}

// The only place where an order changes its state. The dialogs follow.
void DealerInterventionProcessorBase::moveTo(HeldOrder& order, State next) {
    using enum HeldOrder::Wish;
    const auto before = std::exchange(order.state, next);
    if (before == next) return;
    if (mEpisode && (next == State::held || next == State::offered)) mEpisode->wasHeld = true;
    if (next == State::offered) {
        order.wish = none;
        const auto it = std::ranges::find_if(mOrders, [&order](auto& each) { return each.get() == &order; });
        if (it != mOrders.end()) std::rotate(it, it + 1, mOrders.end());
    }
    if (const auto dialog = mWaitDialog; dialog && next != State::held) {
        if (dialog->isTakenBack(order.id)) order.wish = takeBack;
        dialog->cancelWaiting(order.id);
    }
    if (const auto dialog = mAcceptDialog; dialog && dialog->orderId() == order.id && next >= State::executing) {
        if (dialog->wish() != none) order.wish = dialog->wish();
        // The server's answer to the trader may still tell more.
        if (next == State::settled || !dialog->isAnswering()) dialog->cancel();
    }
    if (before == State::offered && next == State::deleted && order.wish == none) order.wish = letExpire;
}

void DealerInterventionProcessorBase::onDeleted(const OrderRef& order, const ExecutionCheck::RemovedOrder& row) {
    const bool wasSent = order->state == State::sent;
    order->row = row;
    moveTo(*order, State::deleted);
    if (row.wasExecuting && (wasSent || row.mayClosePositions)) return settle(order, Outcome::filled);
    mExecutions.add(row);
}

void DealerInterventionProcessorBase::settle(const OrderRef& order, Outcome outcome) {
    order->outcome = outcome;
    if (mEpisode && outcome == Outcome::filled) mEpisode->lastWasNet = order->row && order->row->isNet;
    moveTo(*order, State::settled);
    auto text = order->outcomeText();
    if (!text.empty()) showInformationAlert(std::move(text));
    for (auto& [id, settled] : std::exchange(mWatchers, {})) {
        if (id == order->id)
            order->reportTo(settled);
        else
            mWatchers.emplace_back(id, std::move(settled));
    }
    endWhenDone();
}

// ---- dialogs

// Returns false if the application shows no dialogs at present.
bool DealerInterventionProcessorBase::show(IFXDialogController& dialog, base::Subscription& closed,
                                           void (DealerInterventionProcessorBase::*react)()) {
    const auto host = dialog.dialog();
    closed = host->subscribe(FXDialogEvent::FINALIZE, [this, react](auto&) { (this->*react)(); });
    host->show(dialogParent());
    const auto view = host->view();
    if (!view || view->stage() || !closed) return true;
    closed.end();
    return false;
}

void DealerInterventionProcessorBase::showWaitDialog() {
    std::vector<std::string> unlisted;
    for (const auto& order : mOrders) {
        if (order->state == State::held && order->wish == HeldOrder::Wish::none &&
            !(mWaitDialog && mWaitDialog->isWaitingFor(order->id)))
            unlisted.push_back(order->id);
    }
    if (unlisted.empty()) return;
    const bool isOpen = mWaitDialog != nullptr;
    if (!isOpen) mWaitDialog = createWaitDialog();
    for (auto& id : unlisted) mWaitDialog->addOrderId(std::move(id));
    if (!isOpen && !show(*mWaitDialog, mWaitClosed, &DealerInterventionProcessorBase::waitDialogClosed))
        mWaitDialog.reset();
}

// A reconnecting application clears its screen of dialogs; they are shown again once the book is known.
void DealerInterventionProcessorBase::waitDialogClosed() {
    mWaitClosed.end();
    const auto dialog = std::exchange(mWaitDialog, nullptr);
    for (const auto& order : mOrders) {
        if (dialog->result() && dialog->isTakenBack(order->id)) order->wish = HeldOrder::Wish::takeBack;
    }
}

void DealerInterventionProcessorBase::showNextOffer() {
    const auto order = std::ranges::find_if(mOrders, [](auto& each) { return each->state == State::offered; });
    if (mAcceptDialog || order == mOrders.end()) return;
    mAcceptDialog = createAcceptOrderDialog();
    mAcceptDialog->setOrderId((*order)->id);
    if (!show(*mAcceptDialog, mAcceptClosed, &DealerInterventionProcessorBase::acceptDialogClosed))
        mAcceptDialog.reset();
}

void DealerInterventionProcessorBase::acceptDialogClosed() {
    mAcceptClosed.end();
    const auto dialog = std::exchange(mAcceptDialog, nullptr);
    if (const auto order = findHeld(dialog->orderId())) {
        if (dialog->result() && dialog->wish() != HeldOrder::Wish::none) {
            const auto row = findOrder(order->id);
            order->answeredOffers.push_back({dialog->offeredRate(), row ? row->getDate("time") : std::nullopt});
            order->wish = dialog->wish();
        }
        // An offer that was closed without an answer is shown again.
        if (order->state == State::offered) moveTo(*order, State::held);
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
    if (!ended.wasHeld || !ended.opensTrades || !ended.isBunch || ended.lastWasNet) return;
    const auto isFilled = [](auto& order) { return order->outcome == Outcome::filled; };
    const auto opened = ended.opened + std::ranges::count_if(orders, isFilled);
    if (opened > 0)
        showInformationAlert(base::localizedText(config::CommonMessageResourceId::MsgTotalPositionsOpened,
                                                 {base::toText(static_cast<int>(opened))}));
}

}  // namespace ui
