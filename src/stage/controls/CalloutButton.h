// A button that opens a new callout at each tap, and closes it at the next one.
//
//     button->setDropDown<FilterCallout>();
#pragma once

#include <functional>

#include "stage/controls/Button.h"
#include "stage/controls/Callout.h"
#include "stage/controls/DropDownController.h"

namespace stage {

class CalloutButton : public Button {
public:
    CalloutButton();

    void setDropDown(std::function<std::shared_ptr<Callout>()> factory) { mFactory = std::move(factory); }
    template <class C>
    void setDropDown() {
        setDropDown([] { return make<C>(); });
    }

    // Set from before "dropDownOpen" until after "dropDownClose".
    const std::shared_ptr<Callout>& callout() const { return mCallout; }
    void openDropDown();
    void closeDropDown() { mDropDown.closeDropDown(); }

private:
    std::shared_ptr<Callout> openCallout();
    void calloutClosed();

    std::function<std::shared_ptr<Callout>()> mFactory;
    std::shared_ptr<Callout> mCallout;
    DropDownController mDropDown;
};

// On the button: its callout is on the display; it has been removed.
inline constexpr base::EventType<base::Event> dropDownOpen{"dropDownOpen"}, dropDownClose{"dropDownClose"};

}  // namespace stage
