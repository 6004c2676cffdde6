/*
 * Holds what screen controllers share: the link to a view, the life cycle, sub-controllers and
 * access to the page and session. A view is either a TradingViewBase, which calls the life cycle
 * methods itself, or another component, for which bindView() subscribes to events and makes those
 * calls. In both cases finalize() ends the subscriptions and forgets the view, so the controller
 * can be bound again. Methods that need a page go through screenView() and fall back to a default
 * without one.
 */
#include "mobile/pages/ViewControllerBase.h"

#include <algorithm>

#include "base/CrashReport.h"
#include "base/Map.h"
#include "mobile/pages/TradingViewBase.h"
#include "mobile/screens/NavigationEvent.h"
#include "mobile/shell/GlobalCommandEvent.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"
#include "stage/Stage.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/contracts/IFXControl.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

ViewControllerBase::ViewControllerBase(std::string_view viewId) : mViewId(viewId) {}
ViewControllerBase::~ViewControllerBase() = default;

// ---- its view

void ViewControllerBase::bindDialog(stage::Component& component, std::shared_ptr<ui::IFXDialog> dialog) {
    // Stored before binding, because popView() closes the popup through it when there is no
    // navigator.
    mDialog = std::move(dialog);
    bindView(component);
}

// For a TradingViewBase this only connects events, as its start() calls initialize() next. Any
// other component gets the whole cycle from the handlers set up here.
void ViewControllerBase::bindView(stage::Component& component) {
    // A controller still bound to an earlier view is finalized first, or its old subscriptions and
    // sub-controllers would remain beside the new ones.
    if (view()) finalize();
    mView = std::static_pointer_cast<stage::Component>(component.shared_from_this());
    if (auto* screen = screenView()) {
        followApplication(component);
        mViewEvents += screen->subscribe(stage::viewActivate, [this](base::Event&) {
            activateView();
            // Pages nested in this one are told as well, after this controller has handled the
            // event itself.
            forEachViewInside(&TradingViewBase::onOwnerActivate);
        });
        mViewEvents += screen->subscribe(stage::removing, [this](base::Event&) {
            onRemoving();
            forEachViewInside(&TradingViewBase::onOwnerRemoving);
        });
    } else {
        // Waits for the component to initialize, since followApplication() needs its stage.
        mStart = component.subscribe(stage::initialize, [this](base::Event&) {
            // Holds the controller until the handler is done, even if a call below releases its
            // last other owner.
            const auto keepAlive = shared_from_this();
            // One run per binding: a later initialize event must not start the controller twice.
            mStart.end();
            followApplication(*view());
            mEnd = view()->subscribe(stage::removed, [this](base::Event&) {
                const auto keepAlive = shared_from_this();
                mEnd.end();
                finalize();
            });
            initialize();
            onInitializeComplete();
            loadSettings();
        });
    }
    if (!mViewId.empty()) component.dispatch(NavigationEvent(NavigationEvent::VIEW_CREATE, mViewId, true));
}

// These subscriptions join `mViewEvents`, so finalize() drops them with the view's other events.
void ViewControllerBase::followApplication(stage::Component& component) {
    mViewEvents += component.stage()->subscribe(stage::activate, [this](base::Event&) { activate(); });
    mViewEvents += component.stage()->subscribe(stage::deactivate, [this](base::Event&) { deactivate(); });
}

// Null when nothing is bound or the view is a plain component such as a popup. The accessors below
// rely on this.
TradingViewBase* ViewControllerBase::screenView() const { return dynamic_cast<TradingViewBase*>(view()); }

// Collects the nested pages first, parents before their children, and calls them afterwards. A
// call may then change the display tree without upsetting the walk, and the shared pointers keep
// each page alive until its turn. The owner itself is not included.
void ViewControllerBase::forEachViewInside(void (TradingViewBase::*call)()) const {
    const auto owner = mView.lock();
    if (!owner) return;
    std::vector<std::shared_ptr<TradingViewBase>> found;
    const auto walk = [&found](auto& self, const stage::DisplayObject& object) -> void {
        for (const auto& child : object.children()) {
            if (auto inner = std::dynamic_pointer_cast<TradingViewBase>(child)) found.push_back(std::move(inner));
            self(self, *child);
        }
    };
    walk(walk, *owner);
    for (const auto& inner : found) (inner.get()->*call)();
}

// ---- its life

void ViewControllerBase::initialize() {
    if (!mViewId.empty()) viewData();
    // Hiding and showing the user interface pauses and resumes the controller just as leaving and
    // entering the application does.
    mCommands = application().view().subscribe(GlobalCommandEvent::COMMAND, [this](GlobalCommandEvent& event) {
        if (event.command == GlobalCommandEvent::COMMAND_HIDE_UI) deactivate();
        if (event.command == GlobalCommandEvent::COMMAND_SHOW_UI) activate();
    });
}

