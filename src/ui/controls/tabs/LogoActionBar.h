// An action bar that can carry the application's logo.
#pragma once

#include "stage/Skin.h"
#include "stage/controls/ActionBar.h"

namespace ui {

// Keeps the title and the logo's visibility and has the skin update its properties and display
// after either is set. Without a skin the values are just stored, so both can be set before there
// is one.
class LogoActionBar final : public stage::ActionBar {
public:
    LogoActionBar() { addStyleType("LogoActionBar"); }

    void setTitle(std::string title) override {
        ActionBar::setTitle(std::move(title));
        askSkin();
    }
    bool isLogoVisible() const { return mLogoVisible; }
    void setLogoVisible(bool visible) {
        mLogoVisible = visible;
        askSkin();
    }

private:
    void askSkin() {
        if (!skin()) return;
        skin()->invalidateProperties();
        skin()->invalidateDisplay();
    }

    bool mLogoVisible = true;
};

}  // namespace ui
