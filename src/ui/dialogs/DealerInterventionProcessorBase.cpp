/*
 * Merges the answers to commands, the changes of the orders table and the results of the execution
 * check into one state per order, and opens or closes dialogs to match. follow() and resume() put
 * orders on the list, update() rereads their rows, and onDeleted() passes vanished ones to
 * mExecutions, whose callback leads to settle(). A state change in moveTo() may close a dialog,
 * whose handler then changes the orders again, so loops that can get there walk a copy of mOrders.
 * While isBookKnown() is false, table events and update() conclude nothing. The episode ends once
 * all orders are settled, no command is pending and no offer is open.
 */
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
#include "ui/trading/Outcomes.h"
#include "ui/trading/TableTrust.h"

namespace ui {

namespace {

using model::CommandType;
using model::OrderStatus;

// Only these types count towards the number of opened positions that endWhenDone() reports.
bool isOpenTradeRequest(CommandType type) {
    return type == CommandType::OpenTrade || type == CommandType::ChangeOrder || type == CommandType::CreateEntry;
}

// Entry orders have such statuses, too, but wait for their rate.
bool isWithTheDealer(const model::Order& order) {
    return !order.isConditional() &&
           (order.status() == OrderStatus::INPROCESS || order.status() == OrderStatus::PENDING);
}

}  // namespace

// mExecutions is built from *mSession, so mSession has to stay declared before it.
DealerInterventionProcessorBase::DealerInterventionProcessorBase(std::shared_ptr<net::ITradingSession> session,
                                                                 Outcomes& outcomes)
    : mSession(std::move(session)),
      mOutcomes(outcomes),
      mExecutions(*mSession, [this](const auto& row, auto outcome) {
          const auto order = findHeld(row.id);
          if (!order) return;
          // The server's answer to the trader says more.
          const bool isAnswering =
              mAcceptDialog && mAcceptDialog->orderId() == order->id && mAcceptDialog->isAnswering();
          // While the trader's answer is pending, an outcome other than a fill is only noted.
          // acceptDialogClosed() settles the order with it later.
          if (isAnswering && outcome != Outcome::filled)
              order->outcome = outcome;
          else
              settle(order, outcome);
      }) {
    auto& orders = *mSession->dataModel().orders();
    mSent = mSession->subscribe(net::commandSent, [this](auto& event) { onCommandSent(event); });
    mFinished = mSession->subscribe(net::commandFinished, [this](auto& event) { onCommandFinished(event); });
    mStatus = mSession->subscribe(net::statusUpdate, [this](auto&) { onTablesReady(); });
    mOrdersStatus = orders.subscribe(model::tableStatusChange, [this](auto&) { onTablesReady(); });
    mOrdersChange = orders.rows().subscribe(*this);
}

DealerInterventionProcessorBase::~DealerInterventionProcessorBase() { finalize(); }

// The handlers and timers hold a plain pointer to this object, so they have to end before it goes.
// The destructor calls this too, for owners that have not.
void DealerInterventionProcessorBase::finalize() {
    for (auto* each : {&mSent, &mFinished, &mStatus, &mOrdersStatus, &mOrdersChange, &mWaitClosed, &mAcceptClosed,
                       &mUnseenTimer, &mReopening})
        each->end();
    mExecutions.cancel();
}

// ---- commands

void DealerInterventionProcessorBase::onCommandSent(net::TradingCommandEvent& event) {
    const auto type = event.command->type();
    if (type == CommandType::Private) return;
    if (type == CommandType::AcceptOrder) update();  // what has been closed by now was not closed by this order
    if (OrderAnswer::canBeHeld(type)) {
        if (!mEpisode) mEpisode = Episode();  // else the dealer still holds orders of an earlier request
        // Only a command that finds no other one pending sets opensTrades. The rest of a bunch
        // leave it alone, while a later single command in the same episode overwrites it.
        if (mProcessingCommands == 0) mEpisode->opensTrades = isOpenTradeRequest(type);
    }
    // Two commands sent back to back raise the count from 0 to 1 to 2, which makes the episode a
    // bunch. If the second waits for the answer to the first, the count stays at 1.
    if (++mProcessingCommands > 1 && mEpisode) mEpisode->isBunch = true;
}

void DealerInterventionProcessorBase::onCommandFinished(net::TradingCommandEvent& event) {
    const auto& command = *event.command;
    if (command.type() == CommandType::Private) return;
    if (mProcessingCommands > 0) --mProcessingCommands;  // it may have been sent before this session was watched
    const OrderAnswer answer(command);
    // An order that is only perhaps held starts as sent, until its row, its removal or the timer
    // in follow() decides what it is.
    if (answer.isPerhapsHeld)
        follow(answer.orderId, answer.isHeld ? State::held : State::sent);
    else if (mEpisode && command.status() == model::CommandStatus::COMPLETED && isOpenTradeRequest(command.type()))
        ++mEpisode->opened;
    // With no answer due, nothing can name these rows any more. follow() searches them, so they
    // may be dropped only after it.
    if (mProcessingCommands == 0) mRemovedMeanwhile.clear();
    update();
}

void DealerInterventionProcessorBase::follow(const std::string& id, State state) {
    const auto order = std::make_shared<HeldOrder>();
    order->id = id;
    order->state = state;
    mOrders.push_back(order);
    if (!mEpisode) mEpisode = Episode();
    mEpisode->wasHeld |= state == State::held;
    if (state == State::sent) {
        // One timer serves all sent orders: when it fires, forgetUnseen() settles whichever are
        // still in that state.
        mUnseenTimer = mSession->dataModel().loop().after(ExecutionCheck::patience * 2, [this] { forgetUnseen(); });
    }
    // The dealer may have been faster than the answer.
    const auto removed = std::ranges::find(mRemovedMeanwhile, id, &ExecutionCheck::SeenOrder::id);
    if (removed != mRemovedMeanwhile.end()) onDeleted(order, *removed);
}

// Deleted orders are included as long as they are not settled, since their outcome is still open.
// One whose row was never seen is left out, as nothing could be checked about it later.
std::vector<HeldOrder> DealerInterventionProcessorBase::heldOrders() const {
    std::vector<HeldOrder> held;
    for (const auto& order : mOrders) {
        if (order->state != State::sent && order->state != State::settled && order->row) held.push_back(*order);
    }
    return held;
}

// Each order starts again as held, whatever its state was. If its row is gone by now,
// onTablesReady() treats it as deleted, using the row data it brought along. If the table is not
// loaded yet, the status subscriptions call onTablesReady() again.
void DealerInterventionProcessorBase::resume(std::vector<HeldOrder> orders) {
    if (!orders.empty() && !mEpisode) mEpisode = Episode();
    for (auto& each : orders) {
        each.state = State::held;
        each.wish = HeldOrder::Wish::none;
        each.isOfEarlierSession = !findOrder(each.id);  // else the trader sees what becomes of it
        mOrders.push_back(std::make_shared<HeldOrder>(std::move(each)));
    }
    onTablesReady();
}

// The server has filled them without ever listing them as orders.
void DealerInterventionProcessorBase::forgetUnseen() {
    // settle() may end the episode, which empties mOrders, so this walks a copy.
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

// Finds orders whose row went away without an event, as during a reconnect. One whose row was seen
// is treated as deleted. One reported as held but never seen has an unknown outcome. One that was
// merely sent counts as filled, but only if the table is complete, since its row may still arrive.
void DealerInterventionProcessorBase::onTablesReady() {
    if (!isBookKnown()) return;
    const bool isComplete = isTableComplete(*mSession, *mSession->dataModel().orders());
    for (const auto& order : std::vector(mOrders)) {
        // From deleted on, the order is settled or its execution check is under way, so a missing
        // row is no news.
        if (order->state >= State::deleted || findOrder(order->id)) continue;
        if (order->row)
            onDeleted(order, *order->row);
        else if (order->state != State::sent)
            settle(order, Outcome::unknown);
        else if (isComplete)
            settle(order, Outcome::filled);
    }
    update();
}

void DealerInterventionProcessorBase::onRowRemoved(const model::RowRef& row) {
    if (!isBookKnown()) return;
    const ExecutionCheck::SeenOrder removed(dynamic_cast<const model::Order&>(*row));
    if (const auto order = findHeld(removed.id))
        onDeleted(order, removed);
    else if (mProcessingCommands > 0)
        mRemovedMeanwhile.push_back(removed);
}

void DealerInterventionProcessorBase::update() {
    if (!mEpisode || !isBookKnown()) return;
    // Runs from the newest order to the oldest. If A and B of [A, B] are both found requoted in
    // one pass, B is moved to the end first and A after it, giving [B, A], so the offer for B is
    // shown first.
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
        // An offer is identified by its rate and time. Without the look at answeredOffers, each
        // update would show an answered offer again for as long as the row stays requoted.
        const HeldOrder::Offer offer{row->getNumber("rate"), row->getDate("time")};
        const auto& answered = order->answeredOffers;
        if (std::ranges::find(answered, offer) == answered.end()) moveTo(*order, State::offered);
    } else if (isWithTheDealer(listed)) {
        // While the offer dialog of this order is open, the state is left alone; as held, the
        // order would be listed in the wait dialog as well.
        if (!mAcceptDialog || mAcceptDialog->orderId() != order->id) moveTo(*order, State::held);
    } else if (order->state == State::sent) {
        settle(order, Outcome::filled);  // or waiting for its rate: no dealer has to decide on it
    } else if (status == OrderStatus::EXECUTING) {
        moveTo(*order, State::executing);
    }
    // Stored at each pass, because onTablesReady() and the execution check need these values when
    // the row is gone.
    order->see(ExecutionCheck::SeenOrder(listed));
}

// The only place where an order changes its state. The dialogs follow.
void DealerInterventionProcessorBase::moveTo(HeldOrder& order, State next) {
    using enum HeldOrder::Wish;
    // The state changes before any dialog is touched, so that handlers called from below see the
    // new one. A move to the same state has no effect, which makes repeated updates harmless.
    const auto before = std::exchange(order.state, next);
    if (before == next) return;
    if (mEpisode && (next == State::held || next == State::offered)) mEpisode->wasHeld = true;
    // A new offer voids the earlier wish. The order goes to the end because showNextOffer() takes
    // the first offered one: an offer for A turns [A, B, C] into [B, C, A].
    if (next == State::offered) {
        order.wish = none;
        const auto it = std::ranges::find_if(mOrders, [&order](auto& each) { return each.get() == &order; });
        if (it != mOrders.end()) std::rotate(it, it + 1, mOrders.end());
    }
    // The local copy keeps the dialog alive if cancelWaiting() closes it and waitDialogClosed()
    // clears the member. Whether the order was taken back is read before it leaves the dialog.
    if (const auto dialog = mWaitDialog; dialog && next != State::held) {
        if (dialog->isTakenBack(order.id)) order.wish = takeBack;
        dialog->cancelWaiting(order.id);
    }
    // States are compared by their order here, in update() and in onTablesReady(), so the position
    // of a new one in the enum matters.
    if (const auto dialog = mAcceptDialog; dialog && dialog->orderId() == order.id && next >= State::executing) {
        if (dialog->wish() != none) order.wish = dialog->wish();
        // The server's answer to the trader may still tell more.
        if (next == State::settled || !dialog->isAnswering()) dialog->cancel();
    }
    // An offer that vanishes unanswered counts as left to expire, unless the dialog supplied a
    // wish above.
    if (before == State::offered && next == State::deleted && order.wish == none) order.wish = letExpire;
}

// A removed row does not tell whether the order was filled, so mExecutions finds out and reports
// through the constructor's callback. Only an order that was still sent and whose last row was
// executing is settled as filled at once. The old state has to be read before moveTo() replaces
// it.
void DealerInterventionProcessorBase::onDeleted(const OrderRef& order, const ExecutionCheck::SeenOrder& row) {
    const bool wasSent = order->state == State::sent;
    moveTo(*order, State::deleted);
    order->see(row);
    if (wasSent && row.wasExecuting) return settle(order, Outcome::filled);
    mExecutions.add(*order->row);
}

void DealerInterventionProcessorBase::settle(const OrderRef& order, Outcome outcome) {
    // If the position is closed all the same, somebody else did it.
    const bool isRefused = !order->refusal.empty() && order->row && !order->row->opensPosition;
    // For example, if the trader's answer was refused and the order opens no position, even a
    // reported fill becomes nothingTraded.
    order->outcome = isRefused ? Outcome::nothingTraded : outcome;
    const bool isFilled = order->outcome == Outcome::filled;
    if (mEpisode && isFilled) mEpisode->lastWasNet = order->row && order->row->isNet;
    // The outcome and lastWasNet have to be set by now: moveTo() may close the offer dialog, and
    // acceptDialogClosed() may then end the episode and count the fills.
    moveTo(*order, State::settled);
    mOutcomes.onDealerDecided(order->id, isFilled, order->outcomeText());
    endWhenDone();
}

// ---- dialogs

// Returns false if the application shows no dialogs at present.
bool DealerInterventionProcessorBase::show(IFXDialogController& dialog, base::Subscription& closed,
                                           void (DealerInterventionProcessorBase::*react)()) {
    const auto host = dialog.dialog();
    // Subscribed before show(), so that a dialog that closes at once is noticed too.
    closed = host->subscribe(FXDialogEvent::FINALIZE, [this, react](auto&) { (this->*react)(); });
    host->show(dialogParent());
    const auto view = host->view();
    // If the handler has already run, it has ended `closed` and cleared the member, so nothing is
    // left to undo. Only a view that exists but is not on the stage means that the dialog was not
    // shown.
    if (!view || view->stage() || !closed) return true;
    closed.end();
    return false;
}

void DealerInterventionProcessorBase::showWaitDialog() {
    std::vector<std::string> unlisted;
    for (const auto& order : mOrders) {
        // An order that the trader has answered or taken back stays out, even though the dealer
        // still holds it.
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
        // Without a result the wish stays none, so update() lists the order in a new dialog.
        if (dialog->result() && dialog->isTakenBack(order->id)) order->wish = HeldOrder::Wish::takeBack;
    }
    updateLater();
}

// A launch link closes all dialogs and opens a page, but the dealer still holds the orders.
void DealerInterventionProcessorBase::updateLater() {
    // The zero delay lets the current closing finish before update() opens another dialog.
    mReopening = mSession->dataModel().loop().after(std::chrono::milliseconds(0), [this] { update(); });
}

void DealerInterventionProcessorBase::showNextOffer() {
    const auto order = std::ranges::find_if(mOrders, [](auto& each) { return each->state == State::offered; });
    if (mAcceptDialog || order == mOrders.end()) return;
    mAcceptDialog = createAcceptOrderDialog();
    mAcceptDialog->setOrderId((*order)->id);
    // The order stays offered, so a later update() tries again.
    if (!show(*mAcceptDialog, mAcceptClosed, &DealerInterventionProcessorBase::acceptDialogClosed))
        mAcceptDialog.reset();
}

void DealerInterventionProcessorBase::acceptDialogClosed() {
    mAcceptClosed.end();
    const auto dialog = std::exchange(mAcceptDialog, nullptr);
    if (const auto order = findHeld(dialog->orderId())) {
        if (dialog->result() && dialog->wish() != HeldOrder::Wish::none) {
            const auto row = findOrder(order->id);
            // Recorded so that readRow() does not take the same offer for a new one.
            order->answeredOffers.push_back({dialog->offeredRate(), row ? row->getDate("time") : std::nullopt});
            order->wish = dialog->wish();
            order->refusal = dialog->refusal();
        }
        // An offer that was closed without an answer is shown again.
        if (order->state == State::offered) moveTo(*order, State::held);
        // This outcome was held back by the constructor's callback while the trader's answer was
        // pending.
        if (order->state == State::deleted && order->outcome) settle(order, *order->outcome);
    }
    showNextOffer();
    endWhenDone();
    updateLater();
}

// ---- the end

void DealerInterventionProcessorBase::endWhenDone() {
    if (!mEpisode || mProcessingCommands > 0 || mAcceptDialog) return;
    // An empty list passes as well, so an episode in which no order was followed ends with its
    // last answer.
    if (!std::ranges::all_of(mOrders, [](auto& order) { return order->state == State::settled; })) return;
    // Both members are cleared before the alert, so that a nested call finds no episode.
    const auto ended = *std::exchange(mEpisode, std::nullopt);
    const auto orders = std::exchange(mOrders, {});
    if (!ended.wasHeld || !ended.opensTrades || !ended.isBunch || ended.lastWasNet) return;
    const auto isFilled = [](auto& order) { return order->outcome == Outcome::filled; };
    // If three trades are requested at once, one opens without the dealer and he fills one of the
    // other two, this gives 1 + 1 = 2.
    const auto opened = ended.opened + std::ranges::count_if(orders, isFilled);
    if (opened > 0)
        showInformationAlert(base::localizedText(config::CommonMessageResourceId::MsgTotalPositionsOpened,
                                                 {base::toText(static_cast<int>(opened))}));
}

}  // namespace ui
