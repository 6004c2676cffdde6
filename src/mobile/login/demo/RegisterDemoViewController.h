// The sign-up for a demo account: it sends the form, shows the new login and password, and logs in with them.
//
// A layout may lack "checkMsg", "sendMSGLabel" and "buttonCancel".
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "base/Item.h"
#include "base/Subscriptions.h"
#include "mobile/login/demo/DemoRegistration.h"
#include "mobile/pages/TitledChildViewController.h"
#include "mobile/shell/ToolsExtension.h"

namespace mobile {

class LoginDialogController;

class RegisterDemoViewController final : public TitledChildViewController {
public:
    RegisterDemoViewController() : TitledChildViewController("demoRegistration") {}

    void initialize() override;
    void finalize() override;

protected:
    void back() override;
    void onBackKey() override;  // asks before it discards the form

private:
    void onClick(std::string_view buttonId, void (RegisterDemoViewController::*react)());
    void showCountries();
    void onCountryChange();
    void showConsents();
    void submit();
    void onFailed(const DemoRegistrationEvent& event);
    void onComplete(const DemoRegistrationEvent& event);
    void logIn();
    void enableForm(bool enabled);

    std::string countryField(std::string_view name) const;  // of the selected country; empty without one
    std::string textOf(std::string_view editId) const;
    bool isChecked(std::string_view checkId) const;
    void show(std::string_view id, bool visible);
    ToolsExtension::Parameters trackedForm() const;
    ToolsExtension::Parameters trackedSavePassword() const;

    std::unique_ptr<DemoRegistration> mRegistration;
    bool mComplete = false, mLeft = false;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
