// An account bar that a button slides in from the top of a page, and out again. While hidden it is not a child of
// the view.
#pragma once

#include "mobile/accounts/AccountBarController.h"

namespace stage {
class Animation;
class Button;
}  // namespace stage

namespace mobile {

class AccountBarInDialogController final : public AccountBarController {
public:
    // Without a button the bar is never shown.
    AccountBarInDialogController(stage::Component& view, std::shared_ptr<DropDownBar> bar,
                                 std::shared_ptr<stage::Button> accountButton,
                                 std::shared_ptr<net::ITradingSession> session, ViewConfig& viewConfig,
                                 const AccountRowControllerFactory& rowControllers);
    ~AccountBarInDialogController() override;

    void initialize() override;
    void finalize() override;

private:
    void show();
    void slideTo(double y);

    stage::Component& mView;
    const std::shared_ptr<stage::Button> mAccountButton;
    bool mVisible = false;  // shown, or sliding in
    std::unique_ptr<stage::Animation> mSlide;
    base::Subscription mClick;
};

}  // namespace mobile
