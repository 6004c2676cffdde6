// Offers the dealer's new rate for one order until it expires. The trader accepts it, or the order is withdrawn: by
// the trader, or when the time is up.
//
// A subclass provides the field that shows the rate.
#pragma once

#include <chrono>
#include <memory>
#include <string>

#include "ui/dialogs/CommandDialogControllerBase.h"

namespace ui {

class IFXRateEditController;

class AcceptOrderDialogControllerBase : public CommandDialogControllerBase {
public:
    using CommandDialogControllerBase::CommandDialogControllerBase;
    ~AcceptOrderDialogControllerBase() override;

    const std::string& orderId() const { return mOrderId; }
    void setOrderId(std::string id) { mOrderId = std::move(id); }  // before it is shown
    const std::string& tradeId() const { return mTradeId; }        // of the position that an accepted order opened
    double offeredRate() const { return mOfferedRate; }            // the one that was shown last
    bool isAccepted() const { return mAccepted; }  // the server has confirmed the trader's acceptance

    void onOrderRemoved();   // without having been filled
    void onOrderExecuted();  // or perhaps executed: there is nothing left to accept

protected:
    void initialize() override;
    void finalize() override;
    void onOK() override;
    void onCancel() override;
    void onCommandCompleted(base::Event& event) override;
    void onCommandFailed(model::CommandStatusEvent& event) override;
    void onCommandErrorMessageClosed() override;
    void enableControls(bool enable) override;  // includes Cancel: a sent command cannot be recalled

    // For `createControllers`, which registers it, too.
    void setRateEditController(std::shared_ptr<IFXRateEditController> controller);
    model::RowRef orderRow() const;

private:
    using Milliseconds = std::chrono::milliseconds;

    void readOrder(const model::Row& order);
    void startCountdown();
    bool showNewOffer();  // false if the dealer's rate is the one that is shown
    void tick();
    void showTime();
    void expire();
    void tellExpired();

    std::shared_ptr<IFXRateEditController> mRateEditController;
    std::shared_ptr<IFXLabel> mTimeoutLabel;
    std::string mOrderId, mTradeId, mTimeoutTemplate;
    Milliseconds mLifetime{0}, mLastTick{0};
    double mOfferedRate = 0;
    bool mExpired = false;
    bool mAccepted = false;
    base::Subscription mCountdown;
};

}  // namespace ui
