// The view of an IdleLogoutWarningController.
#pragma once

#include "stage/controls/Button.h"
#include "stage/text/Label.h"
#include "ui/controls/views/IKeyboardPopup.h"
#include "ui/controls/views/TradingDialogView.h"

namespace mobile {

class IdleLogoutWarningView final : public ui::TradingDialogView, public ui::IKeyboardPopup {
public:
    IdleLogoutWarningView();

    // OK is the one button here, so it also serves as the refusal.
    stage::Button* refusalButton() const override { return mOK.get(); }

protected:
    void commitProperties() override;

private:
    // Kept for commitProperties(), which sets its width.
    const std::shared_ptr<stage::Label> mMessage;
    // Kept because refusalButton() hands out its bare pointer.
    const std::shared_ptr<stage::Button> mOK;
};

}  // namespace mobile
