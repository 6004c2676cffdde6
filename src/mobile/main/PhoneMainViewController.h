// The main screen of the phone: other parts of the application can ask it for a tab.
#pragma once

#include "mobile/main/MainPortraitViewController.h"

namespace mobile {

class PhoneMainViewController final : public MainPortraitViewController {
public:
    // The tab of this view is shown when the main screen comes back from under the page that covers it.
    static void setSelectedTabId(ViewConfig& viewConfig, std::string_view viewId);

    void initialize() override;
    void finalize() override;
    void saveSettings() override;

protected:
    void registerTabs(base::ObservableList& tabs) override;
    void onTabsCreated() override { updateAlertCount(); }
    AccountRowControllerFactory createAccountRowControllerFactory() const override;

private:
    void updateAlertCount();

    base::Subscription mViewRequest, mAlerts;
};

}  // namespace mobile
