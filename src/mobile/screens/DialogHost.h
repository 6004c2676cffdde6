// What all hosts of dialogs share: they find controls and groups among the members that a view declares.
//
// The controller owns the host, never the reverse. The navigator or popup list that shows the view keeps both
// alive.
#pragma once

#include "ui/dialogs/FXDialogBase.h"

namespace stage {
class Component;
}

namespace mobile {

class DialogHost : public ui::FXDialogBase, public std::enable_shared_from_this<DialogHost> {
public:
    // The controller is kept alive from `show` until the view is removed.
    void setController(std::weak_ptr<void> controller) { mController = std::move(controller); }

    std::shared_ptr<stage::DisplayObject> view() const override;
    void showGroup(std::string_view groupId, bool visible) override;

protected:
    virtual std::shared_ptr<stage::Component> component() const = 0;  // null while there is no view
    std::shared_ptr<ui::IFXControl> createControl(std::string_view id) override;
    std::shared_ptr<void> controller() const { return mController.lock(); }

private:
    std::weak_ptr<void> mController;
};

}  // namespace mobile
