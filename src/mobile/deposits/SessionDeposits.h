// What deposits know of the present session.
#pragma once

#include <memory>
#include <optional>

#include "base/EventDispatcher.h"
#include "mobile/deposits/ws/DepositConnectionConfig.h"
#include "mobile/shell/SessionScope.h"

namespace mobile {

class ViewNavigationController;

struct SessionDeposits : base::EventDispatcher {
    static constexpr base::EventType<base::Event> SESSION_END{"depositsSessionEnd"};  // its screens still exist

    static SessionDeposits& instance() { return SessionScope::current().get<SessionDeposits>(); }

    std::optional<DepositConnectionConfig> depositConnectionConfig;  // none if the connection takes no deposits
    std::shared_ptr<ViewNavigationController> phoneWizard;           // while it runs; on the tablet a popup owns it
};

}  // namespace mobile
