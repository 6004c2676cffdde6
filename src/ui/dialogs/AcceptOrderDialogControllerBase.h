// Offers the dealer's new rate for one order until it expires. The trader accepts it, or the order is withdrawn: by
// the trader, or when the time is up. Some servers do not let him accept it.
//
// A subclass provides the field that shows the rate.
#pragma once

#include <chrono>
#include <memory>
#include <string>

#include "ui/dialogs/DealerDialogControllerBase.h"
#include "ui/dialogs/HeldOrder.h"

namespace ui {

class IFXRateEditController;

class AcceptOrderDialogControllerBase : public DealerDialogControllerBase {
public:
    using DealerDialogControllerBase::DealerDialogControllerBase;
    ~AcceptOrderDialogControllerBase() override;

    const std::string& orderId() const { return mOrderId; }
    void setOrderId(std::string id) { mOrderId = std::move(id); }  // before it is shown
    double offeredRate() const { return mOfferedRate; }            // the one that was shown last
    HeldOrder::Wish wish() const { return mWish; }                 // the trader's answer, none until he gives it
    const std::string& refusal() const { return mRefusal; }        // why the order was not carried out at that rate

protected:
    void initialize() override;
    void finalize() override;
    void onOK() override;
    void onCancel() override;
    void onCommandFailed(model::CommandStatusEvent& event) override;
    void onAnswerFailed() override;
    void enableControls(bool enable) override;  // includes Cancel: a sent command cannot be recalled

    // For `createControllers`, which registers it, too.
    void setRateEditController(std::shared_ptr<IFXRateEditController> controller);
    virtual void onCountdown(bool /*isRunning*/) {}  // only meanwhile the trader can answer
    model::RowRef orderRow() const;

private:
    using Milliseconds = std::chrono::milliseconds;

    void readOrder(const model::Row& order);
    void startCountdown();
    void stopCountdown();
    bool isExpired() const { return mLifetime && *mLifetime < Milliseconds(0); }
    bool showNewOffer();  // false if the dealer's rate is the one that is shown
    void tick();
    void showTime();
    void withdraw(HeldOrder::Wish wish);

    std::shared_ptr<IFXRateEditController> mRateEditController;
    std::shared_ptr<IFXLabel> mTimeoutLabel;
    std::string mOrderId, mTimeoutTemplate, mRefusal;
    std::optional<Milliseconds> mLifetime = Milliseconds(0);  // none if the server does not tell it
    Milliseconds mLastTick{0};
    double mOfferedRate = 0;
    HeldOrder::Wish mWish = HeldOrder::Wish::none;
    base::Subscription mCountdown;
};

}  // namespace ui
