// Draws the account figures that the trader has chosen to see.
#pragma once

#include "mobile/shell/ApplicationAccess.h"
#include "mobile/tables/RowDetailsController.h"

namespace mobile {

class AccountRowController : public RowDetailsController, private ApplicationAccess {
public:
    explicit AccountRowController(bool showAccountId) : mShowAccountId(showAccountId) {}

    // The value ids of all figures, in their default order.
    static std::vector<int> getDefaultLabels();

protected:
    std::unique_ptr<DefaultDetailedListSettings> createViewSettings(stage::Component& view) override;
    std::vector<int> buildVisibleLabels() const;

private:
    const bool mShowAccountId;
};

class PhoneAccountRowController final : public AccountRowController {
public:
    using AccountRowController::AccountRowController;

protected:
    std::unique_ptr<DefaultDetailedListSettings> createViewSettings(stage::Component& view) override;
};

}  // namespace mobile
