// A dialog as a whole page: its data is the host that shows it, and Back asks that host to close.
#pragma once

#include "ui/contracts/FXDialogEvent.h"
#include "ui/controls/views/BaseView.h"

namespace mobile {

class MobileDialogImpl;

class DialogView : public ui::BaseView {
public:
    DialogView();

    virtual void detachController();  // called by the host after it has finalized this page

protected:
    virtual bool hasBackButton() const { return true; }
    virtual void initController();  // an override calls this first, then starts its own controllers
    virtual void onBack();
    virtual bool discardsOnBack() const { return true; }  // what was typed
    MobileDialogImpl* dialog() const;                     // null without data

private:
    bool mDetached = false;
    base::Subscription mBackClick;
};

}  // namespace mobile