void ViewControllerBase::onInitializeComplete() {
    // The size is read anew at each step, so a sub-controller registered during the loop is
    // initialized too: with two at the start, if the first registers a third, the loop also
    // reaches index 2. The local copy keeps the current one alive if the vector is reallocated.
    for (std::size_t i = 0; i < mControllers.size(); ++i) {
        const auto controller = mControllers[i];
        controller->initialize();
    }
}

void ViewControllerBase::activate() {
    // The stage and the global commands both lead here, so repeated calls are ignored.
    // `mActivated` starts as true: without an earlier deactivate(), sub-controllers get no
    // activate().
    if (mActivated) return;
    base::CrashReport::log("Activate view controller");
    mActivated = true;
    // Loops over a copy, because a sub-controller may register or unregister others while it is
    // called.
    for (const auto& controller : std::vector(mControllers)) controller->activate();
}

void ViewControllerBase::deactivate() {
    if (!mActivated) return;
    base::CrashReport::log("Deactivate view controller");
    mActivated = false;
    for (const auto& controller : std::vector(mControllers)) controller->deactivate();
}

// The view is released last, so sub-controllers can still reach it while they finalize. Their list
// is emptied before the first call, so one that unregisters itself meanwhile does not disturb the
// loop. The dialog, result and environment are kept for the next binding.
void ViewControllerBase::finalize() {
    mCommands.end();
    for (const auto& controller : std::exchange(mControllers, {})) controller->finalize();
    mViewEvents.clear();
    mStart.end();
    mEnd.end();
    mView.reset();
}

// A page is popped from its navigator; without a navigator the dialog is closed instead, and
// `transition` is not used. With neither, nothing happens.
void ViewControllerBase::popView(Transition transition) {
    if (auto* above = navigator()) {
        // While another page still slides away this one waits to be left. It must not be left twice.
        if (!above->isAskedToChange()) above->pop(std::move(transition));
    } else if (const auto host = mDialog) {
        host->close();
    }
}

// Only stores it. onInitializeComplete() initializes what is registered by then, so whoever
// registers one later must initialize it.
void ViewControllerBase::registerController(std::shared_ptr<IFXMobileController> controller) {
    mControllers.push_back(std::move(controller));
}

// Compares by address and ignores an unknown controller. It does not finalize the one it removes,
// and dropping the entry may destroy it, so the reference should not be used afterwards.
void ViewControllerBase::unregisterController(const IFXMobileController& controller) {
    const auto found = std::find_if(mControllers.begin(), mControllers.end(),
                                    [&](auto& each) { return each.get() == &controller; });
    if (found != mControllers.end()) mControllers.erase(found);
}

// ---- what it works with

base::Map& ViewControllerBase::viewData() const { return viewConfig().getViewData(mViewId); }

bool ViewControllerBase::isBusy() const {
    auto* screen = screenView();
    return screen && screen->isBusy();
}
void ViewControllerBase::setBusy(bool busy) {
    if (auto* screen = screenView()) screen->setBusy(busy);
}
bool ViewControllerBase::isActive() const {
    auto* screen = screenView();
    // A view that is not a page counts as active, as no navigator could cover it. A page outside
    // any navigator does not.
    return !screen || (screen->navigator() && screen->navigator()->activeView() == screen);
}
std::string ViewControllerBase::title() const {
    auto* screen = screenView();
    return screen ? screen->title() : "";
}
void ViewControllerBase::setTitle(std::string title) {
    if (auto* screen = screenView()) screen->setTitle(std::move(title));
}
void ViewControllerBase::setDestructionPolicy(std::string policy) {
    if (auto* screen = screenView()) screen->setDestructionPolicy(std::move(policy));
}
void ViewControllerBase::setNavigationContent(std::vector<std::shared_ptr<stage::Component>> components) {
    if (auto* screen = screenView()) screen->setNavigationContent(std::move(components));
}
stage::ViewNavigator* ViewControllerBase::navigator() const {
    auto* screen = screenView();
    return screen ? screen->navigator() : nullptr;
}

// Neither the environment nor its session is tested, so both must be set before this, dataModel()
// or commandFactory() is used.
net::ITradingSession& ViewControllerBase::session() const { return *mEnvironment->session(); }
model::FXDataModel& ViewControllerBase::dataModel() const { return session().dataModel(); }
net::ICommandFactory& ViewControllerBase::commandFactory() const {
    return mEnvironment->platform()->commandFactory();
}

stage::Component* ViewControllerBase::member(std::string_view id) const {
    // Without a view the lookup gives null, so get() also returns null before binding and after
    // finalize().
    return view() ? view()->member(id) : nullptr;
}

void ViewControllerBase::enableControls(const std::vector<std::string_view>& ids, bool enabled) {
    for (const auto id : ids) {
        // Ids that are not declared, or whose member is not an IFXControl, are skipped, so one
        // list can serve pages that lack some of the controls.
        if (auto* control = get<ui::IFXControl>(id)) control->setEnabled(enabled);
    }
}

}  // namespace mobile
