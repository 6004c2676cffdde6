// Makes an account bar show the selected account.
#pragma once

#include "base/Subscription.h"
#include "mobile/accounts/AccountRowControllerFactory.h"
#include "mobile/screens/IFXMobileController.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/contracts/BaseController.h"

namespace net {
class ITradingSession;
}
namespace stage {
class Component;
}

namespace mobile {

class DropDownBar;
class SelectedAccountRendererFactory;
class ViewConfig;

// Call initialize before use and finalize at the end. Between them, activate and deactivate start
// and stop the figures without touching the subscriptions.
class AccountBarController : public ui::BaseController,
                             public virtual IFXMobileController,
                             private ApplicationAccess {
public:
    // The figures take their styles from the view, which must outlive this controller.
    AccountBarController(stage::Component& view, std::shared_ptr<DropDownBar> bar,
                         std::shared_ptr<net::ITradingSession> session, ViewConfig& viewConfig,
                         const AccountRowControllerFactory& rowControllers);
    ~AccountBarController() override;

    void initialize() override;
    void finalize() override;
    void activate() override;
    void deactivate() override;

protected:
    // Lets a derived controller place and move the bar.
    DropDownBar& bar() const { return *mBar; }

private:
    void showSelectedAccount();

    const std::shared_ptr<DropDownBar> mBar;
    // Shared, so the session's data model stays available for lookups while this controller
    // exists.
    const std::shared_ptr<net::ITradingSession> mSession;
    // Held by reference, so it must outlive this controller.
    ViewConfig& mViewConfig;
    const std::shared_ptr<SelectedAccountRendererFactory> mRenderers;
    // Their callbacks capture this controller; finalize ends them before the bar is emptied.
    base::Subscription mSelection, mGroup, mStatus;
};

}  // namespace mobile
