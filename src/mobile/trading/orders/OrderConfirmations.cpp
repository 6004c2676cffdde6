/*
 * Confirms a new order to the trader and leads on to one of two lists. When a command that creates
 * an order is sent, it is tied to the page open at that moment; when it ends with an order id,
 * that page determines the text and the two destinations. Navigation events keep track of the
 * current page and the last main tab, which decide how the chosen list is reached. The
 * subscriptions run from follow until onSessionEnded, which also drops all state.
 */
#include "mobile/trading/orders/OrderConfirmations.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/NavigationEvent.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/dealer/ClosedInstead.h"
#include "mobile/trading/orders/OrderConfirmationDialogController.h"
#include "model/commands/ITradingCommandRequest.h"
#include "model/commands/ResponseProperties.h"
#include "net/session/ITradingSession.h"
#include "stage/navigation/View.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/Outcomes.h"
#include "ui/trading/TableTrust.h"

namespace mobile {

using config::ViewResourceId;
using Id = TradingViewId;

namespace {

constexpr std::int32_t createOrderCommand = 34;  // market, closing, entry and net orders alike

constexpr std::string_view mainTabs[] = {Id::Rates,   Id::Orders, Id::OpenPositions, Id::ClosedPositions,
                                         Id::Summary, Id::News,   Id::Actions};

bool createsOrder(const model::ITradingCommand& command) {
    // The cast yields null for a missing request as well as for one of another type, and both
    // count as not creating an order.
    const auto* request = dynamic_cast<const model::ITradingCommandRequest*>(command.request().get());
    return request && request->commandId() == createOrderCommand;
}

}  // namespace

OrderConfirmations::~OrderConfirmations() = default;

// ---- what it follows

void OrderConfirmations::follow(net::ITradingSession& session) {
    mSent = session.subscribe(net::commandSent, [this](net::TradingCommandEvent& event) {
        // The shared pointer keeps the page's record alive after the trader has left it, so a late
        // answer still knows its origin. Without an open page the entry is null, and commandEnded
        // passes over it.
        if (createsOrder(*event.command)) mSenders[event.command.get()] = mPage;
    });
    mEnded = mApplication.viewFactory().environment()->outcomes().subscribe(
        ui::commandEnd, [this](ui::CommandEndEvent& event) { commandEnded(event); });
    auto& navigator = mApplication.view().navigator();
    mCreated = navigator.subscribe(NavigationEvent::VIEW_CREATE,
                                   [this](NavigationEvent& event) { pageCreated(event.viewId); });
    mDestroyed = navigator.subscribe(NavigationEvent::VIEW_DESTROY,
                                     [this](NavigationEvent& event) { pageDestroyed(event.viewId); });
}

void OrderConfirmations::onSessionEnded() {
    // Subscriptions end first, so that no event can refill what is cleared below. With mClosed
    // ended, a dialog that finalizes later no longer navigates.
    for (auto* each : {&mSent, &mEnded, &mCreated, &mDestroyed, &mClosed}) each->end();
    // Drops the confirmations that still wait behind a guard from confirm.
    mSession.cancelCallbacks();
    mSenders.clear();
    mPage.reset();
    mDialog.reset();
}

void OrderConfirmations::pageCreated(const std::string& viewId) {
    // Each creation starts a new record, so a second visit to the same view begins unconfirmed and
    // without collected order ids.
    mPage = std::make_shared<Page>(Page{viewId});
    mMainOpened = std::ranges::find(mainTabs, viewId) != std::end(mainTabs);
    // A details page leaves mMainTab alone, so it still names the tab from which the trader came.
    if (mMainOpened) mMainTab = viewId;
}

void OrderConfirmations::pageDestroyed(const std::string& viewId) {
    // The page beneath it may have reported its creation already.
    if (mPage && mPage->viewId == viewId) mPage.reset();
}

void OrderConfirmations::commandEnded(const ui::CommandEndEvent& event) {
    // The entry is taken out whatever the outcome. The key is the command's address, and one left
    // behind could match a later command at the same address.
    const auto sender = mSenders.extract(&event.command);
    if (sender.empty() || !sender.mapped()) return;
    auto& page = *sender.mapped();
    // An end that is not marked isUntold discards the ids collected so far, so that an earlier
    // half is not counted with the next pair.
    if (!event.isUntold) return page.ocoOrderIds.clear();
    if (!model::ResponseProperties::getString(event.command.response().get(), "OrderId").empty())
        confirm(page, event.command);
}

// ---- what it shows

const OrderConfirmations::Destinations* OrderConfirmations::destinationsFrom(std::string_view viewId) const {
    static constexpr Destinations toPositions{Id::Rates, ViewResourceId::LbViewRates, Id::OpenPositions,
                                              ViewResourceId::LbViewOpenPositions};
    static constexpr Destinations toOrders{Id::Rates, ViewResourceId::LbViewRates, Id::Orders,
                                           ViewResourceId::LbViewOrders};
    static constexpr Destinations toClosed{Id::OpenPositions, ViewResourceId::LbViewOpenPositions,
                                           Id::ClosedPositions, ViewResourceId::LbViewClosedPositions};
    static constexpr Destinations toClosedFromSummary{Id::Summary, ViewResourceId::TabSummary, Id::ClosedPositions,
                                                      ViewResourceId::LbViewClosedPositions};
    if (viewId == Id::CreateMarket) return &toPositions;
    if (viewId == Id::CreateEntry || viewId == Id::CreateSimpleOCO) return &toOrders;
    // A close that began on the Summary tab offers Summary as the way back; from any other tab it
    // offers the open positions. The results point to static constants, so callbacks may keep
    // them.
    if (viewId == Id::CloseTrade || viewId == Id::CloseTradeByOpen || viewId == Id::CloseTradeSet)
        return mMainTab == Id::Summary ? &toClosedFromSummary : &toClosed;
    return nullptr;
}

void OrderConfirmations::confirm(Page& page, const model::ITradingCommand& command) {
    auto orderId = model::ResponseProperties::getString(command.response().get(), "OrderId");
    // An id of "0" still counts as submitted, unlike an empty one, which commandEnded has filtered
    // out, but the text then shows no number.
    if (orderId == "0") orderId.clear();
    const auto* destinations = destinationsFrom(page.viewId);
    if (!destinations || page.confirmed) return;
    std::string text;
    if (page.viewId == Id::CreateSimpleOCO) {
        page.ocoOrderIds.push_back(std::move(orderId));
        // An OCO page sends two orders: the first answer makes the size 1 and returns, the second
        // makes it 2 and goes on with both ids, in the order of the answers. A cleared "0" counts
        // too.
        if (page.ocoOrderIds.size() != 2) return;
        text = base::localizedText(ViewResourceId::LbOCOOrdersSubmitted, page.ocoOrderIds);
    } else {
        text = base::localizedText(ViewResourceId::LbOrderSubmitted, {orderId});
    }
    // Set before anything is shown, because the dialog may appear later and further answers for
    // this page must not open another.
    page.confirmed = true;
    const auto showWith = [this, destinations, text](const std::string& closed) {
        // The guard ties the delayed call to the session, since it uses this. A description goes
        // on a line of its own; an empty one adds no line break.
        MobileAlertFactory::showWithNotices(
            mSession.guard([this, destinations, text = text + (closed.empty() ? "" : "\n") + closed] {
                show(*destinations, text);
            }));
    };
    // If describe returns false, the confirmation goes ahead here without an addition; otherwise
    // showWith is left to it.
    if (!ClosedInstead::current().describe(command, showWith)) showWith("");
}

void OrderConfirmations::show(const Destinations& destinations, std::string text) {
    mDialog = mApplication.viewFactory().orderConfirmation();
    if (!mDialog) return;
    mDialog->text = std::move(text);
    mDialog->leftLabel = base::localizedText(destinations.leftLabelId);
    mDialog->rightLabel = base::localizedText(destinations.rightLabelId);
    // Subscribed before the dialog is shown, so that its end cannot be missed. Capturing
    // destinations by reference works because they are static.
    mClosed = mDialog->dialog()->subscribe(ui::FXDialogEvent::FINALIZE, [this, &destinations](auto&) {
        // Clears the member while the local pointer keeps the controller alive for reading its
        // result.
        const auto dialog = std::exchange(mDialog, nullptr);
        // A launch URL has closed it, and leads elsewhere.
        if (!dialog->result() && !ui::isReconnecting(*mApplication.session())) return;
        // While reconnecting, a dialog without a result gets this far too and takes the right
        // destination, as only ResultLeft selects the left.
        leadTo(dialog->result() == OrderConfirmationDialogController::ResultLeft ? destinations.left
                                                                                 : destinations.right);
    });
    mApplication.viewFactory().showDialog(mDialog);
}

// The main screen changes its tab, or a details page that covers it closes and the tab is there beneath.
void OrderConfirmations::leadTo(std::string_view viewId) const {
    auto* page = mApplication.view().navigator().activeView();
    if (mMainOpened && page) {
        page->dispatch(NavigationEvent(NavigationEvent::VIEW_REQUEST, viewId, true));
        return;
    }
    // The tab is requested before the page closes, so that the request is in place when the main
    // screen returns. Without an active page only this request is made.
    mApplication.viewConfig().setRequestedMainTab(viewId);
    if (page) page->dispatch(NavigationEvent(NavigationEvent::VIEW_REQUEST_CLOSE, ""));
}

}  // namespace mobile
