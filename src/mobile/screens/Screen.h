// The keys of every page, dialog and popup of the application. A key names the type of the screen's controller, so
// the compiler checks both who registers the screen and who asks for it.
#pragma once

#include <compare>
#include <memory>
#include <string_view>

namespace ui {
// Forward declarations are enough here, because a key uses its controller only as a template
// argument and holds no object of it. This header therefore pulls in no screen's header. Code that
// registers a screen or calls its controller needs the full class.
class DialogControllerBase;
class IFXDialogController;
class WaitDealerAnswerDialogController;
}  // namespace ui

namespace mobile {

// The namespace matters, as it does for the three above. Declared in the wrong one, a name would
// stand for a different class, and the static_assert in `ScreenRegistry::makerOf` would reject the
// real controller.
class AcceptOrderDialogController;
class ACHDepositsDialogControllerBase;
class ChangeEntryOrderDialogController;
class ChartMenuViewController;
class ChooseSessionDialogController;
class CloseByOpenDialogController;
class CloseTradeDialogController;
class CloseTradeSetDialogController;
class ConnectionDialogController;
class CrashReportDialogController;
class CreateEntryOrderDialogController;
class CreateMarketOrderDialogController;
class DepositsDialogControllerBase;
class EditConnectionsDialogController;
class EnterPINDialogController;
class EntryStopLimitDialogController;
class FileDownloadingViewController;
class HighLowHistoryDialogController;
class IdleLogoutWarningController;
class IndicatorInstanceViewController;
class IndicatorPopupControllerBase;
class IndicatorPropertiesViewController;
class LoadChartTemplateViewController;
class LoginDialogController;
class NetStopLimitDialogController;
class OptionalMessagePopupController;
class OrderConfirmationDialogController;
class RegisterDemoViewController;
class SaveChartTemplateViewController;
class SelectIndicatorViewController;
class SimpleOCODialogController;
class SingleSelectionListViewController;
class TradeStopLimitDialogController;
class ViewControllerBase;
class WebPageViewController;

// Identifies a screen where the type of its controller does not matter.
struct ScreenId {
    // A view and not a copy, so the characters must outlive every id, including those kept in the
    // registry's map. The keys below meet this with string literals, which live as long as the
    // program.
    std::string_view name;

    // Compares the characters of the names and knows nothing of the controller type. The
    // registry's map needs this order for its keys. Two screens with equal names would share one
    // entry for a layout, and the later registration would replace the earlier.
    friend constexpr auto operator<=>(const ScreenId&, const ScreenId&) = default;
};

// The parameter exists only for the compiler and adds no data to `ScreenId`. A key can thus be cut
// down to its id for the map without loss, while `MadeController::as` deduces from it which
// pointer to return.
template <class Controller>
struct ScreenKey : ScreenId {
    // Explicit, so that a plain string does not turn into a key of some controller unnoticed.
    // Being constexpr, it lets the keys below be constants that are ready before any start-up
    // registration uses them.
    constexpr explicit ScreenKey(std::string_view name) : ScreenId{name} {}
};

// For screens whose callers need no more than the base class.
using PageKey = ScreenKey<ViewControllerBase>;
using DialogKey = ScreenKey<ui::DialogControllerBase>;

// Each string repeats the name of its constant. The compiler rejects two members of one name, so
// this habit also keeps the strings distinct, which the registry relies on. A constant alone opens
// nothing: `ScreenRegistry::find` returns null until a maker is registered for it.
struct Screen {
    // login and session start
    static constexpr ScreenKey<LoginDialogController> login{"login"};
    // With a `PageKey` the caller gets the controller as a `ViewControllerBase`. If callers come
    // to need more of it, name the concrete class in the key instead of casting.
    static constexpr PageKey loginRates{"loginRates"};
    static constexpr ScreenKey<ChooseSessionDialogController> selectSession{"selectSession"};
    static constexpr ScreenKey<EnterPINDialogController> enterPIN{"enterPIN"};
    static constexpr PageKey eula{"eula"};
    static constexpr ScreenKey<RegisterDemoViewController> demoRegistration{"demoRegistration"};
    static constexpr ScreenKey<EditConnectionsDialogController> editConnections{"editConnections"};
    static constexpr ScreenKey<ConnectionDialogController> editConnection{"editConnection"};
    // A `DialogKey` accepts every controller derived from `ui::DialogControllerBase`; one that is
    // not does not compile at its registration.
    static constexpr DialogKey reconnectingPopup{"reconnectingPopup"};
    static constexpr ScreenKey<IdleLogoutWarningController> idleLogoutWarning{"idleLogoutWarning"};
    static constexpr DialogKey loadingTraderInfoPopup{"loadingTraderInfoPopup"};
    // This key and the next name the same controller type, so only the string tells the two
    // screens apart.
    static constexpr ScreenKey<OptionalMessagePopupController> rateIntervalRVWarning{"rateIntervalRVWarning"};
    static constexpr ScreenKey<OptionalMessagePopupController> confirmationExtra{"confirmationExtra"};

