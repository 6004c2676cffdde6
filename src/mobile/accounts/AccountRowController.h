// Paints the figures of an account that the trader wants to see.
#pragma once

#include "mobile/tables/RowDetailsController.h"

namespace mobile {

class AccountRowController : public RowDetailsController {
public:
    explicit AccountRowController(bool showAccountId) : mShowAccountId(showAccountId) {}

    // All figures, by the ids of their values, in the order in which they stand until the trader chooses another.
    static std::vector<int> getDefaultLabels();

protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override;
    std::vector<int> buildVisibleLabels() const;

private:
    const bool mShowAccountId;
};

class PhoneAccountRowController final : public AccountRowController {
public:
    using AccountRowController::AccountRowController;

protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override;
};

}  // namespace mobile
