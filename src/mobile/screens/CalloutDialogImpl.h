// Shows a dialog in a callout that the caller has opened: the dialog's controls are the callout's members.
#pragma once

#include "mobile/screens/DialogHost.h"

namespace mobile {

class CalloutDialogImpl final : public DialogHost {
public:
    // The callout keeps host and controller alive, and closes the dialog when it leaves the display.
    void show(stage::DisplayObject* callout) override;
    bool close() override;  // finalizes the controller, once; the callout stays open

protected:
    std::shared_ptr<stage::Component> component() const override { return mCallout.lock(); }

private:
    std::weak_ptr<stage::Component> mCallout;
    bool mShown = false;
};

}  // namespace mobile