    // the main screen
    static constexpr PageKey mainPortraitView{"mainPortraitView"};
    static constexpr DialogKey actionsList{"actionsList"};

    // trading
    static constexpr ScreenKey<CreateMarketOrderDialogController> createMarketOrder{"createMarketOrder"};
    static constexpr ScreenKey<CreateEntryOrderDialogController> createEntryOrder{"createEntryOrder"};
    static constexpr ScreenKey<SimpleOCODialogController> simpleOCO{"simpleOCO"};
    static constexpr ScreenKey<CloseTradeDialogController> closeTrade{"closeTrade"};
    static constexpr ScreenKey<CloseByOpenDialogController> closeTradeByOpen{"closeTradeByOpen"};
    static constexpr ScreenKey<CloseTradeSetDialogController> closeTradesSet{"closeTradesSet"};
    static constexpr ScreenKey<ChangeEntryOrderDialogController> changeEntryOrder{"changeEntryOrder"};
    // The four trade keys share one type, so the compiler does not notice when a stop is confused
    // with a limit. A controller that must know which screen it serves can be told by the `preset`
    // of its `ScreenOptions`.
    static constexpr ScreenKey<TradeStopLimitDialogController> tradeStop{"tradeStop"};
    static constexpr ScreenKey<TradeStopLimitDialogController> tradeLimit{"tradeLimit"};
    // The tablet's table in ViewFactory.cpp has rows for the plain stop and limit screens but none
    // for the quick ones.
    static constexpr ScreenKey<TradeStopLimitDialogController> quickTradeStop{"quickTradeStop"};
    static constexpr ScreenKey<TradeStopLimitDialogController> quickTradeLimit{"quickTradeLimit"};
    static constexpr ScreenKey<EntryStopLimitDialogController> entryStop{"entryStop"};
    static constexpr ScreenKey<EntryStopLimitDialogController> entryLimit{"entryLimit"};
    static constexpr ScreenKey<EntryStopLimitDialogController> quickEntryStop{"quickEntryStop"};
    static constexpr ScreenKey<EntryStopLimitDialogController> quickEntryLimit{"quickEntryLimit"};
    static constexpr ScreenKey<NetStopLimitDialogController> netStop{"netStop"};
    static constexpr ScreenKey<NetStopLimitDialogController> netLimit{"netLimit"};
    static constexpr ScreenKey<NetStopLimitDialogController> quickNetStop{"quickNetStop"};
    static constexpr ScreenKey<NetStopLimitDialogController> quickNetLimit{"quickNetLimit"};
    // The controller lives in `ui`, unlike those of the other trading screens, so the key needs
    // the qualified name.
    static constexpr ScreenKey<ui::WaitDealerAnswerDialogController> waitDealerAnswer{"waitDealerAnswer"};
    static constexpr ScreenKey<AcceptOrderDialogController> acceptOrder{"acceptOrder"};
    static constexpr ScreenKey<OrderConfirmationDialogController> orderConfirmation{"orderConfirmation"};

