// Ties a popup to the control that opens it. The popup closes at a press outside of both, when the window is
// resized and when the control leaves the display.
#pragma once

#include <functional>
#include <memory>

#include "base/Subscriptions.h"

namespace stage {

class Component;
struct PointerEvent;

class DropDownController {
public:
    // `Open` creates and shows the popup. `closed` runs once after the popup was removed, whoever removed it.
    using Open = std::function<std::shared_ptr<Component>()>;
    DropDownController(Component& opener, Open open, std::function<void()> closed);
    ~DropDownController();  // removes an open popup without calling `closed`

    bool isOpen() const { return mPopup != nullptr; }
    void openDropDown();
    void closeDropDown();
    void toggleDropDown() { isOpen() ? closeDropDown() : openDropDown(); }

private:
    void pressed(const PointerEvent& event);
    void removePopup();

    Component& mOpener;
    const Open mOpen;
    const std::function<void()> mClosed;
    std::shared_ptr<Component> mPopup;
    base::Subscriptions mWhileOpen;
};

}  // namespace stage
