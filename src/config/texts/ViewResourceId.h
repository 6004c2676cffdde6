// The texts of screens, lists and notifications: each constant is the id of one text in `MobileBundles::Text`.
//
// A new text needs no constant: write `localizedText("MsgOrderExecuted")`. A test finds ids without a text, and
// most of the client is compiled again when this file changes.
#pragma once

#include <string_view>

namespace config {

// Supplies the keys under which screens, lists and notifications find their wording in the bundle
// "fxrvTextResources". Most values repeat the constant's name, but some do not: BtnOK holds
// "BtnOk", and LbViewRates holds the same id as TabRates. The string, not the name, therefore
// decides which text appears. The struct keeps no state; a caller passes a constant to the lookup
// and then either fills the noted places or appends a value, as the note beside the id says.
// Renaming a constant is checked by the compiler, but changing a value needs the same change in
// the bundle.
struct ViewResourceId {
    // Titles of screens, dialogs and message boxes
    static constexpr std::string_view TitlePIN = "TitlePIN";
    // The id in the bundle is VIdActions. Looking up the literal "TitleActions" would ask for a
    // different text, so take the value and not the name when searching the bundle.
    static constexpr std::string_view TitleActions = "VIdActions";
    static constexpr std::string_view TitleWaiting = "TitleWaiting";
    static constexpr std::string_view TitleAcceptOrder = "TitleAcceptOrder";
    static constexpr std::string_view TitleEULA = "TitleEULA";
    static constexpr std::string_view TitleDemoRegistration = "TitleDemoRegistration";
    static constexpr std::string_view TitleTradingSession = "TitleTradingSession";
    static constexpr std::string_view TitleAddIndicators = "TitleAddIndicators";
    static constexpr std::string_view TitleIndicatorProperties = "TitleIndicatorProperties";  // {0} the indicator
    static constexpr std::string_view TitleIndicators = "TitleIndicators";
    // An order's id goes in here and a position's ticket into TitleTicketDetails. Both fill {0},
    // so the compiler cannot notice when one is passed for the other, and the title would still
    // look plausible.
    static constexpr std::string_view TitleOrderDetails = "TitleOrderDetails";    // {0} the order's id
    static constexpr std::string_view TitleTicketDetails = "TitleTicketDetails";  // {0} the position's ticket
    static constexpr std::string_view TitleShort = "TitleShort";
    static constexpr std::string_view TitleOrderConfirmation = "TitleOrderConfirmation";
    static constexpr std::string_view TitleSimpleOCO = "TitleSimpleOCO";
    static constexpr std::string_view TitleCreateEntry = "TitleCreateEntry";
    static constexpr std::string_view TitleError = "TitleError";
    static constexpr std::string_view TitleConfirmation = "TitleConfirmation";
    static constexpr std::string_view TitleCreateSimpleOCO = "TitleCreateSimpleOCO";
    static constexpr std::string_view TitleCrashReport = "TitleCrashReport";
    // No place is noted for this title or the Fibonacci one below, unlike
    // TitleIndicatorProperties, which needs the indicator's name in {0}.
    static constexpr std::string_view TitleLineProperties = "TitleLineProperties";
    static constexpr std::string_view TitleFibonacciRetracementProperties = "TitleFibonacciRetracementProperties";
    static constexpr std::string_view TitleCalendarEvent = "TitleCalendarEvent";
    static constexpr std::string_view TitleReport = "TitleReport";
    static constexpr std::string_view TitleCalendarFilter = "TitleCalendarFilter";
    static constexpr std::string_view TitleCalendarReminders = "TitleCalendarReminders";
    static constexpr std::string_view TitleNote = "TitleNote";
    static constexpr std::string_view TitlePushNotifications = "TitlePushNotifications";
    static constexpr std::string_view ApplicationTitle = "ApplicationTitle";
    // Has its own id beside ApplicationTitle, so either title can be reworded without touching the
    // other.
    static constexpr std::string_view ApplicationTitleLogin = "ApplicationTitleLogin";

    // Buttons, general
    static constexpr std::string_view BtnOK = "BtnOk";
    static constexpr std::string_view BtnYes = "BtnYes";
    static constexpr std::string_view BtnNo = "BtnNo";
    static constexpr std::string_view BtnCancel = "BtnCancel";
    static constexpr std::string_view BtnSubmit = "BtnSubmit";
    static constexpr std::string_view BtnDelete = "BtnDelete";
    static constexpr std::string_view BtnBack = "BtnBack";
    static constexpr std::string_view BtnNext = "BtnNext";
    static constexpr std::string_view BtnDone = "BtnDone";
    static constexpr std::string_view BtnCloseWindow = "BtnCloseWindow";
    static constexpr std::string_view BtnAccept = "BtnAccept";
    static constexpr std::string_view BtnReject = "BtnReject";
    static constexpr std::string_view BtnEdit = "BtnEdit";
    static constexpr std::string_view BtnEditApply = "BtnEditApply";
    static constexpr std::string_view BtnSelectAll = "BtnSelectAll";
    static constexpr std::string_view BtnClearSelection = "BtnClearSelection";
    static constexpr std::string_view BtnClearAll = "BtnClearAll";
    static constexpr std::string_view BtnAdd = "BtnAdd";
    static constexpr std::string_view BtnClear = "BtnClear";
    static constexpr std::string_view BtnSave = "BtnSave";
    static constexpr std::string_view BtnRetry = "BtnRetry";
    static constexpr std::string_view BtnContinue = "BtnContinue";
    static constexpr std::string_view BtnUpdate = "BtnUpdate";
    static constexpr std::string_view BtnLaunch = "BtnLaunch";
    // Expanding and collapsing have one id each. A button that switches between the two has to
    // look its caption up again whenever its state changes, because neither text covers both
    // states.
    static constexpr std::string_view BtnAdvancedExpand = "BtnAdvancedExpand";
    static constexpr std::string_view BtnAdvancedCollapse = "BtnAdvancedCollapse";

    // Buttons of the application and settings
    static constexpr std::string_view BtnLogin = "BtnLogin";
    // The value has the prefix MLb, not Btn. Search the bundle for MLbLogout when the caption of
    // this button has to change.
    static constexpr std::string_view BtnLogout = "MLbLogout";
    static constexpr std::string_view BtnSettings = "BtnSettings";
    static constexpr std::string_view BtnLiveRates = "BtnLiveRates";
    static constexpr std::string_view BtnDemoAccount = "BtnDemoAccount";
    static constexpr std::string_view BtnSendReport = "BtnSendReport";
    static constexpr std::string_view BtnRunReport = "BtnRunReport";
    static constexpr std::string_view BtnNotifications = "BtnNotifications";
    static constexpr std::string_view BtnForceClose = "BtnForceClose";
    static constexpr std::string_view BtnDefaultOrder = "BtnDefaultOrder";
    // Forms a pair with BtnShowUnsubscribed. The caption names the action that a press will start
    // and not the present state, so the hide text belongs to the time when unsubscribed entries
    // are visible.
    static constexpr std::string_view BtnHideUnsubscribed = "BtnHideUnsubscribed";
    static constexpr std::string_view BtnShowUnsubscribed = "BtnShowUnsubscribed";
    static constexpr std::string_view BtnSetReminder = "BtnSetReminder";

