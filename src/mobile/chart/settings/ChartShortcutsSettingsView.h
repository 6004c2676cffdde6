// The view of ChartShortcutsSettingsViewController.
#pragma once

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/pages/TitledChildView.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

// A titled page with one checked list over its whole area. The list starts without rows; the
// controller finds it by the id "listShortcuts" and fills it, so both must use the same id.
class ChartShortcutsSettingsView final : public TitledChildView {
public:
    ChartShortcutsSettingsView() {
        setTitle(base::localizedText(config::ViewResourceId::LbChartShortcuts));
        const auto list = makeMember<ui::CheckedList>("listShortcuts");
        list->setUseVirtualLayout(false);  // sections are lower than other rows
        list->setPercentWidth(100);
        list->setPercentHeight(100);
        addElement(list);
    }
};

}  // namespace mobile
