// The logic of the Alerts tab: it shows the live list of alerts and clears it on request.
#pragma once

#include "mobile/pages/ViewControllerBase.h"

namespace mobile {

class GlobalNotificationCenter;

class ActionsViewController final : public ViewControllerBase {
public:
    explicit ActionsViewController(GlobalNotificationCenter& notifications);

    void initialize() override;
    void finalize() override;

private:
    GlobalNotificationCenter& mNotifications;
    base::Subscription mClear;
};

}  // namespace mobile