    // Buttons of trading
    static constexpr std::string_view BtnStop = "BtnStop";
    static constexpr std::string_view BtnLimit = "BtnLimit";
    static constexpr std::string_view BtnChangeOrder = "BtnChangeOrder";
    static constexpr std::string_view BtnChangeNow = "BtnChangeNow";
    static constexpr std::string_view BtnCreateMarketOrder = "BtnCreateMarketOrder";
    static constexpr std::string_view BtnCreateEntryOrder = "BtnCreateEntryOrder";
    static constexpr std::string_view BtnCreateOCO = "BtnCreateOCO";
    // {0} the rate, or the distance of a pegged one
    static constexpr std::string_view BtnChangeTradeStop = "BtnChangeTradeStop";
    // Takes the same argument as BtnChangeTradeStop but is a separate text, so the caller first
    // decides by the kind of stop and then formats. A fixed stop puts a rate such as 1.2345 into
    // {0}, a pegged one a distance such as 30.
    static constexpr std::string_view BtnChangeTradeTrailingStop = "BtnChangeTradeTrailingStop";  // as above
    static constexpr std::string_view BtnChangeTradeLimit = "BtnChangeTradeLimit";                // as above
    // also the title of its dialog, as the next three
    static constexpr std::string_view BtnNewTradeStop = "BtnNewTradeStop";
    static constexpr std::string_view BtnNewTradeLimit = "BtnNewTradeLimit";
    // Unlike BtnChangeTradeStop, this text is noted for a rate only, not for the distance of a
    // pegged stop. Code shared by both has to keep that difference.
    static constexpr std::string_view BtnChangeNetStop = "BtnChangeNetStop";    // {0} the rate
    static constexpr std::string_view BtnChangeNetLimit = "BtnChangeNetLimit";  // {0} the rate
    // No place is noted, since a stop that is yet to be created has no rate to show.
    // BtnChangeNetStop is for one that exists and expects its rate. Choosing between the two ids
    // therefore also decides whether an argument is passed.
    static constexpr std::string_view BtnNewNetStop = "BtnNewNetStop";
    static constexpr std::string_view BtnNewNetLimit = "BtnNewNetLimit";
    static constexpr std::string_view BtnCloseTrade = "BtnCloseTrade";
    static constexpr std::string_view BtnCloseAll = "BtnCloseAll";
    static constexpr std::string_view BtnCloseBuy = "BtnCloseBuy";
    static constexpr std::string_view BtnCloseSell = "BtnCloseSell";
    // Buying and selling have separate ids for buttons, for dialogs (LbBuy, LbSell) and for lists
    // (LbListBuy, LbListSell). Rewording a button leaves the labels unchanged, so a change of term
    // has to be made in each pair.
    static constexpr std::string_view BtnBuy = "BtnBuy";
    static constexpr std::string_view BtnSell = "BtnSell";
    static constexpr std::string_view BtnChangeStop = "BtnChangeStop";
    // Easily mistaken for BtnChangeNetStop. That text has {0} for the rate, while this one has no
    // place noted and works as a fixed caption. BtnModifyNetLimit differs from BtnChangeNetLimit
    // in the same way.
    static constexpr std::string_view BtnModifyNetStop = "BtnModifyNetStop";
    static constexpr std::string_view BtnChangeLimit = "BtnChangeLimit";
    static constexpr std::string_view BtnModifyNetLimit = "BtnModifyNetLimit";

    // Buttons of the chart
    static constexpr std::string_view BtnPeriodMin1 = "BtnPeriodMin1";
    // The same thirteen periods, from Min1 to Month1, occur again as LbPeriod ids further down. A
    // new period needs an id with the same ending in both sets, or it will lack either its button
    // or its label.
    static constexpr std::string_view BtnPeriodMin5 = "BtnPeriodMin5";
    static constexpr std::string_view BtnPeriodMin15 = "BtnPeriodMin15";
    static constexpr std::string_view BtnPeriodMin30 = "BtnPeriodMin30";
    static constexpr std::string_view BtnPeriodHour1 = "BtnPeriodHour1";
    static constexpr std::string_view BtnPeriodHour2 = "BtnPeriodHour2";
    static constexpr std::string_view BtnPeriodHour3 = "BtnPeriodHour3";
    static constexpr std::string_view BtnPeriodHour4 = "BtnPeriodHour4";
    // The hours go 1, 2, 3, 4, 6, 8. Code that builds an id from a number has to stay on these
    // steps: for 5 it would form BtnPeriodHour5, which has no constant here.
    static constexpr std::string_view BtnPeriodHour6 = "BtnPeriodHour6";
    static constexpr std::string_view BtnPeriodHour8 = "BtnPeriodHour8";
    static constexpr std::string_view BtnPeriodDay1 = "BtnPeriodDay1";
    static constexpr std::string_view BtnPeriodWeek1 = "BtnPeriodWeek1";
    static constexpr std::string_view BtnPeriodMonth1 = "BtnPeriodMonth1";
    static constexpr std::string_view BtnBid = "BtnBid";
    static constexpr std::string_view BtnAsk = "BtnAsk";

    // Tabs
    static constexpr std::string_view TabRates = "TabRates";
    static constexpr std::string_view TabPositions = "TabPositions";
    static constexpr std::string_view TabClosedPositions = "TabClosedPositions";
    static constexpr std::string_view TabOrders = "TabOrders";
    static constexpr std::string_view TabSummary = "TabSummary";
    static constexpr std::string_view TabNews = "TabNews";
    static constexpr std::string_view TabAlerts = "TabAlerts";
    // The LbView constants are second names for tab ids. LbViewRates and TabRates both hold
    // "TabRates", so they compare equal and give the same text, and rewording a tab also changes
    // the places that use the second name. Wording them apart takes a new id with its own text,
    // not just a new constant.
    static constexpr std::string_view LbViewRates = "TabRates";
    // The ending differs from that of the tab: OpenPositions here stands for TabPositions. The
    // other three second names keep the ending of their tab.
    static constexpr std::string_view LbViewOpenPositions = "TabPositions";
    // Orders come before closed positions here but after them in the Tab group. Match the two
    // groups by value and not by their place in the list. Summary, news and alerts have no second
    // name.
    static constexpr std::string_view LbViewOrders = "TabOrders";
    static constexpr std::string_view LbViewClosedPositions = "TabClosedPositions";

    // Connection status
    static constexpr std::string_view StatusDisconnecting = "AWDisconnecting";
    // The five states of the connection have values with the prefix AW in place of Status. A key
    // built from the constant's name would not match the id.
    static constexpr std::string_view StatusDisconnected = "AWDisconnected";
    static constexpr std::string_view StatusConnecting = "AWConnecting";
    static constexpr std::string_view StatusConnected = "AWConnected";
    // Has its own id, so a connection being regained can be worded differently from a first
    // attempt. The order of the five constants carries no meaning and they have no numeric value,
    // so a state has to be mapped to its id explicitly.
    static constexpr std::string_view StatusReconnecting = "AWReconnecting";

