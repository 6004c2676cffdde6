#include "mobile/screens/PhoneViewFactory.h"

#include "mobile/screens/MobileDialogImpl.h"
#include "mobile/screens/TradingViewId.h"
#include "stage/DialogSlideViewTransition.h"
#include "stage/ViewNavigator.h"

namespace mobile {

namespace {

using enum Screen;
using enum ScreenRow::Kind;
using Slide = ScreenRow::Slide;
using Id = TradingViewId;

constexpr bool replaces = true;

constexpr ScreenRow phoneScreens[] = {
    {login, dialogPage, "Login", {}, replaces},
    {loginRates, page, "Sample Rates", {}, replaces},
    {selectSession, popup, "Choose Session"},
    {enterPIN, popup, "Enter PIN"},
    {eula, page, "EULA"},
    {demoRegistration, page, "Demo Registration", {}, false, Slide::dialog},
    {editConnections, dialogPage, "Edit Connections", "Connections"},
    {editConnection, dialogPage, "Edit Connection", "Connection"},
    {reconnectingPopup, tradingDialog, "Reconnecting Popup"},
    {idleLogoutWarning, tradingDialog, "Idle Logout Warning"},
    {loadingTraderInfoPopup, tradingDialog, "Loading Trader Info Popup"},
    {rateIntervalRVWarning, popup, "Rate Interval Warning"},
    {confirmationExtra, popup, "Confirmation"},

    {mainPortraitView, page, "Main", {}, replaces},

    {createMarketOrder, dialogPage, "Create Market Order", Id::CreateMarket},
    {createEntryOrder, dialogPage, "Create Entry Order", Id::CreateEntry},
    {simpleOCO, dialogPage, "Simple OCO", Id::CreateSimpleOCO},
    {closeTrade, dialogPage, "Close Trade", Id::CloseTrade},
    {closeTradeByOpen, dialogPage, "Close Trade By Open", Id::CloseTradeByOpen},
    {closeTradesSet, dialogPage, "Close All Trades", Id::CloseTradeSet},
    {changeEntryOrder, dialogPage, "Change Entry"},
    {tradeStop, dialogPage, "Trade Stop"},
    {tradeLimit, dialogPage, "Trade Limit"},
    {quickTradeStop, popup, "Quick Trade Stop"},
    {quickTradeLimit, popup, "Quick Trade Limit"},
    {entryStop, dialogPage, "Entry Stop"},
    {entryLimit, dialogPage, "Entry Limit"},
    {quickEntryStop, popup, "Quick Entry Stop"},
    {quickEntryLimit, popup, "Quick Entry Limit"},
    {netStop, dialogPage, "Net Stop"},
    {netLimit, dialogPage, "Net Limit"},
    {quickNetStop, popup, "Quick Net Entry Stop"},
    {quickNetLimit, popup, "Quick Net Entry Limit"},
    {waitDealerAnswer, popup, "Wait for Dealer Answer"},
    {acceptOrder, popup, "Accept Order"},
    {orderConfirmation, popup, "Order Confirmation"},

    {chartMenu, page, "Chart Menu", {}, false, Slide::dialog},
    {chartPeriods, page, "Periods Settings"},
    {chartShortcuts, page, "Chart Shortcuts Settings"},
    {highLowHistory, popup, "HighLowHistory"},
    {selectIndicatorPage, page, "Select Indicator"},
    {editIndicatorPropertiesPage, page, "Edit Indicator Properties"},
    {indicatorInstancePage, page, "Indicator Instance List"},
    {chartLineProperties, dialogPage, "Line Properties", "lineProperties"},
    {chartHorzLineProperties, dialogPage, "Horz Line Properties", "horzLineProperties"},
    {chartVertLineProperties, dialogPage, "Vert Line Properties", "horzLineProperties"},
    {chartFibonacciRetracementProperties, dialogPage, "Fib Retracement Properties", "fibRetracementProperties"},
    {chartFibonacciExpansionProperties, dialogPage, "Fib Expansion Properties", "fibExpansionProperties"},
    {chartRectangleProperties, dialogPage, "Rectangle Properties", "rectangleProperties"},
    {chartEllipseProperties, dialogPage, "Ellipse Properties", "rectangleProperties"},
    {chartArrowProperties, dialogPage, "Arrow Properties", "arrowProperties"},
    {lineElementsList, page, "elementsView", {}, false, Slide::page},
    {saveChartTemplate, page, "saveChartTemplate", {}, false, Slide::page},
    {loadChartTemplate, page, "loadChartTemplate", {}, false, Slide::page},

    {Screen::settings, page, "Settings"},
    {optionCategoryView, page, "Settings Category"},
    {symbolsSettings, page, "Symbol Settings"},
    {settingsEula, page, "EULA"},
    {about, page, "About"},
    {callUSNumbers, page, "Numbers"},
    {showUserGuide, page, "User Guide"},
    {downloadUserGuide, popup, "Download File"},
    {accountBarSettings, page, "Account Bar Settings"},
    {soundsSettings, page, "Sounds Settings"},
    {settingsCalendarReminders, page, "Calendar Reminder Settings"},
    {accountReport, dialogPage, "Account Report Settings", "accountReport"},
    {notifications, dialogPage, "Notifications", "Notifications"},
    {crashReport, popup, "Crash Report"},
    {Screen::webView, page, "Web Page View"},
    {Screen::listSelection, page, "Selection List", {}, false, Slide::page},

    {showNewsArticle, page, "News Article", {}, false, Slide::page},
    {showVideo, page, "Youtube Video Page View"},
    {showCalendarEventDetails, dialogPage, "Calendar Event Details", "eventDetails"},
    {calendarEventsView, popup, "Calendar Events"},
    {calendarFilter, dialogPage, "Calendar Filter", "calendarFilter"},
    {calendarReminder, dialogPage, "Calendar Reminder", "calendarReminder"},

    {depositDisclaimer, dialogPage, "Deposit Disclaimer", "depositDisclaimer"},
    {depositBillingAddress, dialogPage, "Deposit Billing Address", "depositAddress"},
    {depositPayment, dialogPage, "Deposit Payment Info", "depositPayment"},
    {depositReceit, dialogPage, "Deposit Receit", "depositReceit"},
    {achDepositDisclaimer, dialogPage, "ACH Deposit Disclaimer", "achDepositDisclaimer"},
    {achDepositPayment, dialogPage, "ACH Deposit Payment", "achDepositPayment"},
    {achDepositReceipt, dialogPage, "ACH Deposit Receipt", "achDepositReceipt"},
};

}  // namespace

PhoneViewFactory::PhoneViewFactory(stage::ViewNavigator& navigator, const ScreenRegistry& screens)
    : ViewFactoryBase(navigator, screens, phoneScreens) {}

void PhoneViewFactory::showDialog(const std::shared_ptr<ui::IFXDialogController>& controller,
                                  stage::ViewNavigator* navigator, Transition open, Transition close) {
    ViewFactoryBase::showDialog(controller, navigator, open ? std::move(open) : openDialogTransition(),
                                close ? std::move(close) : closeDialogTransition());
}

PhoneViewFactory::Transition PhoneViewFactory::openDialogTransition() const {
    return stage::DialogSlideViewTransition::opening();
}
PhoneViewFactory::Transition PhoneViewFactory::closeDialogTransition() const {
    return stage::DialogSlideViewTransition::closing();
}

PhoneViewFactory::Made<ViewControllerBase> PhoneViewFactory::loginRates(bool forward) {
    return create(Screen::loginRates, {.transition = forward ? pushPageTransition() : popPageTransition()}).page;
}

PhoneViewFactory::Made<ViewControllerBase> PhoneViewFactory::settings() {
    // From the first visit to the settings on, pages without a transition of their own slide sideways.
    rootNavigator().setDefaultPushTransition(pushPageTransition());
    rootNavigator().setDefaultPopTransition(popPageTransition());
    return create(Screen::settings).page;
}

PhoneViewFactory::Made<WebPageViewController> PhoneViewFactory::webView(bool replace) {
    return std::static_pointer_cast<WebPageViewController>(create(Screen::webView, {.replace = replace}).self);
}

PhoneViewFactory::Made<SingleSelectionListViewController> PhoneViewFactory::listSelection(
    stage::ViewNavigator* navigator) {
    return std::static_pointer_cast<SingleSelectionListViewController>(
        create(Screen::listSelection, {.navigator = navigator}).self);
}

}  // namespace mobile
