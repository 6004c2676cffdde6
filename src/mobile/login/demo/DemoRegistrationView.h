// The sign-up form. The new account's login and password appear at its end.
#pragma once

#include <memory>
#include <string_view>

#include "mobile/pages/TitledChildView.h"

namespace mobile {

class FormColumn;

class DemoRegistrationViewBase : public TitledChildView {
protected:
    std::shared_ptr<FormColumn> addForm(bool withSmsConsent);

private:
    std::shared_ptr<Component> makeConsent(std::string_view checkId, std::string_view labelId);
    std::shared_ptr<Component> makeNewAccount();
};

namespace phone {
struct DemoRegistrationView final : DemoRegistrationViewBase {
    DemoRegistrationView();  // the buttons are in a bar at the bottom
};
}  // namespace phone

namespace tablet {
struct DemoRegistrationView final : DemoRegistrationViewBase {
    DemoRegistrationView();  // the buttons are part of the form; no Cancel and no SMS consent
};
}  // namespace tablet

}  // namespace mobile
