// The base of a deposit page's controller. A page never closes itself: its buttons raise WizardEvents, and the
// navigation decides what follows.
//
// A page stays on the screen while it slides away, and on the tablet it shares its buttons with the next page. So
// the navigation deactivates it as soon as it moves on; from then on it reacts to nothing.
#pragma once

#include <memory>
#include <string_view>

#include "base/Subscriptions.h"
#include "mobile/deposits/records/DepositConfig.h"
#include "mobile/deposits/ws/KWDWebService.h"
#include "mobile/screens/WizardEvent.h"
#include "mobile/shell/ApplicationAccess.h"
#include "stage/Component.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class WizardDialogController : public ui::DialogControllerBase, protected ApplicationAccess {
public:
    // Of all message boxes about deposits: each replaces the one before it, so that no two contradict each other.
    static constexpr const char* messageTopic = "deposit";

    // Set by the navigation before the page is shown. The disclaimers come before there is a configuration.
    std::shared_ptr<const DepositConfig> depositConfig;
    std::shared_ptr<KWDWebService> webService;

    void cancel() override { onCancel(); }  // ends the whole wizard
    virtual void deactivate();              // until it is shown again; an override calls this

    // It tells the outcome of a payment that was submitted before, if there is one.
    static void showError(std::string_view messageId, const std::vector<std::string>& values = {});

protected:
    void initialize() override;
    void finalize() override;
    bool validate() override;
    void onOK() override { raise(WizardEvent::NEXT); }
    void onCancel() override { raise(WizardEvent::CANCEL); }

    void raise(base::EventType<WizardEvent> type);
    void cancelSoon();  // for `initialize`, during which the navigator cannot change
    void setBusy(bool busy);
    void enableOK(bool enabled);

    template <class Member>
    Member* viewMember(std::string_view id) const {
        return dynamic_cast<Member*>(dialog()->view()->asComponent()->member(id));
    }

    base::Subscriptions mWhileActive;

private:
    bool mActive = false;
};

}  // namespace mobile