    // List fields and column headers
    static constexpr std::string_view FldGrossPL = "FldGrossPL";
    static constexpr std::string_view FldTicket = "FldTicket";
    static constexpr std::string_view FldPL = "FldPL";
    static constexpr std::string_view FldRoll = "FldRoll";
    static constexpr std::string_view FldOpen = "FldOpen";
    // The caller adds nothing between label and rate, so a colon or blank has to be part of the
    // text. With the text "S: " and the rate 1.2345 the list shows "S: 1.2345"; trimming the
    // text's last blank would join the two. FldLimit depends on the same rule.
    static constexpr std::string_view FldStop = "FldStop";  // a rate follows at once
    static constexpr std::string_view FldTime = "FldTime";
    static constexpr std::string_view FldAmountK = "FldAmountK";
    static constexpr std::string_view FldAccount = "FldAccount";
    static constexpr std::string_view FldClose = "FldClose";
    static constexpr std::string_view FldLimit = "FldLimit";      // a rate follows at once
    // Here the id is appended, whereas TitleOrderDetails takes it in {0}. A place written into
    // this text would not be filled by appending.
    static constexpr std::string_view FldOrderId = "FldOrderId";  // the order's id follows at once
    static constexpr std::string_view FldType = "FldType";
    static constexpr std::string_view FldStatus = "FldStatus";
    static constexpr std::string_view FldSummaryNetPL = "FldSummaryNetPL";
    static constexpr std::string_view FldAverageOpen = "FldAverageOpen";
    // Since the count is appended, it stands behind the label in every language. A translation
    // that needs the number first would require a place in the text and a change in the caller.
    static constexpr std::string_view FldTotalPositions = "FldTotalPositions";  // a count follows at once
    static constexpr std::string_view FldRate = "FldRate";
    // Time and rate are filled in and not appended, so a translation may show the rate first by
    // writing {1} before {0}. FldCloseInfo takes the same pair in the same order, which lets one
    // piece of code prepare both.
    static constexpr std::string_view FldOpenInfo = "FldOpenInfo";    // {0} time, {1} rate
    static constexpr std::string_view FldCloseInfo = "FldCloseInfo";  // {0} time, {1} rate
    static constexpr std::string_view HdrAmount = "HdrAmount";
    static constexpr std::string_view HdrNetAmount = "HdrNetAmount";

    // Messages
    static constexpr std::string_view MsgLoginFailed = "MsgLoginFailed";                // {0} the reason
    // Ids with the prefix Msg stand both here and in MessagesResourceId, with no value in common.
    // Look in both structs before adding one, as the prefix does not tell where an id belongs.
    static constexpr std::string_view MsgConfirmRemoveOrder = "MsgConfirmRemoveOrder";  // {0} the order's id
    // Empty lists have separate ids for symbols, trades, closed trades, orders and news. Another
    // kind of list should get its own id instead of borrowing one that names different entries.
    static constexpr std::string_view MsgSymbolsEmpty = "MsgSymbolsEmpty";
    static constexpr std::string_view MsgTradesEmpty = "MsgTradesEmpty";
    static constexpr std::string_view MsgClosedTradesEmpty = "MsgClosedTradesEmpty";
    static constexpr std::string_view MsgOrdersEmpty = "MsgOrdersEmpty";
    static constexpr std::string_view MsgNewsEmpty = "MsgNewsEmpty";
    // The limit is passed in, so the text stays true when the limit changes: if it went from 300
    // to 500, only the argument would differ. MsgMaxShortcuts works the same way. A number written
    // into the text would have to be kept in step by hand.
    static constexpr std::string_view MsgTooManyPeriods = "MsgTooManyPeriods";  // {0} the most periods
    static constexpr std::string_view MsgConfirmChangeUser = "MsgConfirmChangeUser";
    static constexpr std::string_view MsgConnectionTestFailed = "MsgConnectionTestFailed";
    static constexpr std::string_view MsgMaxShortcuts = "MsgMaxShortcuts";  // {0} the most shortcuts
    static constexpr std::string_view MsgSavePasswordDisabled = "MsgSavePasswordDisabled";

    // Login, PIN, agreement, demo sign-up, public rates and idle logout
    static constexpr std::string_view LbLogin = "LbLogin";
    // The value is shortened to LbPswd, so the bundle has to be searched for that form.
    static constexpr std::string_view LbPassword = "LbPswd";
    static constexpr std::string_view LbConnection = "LbConnection";
    static constexpr std::string_view LbLoginDisclaimer = "LbLoginDisclaimer";
    // Covers entering a PIN, along with LbPIN and LbPINRequest. The texts for failed attempts are
    // in MessagesResourceId, and the title is TitlePIN above.
    static constexpr std::string_view LbEnterPINText = "LbEnterPINText";
    static constexpr std::string_view LbPIN = "LbPIN";
    static constexpr std::string_view LbPINRequest = "LbPINRequest";
    static constexpr std::string_view LbLanguage = "LbLanguage";
    static constexpr std::string_view LbDontHaveAccount = "LbDontHaveAccount";
    static constexpr std::string_view LbSignUpNow = "LbSignUpNow";
    static constexpr std::string_view LbAcceptEULA = "LbAcceptEULA";
    static constexpr std::string_view LbFirstGivenName = "LbFirstGivenName";
    static constexpr std::string_view LbFamilyName = "LbFamilyName";
    static constexpr std::string_view LbEmail = "LbEmail";
    static constexpr std::string_view LbPhone = "LbPhone";
    static constexpr std::string_view LbCountry = "LbCountry";
    static constexpr std::string_view LbRegistrationInfo = "LbRegistrationInfo";
    static constexpr std::string_view LbAccountType = "LbAccountType";
    static constexpr std::string_view LbSavePassword = "LbSavePassword";
    static constexpr std::string_view LbSendPromotional = "LbSendPromotional";
    // The ending UK, like AU below, is part of the id and not a language. The caller picks the
    // variant, and the lookup then finds its wording in the user's language: someone reading
    // French who needs this variant still gets LbSendPromotionalUK, in French. A language
    // therefore needs a text for each variant, not just for its own country.
    static constexpr std::string_view LbSendPromotionalUK = "LbSendPromotionalUK";
    static constexpr std::string_view LbSendPromotionalAU = "LbSendPromotionalAU";
    static constexpr std::string_view LbSendConsentSMS = "LbSendConsentSMS";
    static constexpr std::string_view LbAsiaDemoRegistrationWarning = "LbAsiaDemoRegistrationWarning";
    static constexpr std::string_view LbIdleLogoutWarning = "LbIdleLogoutWarning";
    static constexpr std::string_view LbPreLoginSymbolDetails = "LbPreLoginSymbolDetails";
    static constexpr std::string_view LbLimitedHistoricalData = "LbLimitedHistoricalData";

