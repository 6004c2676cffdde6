// What the small dialogs of a login share: a column of controls above Cancel and OK.
#pragma once

#include <vector>

#include "ui/controls/PopupDialogView.h"

namespace mobile {

class LoginPopup : public ui::PopupDialogView {
protected:
    LoginPopup();

    void setColumn(const std::vector<std::shared_ptr<Component>>& controls);
};

}  // namespace mobile
