// Shows a small dialog, centred over the application.
#pragma once

#include "mobile/shell/PopupHost.h"
#include "ui/controls/views/PopupDialogView.h"

namespace mobile {

class PopupDialogImpl final : public PopupHost {
public:
    explicit PopupDialogImpl(std::shared_ptr<ui::PopupDialogView> view) : PopupHost(view), mDialogView(*view) {}

    static void closeAll();
    static bool hasOpen();

    void setPermanent() { mPermanent = true; }  // `closeAll` then leaves it open; call it before `show`

    std::string title() const override { return mDialogView.title(); }
    void setTitle(std::string title) override { mDialogView.setTitle(std::move(title)); }
    void setBusy(bool busy) override;

protected:
    OpenDialogs& openDialogs() const override;
    bool isModal() const override { return mDialogView.isModal(); }
    void viewInitialized() override { mDialogView.onControllerInitialized(); }

private:
    ui::PopupDialogView& mDialogView;
    bool mPermanent = false;
};

}  // namespace mobile
