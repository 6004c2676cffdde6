// The list that leads to all settings and information pages.
// Each time the list is shown it saves the options, so the pages behind it need not.
#pragma once

#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class SettingsViewController : public TitledChildViewController {
public:
    SettingsViewController() : TitledChildViewController("settingsView") {}

    void initialize() override;
    void finalize() override;

private:
    void onCategorySelected();

    std::size_t mOpened = 0;  // the row that was tapped last; it is in view again after its page
    base::Subscription mSelection;
};

// Also fills the status bar.
class PhoneSettingsViewController final : public SettingsViewController {
public:
    void initialize() override;
};

}  // namespace mobile
