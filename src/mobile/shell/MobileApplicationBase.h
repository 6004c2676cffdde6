// The view that contains all pages of the application, and the account menu that slides in from the left.
#pragma once

#include "stage/SkinnableComponent.h"
#include "stage/navigation/ViewNavigator.h"
#include "stage/styles/Factory.h"

namespace ui {
class StatusBar;
}

namespace mobile {

// The states of its skin.
struct ApplicationState {
    static constexpr std::string_view Normal = "normal", Disabled = "disabled", LeftMenuOpened = "leftMenuOpen";
};

class MobileApplicationBase : public stage::SkinnableComponent {
public:
    MobileApplicationBase();

    stage::ViewNavigator& navigator() const { return *mNavigator; }  // once it is on the stage
    static bool hasStatusBar();
    ui::StatusBar* statusBar() const;  // null on a phone

    // Without a factory there is no menu. The main screen sets one while it is shown.
    using MenuFactory = std::function<std::shared_ptr<Component>()>;
    const MenuFactory& leftMenuFactory() const { return mLeftMenuFactory; }
    void setLeftMenuFactory(MenuFactory factory) { mLeftMenuFactory = std::move(factory); }
    void openLeftMenu();
    void closeLeftMenu();
    bool isLeftMenuOpened() const { return mLeftMenuOpened; }

    bool isAnimationEnabled() const { return mAnimationEnabled; }  // whether the menu slides or jumps
    void setAnimationEnabled(bool enabled) { mAnimationEnabled = enabled; }

protected:
    std::string skinState() const override;

    stage::SkinPart<stage::ViewNavigator> mNavigator{*this, "navigator", stage::Required};
    stage::SkinPart<stage::Component> mStatusBar{*this, "statusBar", stage::Optional};

private:
    MenuFactory mLeftMenuFactory;
    bool mLeftMenuOpened = false, mAnimationEnabled = true;
};

}  // namespace mobile