    // Trading dialogs and order entry
    static constexpr std::string_view LbBuy = "LbBuy";
    static constexpr std::string_view LbSell = "LbSell";
    static constexpr std::string_view LbAmountK = "LbAmountK";
    static constexpr std::string_view LbOrderType = "LbOrderType";
    static constexpr std::string_view LbRate = "LbRate";
    // The value has the prefix Check, as do LbLimit, LbStopNet and LbLimitNet. BtnStop is a
    // separate id, so changing the button's caption does not change this label.
    static constexpr std::string_view LbStop = "CheckStop";
    static constexpr std::string_view LbLimit = "CheckLimit";
    static constexpr std::string_view LbTrailing = "LbTrailing";
    // Not another name for LbStop: the values TxtStopLoss and CheckStop lead to two texts.
    // LbLimitProfit and LbLimit are separate in the same way.
    static constexpr std::string_view LbStopLoss = "TxtStopLoss";
    static constexpr std::string_view LbLimitProfit = "TxtLimitProfit";
    static constexpr std::string_view LbTimeInForce = "LbTimeInForce";
    // The choice between all, buy and sell occurs here and in BtnCloseAll, BtnCloseBuy and
    // BtnCloseSell. Where a label and a button appear together, take both from the same choice, or
    // they will announce different actions.
    static constexpr std::string_view LbCloseAllForSymbol = "LbCloseAllForSymbol";
    static constexpr std::string_view LbCloseAllBuyForSymbol = "LbCloseAllBuyForSymbol";
    static constexpr std::string_view LbCloseAllSellForSymbol = "LbCloseAllSellForSymbol";
    static constexpr std::string_view LbFIFOWarning = "LbFIFOWarning";
    // The net stop does not share the text of LbStop. A dialog that handles both kinds has to
    // choose the id by kind, for the limit as well.
    static constexpr std::string_view LbStopNet = "CheckStopNet";
    static constexpr std::string_view LbLimitNet = "CheckLimitNet";
    static constexpr std::string_view CheckInPips = "CheckInPips";
    static constexpr std::string_view LbWaitingDealer = "LbWaitingDealer";
    static constexpr std::string_view LbWaitingDealerWarning = "LbWaitingDealerWarning";
    // {0} the order's id, which can be empty
    static constexpr std::string_view LbOrderSubmitted = "LbOrderSubmitted";
    // {0} and {1} the orders' ids
    static constexpr std::string_view LbOCOOrdersSubmitted = "LbOCOOrdersSubmitted";
    // The digit belongs to the id and is not filled in. A third order would need a constant and a
    // text of its own.
    static constexpr std::string_view LbOrder1 = "LbOrder1";
    static constexpr std::string_view LbOrder2 = "LbOrder2";
    static constexpr std::string_view LbExpiration = "LbExpiration";
    static constexpr std::string_view LbCostDisclaimer = "LbCostDisclaimer";

    // Lists and details of rates, positions, orders and summary, and list refresh
    static constexpr std::string_view LbLastUpdate = "LbLastUpdate";  // precedes the time of a quote
    static constexpr std::string_view LbHigh = "LbHigh";
    static constexpr std::string_view LbLow = "LbLow";
    static constexpr std::string_view LbRollS = "LbRollS";
    static constexpr std::string_view LbRollB = "LbRollB";
    static constexpr std::string_view LbListSell = "LbListSell";
    static constexpr std::string_view LbListBuy = "LbListBuy";
    static constexpr std::string_view LbShortSell = "LbShortSell";
    static constexpr std::string_view LbShortBuy = "LbShortBuy";
    // The value is CHdrSpread, with the prefix of another kind of id. The same text is reached
    // only through that string, not through "LbSpread".
    static constexpr std::string_view LbSpread = "CHdrSpread";
    static constexpr std::string_view LbLowShort = "LbLowShort";
    static constexpr std::string_view LbHighShort = "LbHighShort";
    // No place for an amount is noted here or in LbNetBuyAmountZero. An amount other than zero has
    // to be formatted by other means, since passing it to this text would not show it.
    static constexpr std::string_view LbNetSellAmountZero = "LbNetSellAmountZero";
    static constexpr std::string_view LbNetBuyAmountZero = "LbNetBuyAmountZero";
    // The value is VLbTotal, one letter longer than the name. The two look alike at a glance, so
    // copy the value when searching the bundle.
    static constexpr std::string_view LbTotal = "VLbTotal";
    static constexpr std::string_view LbGroupELS = "LbGroupELS";
    static constexpr std::string_view LbGroupOCO = "LbGroupOCO";
    static constexpr std::string_view LbGroupOTO = "LbGroupOTO";
    // These status texts are not tied to any status code here. The mapping is up to the caller,
    // which also has to decide what to show for a status outside this group, as there is no id for
    // an unknown one.
    static constexpr std::string_view LbStatusWaiting = "LbStatusWaiting";
    static constexpr std::string_view LbStatusInProcess = "LbStatusInProcess";
    static constexpr std::string_view LbStatusCanceled = "LbStatusCanceled";
    static constexpr std::string_view LbStatusRequoted = "LbStatusRequoted";
    static constexpr std::string_view LbStatusMarginCall = "LbStatusMarginCall";
    static constexpr std::string_view LbStatusPending = "LbStatusPending";
    static constexpr std::string_view LbStatusEquityStop = "LbStatusEquityStop";
    static constexpr std::string_view LbPL = "LbPL";
    static constexpr std::string_view LbExpireDateField = "LbExpireDateField";
    static constexpr std::string_view LbMMR = "LbMMR";
    static constexpr std::string_view LbPipCost = "LbPipCost";
    static constexpr std::string_view LbCurrencyPoint = "LbCurrencyPoint";  // {0} the currency
    static constexpr std::string_view LbCommission = "LbCommission";
    static constexpr std::string_view LbSyncRates = "LbSyncRates";
    static constexpr std::string_view LbHighLowHistory = "LbHighLowHistory";
    // Belongs with the other ranges, LbMonth1, LbMonth6 and LbYear1, to the high and low history.
    // The chart's LbPeriodWeek1 and LbPeriodMonth1 look similar but are separate ids, so a change
    // to one set does not reach the other.
    static constexpr std::string_view LbWeek1 = "LbWeek1";
    static constexpr std::string_view LbMonth1 = "LbMonth1";
    static constexpr std::string_view LbMonth6 = "LbMonth6";
    static constexpr std::string_view LbYear1 = "LbYear1";
    static constexpr std::string_view LbHistoryLow = "LbHistoryLow";
    static constexpr std::string_view LbHistoryHigh = "LbHistoryHigh";
    static constexpr std::string_view LbHistoryChange = "LbHistoryChange";
    static constexpr std::string_view LbToday = "LbToday";
    static constexpr std::string_view LbYesterday = "LbYesterday";
    // The first of the texts for refreshing a list by pulling. The label has to change with the
    // gesture: this one while the pull is still too short, LbReleaseToUpdate once letting go will
    // start the refresh, and LbUpdating while it runs.
    static constexpr std::string_view LbPullDownToUpdate = "LbPullDownToUpdate";
    static constexpr std::string_view LbReleaseToUpdate = "LbReleaseToUpdate";
    static constexpr std::string_view LbUpdating = "LbUpdating";
    // Differs from LbLastUpdate by one letter but is used differently: here the time goes into
    // {0}, there it is written after the text. Mixing up the two still compiles, and the time then
    // ends up in the wrong place or is missing.
    static constexpr std::string_view LbLastUpdated = "LbLastUpdated";  // {0} the time

