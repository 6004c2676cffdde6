/*
 * Holds the table of the phone's screens and decides how its dialogs move. The constructor hands
 * the table to ViewFactoryBase, so a screen without special needs takes no more code here than its
 * row. Dialogs pass through showDialog, which fills in the phone's slide where the caller names no
 * transition and leaves the rest to the base. settings() also changes the root navigator, an
 * effect that outlasts the call.
 */
#include "mobile/screens/PhoneViewFactory.h"

#include "mobile/screens/MobileDialogImpl.h"
#include "mobile/screens/TradingViewId.h"
#include "stage/navigation/DialogSlideViewTransition.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

namespace {

using enum ScreenRow::Kind;
using Slide = ScreenRow::Slide;
using Id = TradingViewId;

// Names the fifth value of a row, which would otherwise be a bare `true`. Login, the sample rates
// and the main screen set it; rows that need the sixth value write a plain `false` here to reach
// it.
constexpr bool replaces = true;

// Values are given by position, so a row that sets a later one must fill in those before it, as
// `{}, false, Slide::page` does; values left out at the end take their defaults. The texts are no
// unique keys: both EULA screens have the same one, and the ellipse shares "rectangleProperties"
// with the rectangle. The full and the quick form of a stop or limit are separate rows of
// different kinds: tradeStop is a dialog page, quickTradeStop a popup.
constexpr ScreenRow phoneScreens[] = {
    {Screen::login, dialogPage, "Login", {}, replaces},
    {Screen::loginRates, page, "Sample Rates", {}, replaces},
    {Screen::selectSession, popup, "Choose Session"},
    {Screen::enterPIN, popup, "Enter PIN"},
    {Screen::eula, page, "EULA"},
    {Screen::demoRegistration, page, "Demo Registration", {}, false, Slide::dialog},
    {Screen::editConnections, dialogPage, "Edit Connections", "Connections"},
    {Screen::editConnection, dialogPage, "Edit Connection", "Connection"},
    {Screen::reconnectingPopup, tradingDialog, "Reconnecting Popup"},
    {Screen::idleLogoutWarning, tradingDialog, "Idle Logout Warning"},
    {Screen::loadingTraderInfoPopup, tradingDialog, "Loading Trader Info Popup"},
    {Screen::rateIntervalRVWarning, popup, "Rate Interval Warning"},
    {Screen::confirmationExtra, popup, "Confirmation"},

    {Screen::mainPortraitView, page, "Main", {}, replaces},

    {Screen::createMarketOrder, dialogPage, "Create Market Order", Id::CreateMarket},
    {Screen::createEntryOrder, dialogPage, "Create Entry Order", Id::CreateEntry},
    {Screen::simpleOCO, dialogPage, "Simple OCO", Id::CreateSimpleOCO},
    {Screen::closeTrade, dialogPage, "Close Trade", Id::CloseTrade},
    {Screen::closeTradeByOpen, dialogPage, "Close Trade By Open", Id::CloseTradeByOpen},
    {Screen::closeTradesSet, dialogPage, "Close All Trades", Id::CloseTradeSet},
    {Screen::changeEntryOrder, dialogPage, "Change Entry"},
    {Screen::tradeStop, dialogPage, "Trade Stop"},
    {Screen::tradeLimit, dialogPage, "Trade Limit"},
    {Screen::quickTradeStop, popup, "Quick Trade Stop"},
    {Screen::quickTradeLimit, popup, "Quick Trade Limit"},
    {Screen::entryStop, dialogPage, "Entry Stop"},
    {Screen::entryLimit, dialogPage, "Entry Limit"},
    {Screen::quickEntryStop, popup, "Quick Entry Stop"},
    {Screen::quickEntryLimit, popup, "Quick Entry Limit"},
    {Screen::netStop, dialogPage, "Net Stop"},
    {Screen::netLimit, dialogPage, "Net Limit"},
    {Screen::quickNetStop, popup, "Quick Net Entry Stop"},
    {Screen::quickNetLimit, popup, "Quick Net Entry Limit"},
    {Screen::waitDealerAnswer, popup, "Wait for Dealer Answer"},
    {Screen::acceptOrder, popup, "Accept Order"},
    {Screen::orderConfirmation, popup, "Order Confirmation"},

    {Screen::chartMenu, page, "Chart Menu", {}, false, Slide::dialog},
    {Screen::chartPeriods, page, "Periods Settings"},
    {Screen::chartShortcuts, page, "Chart Shortcuts Settings"},
    {Screen::highLowHistory, popup, "HighLowHistory"},
    {Screen::selectIndicatorPage, page, "Select Indicator"},
    {Screen::editIndicatorPropertiesPage, page, "Edit Indicator Properties"},
    {Screen::indicatorInstancePage, page, "Indicator Instance List"},
    {Screen::chartLineProperties, dialogPage, "Line Properties", "lineProperties"},
    {Screen::chartHorzLineProperties, dialogPage, "Horz Line Properties", "horzLineProperties"},
    {Screen::chartVertLineProperties, dialogPage, "Vert Line Properties", "horzLineProperties"},
    {Screen::chartFibonacciRetracementProperties, dialogPage, "Fib Retracement Properties",
     "fibRetracementProperties"},
    {Screen::chartFibonacciExpansionProperties, dialogPage, "Fib Expansion Properties", "fibExpansionProperties"},
    {Screen::chartRectangleProperties, dialogPage, "Rectangle Properties", "rectangleProperties"},
    {Screen::chartEllipseProperties, dialogPage, "Ellipse Properties", "rectangleProperties"},
    {Screen::chartArrowProperties, dialogPage, "Arrow Properties", "arrowProperties"},
    {Screen::lineElementsList, page, "elementsView", {}, false, Slide::page},
    {Screen::saveChartTemplate, page, "saveChartTemplate", {}, false, Slide::page},
    {Screen::loadChartTemplate, page, "loadChartTemplate", {}, false, Slide::page},

    {Screen::settings, page, "Settings"},
    {Screen::optionCategoryView, page, "Settings Category"},
    {Screen::symbolsSettings, page, "Symbol Settings"},
    {Screen::settingsEula, page, "EULA"},
    {Screen::about, page, "About"},
    {Screen::callUSNumbers, page, "Numbers"},
    {Screen::showUserGuide, page, "User Guide"},
    {Screen::downloadUserGuide, popup, "Download File"},
    {Screen::accountBarSettings, page, "Account Bar Settings"},
    {Screen::soundsSettings, page, "Sounds Settings"},
    {Screen::settingsCalendarReminders, page, "Calendar Reminder Settings"},
    {Screen::accountReport, dialogPage, "Account Report Settings", "accountReport"},
    {Screen::notifications, dialogPage, "Notifications", "Notifications"},
    {Screen::crashReport, popup, "Crash Report"},
    {Screen::webView, page, "Web Page View"},
    {Screen::listSelection, page, "Selection List", {}, false, Slide::page},

    {Screen::showNewsArticle, page, "News Article", {}, false, Slide::page},
    {Screen::showVideo, page, "Youtube Video Page View"},
    {Screen::showCalendarEventDetails, dialogPage, "Calendar Event Details", "eventDetails"},
    {Screen::calendarEventsView, popup, "Calendar Events"},
    {Screen::calendarFilter, dialogPage, "Calendar Filter", "calendarFilter"},
    {Screen::calendarReminder, dialogPage, "Calendar Reminder", "calendarReminder"},

    {Screen::depositDisclaimer, dialogPage, "Deposit Disclaimer", "depositDisclaimer"},
    {Screen::depositBillingAddress, dialogPage, "Deposit Billing Address", "depositAddress"},
    {Screen::depositPayment, dialogPage, "Deposit Payment Info", "depositPayment"},
    {Screen::depositReceit, dialogPage, "Deposit Receit", "depositReceit"},
    {Screen::achDepositDisclaimer, dialogPage, "ACH Deposit Disclaimer", "achDepositDisclaimer"},
    {Screen::achDepositPayment, dialogPage, "ACH Deposit Payment", "achDepositPayment"},
    {Screen::achDepositReceipt, dialogPage, "ACH Deposit Receipt", "achDepositReceipt"},
};

}  // namespace

