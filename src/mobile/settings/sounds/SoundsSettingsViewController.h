// Lets the trader switch sounds on and off, as a whole and for each kind of event. Changes take effect at once.
#pragma once

#include "base/Item.h"
#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class SoundsSettingsView;

class SoundsSettingsViewController final : public TitledChildViewController {
public:
    SoundsSettingsViewController() : TitledChildViewController("soundsPage") {}

    void initialize() override;
    void finalize() override;

private:
    SoundsSettingsView& page() const;
    void onSwitch();
    void toggle(const base::ItemRef& sound);

    base::Subscriptions mControls;
};

}  // namespace mobile
