// The login page: the trader picks a connection, types name and password, and logs in. A failure is shown as a
// message, and the page can be used again.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/Item.h"
#include "base/Subscriptions.h"
#include "mobile/login/attempt/LoginAttempt.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class LoginPassword;

class LoginDialogController final : public ui::DialogControllerBase,
                                    public ILoginObserver,
                                    private ApplicationAccess {
public:
    static constexpr base::EventType<base::Event> LOGIN_START{"loginStart"};  // raised on the application

    LoginDialogController();
    ~LoginDialogController() override;

    // What the fields show at first, and the trading session that is chosen without asking. Without any of the
    // first three, the page shows what the trader left in the last one.
    std::optional<std::string> defaultLogin, defaultPassword, defaultConnection;
    std::string defaultDB;
    bool autoLogin = false;  // logs in without a tap if the connection is known and there is a password

    void forceLogin();  // like `autoLogin`, for a page that may be shown already
    bool isLoggingIn() const {
        return mAttempt || (autoLogin && !mConnectionCombo);
    }  // or about to, once it is shown

protected:
    void initialize() override;
    void createControllers() override;
    void finalize() override;
    void onOK() override;
    void onCancel() override { onLoginFailed({}); }  // cancels the login; the page stays

private:
    void onButton(std::string_view id, std::function<void()> pressed);
    void onSignUpClick();

    void fillIn();
    bool fillInAgain();
    void keepEntries() const;
    base::ItemRef findConnection(std::string_view id) const;
    base::ItemRef selectedConnection() const;
    void setupSelectedConnection();
    void onConnectionChange();
    void onLoginChange();
    void onClearLogins();
    void restorePassword(std::function<void()> done = {});
    void tryAutoLogin();
    void updateLoginButton();

    void enableControls(bool enabled);
    void focusField();  // once nothing covers the page
    void focusSoon();
    void showProgress(bool visible);
    void setStatus(const std::string& textId);
    void onLoginProgress(const std::string& textId) override { setStatus(textId); }
    void onLoginProgressChange(int done, int total) override;
    void onLoginFailed(const Failure& failure) override;
    void onLoginSucceeded(const LoggedInSession& login) override;

    std::shared_ptr<ui::IFXComboBox> mConnectionCombo, mLoginEdit;
    std::unique_ptr<LoginPassword> mPassword;
    std::shared_ptr<LoginAttempt> mAttempt;  // while one runs
    base::Subscriptions mListeners;
    base::Subscription mFocusing;
};

}  // namespace mobile
