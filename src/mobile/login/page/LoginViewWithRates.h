// The login pages: on the phone each caption is beside its field, on the tablet above it.
#pragma once

#include "mobile/login/page/LoginView.h"

namespace mobile {

namespace phone {
struct LoginViewWithRates final : LoginView {
    LoginViewWithRates();
};
}  // namespace phone

namespace tablet {
struct LoginViewWithRates final : LoginView {
    LoginViewWithRates();
};
}  // namespace tablet

}  // namespace mobile
