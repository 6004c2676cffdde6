// The sign-up form of the phone. The new account's login and password appear at its end.
#pragma once

#include <memory>
#include <string_view>

#include "mobile/screens/TitledChildView.h"

namespace mobile::phone {

class DemoRegistrationView final : public TitledChildView {
public:
    DemoRegistrationView();

private:
    std::shared_ptr<Component> makeConsent(std::string_view checkId, std::string_view labelId);
    std::shared_ptr<Component> makeNewAccount();
    std::shared_ptr<Component> makeButtons();
};

}  // namespace mobile::phone