    // Accounts, margin and the account menu
    static constexpr std::string_view LbBalance = "LbBalance";
    static constexpr std::string_view LbEquity = "LbEquity";
    // FldGrossPL is a separate id for list fields. A new wording for gross profit and loss has to
    // be entered under both if the account view and the lists are to agree.
    static constexpr std::string_view LbGrossPL = "LbGrossPL";
    static constexpr std::string_view LbDayPL = "LbDayPL";
    static constexpr std::string_view LbAccountId = "LbAccountId";
    static constexpr std::string_view LbAccUsableMarginPerc = "LbAccUsableMarginPerc";
    // The value drops the Acc: it is LbUsableMargin, while LbAccUsableMarginPerc and
    // LbAccUsedMargin keep those letters. A key derived from the name would fail for this
    // constant.
    static constexpr std::string_view LbAccUsableMargin = "LbUsableMargin";
    static constexpr std::string_view LbAccUsedMargin = "LbAccUsedMargin";
    // In the three Maint ids the word Usable or Used follows Margin, while in LbAccUsableMargin it
    // comes before. Inserting Maint into the other names therefore does not give these ids.
    static constexpr std::string_view LbAccMaintMarginUsablePerc = "LbAccMaintMarginUsablePerc";
    static constexpr std::string_view LbAccMaintMarginUsable = "LbAccMaintMarginUsable";
    static constexpr std::string_view LbAccMaintMarginUsed = "LbAccMaintMarginUsed";
    // Margin calls also have LbStatusMarginCall for the status of an order, LbSoundMarginCall,
    // LbMarginCallAction and MarginCallNotifications. Of these, only LbMarginCallAction is noted
    // as taking an argument, so they cannot be exchanged without looking at the caller.
    static constexpr std::string_view LbMarginCall = "LbMarginCall";
    static constexpr std::string_view LbAccounts = "LbAccounts";
    static constexpr std::string_view LbAccountInfo = "LbAccountInfo";
    static constexpr std::string_view LbAccountBar = "LbAccountBar";
    static constexpr std::string_view LbViewMenu = "LbViewMenu";
    static constexpr std::string_view LbExit = "LbExit";

    // Notifications
    static constexpr std::string_view LbMarginCallAction = "LbMarginCallAction";  // {0} the account
    // Separate from LbBuy because many languages use a different form for a finished trade than
    // for the action. The form cannot be built in code from the other text, so LbSold likewise has
    // its own id.
    static constexpr std::string_view LbBought = "LbBought";
    static constexpr std::string_view LbSold = "LbSold";
    // {0} the seconds between two prices
    static constexpr std::string_view LbRefreshRateNotification = "LbRefreshRateNotification";
    // From here to the end of the group the ids have no prefix such as Lb, in name or value. A
    // search by prefix misses them.
    static constexpr std::string_view TradingRelatedNotifications = "TradingRelatedNotifications";
    static constexpr std::string_view NotificationsDisclaimer = "NotificationsDisclaimer";
    static constexpr std::string_view AllowNotificationsShowing = "AllowNotificationsShowing";
    static constexpr std::string_view MarketOrdersNotifications = "MarketOrdersNotifications";
    static constexpr std::string_view ConditionalOrdersNotifications = "ConditionalOrdersNotifications";
    static constexpr std::string_view MarginCallNotifications = "MarginCallNotifications";

    // Settings, information and help
    static constexpr std::string_view LbGeneralTrading = "OLgeneral";
    // The value is TTxtSymbols, so neither the prefix nor the full name of the constant leads to
    // the text.
    static constexpr std::string_view LbSymbols = "TTxtSymbols";
    // After the prefix OL the value goes on with a small letter. Strings are compared with case,
    // so "OLChartView" would be a different key. LbGeneralTrading is written in the same manner.
    static constexpr std::string_view LbChartView = "OLchartView";
    static constexpr std::string_view LbVersion = "LbVersion";                // {0} the version
    // Passing the year keeps this text valid from one year to the next. For LbCopyrightLong no
    // place is noted, so a year in that text would have to be changed in the bundle.
    static constexpr std::string_view LbCopyrightShort = "LbCopyrightShort";  // {0} the year
    static constexpr std::string_view LbCopyrightLong = "LbCopyrightLong";
    static constexpr std::string_view LbAbout = "LbAbout";
    static constexpr std::string_view LbFeedback = "LbFeedback";
    static constexpr std::string_view LbCallUs = "LbCallUs";
    // Differs from LbCallUs only by its ending, and a search that ignores case finds both under
    // "LbCallUs". Countries without a constant of their own are left to LbCallOther, so try the
    // named ones first.
    static constexpr std::string_view LbCallUSA = "LbCallUSA";
    static constexpr std::string_view LbCallUK = "LbCallUK";
    static constexpr std::string_view LbCallJapan = "LbCallJapan";
    static constexpr std::string_view LbCallHongKong = "LbCallHongKong";
    static constexpr std::string_view LbCallAustralia = "LbCallAustralia";
    static constexpr std::string_view LbCallGermany = "LbCallGermany";
    static constexpr std::string_view LbCallFrance = "LbCallFrance";
    static constexpr std::string_view LbCallItaly = "LbCallItaly";
    static constexpr std::string_view LbCallGreece = "LbCallGreece";
    static constexpr std::string_view LbCallOther = "LbCallOther";
    static constexpr std::string_view LbUserGuide = "LbUserGuide";
    static constexpr std::string_view LbCrashInfo = "LbCrashInfo";
    static constexpr std::string_view LbQuitiOS = "LbQuitiOS";
    static constexpr std::string_view LbSounds = "LbSounds";
    // Like the rest of the struct, the LbSound constants are ids of texts. They label the sounds
    // and do not name sound files, so what is to be played has to be determined separately.
    static constexpr std::string_view LbSoundCloseOrder = "LbSoundCloseOrder";
    static constexpr std::string_view LbSoundEntryOrder = "LbSoundEntryOrder";
    static constexpr std::string_view LbSoundStopLimitOrder = "LbSoundStopLimitOrder";
    static constexpr std::string_view LbSoundMarginCall = "LbSoundMarginCall";
    static constexpr std::string_view LbSoundMarketOrder = "LbSoundMarketOrder";
    static constexpr std::string_view LbSoundPopup = "LbSoundPopup";
    static constexpr std::string_view LbSoundPositionClosed = "LbSoundPositionClosed";
    static constexpr std::string_view LbSoundPositionOpened = "LbSoundPositionOpened";
    static constexpr std::string_view LbSearch = "LbSearch";
    static constexpr std::string_view LbDownloading = "LbDownloading";
    static constexpr std::string_view LbDontShowAgain = "LbDontShowAgain";

