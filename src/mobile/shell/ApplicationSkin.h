// The outermost frame of the application: the pages, the tablet's status bar, the account menu that pushes them
// aside, and a shade over all of them while a dialog is open.
//
// The menu follows a drag that starts at the top of the screen; a flick or half the distance opens it.
#pragma once

#include <chrono>
#include <memory>
#include <optional>

#include "stage/Skin.h"

namespace stage {
class Animation;
class ViewNavigator;
struct PointerEvent;
}  // namespace stage

namespace mobile {

class MobileApplicationBase;

class ApplicationSkin final : public stage::Skin {
public:
    ApplicationSkin();
    ~ApplicationSkin() override;

    static constexpr std::chrono::milliseconds SWIPE_TIMEOUT{300};  // the longest flick

    // How far the pages are pushed aside; limited to the menu's width.
    double leftMenuPosition() const { return mMenuPosition; }
    void setLeftMenuPosition(double position);

protected:
    void createChildren() override;
    void measure() override;
    void commitState() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    struct Press {
        double x;
        bool menuWasOpen;
        bool dragging = false;
        std::chrono::milliseconds dragStart{0};
    };
    struct Distances {
        double header;  // the height of the strip in which a press can drag the menu open
        double drag;    // the distance from which a press counts as a drag
    };
    static Distances distances();

    MobileApplicationBase& application() const;
    double menuWidth() const;
    double statusBarHeight() const;
    void openMenu(bool animate);
    void closeMenu();
    void removeMenu();
    void slideMenu(double to);
    void cachePictures(bool cached);

    void press(stage::PointerEvent& event);
    void move(stage::PointerEvent& event);
    void release(stage::PointerEvent& event);
    void tap(stage::PointerEvent& event);

    const Distances mDistances = distances();
    std::shared_ptr<stage::ViewNavigator> mNavigator;
    std::shared_ptr<stage::DisplayObject> mShade;
    std::shared_ptr<Component> mStatusBar;  // null on a phone
    std::shared_ptr<Component> mMenu;
    std::unique_ptr<stage::Animation> mSlide;
    base::Subscription mBack;  // while the menu is open
    double mMenuPosition = 0;
    bool mClosing = false;
    std::optional<Press> mPress;
};

}  // namespace mobile
