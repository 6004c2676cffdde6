// The views of the settings list. The phone's has a status bar below the list.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/lists/ListPageView.h"
#include "mobile/settings/SettingsStatusBar.h"
#include "mobile/settings/information/CategoryListItemRenderer.h"
#include "stage/layouts/VerticalLayout.h"

namespace mobile {

// A list page with arrow rows, whose list the controller finds as "listCategories". The phone's
// view derives from it and stacks the inherited list and the bar in a column without a gap.
class SettingsView : public ListPageView {
public:
    SettingsView()
        : ListPageView(config::ViewResourceId::BtnSettings, "listCategories",
                       stage::factory<CategoryListItemRenderer>()) {}
};

class PhoneSettingsView final : public SettingsView {
public:
    PhoneSettingsView() {
        auto column = std::make_shared<stage::VerticalLayout>();
        column->setGap(0);
        setLayout(std::move(column));
        statusBar->setPercentWidth(100);
        // Makes the bar available to get<SettingsStatusBar>("statusBar") in
        // PhoneSettingsViewController. The member already exists here, as member initialisers run
        // before the constructor's body.
        declareMember("statusBar", statusBar.get());
        addElement(statusBar);
    }

    const std::shared_ptr<SettingsStatusBar> statusBar = stage::make<SettingsStatusBar>();
};

}  // namespace mobile
