// Lets the trader choose the buttons of the chart's shortcut toolbar.
#pragma once

#include "mobile/pages/TitledChildViewController.h"

namespace stage {
class List;
}

namespace mobile {

class ChartShortcutsSettingsViewController final : public TitledChildViewController {
public:
    static constexpr int MAX_SHORTCUTS_PHONE = 7, MAX_SHORTCUTS_TABLET = 9;

    ChartShortcutsSettingsViewController() : TitledChildViewController("ChartShortcuts") {}

    void initialize() override;
    void finalize() override;

private:
    void onSelectionChanged(stage::List& list);

    std::size_t mChosenCount = 0;
    base::Subscription mChange;
};

}  // namespace mobile
