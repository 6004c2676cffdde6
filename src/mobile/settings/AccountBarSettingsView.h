// The view of AccountBarSettingsViewController.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/lists/CheckBoxItemRenderer.h"
#include "mobile/lists/ListPageView.h"

namespace mobile {

// A list page with one tick-box row per item. The controller finds the list by the id
// "listSections", so both must keep that string.
class AccountBarSettingsView final : public ListPageView {
public:
    AccountBarSettingsView()
        : ListPageView(config::ViewResourceId::LbAccountBar, "listSections",
                       stage::factory<CheckBoxItemRenderer>()) {}
};

}  // namespace mobile
