// The views of an EnterPINDialogController.
#pragma once

#include "mobile/login/attempt/LoginPopup.h"

namespace mobile {

namespace phone {
struct EnterPINPopup : LoginPopup {
    EnterPINPopup();
};
}  // namespace phone

namespace tablet {
struct EnterPINPopup final : phone::EnterPINPopup {
    EnterPINPopup();  // the same, in a fixed size
};
}  // namespace tablet

}  // namespace mobile
