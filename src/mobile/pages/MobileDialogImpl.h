// Shows a dialog as a page of a navigator.
//
// While it is covered, the page is destroyed and its controller finalized. When it returns, a new page binds the
// same controller again.
#pragma once

#include "mobile/screens/DialogHost.h"
#include "stage/navigation/ViewClass.h"

namespace stage {
class ViewNavigator;
class ViewTransition;
}  // namespace stage
namespace ui {
class DialogControllerBase;
class DialogEnvironment;
}  // namespace ui

namespace mobile {

class DialogView;

class MobileDialogImpl final : public DialogHost {
public:
    using Transition = std::shared_ptr<stage::ViewTransition>;

    // With `replace` the page takes the place of the one on top.
    MobileDialogImpl(stage::ViewClass pageClass, std::shared_ptr<ui::DialogEnvironment> environment,
                     std::string_view viewId = {}, bool replace = false);

    std::shared_ptr<ui::DialogControllerBase> dialogController() const;

    // Before it is shown. The navigator must live as long as its pages.
    void setNavigator(stage::ViewNavigator* navigator) { mNavigator = navigator; }
    const Transition& openTransition() const { return mOpenTransition; }
    void setOpenTransition(Transition transition) { mOpenTransition = std::move(transition); }
    const Transition& closeTransition() const { return mCloseTransition; }
    void setCloseTransition(Transition transition) { mCloseTransition = std::move(transition); }

    void show(stage::DisplayObject* parent = nullptr) override;
    bool close() override;  // false unless its page is on top and the controller agrees
    void setBusy(bool busy) override;

    void initDialog(DialogView& page);  // for the page

protected:
    std::shared_ptr<stage::Component> component() const override;

private:
    void announceEnd();
    void finalizeView();

    const stage::ViewClass mPageClass;
    std::shared_ptr<ui::DialogEnvironment> mEnvironment;
    const std::string mViewId;
    const bool mReplace;
    stage::ViewNavigator* mNavigator = nullptr;
    Transition mOpenTransition, mCloseTransition;
    std::weak_ptr<DialogView> mPage;
    bool mClosed = false, mFinalizeScheduled = false, mEndAnnounced = false;
    base::Subscription mAdded, mRemoved;
};

}  // namespace mobile
