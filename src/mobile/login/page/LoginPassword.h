// The password field of the login page and its "save" check box: fills in the password saved for a login name, and
// saves or deletes it after a successful login.
//
// A saved password is never left in the field when another connection is selected. It may come late, when its owner
// unlocks the key ring, but never over what the trader has typed. A login deletes it only if he has unticked the
// box.
#pragma once

#include <functional>
#include <memory>
#include <optional>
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

    // What the trader has entered. The text of a saved password is left out, as it can be read again.
    struct Entry {
        std::string text, savedFor;
        bool isTyped = false;
        std::optional<bool> saveChoice;
    };

    std::string text() const;
    void setText(std::string text);  // as if the trader had typed it

    // Call it when the connection or login name changes. `done` runs when the saved password, if any, has been
    // filled in; never if the trader types one first.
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
    static bool isSavingWanted();
    void show(std::string text, const std::string& savedFor);
    void edited();

    const std::shared_ptr<ui::IFXEditBox> mField;
    const std::shared_ptr<ui::IFXCheckBox> mSaveBox;
    SavedPasswords mSaved;
    bool mIsTyped = false;            // the field holds the trader's own text
    std::string mSavedFor;            // the connection whose saved password was filled in
    std::optional<bool> mSaveChoice;  // what the trader has made of the check box for this login name
    base::Subscription mReading, mEdit, mTick, mStoreChange;
};

}  // namespace mobile
