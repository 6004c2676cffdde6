/*
 * Counts down the time left of a dealer's offer and turns the trader's answer, or the end of that
 * time, into a command or a closed dialog. readOrder() takes the rate and the remaining time from
 * the order's row, and startCountdown() then has the loop call tick(). Both tick() and onOK()
 * first ask showNewOffer() whether the row holds another rate, which starts the countdown afresh.
 * Declining and expiring both end in withdraw(), and mWish keeps which answer was given for the
 * handling of a failed command.
 */
#include "ui/dialogs/AcceptOrderDialogControllerBase.h"

#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "base/TimeZoneManager.h"
#include "config/texts/CommonDialogResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/account/Account.h"
#include "model/order/OrderStatus.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingSession.h"
#include "stage/Stage.h"
#include "ui/contracts/ControlId.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/fields/rates/IFXRateController.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/FailureText.h"

namespace ui {

namespace {

using Wish = HeldOrder::Wish;

constexpr std::chrono::milliseconds countdownStep{100};

// The times in order rows are in UTC or in the server's time zone.
base::CivilTime clockOfOrders(net::ITradingSession& session) {
    const auto& properties = session.dataModel().properties();
    const auto now = session.serverTime();
    // readOrder() subtracts an order's time from this one, so both must be in the same zone: one
    // hour of offset would swamp a lifetime of seconds.
    if (!properties.isServerTimeUTC()) return now;
    return base::TimeZoneManager::instance().convertTimeZoneToUTC(now, properties.serverTimeZone());
}

}  // namespace

AcceptOrderDialogControllerBase::~AcceptOrderDialogControllerBase() = default;

void AcceptOrderDialogControllerBase::setRateEditController(std::shared_ptr<IFXRateEditController> controller) {
    mRateEditController = controller;
    registerController(std::move(controller));
}

model::RowRef AcceptOrderDialogControllerBase::orderRow() const {
    return dataModel().orders()->findRow("orderId", mOrderId);
}

void AcceptOrderDialogControllerBase::initialize() {
    DealerDialogControllerBase::initialize();
    mTimeoutTemplate = base::localizedText(config::CommonDialogResourceId::LbAcceptTimeout);
    mTimeoutLabel = getLabel("labelTimeout");
    if (const auto order = orderRow()) {
        readOrder(*order);
        // The command made here is only a test and is dropped. Null means that this order cannot
        // be accepted, so OK is hidden.
        dialog()->showGroup(ControlId::OKButton, commandFactory().acceptOrder(mOrderId) != nullptr);
    }
    // Runs without an order too: mLifetime is then still 0, which does not count as expired, and
    // the first tick takes it below 0, so that withdraw() closes the dialog.
    startCountdown();
}

void AcceptOrderDialogControllerBase::startCountdown() {
    auto& loop = dataModel().loop();
    mLastTick = loop.now();
    // An offer that has already expired is withdrawn through the loop, because withdraw() may
    // close the dialog and this can run inside initialize().
    mCountdown = isExpired() ? loop.after(Milliseconds(0), [this] { withdraw(Wish::letExpire); })
                             : loop.every(countdownStep, [this] { tick(); });
    onCountdown(true);
    showTime();
}

void AcceptOrderDialogControllerBase::stopCountdown() {
    // Both withdraw() and finalize() come here, so onCountdown(false) is called only if a
    // countdown is still held.
    if (mCountdown) onCountdown(false);
    mCountdown.end();
}

void AcceptOrderDialogControllerBase::readOrder(const model::Row& order) {
    mLifetime.reset();
    if (const int seconds = order.getInt("lifetime"); seconds > 0) {
        mLifetime = std::chrono::seconds(seconds);
        const auto now = clockOfOrders(*environment().session());
        // A lifetime of 30 s on an order made 4 s ago leaves 26 s. If the clock is behind the
        // order's time, the lifetime stays as it is and does not grow.
        if (const auto time = order.getDate("time"); time && now > *time) *mLifetime -= now - *time;
    }
    mOfferedRate = order.getNumber("rate");
    if (mRateEditController) mRateEditController->setRate(mOfferedRate);
    const auto stage = order.getString("stage");
    // Where positions net, an order that opens one may as well be meant to close others.
    const auto account = dataModel().accounts()->findRow("accountId", order.getString("accountId"));
    if (stage == "O" && !(account && model::netsPositions(*account)))
        dialog()->setTitle(base::localizedText(config::CommonDialogResourceId::TitleOpenPosition));
    if (stage == "C") dialog()->setTitle(base::localizedText(config::CommonDialogResourceId::TitleClosePosition));
}

// The command that accepts names only the order, so it would accept a newer rate too.
bool AcceptOrderDialogControllerBase::showNewOffer() {
    const auto order = orderRow();
    if (!order || order->getString("status") != model::OrderStatus::REQUOTED) return false;
    if (order->getNumber("rate") == mOfferedRate) return false;
    readOrder(*order);
    startCountdown();
    if (const auto view = dialog()->view(); view && view->stage() && view->asComponent())
        view->stage()->taps().appearedByItself(*view->asComponent());
    return true;
}

void AcceptOrderDialogControllerBase::finalize() {
    stopCountdown();
    DealerDialogControllerBase::finalize();
}

// ---- the countdown

// By the clock, not by the ticks: a busy device must not make an offer last longer.
void AcceptOrderDialogControllerBase::tick() {
    // For a new offer startCountdown() has already set mLastTick and the label, so nothing is
    // subtracted here. Without a lifetime the ticks go on only to look for new rates.
    if (showNewOffer() || !mLifetime) return;
    const auto now = dataModel().loop().now();
    *mLifetime -= now - mLastTick;
    mLastTick = now;
    showTime();
    if (isExpired()) withdraw(Wish::letExpire);
}

void AcceptOrderDialogControllerBase::showTime() {
    if (!mTimeoutLabel) return;
    if (!mLifetime) return mTimeoutLabel->setText("");
    const auto seconds = isExpired() ? "0" : base::toFixed(static_cast<double>(mLifetime->count()) / 1000, 1);
    mTimeoutLabel->setText(base::ResourceManager::fill(mTimeoutTemplate, {seconds}));
}

// ---- the trader's answer

void AcceptOrderDialogControllerBase::onOK() {
    // The press was meant for the rate on the screen. If the row holds another by now, the trader
    // must press again.
    if (showNewOffer()) return;
    auto command = commandFactory().acceptOrder(mOrderId);
    if (!command) return withdraw(Wish::letExpire);  // the order has gone
    // From here on no tick can withdraw the order while its acceptance is on the way.
    stopCountdown();
    mWish = Wish::accept;
    sendCommand(std::move(command));
}

void AcceptOrderDialogControllerBase::onCancel() { withdraw(Wish::decline); }

void AcceptOrderDialogControllerBase::withdraw(HeldOrder::Wish wish) {
    stopCountdown();
    mWish = wish;
    const auto order = orderRow();
    // Without a row, or without a command to delete it, there is nothing to send and the dialog
    // just closes.
    if (auto command = order ? commandFactory().deleteOrder(order) : nullptr)
        return sendCommand(std::move(command));
    close(FXDialogResult::Cancel);
}

void AcceptOrderDialogControllerBase::onCommandFailed(model::CommandStatusEvent& event) {
    // Without an answer the order may have been carried out.
    const auto failure = failureOf(*event.command);
    if (mWish == Wish::accept && failure.kind != model::TradingError::Kind::unknown) mRefusal = failure.message;
    DealerDialogControllerBase::onCommandFailed(event);
}

// The broker ends an expired offer himself.
void AcceptOrderDialogControllerBase::onAnswerFailed() {
    if (isExpired() || !orderRow()) return close(FXDialogResult::Cancel);
    // The order is still there, so wish() must no longer report the answer that failed.
    mWish = Wish::none;
}

void AcceptOrderDialogControllerBase::enableControls(bool enable) {
    DealerDialogControllerBase::enableControls(enable);
    if (!dialog()) return;
    if (const auto button = getButton(ControlId::CancelButton)) button->setEnabled(enable);
}

}  // namespace ui