    // Account report
    static constexpr std::string_view LbFrom = "LbFrom";
    static constexpr std::string_view LbTo = "LbTo";
    static constexpr std::string_view LbSinceOpen = "LbSinceOpen";
    static constexpr std::string_view LbNow = "LbNow";
    static constexpr std::string_view LbCombinedAccountStatement = "LbCombinedAccountStatement";
    static constexpr std::string_view LbStatementSummary = "LbStatementSummary";
    static constexpr std::string_view LbReportType = "LbReportType";
    static constexpr std::string_view LbFormatLabel = "LbFormatLabel";
    // The text found for this id is for display and may vary by language. Keep the chosen format
    // as a value of its own and do not read it back from the caption; the same goes for
    // LbFormatPDF.
    static constexpr std::string_view LbFormatHTML = "LbFormatHTML";
    static constexpr std::string_view LbFormatPDF = "LbFormatPDF";
    static constexpr std::string_view LbShareReport = "LbShareReport";

    // Chart screen, menu, shortcuts and templates
    static constexpr std::string_view LbChartsLoading = "LbChartsLoading";
    static constexpr std::string_view LbMaximize = "LbMaximize";
    static constexpr std::string_view LbMinimize = "LbMinimize";
    static constexpr std::string_view LbStretch = "LbStretch";
    static constexpr std::string_view LbRestore = "LbRestore";
    static constexpr std::string_view LbChartType = "LbChartType";
    static constexpr std::string_view LbChartTypeCandle = "LbChartTypeCandle";
    static constexpr std::string_view LbChartTypeBar = "LbChartTypeBar";
    static constexpr std::string_view LbChartTypeOHLC = "LbChartTypeOHLC";
    static constexpr std::string_view LbChartOptions = "LbChartOptions";
    static constexpr std::string_view LbChartTools = "LbChartTools";
    static constexpr std::string_view LbChartElements = "LbChartElements";
    static constexpr std::string_view LbChartInformation = "LbChartInformation";
    static constexpr std::string_view LbDefaultTool = "LbDefaultTool";
    static constexpr std::string_view LbRulerTool = "LbRulerTool";
    static constexpr std::string_view LbChartAutoScale = "LbChartAutoScale";
    // The plain label. LbCrosshairText below takes five arguments, {0} to {4}, and since its first
    // one already ends the line, a further line break behind {0} would leave an empty line.
    static constexpr std::string_view LbCrosshair = "LbCrosshair";
    // {0} time and cursor price with a line end, {1} open, {2} high, {3} low, {4} close
    static constexpr std::string_view LbCrosshairText = "LbCrosshairText";
    static constexpr std::string_view LbChartShortcuts = "LbChartShortcuts";
    // One text for an action that works in both directions, while LbMaximize and LbMinimize name
    // one direction each. Use those where the present state of the chart is known.
    static constexpr std::string_view LbMinimizeMaximize = "LbMinimizeMaximize";
    static constexpr std::string_view LbToggle = "LbToggle";
    static constexpr std::string_view LbLaunchIndicators = "LbLaunchIndicators";
    static constexpr std::string_view LbLaunchElements = "LbLaunchElements";
    static constexpr std::string_view LbLaunchHistory = "LbLaunchHistory";
    static constexpr std::string_view LbChartTemplates = "LbChartTemplates";
    static constexpr std::string_view LbSaveChartTemplate = "LbSaveChartTemplate";
    static constexpr std::string_view LbLoadChartTemplate = "LbLoadChartTemplate";
    static constexpr std::string_view LbSavedTemplates = "LbSavedTemplates";
    static constexpr std::string_view LbName = "LbName";

    // Chart periods
    static constexpr std::string_view LbChartPeriods = "LbChartPeriods";
    // Same endings and same order as the BtnPeriod ids, but separate texts, so a button can have a
    // shorter wording than a label. Changing BtnPeriodHour4, for example, leaves LbPeriodHour4 as
    // it was.
    static constexpr std::string_view LbPeriodMin1 = "LbPeriodMin1";
    static constexpr std::string_view LbPeriodMin5 = "LbPeriodMin5";
    static constexpr std::string_view LbPeriodMin15 = "LbPeriodMin15";
    static constexpr std::string_view LbPeriodMin30 = "LbPeriodMin30";
    static constexpr std::string_view LbPeriodHour1 = "LbPeriodHour1";
    static constexpr std::string_view LbPeriodHour2 = "LbPeriodHour2";
    static constexpr std::string_view LbPeriodHour3 = "LbPeriodHour3";
    static constexpr std::string_view LbPeriodHour4 = "LbPeriodHour4";
    static constexpr std::string_view LbPeriodHour6 = "LbPeriodHour6";
    static constexpr std::string_view LbPeriodHour8 = "LbPeriodHour8";
    static constexpr std::string_view LbPeriodDay1 = "LbPeriodDay1";
    static constexpr std::string_view LbPeriodWeek1 = "LbPeriodWeek1";
    static constexpr std::string_view LbPeriodMonth1 = "LbPeriodMonth1";

    // Indicators
    static constexpr std::string_view LbIndicators = "LbIndicators";
    // Together with LbHideIndicators this gives two captions for opposite actions. After a switch
    // the other one has to be looked up, or the caption offers what has already been done.
    static constexpr std::string_view LbShowIndicators = "LbShowIndicators";
    static constexpr std::string_view LbHideIndicators = "LbHideIndicators";
    static constexpr std::string_view LbActiveIndicators = "LbActiveIndicators";
    static constexpr std::string_view LbIndicatorsAll = "LbIndicatorsAll";
    static constexpr std::string_view LbIndicatorsRecent = "LbIndicatorsRecent";
    static constexpr std::string_view LbIndicatorsFavorite = "LbIndicatorsFavorite";
    static constexpr std::string_view LbIndicatorFilterPrompt = "LbIndicatorFilterPrompt";
    static constexpr std::string_view LbNoResultsFound = "LbNoResultsFound";
    static constexpr std::string_view LbDataSource = "LbDataSource";
    // The explanatory texts follow no common pattern: Description here, Desc in LbShowLegendDesc
    // and Tip in LbApplyToTip. The id of an explanation cannot be formed by adding a fixed ending
    // to that of its label.
    static constexpr std::string_view LbDataSourceDescription = "LbDataSourceDescription";
    static constexpr std::string_view LbShowLegend = "LbShowLegend";
    static constexpr std::string_view LbShowLegendDesc = "LbShowLegendDesc";
    static constexpr std::string_view LbApplyTo = "LbApplyTo";
    static constexpr std::string_view LbApplyToTip = "LbApplyToTip";
    static constexpr std::string_view LbApplyToAll = "LbApplyToAll";
    static constexpr std::string_view LbApplyToSelected = "LbApplyToSelected";
    // The eight BrelixHistory ids have this prefix in their values too, so they do not turn up
    // when the group is searched for Lb. Code that goes by prefix has to allow for them.
    static constexpr std::string_view BrelixHistoryOpen = "BrelixHistoryOpen";
    static constexpr std::string_view BrelixHistoryHigh = "BrelixHistoryHigh";
    static constexpr std::string_view BrelixHistoryLow = "BrelixHistoryLow";
    static constexpr std::string_view BrelixHistoryClose = "BrelixHistoryClose";
    static constexpr std::string_view BrelixHistoryVolume = "BrelixHistoryVolume";
    static constexpr std::string_view BrelixHistoryTypical = "BrelixHistoryTypical";
    static constexpr std::string_view BrelixHistoryMedian = "BrelixHistoryMedian";
    static constexpr std::string_view BrelixHistoryWeighted = "BrelixHistoryWeighted";

