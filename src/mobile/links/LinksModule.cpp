#include "mobile/links/LinksModule.h"

#include "mobile/links/LinkCommandFactory.h"
#include "mobile/links/TradingPlatformLinks.h"
#include "mobile/menu/AccountMenuCommands.h"
#include "mobile/menu/SlideOutAccountMenuController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/web/WebPageViewController.h"
#include "model/FXDataModel.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

// The last opening of the portal. A new one or a logout cancels it.
struct PortalOpening {
    std::unique_ptr<IExternalLinkCommand> command;
    base::Subscription complete;
};

PortalOpening& portalOpening() { return base::Context::current().get<PortalOpening>(); }
auto portalLink() { return TradingPlatformLinks::find(TradingPlatformLinks::myBRIXALinkId); }

void showPortal(SlideOutAccountMenuController& menu, const std::string& title, const LinkCommandEvent& event) {
    menu.setBusy(false);
    if (event.isFailed()) return MobileAlertFactory().error(*event.error);
    const auto page = TradingApplication::instance().viewFactory().webView();
    page->title = title;
    page->url = event.url;
    menu.close(false);
}

void openPortal(SlideOutAccountMenuController& menu) {
    auto& application = TradingApplication::instance();
    const auto link = portalLink();
    if (!link || !application.session()) return;

    auto& opening = portalOpening();
    opening.command = LinkCommandFactory::createCommand(link, *application.session(), application.connectionName(),
                                                        application.ports().http);
    opening.complete = opening.command->subscribe(
        LinkCommandEvent::COMPLETE, [weakMenu = menu.weak_from_this(), link](LinkCommandEvent& event) {
            // A trader who has closed the menu may be entering an order by now.
            if (const auto waiting = weakMenu.lock()) showPortal(*waiting, link->name(), event);
        });
    menu.setBusy(true);
    opening.command->execute();
}

}  // namespace

void registerLinks(const Registries& registries) {
    registries.moments.at(Moment::bindingSession, [](TradingApplication& application) {
        TradingPlatformLinks::load(application.session()->dataModel().properties());
    });
    registries.moments.at(Moment::leavingSession, [](TradingApplication&) { portalOpening() = {}; });
    AccountMenuCommands::instance().add(MenuCommand::MENU_MYBRIXA,
                                        {.run = openPortal,
                                         .isOffered = [] { return portalLink() != nullptr; },
                                         .label = [] { return portalLink()->name(); }});
}

}  // namespace mobile
