// The view of SoundsSettingsViewController: the master switch above the list of sounds.
#pragma once

#include "mobile/pages/TitledChildView.h"
#include "stage/controls/List.h"
#include "stage/controls/ToggleSwitch.h"

namespace mobile {

class SoundsSettingsView final : public TitledChildView {
public:
    SoundsSettingsView();

    const std::shared_ptr<stage::ToggleSwitch> enabledSwitch = stage::make<stage::ToggleSwitch>();
    const std::shared_ptr<stage::List> listSounds = stage::make<stage::List>();
};

}  // namespace mobile