    // Drawings and their properties
    static constexpr std::string_view LbTrendLine = "LbTrendLine";
    static constexpr std::string_view LbFibonacci = "LbFibonacci";
    static constexpr std::string_view LbLine = "LbLine";
    static constexpr std::string_view LbHorizontalLine = "LbHorizontalLine";
    static constexpr std::string_view LbVerticalLine = "LbVerticalLine";
    static constexpr std::string_view LbFibonacciRetracement = "LbFibonacciRetracement";
    // For the retracement there is also a title for its properties,
    // TitleFibonacciRetracementProperties. The expansion has no such constant in this struct.
    static constexpr std::string_view LbFibonacciExpansion = "LbFibonacciExpansion";
    static constexpr std::string_view LbShapes = "LbShapes";
    static constexpr std::string_view LbChartRectangle = "LbChartRectangle";
    static constexpr std::string_view LbChartEllipse = "LbChartEllipse";
    static constexpr std::string_view LbChartArrow = "LbChartArrow";
    static constexpr std::string_view LbLineElements = "LbLineElements";
    // Titles for the properties of drawings are split over two prefixes: rectangle, ellipse and
    // arrow have Lb ids here, while lines and the Fibonacci retracement have Title ids at the top.
    // Look under both when changing how these dialogs are named.
    static constexpr std::string_view LbChartRectangleProperties = "LbChartRectangleProperties";
    static constexpr std::string_view LbChartEllipseProperties = "LbChartEllipseProperties";
    static constexpr std::string_view LbChartArrowProperties = "LbChartArrowProperties";
    static constexpr std::string_view LbThickness = "LbThickness";
    static constexpr std::string_view LbStyle = "LbStyle";
    static constexpr std::string_view LbColor = "LbColor";
    static constexpr std::string_view LbExtendLineStart = "LbExtendLineStart";
    static constexpr std::string_view LbExtendLineEnd = "LbExtendLineEnd";
    static constexpr std::string_view LbStart = "LbStart";
    static constexpr std::string_view LbEnd = "LbEnd";
    static constexpr std::string_view LbDate = "LbDate";
    static constexpr std::string_view LbParameters = "LbParameters";
    static constexpr std::string_view LbPosition = "LbPosition";
    static constexpr std::string_view LbLevels = "LbLevels";
    // Separate from LbTrendLine, so the tab can have a shorter text than the drawing it belongs
    // to.
    static constexpr std::string_view LbTrendLineTab = "LbTrendLineTab";
    static constexpr std::string_view LbShowLevel = "LbShowLevel";
    static constexpr std::string_view LbShowPrice = "LbShowPrice";
    static constexpr std::string_view LbShowTag = "LbShowTag";
    static constexpr std::string_view LbWaveLines = "LbWaveLines";
    static constexpr std::string_view LbPointNumbered = "LbPointNumbered";
    static constexpr std::string_view LbLevelTextColor = "LbLevelTextColor";
    // Borders have their own width, style and color ids. The first does not follow the pattern, as
    // its counterpart is LbThickness, so putting Border into a line's id works for style and color
    // but not for this one.
    static constexpr std::string_view LbBorderWidth = "LbBorderWidth";
    static constexpr std::string_view LbBorderStyle = "LbBorderStyle";
    static constexpr std::string_view LbBorderColor = "LbBorderColor";
    static constexpr std::string_view LbBackgroundColor = "LbBackgroundColor";
    static constexpr std::string_view LbShowInBackground = "LbShowInBackground";
    static constexpr std::string_view LbDirection = "LbDirection";
    // Map a direction to its id by value. The order here is up, down, right, left, which need not
    // match the order in which other code numbers directions.
    static constexpr std::string_view LbDirectionUp = "LbDirectionUp";
    static constexpr std::string_view LbDirectionDown = "LbDirectionDown";
    static constexpr std::string_view LbDirectionRight = "LbDirectionRight";
    static constexpr std::string_view LbDirectionLeft = "LbDirectionLeft";

    // News, calendar and videos
    // {0} the hours; a language may add LbNewsDateOffset0, 2, 3 and so on
    static constexpr std::string_view LbNewsDateOffset1 = "LbNewsDateOffset1";
    // The general form, for hours without an id of their own. For 3 hours, LbNewsDateOffset3 is
    // used if the language has added it, otherwise this text with 3 in {0}. The exact id has to be
    // tried first; otherwise the special forms, which some languages need for small numbers, would
    // never appear.
    static constexpr std::string_view LbNewsDateOffsetN = "LbNewsDateOffsetN";  // {0} the hours
    static constexpr std::string_view LbRealTimeNews = "LbRealTimeNews";
    static constexpr std::string_view LbNewsAll = "LbNewsAll";
    // The author is placed by the text, so a translation can put words before or after the name.
    // No place is noted for LbNewsTopic, which therefore cannot take the topic in the same way.
    static constexpr std::string_view LbNewsAuthor = "LbNewsAuthor";  // {0} the author
    static constexpr std::string_view LbNewsTopic = "LbNewsTopic";
    static constexpr std::string_view LbEventsCalendar = "LbEventsCalendar";
    // One of three grades, with LbCalendarMedium and LbCalendarHigh, that go with
    // LbCalendarImportance. LbLow and LbHigh are separate ids for rates, which matters in
    // languages that use different words for a low price and a low importance.
    static constexpr std::string_view LbCalendarLow = "LbCalendarLow";
    static constexpr std::string_view LbCalendarMedium = "LbCalendarMedium";
    static constexpr std::string_view LbCalendarHigh = "LbCalendarHigh";
    static constexpr std::string_view LbCalendarActual = "LbCalendarActual";
    static constexpr std::string_view LbCalendarForecast = "LbCalendarForecast";
    static constexpr std::string_view LbCalendarImportance = "LbCalendarImportance";
    static constexpr std::string_view LbTime = "LbTime";
    static constexpr std::string_view LbNoEventDescription = "LbNoEventDescription";
    static constexpr std::string_view LbReminderNone = "LbReminderNone";
    // The lead time is part of the id. The choices are 5, 15 and 30 minutes and 1 and 2 hours, so
    // 45 minutes would need a new id and text. Hour stays in the singular even in
    // LbReminder2HourBefore, which matters to code that puts such ids together.
    static constexpr std::string_view LbReminder5MinBefore = "LbReminder5MinBefore";
    static constexpr std::string_view LbReminder15MinBefore = "LbReminder15MinBefore";
    static constexpr std::string_view LbReminder30MinBefore = "LbReminder30MinBefore";
    static constexpr std::string_view LbReminder1HourBefore = "LbReminder1HourBefore";
    static constexpr std::string_view LbReminder2HourBefore = "LbReminder2HourBefore";
    static constexpr std::string_view LbRemindersOnly = "LbRemindersOnly";
    static constexpr std::string_view LbVideos = "LbVideos";

