// The password field of the login page and its "save" check box: fills in the password saved for a login name, and
// saves or deletes it after a successful login.
//
// A saved password is never left in the field when another connection is selected.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "mobile/login/connections/SavedPasswords.h"
#include "mobile/shell/ApplicationAccess.h"

namespace ui {
class IFXCheckBox;
class IFXEditBox;
}  // namespace ui

namespace mobile {

class LoginPassword : private ApplicationAccess {
public:
    LoginPassword(std::shared_ptr<ui::IFXEditBox> field, std::shared_ptr<ui::IFXCheckBox> saveBox);

    // What the trader sees. The text of a saved password is left out, as it can be read again.
    struct Entry {
        std::string text, savedFor;
        bool isSaved = false, saveTicked = false;
    };

    std::string text() const;
    void setText(std::string text);  // as if the trader had typed it

    // Call it when the connection or login name changes. `done` runs when the saved password, if any, has been
    // filled in.
    void restore(const std::string& connectionId, const std::string& login, std::function<void()> done);
    Entry entry() const;
    void restore(const std::string& connectionId, const std::string& login, const Entry& entry,
                 std::function<void()> done);
    void selectText();  // and focuses the field, so that typing replaces the text
    void commit(const std::string& connectionId, const std::string& login);
    void forgetAll();

    // Where the device has a key ring, and no server has forbidden it.
    static bool isSavingAllowed();
    // Once a server has forbidden saving passwords, this device saves none any more.
    static void followServer(bool savingAllowed);

private:
    static bool isSavingForbidden();
    bool maySave() const { return mSaved.isAvailable() && !isSavingForbidden(); }
    bool isSavingWanted() const;
    void show(std::string text, const std::string& savedFor);
    void edited();

    const std::shared_ptr<ui::IFXEditBox> mField;
    const std::shared_ptr<ui::IFXCheckBox> mSaveBox;
    SavedPasswords mSaved;
    bool mSavedPassword = false;  // the field holds the saved password, unedited
    std::string mSavedFor;        // the connection whose saved password was filled in
    base::Subscription mReading, mEdit, mTick, mStoreChange;
};

}  // namespace mobile