    // charts
    static constexpr ScreenKey<ChartMenuViewController> chartMenu{"chartMenu"};
    static constexpr PageKey chartPeriods{"chartPeriods"};
    static constexpr PageKey chartShortcuts{"chartShortcuts"};
    static constexpr ScreenKey<HighLowHistoryDialogController> highLowHistory{"highLowHistory"};
    static constexpr ScreenKey<SelectIndicatorViewController> selectIndicatorPage{"selectIndicatorPage"};
    static constexpr ScreenKey<IndicatorPropertiesViewController> editIndicatorPropertiesPage{
        "editIndicatorPropertiesPage"};
    static constexpr ScreenKey<IndicatorInstanceViewController> indicatorInstancePage{"indicatorInstancePage"};
    static constexpr ScreenKey<IndicatorPopupControllerBase> addIndicator{"addIndicator"};      // tablet only
    static constexpr ScreenKey<IndicatorPopupControllerBase> editIndicators{"editIndicators"};  // tablet only
    // Each of these eight has a twin below with the suffix `Page`. Two keys are needed because the
    // registry keeps one maker, and so one kind, for a key and layout: the tablet shows
    // `chartLineProperties` as a trading dialog and `chartLinePropertiesPage` as a dialog page.
    static constexpr DialogKey chartLineProperties{"chartLineProperties"};
    static constexpr DialogKey chartHorzLineProperties{"chartHorzLineProperties"};
    static constexpr DialogKey chartVertLineProperties{"chartVertLineProperties"};
    static constexpr DialogKey chartFibonacciRetracementProperties{"chartFibonacciRetracementProperties"};
    static constexpr DialogKey chartFibonacciExpansionProperties{"chartFibonacciExpansionProperties"};
    static constexpr DialogKey chartRectangleProperties{"chartRectangleProperties"};
    static constexpr DialogKey chartEllipseProperties{"chartEllipseProperties"};
    static constexpr DialogKey chartArrowProperties{"chartArrowProperties"};
    // the same dialogs as pages in a popup; tablet only
    static constexpr DialogKey chartLinePropertiesPage{"chartLinePropertiesPage"};
    // The view id of such a page is separate from its key: the tablet's row for this one says
    // "horzLinePropertiesPage", without the leading "chart". Don't use one where the other is
    // expected.
    static constexpr DialogKey chartHorzLinePropertiesPage{"chartHorzLinePropertiesPage"};
    static constexpr DialogKey chartVertLinePropertiesPage{"chartVertLinePropertiesPage"};
    static constexpr DialogKey chartFibonacciRetracementPropertiesPage{"chartFibonacciRetracementPropertiesPage"};
    static constexpr DialogKey chartFibonacciExpansionPropertiesPage{"chartFibonacciExpansionPropertiesPage"};
    static constexpr DialogKey chartRectanglePropertiesPage{"chartRectanglePropertiesPage"};
    static constexpr DialogKey chartEllipsePropertiesPage{"chartEllipsePropertiesPage"};
    static constexpr DialogKey chartArrowPropertiesPage{"chartArrowPropertiesPage"};
    static constexpr ScreenKey<ui::IFXDialogController> lineElementsList{"lineElementsList"};
    static constexpr ScreenKey<SaveChartTemplateViewController> saveChartTemplate{"saveChartTemplate"};
    static constexpr ScreenKey<LoadChartTemplateViewController> loadChartTemplate{"loadChartTemplate"};

