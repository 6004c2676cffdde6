// A dialog page inside a popup of the tablet. It has no buttons of its own: Back applies the edits and closes it.
#pragma once

#include "mobile/pages/DialogView.h"
#include "mobile/pages/MobileDialogImpl.h"

namespace mobile {

class DialogPageView : public DialogView {
public:
    DialogPageView() {
        addStyleType("DialogPageView");
        setLogoVisible(false);
        setActionBarVisible(true);
    }

protected:
    bool discardsOnBack() const override { return false; }
    void onBack() override {
        if (auto* host = dialog()) host->dispatchDialogEvent(ui::FXDialogEvent::APPLY);
    }
};

}  // namespace mobile
