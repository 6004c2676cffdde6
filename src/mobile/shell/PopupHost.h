// The base of the hosts that show a dialog over the application: message boxes (TradingDialogImpl) and popups
// (PopupDialogImpl).
//
// A host is shown once only. Nothing is shown while a native web page covers the application, because it would be
// hidden.
#pragma once

#include "mobile/screens/DialogHost.h"
#include "mobile/shell/PopupVeil.h"

namespace stage {
class PopupManager;
class TextInput;
}  // namespace stage

namespace mobile {

class OpenDialogs;

class PopupHost : public DialogHost {
public:
    // Without a parent it is shown over the application's view.
    void show(stage::DisplayObject* parent = nullptr) override;
    bool close() override;
    // Not by a tap of the trader, who must see it before he can answer. Call it before `show`.
    void setOpensByItself() { mOpensByItself = true; }

protected:
    explicit PopupHost(std::shared_ptr<stage::Component> view) : mView(std::move(view)) {}

    std::shared_ptr<stage::Component> component() const override { return mView; }
    virtual OpenDialogs& openDialogs() const = 0;  // the open dialogs of this host's kind
    virtual bool isModal() const { return true; }
    virtual void viewInitialized() {}  // called after the controller was initialized
    virtual void shown() {}

private:
    void viewRemoved();

    std::shared_ptr<stage::Component> mView;
    bool mOpensByItself = false;
    std::weak_ptr<stage::TextInput> mFocusBefore;
    PopupVeil mVeil;  // over the popup beneath
    base::Subscription mInitialize, mRemoved, mBack;
};

}  // namespace mobile
