/*
 * Connects the links with the login, the account menu and the web page. Each new session loads its
 * links. The menu command and openClientPortal() both go through requestPortal(), which keeps the
 * running command in the session scope. Each passes a callback that decides, when the answer
 * arrives, whether the trader is still in a place where the page may appear.
 */
#include "mobile/links/LinksModule.h"

#include "mobile/links/LinkCommandFactory.h"
#include "mobile/links/TradingPlatformLinks.h"
#include "mobile/menu/AccountMenuCommands.h"
#include "mobile/menu/SlideOutAccountMenuController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/SessionScope.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/web/WebPageViewController.h"
#include "model/FXDataModel.h"
#include "net/session/ITradingSession.h"
#include "stage/Stage.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {
namespace {

// The last opening of the portal in this session. A new one cancels it.
struct PortalOpening {
    std::unique_ptr<IExternalLinkCommand> command;
    // Declared after the command, so it is destroyed before the dispatcher it listens to.
    base::Subscription complete;
};

// Looks the link up on each call instead of keeping it, because each login builds new links and
// the server may hide this one.
auto portalLink() { return TradingPlatformLinks::find(TradingPlatformLinks::myBRIXALinkId); }

void showPortal(const std::string& title, const LinkCommandEvent& event) {
    // A failure ends here with an alert, so no page is opened for it.
    if (event.isFailed()) return MobileAlertFactory().error(*event.error);
    const auto page = TradingApplication::instance().viewFactory().webView();
    page->title = title;
    page->url = event.url;
}

// Does nothing without a link to the portal.
void requestPortal(std::function<void(const std::string& title, const LinkCommandEvent&)> answered) {
    auto& application = TradingApplication::instance();
    const auto link = portalLink();
    if (!link || !application.session()) return;

    auto& opening = SessionScope::current().get<PortalOpening>();
    // The assignment destroys the command of an earlier opening, which cancels it.
    opening.command = LinkCommandFactory::createCommand(link, *application.session(), application.connectionName(),
                                                        application.ports().http);
    // The subscription must come before execute(), which may raise COMPLETE before it returns. The
    // handler shares ownership of the link, and asks for its name only when the answer is there.
    opening.complete = opening.command->subscribe(
        LinkCommandEvent::COMPLETE, [answered, link](LinkCommandEvent& event) { answered(link->name(), event); });
    opening.command->execute();
}

void openPortal(SlideOutAccountMenuController& menu) {
    // Set before the request, because an immediate answer would otherwise clear the busy state
    // first and leave the menu busy.
    menu.setBusy(true);
    requestPortal([weakMenu = menu.weak_from_this()](const std::string& title, const LinkCommandEvent& event) {
        // A trader who has closed the menu may be entering an order by now.
        const auto waiting = weakMenu.lock();
        // The callback holds the menu only weakly. Once it is gone, both the page and an error
        // message are dropped.
        if (!waiting) return;
        waiting->setBusy(false);
        showPortal(title, event);
        // After a failure the menu stays open, no longer busy, so the trader can try again.
        if (!event.isFailed()) waiting->close(false);
    });
}

}  // namespace

void openClientPortal() {
    requestPortal([](const std::string& title, const LinkCommandEvent& event) {
        // A trader who has opened a page or a dialog meanwhile may be entering an order.
        auto& navigator = TradingApplication::instance().view().navigator();
        // A length of 1 means that only the main screen is there. The condition covers failures
        // too, so an error doesn't interrupt the trader either.
        if (navigator.length() == 1 && !navigator.stage()->isLocked()) showPortal(title, event);
    });
}

// The label reads the link's name without a null check, so it may be asked for only while
// isOffered returns true.
void registerLinks(const Registries& registries) {
    registries.moments.at(Moment::bindingSession, [](TradingApplication& application) {
        TradingPlatformLinks::load(application.session()->dataModel().properties());
    });
    AccountMenuCommands::instance().add(MenuCommand::MENU_MYBRIXA,
                                        {.run = openPortal,
                                         .isOffered = [] { return portalLink() != nullptr; },
                                         .label = [] { return portalLink()->name(); }});
}

}  // namespace mobile
