// Carries out launch URLs: it logs in, shows a symbol or asks for a reminder. It switches to another user only
// after the trader's Yes, waits until he has answered a requote, and ignores further URLs while one is being
// carried out.
#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "base/Subscription.h"
#include "mobile/shell/IInvokeProcessor.h"
#include "mobile/shell/InvokeAction.h"

namespace ui {
class DialogControllerBase;
}

namespace mobile {

class LoginDialogController;
class TradingApplication;

class InvokeProcessor final : public IInvokeProcessor {
public:
    explicit InvokeProcessor(TradingApplication& application) : mApplication(application) {}

    void invoke(std::string_view url) override;
    void initialize() override { mStarted = true; }
    bool handlesStartup() const override { return mAtStartup && mAtStartup->action != InvokeAction::NOTIFY; }
    void startup() override;
    bool handlesLogout() const override { return mAfterLogout.has_value(); }
    void completeLogout() override;

private:
    bool isBusy() const;
    void apply(InvokeAction action);
    void applyAfter(ui::DialogControllerBase& offer, InvokeAction action);
    void executeLoginAction(InvokeAction action);
    void confirmLoginAction(InvokeAction action);
    void selectSymbol(InvokeAction action);
    void setRunningAction(InvokeAction action);

    TradingApplication& mApplication;
    bool mStarted = false;
    std::optional<InvokeAction> mAtStartup, mAfterLogout, mAfterOffer;  // held until then
    base::Subscription mOfferClosed;
    // Both are owned by what is on the screen, so that nothing stays held when that disappears without an answer.
    std::weak_ptr<InvokeAction> mAwaitingAnswer;
    std::weak_ptr<LoginDialogController> mLaunchedLogin;
};

}  // namespace mobile
