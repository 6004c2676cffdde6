// The navigator of the application's pages: its action bar carries the logo on those that want it.
#pragma once

#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/tabs/LogoActionBar.h"
#include "ui/controls/views/BaseView.h"

namespace ui {

class EntViewNavigator : public stage::ViewNavigator {
public:
    EntViewNavigator() { addStyleType("EntViewNavigator"); }

protected:
    void updateControlsForView(stage::View* view) override {
        ViewNavigator::updateControlsForView(view);
        auto* bar = dynamic_cast<LogoActionBar*>(actionBar());
        const auto* page = dynamic_cast<BaseView*>(view);
        if (bar && page) bar->setLogoVisible(page->isLogoVisible());
    }
};

}  // namespace ui
