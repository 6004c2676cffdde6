/*
 * Turns an entry of the screen registry into a controller with its view. A page enters a navigator
 * as soon as it is made, while a dialog page, callout or popup only gets its host in `create` and
 * is shown later through `showDialog`. Controllers receive the environment while they are made, so
 * `setupEnvironment` has to run before the screens that need it. The named screens at the end call
 * `create` with an `Opening`, whose values take precedence over the registry's.
 */
#include "mobile/pages/ViewFactoryBase.h"

#include "base/CrashReport.h"
#include "mobile/pages/MobileDialogImpl.h"
#include "mobile/pages/ViewControllerBase.h"
#include "mobile/screens/CalloutDialogImpl.h"
#include "mobile/shell/AlertsInTurn.h"
#include "mobile/shell/PopupDialogImpl.h"
#include "mobile/shell/TradingDialogImpl.h"
#include "stage/navigation/SlideViewTransition.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

namespace {

// The cast gives null if the view is of another type, so the kind in a registry entry must agree
// with the view that its `popup` maker builds.
template <class Host, class View>
std::shared_ptr<PopupHost> makePopupHost(std::shared_ptr<stage::Component> view) {
    return std::make_shared<Host>(std::dynamic_pointer_cast<View>(std::move(view)));
}

}  // namespace

void ViewFactoryBase::setupEnvironment(std::shared_ptr<ui::TradingConfig> config,
                                       std::shared_ptr<net::ITradingSession> session,
                                       std::shared_ptr<net::ITradingPlatform> platform) {
    // Each call makes a new environment with its own `AlertsInTurn`. Screens made earlier are not
    // handed the new one from here.
    mEnvironment = std::make_shared<ui::DialogEnvironment>(std::move(config), std::move(session),
                                                           std::move(platform), std::make_shared<AlertsInTurn>());
}

// Takes one view off the root navigator only; a navigator passed in through an `Opening` is not
// touched.
void ViewFactoryBase::finalizeViews() { mNavigator.pop(); }

MadeController ViewFactoryBase::create(ScreenId screen, const Opening& opening) {
    const auto* maker = mScreens.find(screen);
    // An unregistered screen gives an empty result and no log entry, so a caller must expect null
    // controllers.
    if (!maker) return {};
    base::CrashReport::log("Display " + std::string(maker->logName));

    auto made = maker->controller();
    using Kind = ScreenRegistry::Kind;
    if (maker->kind == Kind::page) {
        // The environment goes in before the page reaches a navigator, so that it is there when
        // the page starts its work.
        made.page->setEnvironment(mEnvironment);
        showPage(*maker, made, opening);
        return made;
    }
    std::shared_ptr<DialogHost> host;
    if (maker->kind == Kind::dialogPage) {
        // This host gets the view class instead of a finished view. Its navigator is not chosen
        // here but in `showDialog`.
        host = std::make_shared<MobileDialogImpl>(maker->page, mEnvironment, maker->viewId, maker->replaces);
    } else if (maker->kind == Kind::callout) {
        host = std::make_shared<CalloutDialogImpl>();
    } else {
        auto view = maker->popup();
        const bool small = maker->kind == Kind::popup;
        // Every kind that is left gets a `TradingDialogImpl` unless it is exactly `Kind::popup`,
        // so a new kind in the registry would also end up here.
        const auto popup = small ? makePopupHost<PopupDialogImpl, ui::PopupDialogView>(view)
                                 : makePopupHost<TradingDialogImpl, ui::TradingDialogView>(view);
        if (maker->opensByItself) popup->setOpensByItself();
        host = popup;
        // A popup may be run by a page controller. No navigator will set that controller up, so it
        // gets its environment and the popup's view here.
        if (made.page) {
            made.page->setEnvironment(mEnvironment);
            made.page->bindDialog(*view, host);
        }
    }
    // Both branches of the conditional need one common type, hence `shared_ptr<void>`. If the
    // maker gave both controllers, the dialog's is the one passed on.
    host->setController(made.dialog ? std::shared_ptr<void>(made.dialog) : std::shared_ptr<void>(made.page));
    // Comes last, when the host has its view and knows its controller.
    if (made.dialog) made.dialog->init(host, mEnvironment);
    return made;
}

void ViewFactoryBase::showPage(const ScreenRegistry::Maker& maker, const MadeController& made,
                               const Opening& opening) {
    // A null navigator means the root one, and a null transition means the slide from the
    // registry.
    auto& navigator = opening.navigator ? *opening.navigator : mNavigator;
    auto transition = opening.transition ? opening.transition : transitionOf(maker.slide);
    // An empty navigator has nothing to replace or slide away, so the transition and both replace
    // flags are ignored. Otherwise one flag is enough to replace: `webView(true)` replaces the top
    // view even if the registry says push, but `webView(false)` cannot turn off a `replaces` of
    // the registry.
    if (!navigator.activeView())
        navigator.setFirstView(maker.page, made.page);
    else if (maker.replaces || opening.replace)
        navigator.replace(maker.page, made.page, std::move(transition));
    else
        navigator.push(maker.page, made.page, std::move(transition));
}

ViewFactoryBase::Transition ViewFactoryBase::transitionOf(ScreenSlide slide) const {
    switch (slide) {
        case ScreenSlide::page:
            return pushPageTransition();
        case ScreenSlide::dialog:
            return openDialogTransition();
        default:
            return nullptr;
    }
}

void ViewFactoryBase::showDialog(const std::shared_ptr<ui::IFXDialogController>& controller,
                                 stage::ViewNavigator* navigator, Transition open, Transition close) {
    // No controller, or one without a dialog, ends the call quietly. `showMade` relies on this
    // when the screen was a page, which `create` has already shown.
    const auto host = controller ? controller->dialog() : nullptr;
    if (!host) return;
    // Only a dialog page lives in a navigator. For the other hosts the navigator and both
    // transitions are dropped, and `show` is all that happens.
    if (auto* page = dynamic_cast<MobileDialogImpl*>(host.get())) {
        page->setNavigator(navigator ? navigator : &mNavigator);
        page->setOpenTransition(std::move(open));
        page->setCloseTransition(std::move(close));
    }
    host->show();
}

ViewFactoryBase::Transition ViewFactoryBase::pushPageTransition() const {
    return std::make_shared<stage::SlideViewTransition>(stage::SlideMode::push, stage::SlideDirection::left);
}
ViewFactoryBase::Transition ViewFactoryBase::popPageTransition() const {
    return std::make_shared<stage::SlideViewTransition>(stage::SlideMode::push, stage::SlideDirection::right);
}

ViewFactoryBase::Made<ViewControllerBase> ViewFactoryBase::loginRates(bool forward) {
    // Phone and tablet register different controllers for this screen, so the result is the common
    // page type and not a typed one from `as`. A false `forward` slides to the right, as when a
    // page is popped.
    return create(Screen::loginRates, {.transition = forward ? pushPageTransition() : popPageTransition()}).page;
}

ViewFactoryBase::Made<WebPageViewController> ViewFactoryBase::webView(bool replace) {
    return create(Screen::webView, {.replace = replace}).as(Screen::webView);
}

ViewFactoryBase::Made<SingleSelectionListViewController> ViewFactoryBase::listSelection(
    stage::ViewNavigator* navigator) {
    return create(Screen::listSelection, {.navigator = navigator}).as(Screen::listSelection);
}

}  // namespace mobile
