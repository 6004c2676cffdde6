/*
 * Keeps the password field, the save box and the stored passwords in step. mIsTyped protects the
 * trader's own text from a late answer, mSavedFor names the connection that a filled-in password
 * came from, and mSaveChoice holds a choice made for the current login name. restore() sets all
 * three anew when connection or name changes, and commit() saves, keeps or deletes the password.
 */
#include "mobile/login/page/LoginPassword.h"

#include "base/LocalizedText.h"
#include "base/Utf8.h"
#include "base/ports/SecretStore.h"
#include "config/ApplicationFeature.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXEditBox.h"

namespace mobile {

using config::OptionId;
using config::Options;
using config::ViewResourceId;

LoginPassword::LoginPassword(std::shared_ptr<ui::IFXEditBox> field, std::shared_ptr<ui::IFXCheckBox> saveBox)
    : mField(std::move(field)),
      mSaveBox(std::move(saveBox)),
      mSaved(ports().secrets),
      mEdit(mField->events().subscribe(stage::change, [this](base::Event&) { edited(); })) {
    mSaveBox->setVisible(isSavingAllowed());
    mSaveBox->setChecked(isSavingWanted());
    mTick = mSaveBox->events().subscribe(stage::change, [this](base::Event&) {
        mSaveChoice = mSaveBox->checked();
        Options::setValue(OptionId::SavePassword, mSaveBox->checked() ? 1 : 0);
        mField->setFocus();  // Enter logs in
        const auto end = base::characterCount(mField->text());
        mField->setSelection(end, end);
    });
    mStoreChange = ports().secrets.subscribe(base::secretStoreChange,
                                             [this](auto&) { mSaveBox->setVisible(isSavingAllowed()); });
}

bool LoginPassword::isSavingForbidden() {
    return Options::getInt(OptionId::SavePasswordEnabled) == 0 ||
           application().isFeatureDisabled(config::ApplicationFeature::SavePassword);
}

bool LoginPassword::isSavingAllowed() { return ports().secrets.available() && !isSavingForbidden(); }

bool LoginPassword::isSavingWanted() {
    return !isSavingForbidden() && Options::getInt(OptionId::SavePassword) != 0;
}

// Only ever writes 0: a later server that allows saving does not lift the ban.
void LoginPassword::followServer(bool savingAllowed) {
    if (!savingAllowed) Options::setValue(OptionId::SavePasswordEnabled, 0);
}

// ---- the field

std::string LoginPassword::text() const { return mField->text(); }

// Ending the reading keeps the store from replacing this text. show() resets mIsTyped, so it is
// set afterwards; an empty text does not count as typed.
void LoginPassword::setText(std::string text) {
    mReading.end();
    const bool isTyped = !text.empty();
    show(std::move(text), {});
    mIsTyped = isTyped;
}

void LoginPassword::show(std::string text, const std::string& savedFor) {
    mField->setText(std::move(text));
    // Written after the field, so the state is right even if setting the text has led to edited().
    mSavedFor = savedFor;
    mIsTyped = false;
}

// mSavedFor survives an edit, as part of the saved password may still be in the field. An emptied
// field still counts as typed.
void LoginPassword::edited() {
    mReading.end();
    mIsTyped = true;
    if (mField->text().empty()) mSavedFor.clear();
}

void LoginPassword::restore(const std::string& connectionId, const std::string& login, std::function<void()> done) {
    mReading.end();
    // Decides whether typed text may stay. A password filled in for connection A and then edited
    // counts as typed, yet it is cleared when B is selected, because mSavedFor is still A.
    const bool isSaved = !isSavingForbidden() && mSaved.contains(connectionId, login);
    // At once, before the store answers: a quick tap must not send it elsewhere.
    if (!mIsTyped || isSaved || (!mSavedFor.empty() && mSavedFor != connectionId)) show({}, {});
    mSaveChoice.reset();
    mSaveBox->setChecked(isSaved || isSavingWanted());
    if (isSavingForbidden()) return done();
    mReading = mSaved.read(connectionId, login, [this, connectionId, done = std::move(done)](const auto& password) {
        if (!password.empty() && !mIsTyped) {
            show(password, connectionId);
            // The trader may have used the box while the store was waiting; his choice beats the
            // tick that a saved password brings.
            mSaveBox->setChecked(mSaveChoice.value_or(true));
        }
        done();
    });
}

LoginPassword::Entry LoginPassword::entry() const {
    return {mIsTyped ? mField->text() : "", mSavedFor, mIsTyped, mSaveChoice};
}

void LoginPassword::restore(const std::string& connectionId, const std::string& login, const Entry& entry,
                            std::function<void()> done) {
    // Resets the state that the entry then overrides. For typed text setText() ends the reading,
    // so done is called here, and mSavedFor is put back because show() has cleared it.
    restore(connectionId, login, done);
    if (entry.isTyped) {
        setText(entry.text);
        mSavedFor = entry.savedFor;
        done();
    }
    mSaveChoice = entry.saveChoice;
    if (mSaveChoice) mSaveBox->setChecked(*mSaveChoice);
}

void LoginPassword::selectText() {
    mField->setFocus();
    mField->setSelection(0, base::characterCount(mField->text()));
}

// ---- the store

void LoginPassword::commit(const std::string& connectionId, const std::string& login) {
    if (Options::getInt(OptionId::SavePasswordEnabled) == 0) {
        mSaved.clearAll();
        Options::setValue(OptionId::SavePassword, 0);
        // The box is still visible if the ban came after the page was built; only then is the
        // trader told.
        if (mSaveBox->visible()) {
            MobileAlertFactory::show(base::localizedText(ViewResourceId::MsgSavePasswordDisabled),
                                     {.titleId = ViewResourceId::ApplicationTitle});
        }
        return;
    }
    const bool save = mSaveBox->checked() && maySave();
    Options::setValue(OptionId::SavePassword, save ? 1 : 0);
    // An unticked box alone deletes nothing: mSaveChoice has to hold false, and without a value it
    // does not equal false.
    if (save && !mField->text().empty())
        mSaved.save(connectionId, login, mField->text());
    else if (mSaveChoice == false)
        mSaved.clear(connectionId, login);
}

void LoginPassword::forgetAll() {
    mSaved.clearAll();
    // Also ends a pending reading, which could otherwise bring a deleted password back into the
    // field.
    setText({});
}

}  // namespace mobile
