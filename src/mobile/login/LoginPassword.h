// The password field of the login page with the box beside it: fills in what was saved for a login name, and keeps
// or forgets what stands there once it has proved right.
//
// A password that came from the device's store never stands there for another connection.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "mobile/login/SavedPasswords.h"

namespace ui {
class IFXCheckBox;
class IFXEditBox;
}  // namespace ui

namespace mobile {

class LoginPassword {
public:
    LoginPassword(std::shared_ptr<ui::IFXEditBox> field, std::shared_ptr<ui::IFXCheckBox> saveBox);

    std::string text() const;
    void setText(std::string text);  // as if the trader had typed it

    // For another connection or login name; `done` comes when what was saved stands in the field, if anything was.
    void restore(const std::string& connectionId, const std::string& login, std::function<void()> done);
    void commit(const std::string& connectionId, const std::string& login);
    void forgetAll();

    // Once a server has forbidden to save passwords, this device saves none any more.
    static void followServer(bool savingAllowed);

private:
    bool isSavingAllowed() const;
    bool isSavingWanted() const;
    void show(std::string text, const std::string& savedFor);
    void edited();

    const std::shared_ptr<ui::IFXEditBox> mField;
    const std::shared_ptr<ui::IFXCheckBox> mSaveBox;
    SavedPasswords mSaved;
    bool mSavedPassword = false;  // the field shows what was saved, as it was saved
    std::string mSavedFor;        // the connection whose saved password the text began as
    base::Subscription mReading, mEdit, mTick;
};

}  // namespace mobile