    // settings and information
    static constexpr PageKey settings{"settings"};
    static constexpr PageKey optionCategoryView{"optionCategoryView"};
    static constexpr PageKey symbolsSettings{"symbolsSettings"};
    static constexpr PageKey settingsEula{"settingsEula"};
    static constexpr PageKey about{"about"};
    static constexpr PageKey callUSNumbers{"callUSNumbers"};
    static constexpr PageKey showUserGuide{"showUserGuide"};
    // Typed, unlike `showUserGuide`, so that the caller can reach the members of the downloading
    // controller.
    static constexpr ScreenKey<FileDownloadingViewController> downloadUserGuide{"downloadUserGuide"};
    static constexpr PageKey accountBarSettings{"accountBarSettings"};
    static constexpr PageKey soundsSettings{"soundsSettings"};
    static constexpr PageKey settingsCalendarReminders{"settingsCalendarReminders"};
    static constexpr DialogKey accountReport{"accountReport"};
    static constexpr DialogKey notifications{"notifications"};
    static constexpr ScreenKey<CrashReportDialogController> crashReport{"crashReport"};
    static constexpr ScreenKey<WebPageViewController> webView{"webView"};
    static constexpr ScreenKey<SingleSelectionListViewController> listSelection{"listSelection"};

    // news and calendar
    static constexpr PageKey showNewsArticle{"showNewsArticle"};
    static constexpr PageKey showVideo{"showVideo"};
    static constexpr DialogKey showCalendarEventDetails{"showCalendarEventDetails"};
    // The tablet has this as a page, with the view id "calendarEventPage", and the key above as a
    // popup.
    static constexpr DialogKey calendarEventDetailsPage{"calendarEventDetailsPage"};
    // On the tablet this screen and the filter are callouts. In the registry a callout has neither
    // a page nor a popup maker, so the caller has to supply the place where it is shown.
    static constexpr DialogKey calendarEventsView{"calendarEventsView"};
    static constexpr DialogKey calendarFilter{"calendarFilter"};
    static constexpr DialogKey calendarReminder{"calendarReminder"};

    // deposits
    static constexpr DialogKey fundsDeposit{"fundsDeposit"};  // the tablet's popups around the pages below
    static constexpr DialogKey fundsACHDeposit{"fundsACHDeposit"};
    // One base type for all four pages lets the code that leads through them treat their
    // controllers alike. The ACH pages below have another base, so a pointer to one kind does not
    // fit the other.
    static constexpr ScreenKey<DepositsDialogControllerBase> depositDisclaimer{"depositDisclaimer"};
    static constexpr ScreenKey<DepositsDialogControllerBase> depositBillingAddress{"depositBillingAddress"};
    static constexpr ScreenKey<DepositsDialogControllerBase> depositPayment{"depositPayment"};
    static constexpr ScreenKey<DepositsDialogControllerBase> depositReceit{"depositReceit"};
    static constexpr ScreenKey<ACHDepositsDialogControllerBase> achDepositDisclaimer{"achDepositDisclaimer"};
    static constexpr ScreenKey<ACHDepositsDialogControllerBase> achDepositPayment{"achDepositPayment"};
    static constexpr ScreenKey<ACHDepositsDialogControllerBase> achDepositReceipt{"achDepositReceipt"};
};

// A new controller. Either `dialog` or `page` is set.
struct MadeController {
    // Must be converted to the key's type before the type is erased, as `makerOf` does. With
    // several base classes the address of a base may differ from that of the object, and a void
    // pointer can't be adjusted later. It shares ownership with `dialog` or `page`.
    std::shared_ptr<void> declared;  // points to the type that the screen's key names
    std::shared_ptr<ui::DialogControllerBase> dialog;
    std::shared_ptr<ViewControllerBase> page;

    // The key must be the one that it was made for.
    template <class Controller>
    std::shared_ptr<Controller> as(ScreenKey<Controller>) const {
        // The cast is unchecked, and only the type of the key counts, hence the unnamed parameter.
        // A controller made for `tradeStop` can be read with `tradeLimit`, which names the same
        // type, but reading it with `entryStop` is undefined behaviour.
        return std::static_pointer_cast<Controller>(declared);
    }
};

}  // namespace mobile
