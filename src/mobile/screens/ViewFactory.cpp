/*
 * Describes the tablet's screens in a constant table and hands it to the base class along with the
 * phone's table and the registry. A row gives the key, the way the screen is shown and its name
 * for the log; the rows of dialog pages add a view id, since their controllers bring none. The
 * chart property dialogs appear twice, once as trading dialogs and once as pages, under separate
 * keys. The table makes no screen itself: the classes come from the registrations in
 * `ScreenRegistry`, so a row's kind has to agree with the view class registered there.
 */
#include "mobile/screens/ViewFactory.h"

#include "mobile/screens/PhoneViewFactory.h"

namespace mobile {

namespace {

using enum ScreenRow::Kind;

// Only the screens that differ from the phone's.
constexpr ScreenRow tabletScreens[] = {
    {Screen::loginRates, page, "Sample Rates"},
    {Screen::demoRegistration, page, "Demo Registration"},
    {Screen::actionsList, popup, "Actions"},

    {Screen::createMarketOrder, tradingDialog, "Create Market Order"},
    {Screen::createEntryOrder, tradingDialog, "Create Entry Order"},
    {Screen::simpleOCO, tradingDialog, "Simple OCO"},
    {Screen::closeTrade, tradingDialog, "Close Trade"},
    {Screen::closeTradeByOpen, tradingDialog, "Close Trade by Open"},
    {Screen::closeTradesSet, tradingDialog, "Close All Trades"},
    {Screen::changeEntryOrder, tradingDialog, "Change Entry"},
    {Screen::tradeStop, tradingDialog, "Trade Stop"},
    {Screen::tradeLimit, tradingDialog, "Trade Limit"},
    {Screen::entryStop, tradingDialog, "Entry Stop"},
    {Screen::entryLimit, tradingDialog, "Entry Limit"},
    {Screen::netStop, tradingDialog, "Net Stop"},
    {Screen::netLimit, tradingDialog, "Net Limit"},
    {Screen::waitDealerAnswer, popup, "Wait For Dealer Answer"},

    {Screen::addIndicator, popup, "Add Indicator"},
    {Screen::editIndicators, popup, "Edit Indicators"},

    {Screen::chartLineProperties, tradingDialog, "Line Properties"},
    {Screen::chartHorzLineProperties, tradingDialog, "Horz Line Properties"},
    {Screen::chartVertLineProperties, tradingDialog, "Vert Line Properties"},
    {Screen::chartFibonacciRetracementProperties, tradingDialog, "Fib Retracement Properties"},
    {Screen::chartFibonacciExpansionProperties, tradingDialog, "Fib Expansion Properties"},
    {Screen::chartRectangleProperties, tradingDialog, "Rectangle Properties"},
    {Screen::chartEllipseProperties, tradingDialog, "Ellipse Properties"},
    {Screen::chartArrowProperties, tradingDialog, "Arrow Properties"},
    {Screen::chartLinePropertiesPage, dialogPage, "Line Properties Page", "linePropertiesPage"},
    {Screen::chartHorzLinePropertiesPage, dialogPage, "Horz Line Properties Page", "horzLinePropertiesPage"},
    {Screen::chartVertLinePropertiesPage, dialogPage, "Vert Line Properties Page", "vertLinePropertiesPage"},
    {Screen::chartFibonacciRetracementPropertiesPage, dialogPage, "Fib Retracement Properties Page",
     "fibRetracementPropertiesPage"},
    {Screen::chartFibonacciExpansionPropertiesPage, dialogPage, "Fib Expansion Properties Page",
     "fibExpansionPropertiesPage"},
    {Screen::chartRectanglePropertiesPage, dialogPage, "Rectangle Properties Page", "rectanglePropertiesPage"},
    {Screen::chartEllipsePropertiesPage, dialogPage, "Ellipse Properties Page", "ellipsePropertiesPage"},
    {Screen::chartArrowPropertiesPage, dialogPage, "Arrow Properties Page", "arrowPropertiesPage"},
    {Screen::lineElementsList, popup, "elementsView"},

    {Screen::saveChartTemplate, tradingDialog, "Save Chart Template"},
    {Screen::loadChartTemplate, tradingDialog, "Load Chart Template"},

    {Screen::fundsDeposit, popup, "Add Funds"},
    {Screen::fundsACHDeposit, popup, "Add Funds ACH"},

    {Screen::accountReport, tradingDialog, "Account Report"},
    {Screen::notifications, tradingDialog, "Notifications"},

    {Screen::showNewsArticle, page, "News Article"},
    {Screen::showCalendarEventDetails, popup, "Calendar Event Popup"},
    {Screen::calendarEventDetailsPage, dialogPage, "Calendar Event Page", "calendarEventPage"},
    {Screen::calendarEventsView, callout, "Calendar Events"},
    {Screen::calendarFilter, callout, "Calendar Filter"},
};

}  // namespace

// The base class tells the two tables apart by position, so the tablet's own rows must stay in
// front of the phone's. The table is a compile-time constant, which makes it ready for use however
// early a factory is constructed.
ViewFactory::ViewFactory(stage::ViewNavigator& navigator, const ScreenRegistry& screens)
    : ViewFactoryBase(navigator, screens, tabletScreens, PhoneViewFactory::rows()) {}

// Gives the tablet's rows alone, without those of the phone. The span refers to the constant table
// and copies nothing, so it stays valid for the whole run.
std::span<const ScreenRow> ViewFactory::rows() { return tabletScreens; }

}  // namespace mobile
