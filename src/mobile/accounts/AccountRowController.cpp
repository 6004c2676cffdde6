#include "mobile/accounts/AccountRowController.h"

#include "mobile/accounts/AccountDetailsListSettings.h"
#include "mobile/shell/AccountDetails.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {

std::vector<int> AccountRowController::getDefaultLabels() { return defaultAccountLabels(); }

std::vector<int> AccountRowController::buildVisibleLabels() const {
    auto labels = options().getAccountLabels();
    std::erase_if(labels, [&](int id) {
        const auto* section = findAccountSection(id);
        return (id == AccountDetails::Id && !mShowAccountId) ||
               (section && section->maintenance && !application().hasMaintenanceMargin());
    });
    return labels;
}

std::unique_ptr<DefaultDetailedListSettings> AccountRowController::createViewSettings(stage::Component& view) {
    return std::make_unique<AccountDetailsListSettings>(view, buildVisibleLabels());
}

std::unique_ptr<DefaultDetailedListSettings> PhoneAccountRowController::createViewSettings(stage::Component& view) {
    return std::make_unique<PhoneAccountDetailsSettings>(view, buildVisibleLabels());
}

}  // namespace mobile
