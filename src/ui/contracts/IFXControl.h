// A control of a dialog as the dialog's controller sees it, independent of the component that draws it.
#pragma once

#include <string>

namespace base {
class EventDispatcher;
}

namespace ui {

class IFXControl {
public:
    virtual ~IFXControl() = default;

    virtual const std::string& id() const = 0;  // under which its dialog finds it
    virtual bool enabled() const = 0;
    virtual void setEnabled(bool enabled) = 0;
    virtual bool visible() const = 0;
    virtual void setVisible(bool visible) = 0;
    virtual bool isFocused() const = 0;
    virtual void setFocus() = 0;

    // The source of its events, such as a button's "click" or a field's "change".
    virtual base::EventDispatcher& events() = 0;
};

}  // namespace ui
