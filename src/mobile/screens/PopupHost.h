// Shows a dialog over the application: what message boxes (TradingDialogImpl) and popups (PopupDialogImpl) share.
//
// It serves one showing. Nothing is shown while a native page covers the application: it would lie underneath.
#pragma once

#include "mobile/screens/DialogHost.h"

namespace stage {
class PopupManager;
}

namespace mobile {

class OpenDialogs;

class PopupHost : public DialogHost {
public:
    void show(stage::DisplayObject* parent = nullptr) override;  // none: over the application's view
    bool close() override;

protected:
    explicit PopupHost(std::shared_ptr<stage::Component> view) : mView(std::move(view)) {}

    std::shared_ptr<stage::Component> component() const override { return mView; }
    virtual OpenDialogs& openDialogs() const = 0;  // of its kind
    virtual bool isModal() const { return true; }
    virtual void viewInitialized() {}  // after its controller
    virtual void shown() {}
    virtual void place() = 0;  // at its opening and whenever the screen changes

private:
    void viewRemoved();

    std::shared_ptr<stage::Component> mView;
    base::Subscription mInitialize, mRemoved, mResize;
};

}  // namespace mobile