// The table has static storage, so it outlives any factory and the base may refer to it without a
// copy.
PhoneViewFactory::PhoneViewFactory(stage::ViewNavigator& navigator, const ScreenRegistry& screens)
    : ViewFactoryBase(navigator, screens, phoneScreens) {}

// The span only points at the table. It stays valid for the whole run, and callers cannot change
// the rows through it.
std::span<const ScreenRow> PhoneViewFactory::rows() { return phoneScreens; }

// The two transitions are filled in independently: a caller that gives only `open` still gets the
// phone's closing slide. A null navigator is passed on as it is, since the base chooses the one to
// use.
void PhoneViewFactory::showDialog(const std::shared_ptr<ui::IFXDialogController>& controller,
                                  stage::ViewNavigator* navigator, Transition open, Transition close) {
    // Each argument tests and moves its own parameter only, so the order in which the compiler
    // evaluates them does not matter.
    ViewFactoryBase::showDialog(controller, navigator, open ? std::move(open) : openDialogTransition(),
                                close ? std::move(close) : closeDialogTransition());
}

// Together with closeDialogTransition this settles how a dialog moves by default. Change both or
// neither, or a dialog will leave in another way than it came.
PhoneViewFactory::Transition PhoneViewFactory::openDialogTransition() const {
    return stage::DialogSlideViewTransition::opening();
}
PhoneViewFactory::Transition PhoneViewFactory::closeDialogTransition() const {
    return stage::DialogSlideViewTransition::closing();
}

// Has a side effect on the root navigator that a direct make(Screen::settings) would leave out.
// The defaults are set anew at each call, so calling it again does no more than replace them with
// equal ones.
PhoneViewFactory::Made<ViewControllerBase> PhoneViewFactory::settings() {
    // From the first visit to the settings on, pages without a transition of their own slide sideways.
    rootNavigator().setDefaultPushTransition(pushPageTransition());
    // Set along with the push transition, so that a page that came in sideways also goes back
    // sideways.
    rootNavigator().setDefaultPopTransition(popPageTransition());
    // Comes last because a page is pushed as soon as it is made. The row of the settings names no
    // slide of its own, so the defaults have to be in place by then.
    return make(Screen::settings);
}

}  // namespace mobile
