// The base of every screen's controller.
//
// The view factory creates it. Its view binds it and calls `initialize`, `onInitializeComplete` and `loadSettings`;
// when the view is removed from the display it calls `saveSettings` and `finalize`. A screen that returns repeats
// this with the same controller, so `finalize` must undo whatever `initialize` starts. Sub-controllers registered
// in `initialize` live until `finalize`, and are paused while the application is in the background or the account
// menu covers the screen.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Subscriptions.h"
#include "mobile/screens/IFXMobileController.h"
#include "mobile/screens/IFXViewController.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/contracts/IFXDialogController.h"

namespace base {
class Map;
}
namespace model {
class FXDataModel;
}
namespace net {
class ICommandFactory;
class ITradingSession;
}  // namespace net
namespace stage {
class Button;
class CheckBox;
class Component;
class ViewNavigator;
class ViewTransition;
}  // namespace stage
namespace ui {
class DialogEnvironment;
}

namespace mobile {

class TradingViewBase;

class ViewControllerBase : public ui::IFXDialogController,
                           public virtual IFXViewController,
                           public std::enable_shared_from_this<ViewControllerBase>,
                           protected ApplicationAccess {
public:
    using Transition = std::shared_ptr<stage::ViewTransition>;

    explicit ViewControllerBase(std::string_view viewId = {});
    ~ViewControllerBase() override;

    const std::shared_ptr<ui::DialogEnvironment>& environment() const { return mEnvironment; }
    void setEnvironment(std::shared_ptr<ui::DialogEnvironment> environment) {
        mEnvironment = std::move(environment);
    }

    void cancel() override { popView(); }
    std::optional<ui::FXDialogResult> result() const override { return mResult; }
    void setResult(ui::FXDialogResult result) { mResult = result; }
    std::shared_ptr<ui::IFXDialog> dialog() const override { return mDialog; }

    // For a controller shown in a popup: it is initialized and finalized when that component is added and removed.
    void bindDialog(stage::Component& component, std::shared_ptr<ui::IFXDialog> dialog);
    virtual void bindView(stage::Component& component);
    bool belongsToView(const stage::Component& component) const { return view() == &component; }

    void initialize() override;           // an override calls it first
    virtual void onInitializeComplete();  // initializes the sub-controllers
    virtual void loadSettings() {}        // reads what the screen stored in its viewData
    virtual void saveSettings() {}
    void activate() override;
    void deactivate() override;
    void finalize() override;  // an override calls it last

    // Closes this screen and returns to the previous one.
    void popView(Transition transition = {});

    void onOwnerActivate() { activateView(); }
    virtual void onRemoving() {}  // another page is about to replace it

    stage::Component* view() const { return mView.lock().get(); }  // null while unbound
    const std::string& viewId() const { return mViewId; }
    base::Map& viewData() const;  // kept under the view id as long as the application runs
    bool isBusy() const;
    void setBusy(bool busy);
    bool isActive() const;  // whether it is the page on top
    std::string title() const;
    void setTitle(std::string title);
    void setDestructionPolicy(std::string policy);
    void setNavigationContent(std::vector<std::shared_ptr<stage::Component>> components);
    stage::ViewNavigator* navigator() const;

protected:
    void registerController(std::shared_ptr<IFXMobileController> controller);
    void unregisterController(const IFXMobileController& controller);

    // Only while a session is bound.
    net::ITradingSession& session() const;
    virtual model::FXDataModel& dataModel() const;  // the screens before login have their own
    net::ICommandFactory& commandFactory() const;

    // The view's declared member with that id and type, or null.
    template <class T>
    T* get(std::string_view id) const {
        return dynamic_cast<T*>(member(id));
    }
    void enableControls(const std::vector<std::string_view>& ids, bool enabled);

    virtual void activateView() {}  // called when the screen is shown, after any transition

private:
    stage::Component* member(std::string_view id) const;
    TradingViewBase* screenView() const;
    void followApplication(stage::Component& component);
    void forEachViewInside(void (TradingViewBase::*call)()) const;

    const std::string mViewId;
    std::shared_ptr<ui::DialogEnvironment> mEnvironment;
    std::shared_ptr<ui::IFXDialog> mDialog;
    std::optional<ui::FXDialogResult> mResult = ui::FXDialogResult::OK;
    std::weak_ptr<stage::Component> mView;
    std::vector<std::shared_ptr<IFXMobileController>> mControllers;
    bool mActivated = true;
    base::Subscription mCommands, mStart, mEnd;
    base::Subscriptions mViewEvents;
};

}  // namespace mobile
