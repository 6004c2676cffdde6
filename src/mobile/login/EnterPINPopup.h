// The view of an EnterPINDialogController.
#pragma once

#include "mobile/login/LoginPopup.h"

namespace mobile::phone {

class EnterPINPopup final : public LoginPopup {
public:
    EnterPINPopup();
};

}  // namespace mobile::phone
