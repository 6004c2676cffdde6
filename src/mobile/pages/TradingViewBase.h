// A page whose data is its controller. It drives that controller's life cycle.
#pragma once

#include "ui/controls/views/BaseView.h"

namespace mobile {

class ViewControllerBase;

class TradingViewBase : public ui::BaseView {
public:
    TradingViewBase();

    ViewControllerBase* controller() const { return mController.get(); }  // null before the first display

    // The page that contains this view has been activated, or is about to be removed.
    void onOwnerActivate();
    void onOwnerRemoving();

protected:
    // By default the device's back key does nothing on a page.
    virtual void onBackKey(base::Event& event) { event.preventDefault(); }
    virtual void onInitialize();  // an override calls this first, then adds its late children
    virtual void finalizeView();  // an override releases what it holds, then calls it
    void notifyStyleChangeInChildren(std::string_view, bool) override {}  // its controls keep their styles

private:
    void start();

    std::shared_ptr<ViewControllerBase> mController;
    bool mFinalizeScheduled = false, mFinalized = false;
};

}  // namespace mobile