    // Deposits by card and by bank transfer
    static constexpr std::string_view LbDepositFunds = "LbDepositFunds";
    static constexpr std::string_view LbACHDeposit = "LbACHDeposit";
    static constexpr std::string_view LbOpenAccount = "LbOpenAccount";
    static constexpr std::string_view LbLoadingTraderInfo = "LbLoadingTraderInfo";
    static constexpr std::string_view LbDepositAmountCategory = "LbDepositAmountCategory";
    // The limits are in LbDepositMinMax, with the smallest amount in {0} and the largest in {1},
    // the same order as in MsgDepositOutsideMinMax. One pair of formatted amounts, say 50 and
    // 10000, can thus serve both the hint and the message.
    static constexpr std::string_view LbDepositAmount = "LbDepositAmount";
    static constexpr std::string_view LbDepositAmountRequired = "LbDepositAmountRequired";
    static constexpr std::string_view LbDepositCurrency = "LbDepositCurrency";
    // {0} the smallest amount, {1} the largest
    static constexpr std::string_view LbDepositMinMax = "LbDepositMinMax";
    // The letters Verifi are part of the id, as in MsgDepositVerifiExpired of MessagesResourceId.
    // Any other spelling has to be introduced here and in the bundle together, or the lookup asks
    // for an id that has no text.
    static constexpr std::string_view LbPleaseVerifiInfo = "LbPleaseVerifiInfo";
    static constexpr std::string_view LbBillingCategory = "LbBillingCategory";
    static constexpr std::string_view LbBillingAddress = "LbBillingAddress";
    static constexpr std::string_view LbEditInformation = "LbEditInformation";
    static constexpr std::string_view LbAddress = "LbAddress";
    static constexpr std::string_view LbAddress2 = "LbAddress2";
    static constexpr std::string_view LbCity = "LbCity";
    static constexpr std::string_view LbPostalCode = "LbPostalCode";
    static constexpr std::string_view LbState = "LbState";
    static constexpr std::string_view LbDepositAccount = "LbDepositAccount";
    static constexpr std::string_view LbDepositBusinessName = "LbDepositBusinessName";
    static constexpr std::string_view LbDepositIRAAccountName = "LbDepositIRAAccountName";
    static constexpr std::string_view LbRequiredFields = "LbRequiredFields";
    // LbEmail and LbCountry also exist without Required. For names the pattern breaks: the sign-up
    // form has LbFirstGivenName and LbFamilyName, this one LbFirstNameRequired and
    // LbLastNameRequired. Adding Required to a label's id is therefore no general rule.
    static constexpr std::string_view LbEmailRequired = "LbEmailRequired";
    static constexpr std::string_view LbFirstNameRequired = "LbFirstNameRequired";
    static constexpr std::string_view LbLastNameRequired = "LbLastNameRequired";
    static constexpr std::string_view LbCountryRequired = "LbCountryRequired";
    static constexpr std::string_view LbPaymentCategory = "LbPaymentCategory";
    static constexpr std::string_view LbCardholder = "LbCardholder";
    static constexpr std::string_view LbCardNumber = "LbCardNumber";
    static constexpr std::string_view LbCVC = "LbCVC";
    // The date on a card. LbExpiration belongs to order entry and LbExpireDateField to the lists
    // and details, so a change to one does not affect the others.
    static constexpr std::string_view LbExpirationDate = "LbExpirationDate";
    static constexpr std::string_view LbSubmitDeposit = "LbSubmitDeposit";
    static constexpr std::string_view LbDepositOrderNumber = "LbDepositOrderNumber";
    static constexpr std::string_view LbDepositDate = "LbDepositDate";
    // Completed, in review and failed each have a short text and a longer one ending in Info. Take
    // both from the same outcome. A deposit whose status is unknown fits none of the three and has
    // MsgDepositStatusUnknown in MessagesResourceId.
    static constexpr std::string_view LbDepositCompleted = "LbDepositCompleted";
    static constexpr std::string_view LbDepositCompletedInfo = "LbDepositCompletedInfo";
    static constexpr std::string_view LbDepositInReview = "LbDepositInReview";
    static constexpr std::string_view LbDepositInReviewInfo = "LbDepositInReviewInfo";
    static constexpr std::string_view LbDepositFailed = "LbDepositFailed";
    static constexpr std::string_view LbDepositFailedInfo = "LbDepositFailedInfo";
    static constexpr std::string_view LbMainDepositsDisclaimer = "LbMainDepositsDisclaimer";
    static constexpr std::string_view LbDepositsCCDisclaimer = "LbDepositsCCDisclaimer";
    // Differs from LbMainDepositsDisclaimer and LbDepositsCCDisclaimer, and its plural ending is
    // part of the id. Bank transfers have LbACHDisclaimer.
    static constexpr std::string_view LbDepositsDisclaimers = "LbDepositsDisclaimers";
    static constexpr std::string_view LbRoutingNumber = "LbRoutingNumber";
    static constexpr std::string_view LbBankAccountNumber = "LbBankAccountNumber";
    static constexpr std::string_view LbCheckNumber = "LbCheckNumber";
    static constexpr std::string_view LbStoreBankInfo = "LbStoreBankInfo";
    static constexpr std::string_view LbACHAuthorization = "LbACHAuthorization";
    static constexpr std::string_view LbACHDisclaimer = "LbACHDisclaimer";
    static constexpr std::string_view LbACHBankInfo = "LbACHBankInfo";
    // Bank transfers do not share LbDepositAmount. Their limits are also separate:
    // LbACHAmountLimit has a third place for the monthly amount, so the two arguments that suffice
    // for LbDepositMinMax are not enough there.
    static constexpr std::string_view LbACHDepositAmount = "LbACHDepositAmount";
    // The outcomes of a bank transfer are not built like those of a card. Approved has a short
    // text and a Desc, declined has only LbACHTransactionDeclinedDesc, and failed has only
    // LbACHTransactionFailed. Code that adds Desc to a short id works for approved alone.
    static constexpr std::string_view LbACHTransactionApproved = "LbACHTransactionApproved";
    static constexpr std::string_view LbACHTransactionApprovedDesc = "LbACHTransactionApprovedDesc";
    static constexpr std::string_view LbACHTransactionDeclinedDesc = "LbACHTransactionDeclinedDesc";
    static constexpr std::string_view LbACHTransactionFailed = "LbACHTransactionFailed";
    // {0} the smallest amount, {1} the largest, {2} that of a month
    static constexpr std::string_view LbACHAmountLimit = "LbACHAmountLimit";

    // Formatted list
    // seven names from Sunday on, separated by commas
    static constexpr std::string_view DayNamesShort = "DayNamesShort";
};

}  // namespace config
