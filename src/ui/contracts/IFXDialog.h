// A dialog as its controller sees it: controls by id, a title, and a view that can be shown and closed.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "ui/contracts/FXDialogEvent.h"

namespace stage {
class DisplayObject;
}

namespace ui {

class IFXControl;

class IFXDialog : public base::EventDispatcher {
public:
    virtual std::shared_ptr<IFXControl> getControl(std::string_view id) = 0;       // null if the view has none
    virtual const std::vector<std::shared_ptr<IFXControl>>& controls() const = 0;  // those asked for so far

    virtual bool close() = 0;  // false if the view stays open
    virtual void show(stage::DisplayObject* parent = nullptr) = 0;
    // Shows or hides the group with its children; a hidden one takes no room.
    virtual void showGroup(std::string_view groupId, bool visible) = 0;
    virtual std::shared_ptr<stage::DisplayObject> view() const = 0;

    virtual std::string title() const = 0;
    virtual void setTitle(std::string title) = 0;
    virtual bool isBusy() const = 0;
    virtual void setBusy(bool busy) = 0;
};

}  // namespace ui
