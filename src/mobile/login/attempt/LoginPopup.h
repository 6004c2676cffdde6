// What the small dialogs of a login share: Cancel and OK.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/screens/ColumnPopup.h"
#include "ui/contracts/ControlId.h"

namespace mobile {

class LoginPopup : public ColumnPopup {
protected:
    LoginPopup() {
        setButtons({{ui::ControlId::CancelButton, config::ViewResourceId::BtnCancel},
                    {ui::ControlId::OKButton, config::ViewResourceId::BtnOK}});
    }
};

}  // namespace mobile
