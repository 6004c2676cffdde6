// The names of the application's options. Their defaults and editors are in `resources/options/config.xml`.
#pragma once

#include <string_view>

namespace config {

// The strings are the exact keys by which Options finds an option in its map, and letter case
// counts. The same text is the storage key in a profile while no name selector is set, and the
// second key tried when one is. Changing a string therefore cuts the option off from its
// descriptor and from values stored earlier, while renaming a constant affects only the code that
// uses it. A name without a registered option is no error: getBoolean gives false, getNumber gives
// not-a-number, and setValue returns false.
struct OptionId {
    // The constants are views of string literals, so they stay valid for the whole run. As
    // constexpr static members they need no definition in a source file.
    static constexpr std::string_view Connections = "connections";
    static constexpr std::string_view DefaultConnection = "defaultConnection";
    static constexpr std::string_view PracticeLogins = "practiceLogins";
    static constexpr std::string_view Languages = "languages";
    static constexpr std::string_view DefaultLanguage = "defaultLanguage";
    static constexpr std::string_view SymbolOrder = "symbolOrder";
    // Constant and key differ in word order: the text to look for in a descriptor or a profile is
    // "eulaAccepted".
    static constexpr std::string_view AcceptedEULA = "eulaAccepted";
    static constexpr std::string_view ShowRefreshRateRVWarning = "showRefreshRateRVWarning";
    // This and the next key are two options, although one begins with the other: lookups compare
    // whole names, so setting one leaves the other as it is.
    static constexpr std::string_view SavePassword = "savePassword";
    static constexpr std::string_view SavePasswordEnabled = "savePasswordEnabled";
    static constexpr std::string_view ChartsConfig = "chartsConfig";
    static constexpr std::string_view ShowIdleLogoutWarning = "showIdleLogoutWarning";
    static constexpr std::string_view GrossPLMode = "grossPLMode";
    static constexpr std::string_view SummaryPLMode = "summaryPLMode";
    static constexpr std::string_view ChartMode = "chartMode";
    static constexpr std::string_view ChartPeriods = "chartPeriods";
    // AmountMode, AmountViewMode and, further down, AmountFormat are three separate keys, each
    // with its own value.
    static constexpr std::string_view AmountMode = "amountMode";
    static constexpr std::string_view AmountViewMode = "amountViewMode";
    static constexpr std::string_view SelectedFeed = "selectedFeed";
    static constexpr std::string_view AccountLabels = "accountLabels";
    static constexpr std::string_view ShowElementTouchWarning = "showElementTouchWarning";
    // The only key here that begins with a capital. "pushEnabled" would be another key to the map.
    static constexpr std::string_view PushEnabled = "PushEnabled";
    static constexpr std::string_view ReadNews = "readNews";
    static constexpr std::string_view NewsSearchTokenArticles = "newsSearchTokenArticles";
    static constexpr std::string_view NewsSearchTokenFeeds = "newsSearchTokenFeeds";
    static constexpr std::string_view NewsSearchTokenCalendar = "newsSearchTokenCalendar";
    static constexpr std::string_view NewsSearchTokenVideo = "newsSearchTokenVideo";
    static constexpr std::string_view NewsCalendarFilter = "newsCalendarFilter";
    static constexpr std::string_view CalendarReminders = "calendarReminders";
    static constexpr std::string_view SoundsEnabled = "soundsEnabled";
    static constexpr std::string_view DisabledSounds = "disabledSounds";
    // The key shortens the middle of the name to "QM".
    static constexpr std::string_view ShowQuoteManagerChartsWarning = "showQMChartsWarning";
    static constexpr std::string_view Version = "version";
    static constexpr std::string_view AlternateUrlLoginList = "alternateUrlLoginList";
    static constexpr std::string_view NotifyOfUpdates = "notifyOfUpdates";
    // Stored under the short form "prodVersion", and independent of "version" above.
    static constexpr std::string_view ProductionVersion = "prodVersion";
    static constexpr std::string_view DefaultPeriod = "defaultPeriod";
    static constexpr std::string_view SelectedTab = "selectedTab";
    static constexpr std::string_view ServerConfigUpdateTime = "serverConfigUpdateTime";
    static constexpr std::string_view StartupPage = "startupPage";
    static constexpr std::string_view DefaultTab = "defaultTab";
    static constexpr std::string_view AmountFormat = "amountFormat";
    static constexpr std::string_view PLMode = "plMode";
    // The key has "View" in the middle, which the constant lacks.
    static constexpr std::string_view DateFormat = "dateViewFormat";
    // The two refresh rate keys begin with "price", which their constants leave out.
    static constexpr std::string_view RefreshRateCell = "priceRefreshRateCell";
    static constexpr std::string_view RefreshRateWiFi = "priceRefreshRateWiFi";
    // The key ends in "Mode" although the constant ends in "Format".
    static constexpr std::string_view HalfPipFormat = "halfPipMode";
    static constexpr std::string_view HistorySize = "historySize";
    static constexpr std::string_view ChartAscColor = "chartAscColor";
    static constexpr std::string_view ChartDescColor = "chartDescColor";
    static constexpr std::string_view ChartLinesCloseColor = "chartLinesCloseColor";
    static constexpr std::string_view ChartShowPriceLine = "chartShowPriceLine";
    static constexpr std::string_view ChartPriceLineColor = "chartPriceLineColor";
    static constexpr std::string_view ChartDateTagFormat = "chartDateTagFormat";
    static constexpr std::string_view ChartOpenLineColor = "chartOpenLineColor";
    static constexpr std::string_view ChartCloseLineColor = "chartCloseLineColor";
    static constexpr std::string_view ChartEntryLineColor = "chartEntryLineColor";
    static constexpr std::string_view ChartStopLineColor = "chartStopLineColor";
    static constexpr std::string_view ChartLimitLineColor = "chartLimitLineColor";
    // The Net colors are options of their own: setting "chartNetStopLineColor" does not touch
    // "chartStopLineColor".
    static constexpr std::string_view ChartNetStopLineColor = "chartNetStopLineColor";
    static constexpr std::string_view ChartNetLimitLineColor = "chartNetLimitLineColor";
    static constexpr std::string_view ChartNetLongLineColor = "chartNetLongLineColor";
    static constexpr std::string_view ChartNetShortLineColor = "chartNetShortLineColor";
    static constexpr std::string_view ChartTradingLinesMode = "chartTradingLinesMode";
    static constexpr std::string_view ChartAutoScale = "chartAutoScale";
    static constexpr std::string_view ChartPropertiesByTouch = "chartPropertiesByTouch";
    // Here the constant ends in "Mode" and the key does not.
    static constexpr std::string_view ChartWeekendDataMode = "chartWeekendData";
    static constexpr std::string_view ChartEnableSharing = "chartEnableSharing";
    static constexpr std::string_view ChartCrosshairColor = "chartCrosshairColor";
    static constexpr std::string_view ChartCrosshairLineColor = "chartCrosshairLineColor";
    static constexpr std::string_view ChartColorScheme = "chartColorScheme";
    static constexpr std::string_view ChartMagnifyingGlass = "chartMagnifyingGlass";
    static constexpr std::string_view GoogleOptOut = "googleOptOut";
    static constexpr std::string_view FacebookOptOut = "facebookOptOut";
    static constexpr std::string_view ChartShortcuts = "chartShortcuts";
    // A constant registers nothing by itself: the option exists only once Options::registerOptions
    // has read it from a descriptor.
    static constexpr std::string_view RatesSorting = "ratesSorting";
    static constexpr std::string_view TradesSorting = "tradesSorting";
    static constexpr std::string_view SummarySorting = "summarySorting";
    static constexpr std::string_view ClosedSorting = "closedSorting";
    static constexpr std::string_view OrdersSorting = "ordersSorting";
};

}  // namespace config
