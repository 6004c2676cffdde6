// Ties a popup to the control that opens it: a press outside of both closes it, and so does a new size of the
// window.
#pragma once

#include <functional>
#include <memory>

#include "base/Subscription.h"

namespace stage {
class Component;
}

namespace ui {

class DropDownController {
public:
    // `Open` creates and positions the popup; the second callback runs once when the popup has closed.
    using Open = std::function<std::shared_ptr<stage::Component>()>;
    DropDownController(stage::Component& opener, Open open, std::function<void()> closed);
    ~DropDownController();

    bool isOpen() const { return mPopup != nullptr; }
    void openDropDown();
    void closeDropDown();

private:
    stage::Component& mOpener;
    const Open mOpen;
    const std::function<void()> mClosed;
    std::shared_ptr<stage::Component> mPopup;
    base::Subscription mRemoved, mPress, mResize;
};

}  // namespace ui
