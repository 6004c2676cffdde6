// A dialog as a whole page: its data is the host that shows it, and Back asks that host to close.
#pragma once

#include "ui/contracts/FXDialogEvent.h"
#include "ui/controls/views/BaseView.h"

namespace mobile {

class MobileDialogImpl;

class DialogView : public ui::BaseView {
public:
    DialogView();

    virtual void detachController();  // for the host, when it has finalized this page

protected:
    virtual bool hasBackButton() const { return true; }
    virtual void initController();  // an override starts controllers of its own behind it
    virtual void onBack();
    MobileDialogImpl* dialog() const;  // null without data

private:
    bool mDetached = false;
    base::Subscription mBackClick;
};

}  // namespace mobile
