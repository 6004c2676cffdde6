#include "ui/dialogs/AcceptOrderDialogControllerBase.h"

#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "base/TimeZoneManager.h"
#include "base/ports/Loop.h"
#include "config/texts/CommonDialogResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/commands/ResponseProperties.h"
#include "model/order/OrderStatus.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/ControlId.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/fields/rates/IFXRateController.h"
#include "ui/trading/DialogEnvironment.h"

namespace ui {

namespace {

constexpr std::chrono::milliseconds countdownStep{100};

// The times in order rows are in UTC or in the server's time zone.
base::CivilTime clockOfOrders(net::ITradingSession& session) {
    const auto& properties = session.dataModel().properties();
    const auto now = session.serverTime();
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
    CommandDialogControllerBase::initialize();
    mTimeoutTemplate = base::localizedText(config::CommonDialogResourceId::LbAcceptTimeout);
    mTimeoutLabel = getLabel("labelTimeout");
    if (const auto order = orderRow()) readOrder(*order);
    startCountdown();
}

void AcceptOrderDialogControllerBase::startCountdown() {
    auto& loop = dataModel().loop();
    mLastTick = loop.now();
    mCountdown = mLifetime < Milliseconds(0) ? loop.after(
                                                   Milliseconds(0), [this] { expire(); })
                                             : loop.every(countdownStep, [this] { tick(); });
    showTime();
}

void AcceptOrderDialogControllerBase::readOrder(const model::Row& order) {
    mLifetime = std::chrono::seconds(order.getInt("lifetime"));
    const auto now = clockOfOrders(*environment().session());
    if (const auto time = order.getDate("time"); time && now > *time) mLifetime -= now - *time;
    mOfferedRate = order.getNumber("rate");
    if (mRateEditController) mRateEditController->setRate(mOfferedRate);
    const auto stage = order.getString("stage");
    if (stage == "O") dialog()->setTitle(base::localizedText(config::CommonDialogResourceId::TitleOpenPosition));
    if (stage == "C") dialog()->setTitle(base::localizedText(config::CommonDialogResourceId::TitleClosePosition));
}

// The command that accepts names only the order, so it would accept a newer rate too.
bool AcceptOrderDialogControllerBase::showNewOffer() {
    const auto order = orderRow();
    if (!order || order->getString("status") != model::OrderStatus::REQUOTED) return false;
    if (order->getNumber("rate") == mOfferedRate) return false;
    mExpired = false;
    readOrder(*order);
    startCountdown();
    return true;
}

void AcceptOrderDialogControllerBase::finalize() {
    mCountdown.end();
    CommandDialogControllerBase::finalize();
}

// ---- the countdown

// By the clock, not by the ticks: a busy device must not make an offer last longer.
void AcceptOrderDialogControllerBase::tick() {
    if (showNewOffer()) return;
    const auto now = dataModel().loop().now();
    mLifetime -= now - mLastTick;
    mLastTick = now;
    showTime();
    if (mLifetime < Milliseconds(0)) expire();
}

void AcceptOrderDialogControllerBase::showTime() {
    if (!mTimeoutLabel) return;
    const auto seconds =
        mLifetime < Milliseconds(0) ? "0" : base::toFixed(static_cast<double>(mLifetime.count()) / 1000, 1);
    mTimeoutLabel->setText(base::ResourceManager::fill(mTimeoutTemplate, {seconds}));
}

void AcceptOrderDialogControllerBase::expire() {
    mExpired = true;
    onCancel();
}

void AcceptOrderDialogControllerBase::tellExpired() {
    if (std::exchange(mExpired, false)) environment().alerts().information(base::localizedText("MsgOfferExpired"));
}

void AcceptOrderDialogControllerBase::onOrderRemoved() {
    if (isCommandProcessing() || result()) return;  // the answer decides
    mExpired = true;
    onCancel();
}

void AcceptOrderDialogControllerBase::onOrderExecuted() {
    mExpired = false;
    mCountdown.end();
    if (!isCommandProcessing() && !result()) close(FXDialogResult::Cancel);
}

// ---- the trader's answer

void AcceptOrderDialogControllerBase::onOK() {
    if (showNewOffer()) return;
    mCountdown.end();
    mExpired = false;
    if (auto command = commandFactory().acceptOrder(mOrderId)) return sendCommand(std::move(command));
    mExpired = true;
    tellExpired();
    close(FXDialogResult::Cancel);
}

void AcceptOrderDialogControllerBase::onCancel() {
    mCountdown.end();
    const auto order = orderRow();
    if (auto command = order ? commandFactory().deleteOrder(order) : nullptr)
        return sendCommand(std::move(command));
    tellExpired();
    close(FXDialogResult::Cancel);
}

void AcceptOrderDialogControllerBase::onCommandCompleted(base::Event& event) {
    const auto& command = currentCommand();
    if (command && command->type() == model::CommandType::AcceptOrder) {
        mAccepted = true;
        mTradeId = model::ResponseProperties::getString(command->response().get(), "TradeID");
    }
    tellExpired();
    CommandDialogControllerBase::onCommandCompleted(event);
}

void AcceptOrderDialogControllerBase::onCommandFailed(model::CommandStatusEvent& event) {
    if (!mExpired || orderRow()) return CommandDialogControllerBase::onCommandFailed(event);
    // The broker was faster in ending the offer: there was nothing to take back.
    sendCommand(nullptr);
    tellExpired();
    close(FXDialogResult::Cancel);
}

void AcceptOrderDialogControllerBase::onCommandErrorMessageClosed() {
    if (!isCommandProcessing() && !result() && !orderRow()) close(FXDialogResult::Cancel);
}

void AcceptOrderDialogControllerBase::enableControls(bool enable) {
    CommandDialogControllerBase::enableControls(enable);
    if (!dialog()) return;
    if (const auto button = getButton(ControlId::CancelButton)) button->setEnabled(enable);
}

}  // namespace ui
