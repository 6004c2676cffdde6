// The keys of the chart's common texts and formats in `ChartsBundle`. Only the keys that something reads have a
// text.
#pragma once

#include <string_view>

namespace chart {

// Gives compile-time names to lookup strings. A caller hands a constant to `ChartsBundle::text` or
// `getString`, and the string's value selects the text, not the constant's name. A misspelt
// constant stops the build, but a value that no locale has shows up at run time: `getString`
// returns none and `text` reports a defect. Renaming a constant therefore leaves the lookup alone,
// while a changed value needs the same change in the bundle.
struct ChartsCommonResourceId {
    using Key = std::string_view;

    // Element names, element kind names, net position labels and hints
    static constexpr Key StrFibonacciName = "StrFibonacciName";
    // `StrHLineName` and `StrHLineType` below are two entries with no link between them. Rewording
    // one leaves the other as it was, so a change of terms has to visit both.
    static constexpr Key StrHLineName = "StrHLineName";
    static constexpr Key StrLineName = "StrLineName";
    static constexpr Key StrVLineName = "StrVLineName";
    static constexpr Key StrPivotAllPeriods = "StrPivotAllPeriods";
    static constexpr Key StrPivotLastPeriod = "StrPivotLastPeriod";
    static constexpr Key StrPivotLevelsName = "StrPivotLevelsName";
    static constexpr Key StrLineType = "StrLineType";
    static constexpr Key StrHLineType = "StrHLineType";
    static constexpr Key StrVLineType = "StrVLineType";
    // Three of the Fibonacci kinds are here. `StrFibonacciExpansionType` and the `StrOHLC` forms
    // stand in the group near the end, so a change to the whole family has to cover both places.
    static constexpr Key StrFibonacciRetracementType = "StrFibonacciRetracementType";
    static constexpr Key StrFibonacciTimeZoneType = "StrFibonacciTimeZoneType";
    static constexpr Key StrFibonacciTimeExtType = "StrFibonacciTimeExtType";
    static constexpr Key StrIndicatorType = "StrIndicatorType";
    static constexpr Key StrTradeType = "StrTradeType";
    static constexpr Key StrEntryType = "StrEntryType";
    static constexpr Key StrMarketPriceType = "";  // has no text
    // The value is used letter for letter, so `Labele` has to be written the same way here and in
    // the bundle.
    static constexpr Key StrLabeleType = "StrLabeleType";
    static constexpr Key StrPivotType = "StrPivotType";
    // The first of the `StrOHLC` kinds. The others follow near the end of the list, after
    // `StrTable`.
    static constexpr Key StrOHLCLineType = "StrOHLCLineType";
    static constexpr Key StrUnknownType = "StrUnknownType";
    static constexpr Key StrPriceOverlayType = "StrPriceOverlayType";
    static constexpr Key StrPitchforkType = "StrPitchforkType";
    // The five `Element` keys do not fall back to the `Type` keys above. If `StrLineElement` has
    // no text, the lookup does not try `StrLineType` but goes through the locales with the same
    // key.
    static constexpr Key StrLineElement = "StrLineElement";
    static constexpr Key StrFibonacciElement = "StrFibonacciElement";
    static constexpr Key StrIndicatorElement = "StrIndicatorElement";
    static constexpr Key StrLabelElement = "StrLabelElement";
    static constexpr Key StrPivotElement = "StrPivotElement";
    static constexpr Key StrGannFanType = "StrGannFanType";
    static constexpr Key StrGannRetracementType = "StrGannRetracementType";
    static constexpr Key StrEllipseType = "StrEllipseType";
    static constexpr Key StrRectangleType = "StrRectangleType";
    static constexpr Key StrNetShortLabel = "StrNetShortLabel";
    static constexpr Key StrNetLongLabel = "StrNetLongLabel";
    static constexpr Key StrNetStopLabel = "StrNetStopLabel";
    static constexpr Key StrNetLimitLabel = "StrNetLimitLabel";
    static constexpr Key StrTrendByAngleType = "StrTrendByAngleType";
    // A hint goes with the kind in the line above. The bar-anchored pair further down has the two
    // in the opposite order, which has no effect, since nothing is looked up by position.
    static constexpr Key StrTrendByAngleHint = "StrTrendByAngleHint";
    static constexpr Key StrEquidistantChannelType = "StrEquidistantChannelType";
    static constexpr Key StrRegressionChannelType = "StrRegressionChannelType";
    static constexpr Key StrStandardDeviationChannel = "StrStandardDeviationChannel";
    static constexpr Key StrRaffRegressionChannel = "StrRaffRegressionChannel";
    static constexpr Key StrArcType = "StrArcType";

    // Price fields, history kinds and chart modes
    static constexpr Key StrOpen = "StrOpen";
    // The cursor information has price field keys of its own, such as `StrCursorInformationClose`.
    // A new wording here does not reach them.
    static constexpr Key StrClose = "StrClose";
    static constexpr Key StrHigh = "StrHigh";
    static constexpr Key StrLow = "StrLow";
    static constexpr Key StrHistory = "StrHistory";
    static constexpr Key StrTick = "StrTick";
    // This is a chart mode. The drawn line has `StrLineName`, `StrLineType` and `StrLineElement`,
    // so take care which of the four a search turns up.
    static constexpr Key StrLine = "StrLine";
    static constexpr Key StrBar = "StrBar";
    // One more mode, `StrTable`, is declared apart from these, near the end of the list. Code that
    // offers the modes has to collect them from both places.
    static constexpr Key StrCandlestick = "StrCandlestick";
    static constexpr Key StrVolume = "StrVolume";
    static constexpr Key StrTypical = "StrTypical";
    static constexpr Key StrMedian = "StrMedian";
    static constexpr Key StrWeighted = "StrWeighted";

    // Order and market labels
    static constexpr Key ChartEntryBuyLabel = "ChartEntryBuyLabel";
    // Buy and sell are separate whole texts, not one text with a placeholder for the side. The
    // caller has to pick the key by side, here and in the market pair below.
    static constexpr Key ChartEntrySellLabel = "ChartEntrySellLabel";
    static constexpr Key ChartMarketBuyLabel = "ChartMarketBuyLabel";
    static constexpr Key ChartMarketSellLabel = "ChartMarketSellLabel";

    // Date and time formats
    static constexpr Key DtFullDateTimeFormatString = "DtFullDateTimeFormatString";
    // The 2 makes this a second format with its own entry. It is no fallback for the first one,
    // nor the first for it.
    static constexpr Key DtFullDateTimeFormatString2 = "DtFullDateTimeFormatString2";

    // Tool tips and bar labels
    static constexpr Key StrTooltipTitle = "StrTooltipTitle";
    static constexpr Key StrTooltipNoIndicators = "StrTooltipNoIndicators";
    static constexpr Key StrLabelBarText = "StrLabelBarText";
    static constexpr Key StrLabelTickText = "StrLabelTickText";

    // Cursor information
    static constexpr Key StrCursorInformationDate = "StrCursorInformationDate";
    // The long common prefix is part of each key. The lookup neither strips it nor groups by it,
    // so a shortened form such as `Ask` finds nothing through these constants.
    static constexpr Key StrCursorInformationAsk = "StrCursorInformationAsk";
    static constexpr Key StrCursorInformationBid = "StrCursorInformationBid";
    static constexpr Key StrCursorInformationOpen = "StrCursorInformationOpen";
    static constexpr Key StrCursorInformationClose = "StrCursorInformationClose";
    static constexpr Key StrCursorInformationHigh = "StrCursorInformationHigh";
    static constexpr Key StrCursorInformationLow = "StrCursorInformationLow";
    static constexpr Key StrCursorInformationVolume = "StrCursorInformationVolume";
    static constexpr Key StrCursorInformationPeriodsToLastPrice = "StrCursorInformationPeriodsToLastPrice";

    // History loading
    static constexpr Key ChartsLoadingTitle = "ChartsLoadingTitle";
    // A key that has still to be looked up, unlike the `Tag` of `ChartHistoryEvent::FAILED`, which
    // carries an error text itself. Passing that text to `ChartsBundle::text` would treat it as a
    // key.
    static constexpr Key ChartsErrorLoadingHistory = "ChartsErrorLoadingHistory";

    // Time-axis label patterns
    static constexpr Key LabelFormatTickDefault = "LabelFormatTickDefault";
    // Each of the six units from `Tick` to `Month` has `Default`, `FirstDate` and `FirstTime`, but
    // the other endings vary. Ticks add `Hour`, `Day`, `Month` and `Year`, minutes and hours add
    // `Day`, `Month` and `Year`, and days, weeks and months add just `Year`. Joining a unit and an
    // ending at run time could thus ask for a key that is not declared, such as
    // `LabelFormatDayMonth`.
    static constexpr Key LabelFormatTickFirstDate = "LabelFormatTickFirstDate";
    static constexpr Key LabelFormatTickFirstTime = "LabelFormatTickFirstTime";
    // The unit comes first and the ending last: this pattern belongs to the ticks, whereas
    // `LabelFormatHourDefault` belongs to the hours.
    static constexpr Key LabelFormatTickHour = "LabelFormatTickHour";
    static constexpr Key LabelFormatTickDay = "LabelFormatTickDay";
    static constexpr Key LabelFormatTickMonth = "LabelFormatTickMonth";
    static constexpr Key LabelFormatTickYear = "LabelFormatTickYear";
    static constexpr Key LabelFormatMinuteDefault = "LabelFormatMinuteDefault";
    static constexpr Key LabelFormatMinuteFirstDate = "LabelFormatMinuteFirstDate";
    static constexpr Key LabelFormatMinuteFirstTime = "LabelFormatMinuteFirstTime";
    static constexpr Key LabelFormatMinuteDay = "LabelFormatMinuteDay";
    static constexpr Key LabelFormatMinuteMonth = "LabelFormatMinuteMonth";
    static constexpr Key LabelFormatMinuteYear = "LabelFormatMinuteYear";
    static constexpr Key LabelFormatHourDefault = "LabelFormatHourDefault";
    static constexpr Key LabelFormatHourFirstDate = "LabelFormatHourFirstDate";
    static constexpr Key LabelFormatHourFirstTime = "LabelFormatHourFirstTime";
    static constexpr Key LabelFormatHourDay = "LabelFormatHourDay";
    static constexpr Key LabelFormatHourMonth = "LabelFormatHourMonth";
    static constexpr Key LabelFormatHourYear = "LabelFormatHourYear";
    // From here on the units have no `Day` or `Month` ending, so code that chooses a pattern needs
    // a branch for these units that goes from `Year` straight to `Default`.
    static constexpr Key LabelFormatDayDefault = "LabelFormatDayDefault";
    static constexpr Key LabelFormatDayFirstDate = "LabelFormatDayFirstDate";
    static constexpr Key LabelFormatDayFirstTime = "LabelFormatDayFirstTime";
    static constexpr Key LabelFormatDayYear = "LabelFormatDayYear";
    static constexpr Key LabelFormatWeekDefault = "LabelFormatWeekDefault";
    static constexpr Key LabelFormatWeekFirstDate = "LabelFormatWeekFirstDate";
    static constexpr Key LabelFormatWeekFirstTime = "LabelFormatWeekFirstTime";
    static constexpr Key LabelFormatWeekYear = "LabelFormatWeekYear";
    static constexpr Key LabelFormatMonthDefault = "LabelFormatMonthDefault";
    static constexpr Key LabelFormatMonthFirstDate = "LabelFormatMonthFirstDate";
    static constexpr Key LabelFormatMonthFirstTime = "LabelFormatMonthFirstTime";
    static constexpr Key LabelFormatMonthYear = "LabelFormatMonthYear";
    // Names no unit, so it stands outside the six families above.
    static constexpr Key LabelFormatDate = "LabelFormatDate";

    // Trading element names
    static constexpr Key StrTradePosition = "StrTradePosition";
    static constexpr Key StrTradeStop = "StrTradeStop";
    static constexpr Key StrTradeLimit = "StrTradeLimit";
    static constexpr Key StrTradeEntryOrder = "StrTradeEntryOrder";
    // Stops and limits have one key with `Entry` and one without. A caller has to know which of
    // the two it is naming before it picks the key.
    static constexpr Key StrTradeEntryStop = "StrTradeEntryStop";
    static constexpr Key StrTradeEntryLimit = "StrTradeEntryLimit";

    // Title and general messages
    static constexpr Key ApplicationTitle = "ApplicationTitle";  // in the main bundle
    // `ChartsBundle` puts its own bundle name into each lookup. That suits this key and the next,
    // but not `ApplicationTitle` above, which has to be read from the main bundle.
    static constexpr Key MsgSureRemoveOrders = "MsgSureRemoveOrders";
    static constexpr Key MsgUnknownError = "MsgUnknownError";

    // Trading history tips
    static constexpr Key HistoryTipTitleLong = "HistoryTipTitleLong";
    // The titles form a table of two sides by three forms: plain, `Open` and `Close`. Each is a
    // whole text, so side and form together select one of six keys.
    static constexpr Key HistoryTipTitleLongOpen = "HistoryTipTitleLongOpen";
    static constexpr Key HistoryTipTitleLongClose = "HistoryTipTitleLongClose";
    static constexpr Key HistoryTipTitleShort = "HistoryTipTitleShort";
    static constexpr Key HistoryTipTitleShortOpen = "HistoryTipTitleShortOpen";
    static constexpr Key HistoryTipTitleShortClose = "HistoryTipTitleShortClose";
    static constexpr Key HistoryTipAverageOpen = "HistoryTipAverageOpen";
    static constexpr Key HistoryTipAverageClose = "HistoryTipAverageClose";
    static constexpr Key HistoryTipPLOpen = "HistoryTipPLOpen";
    static constexpr Key HistoryTipPLClose = "HistoryTipPLClose";
    static constexpr Key HistoryTipPLFloating = "HistoryTipPLFloating";
    // This key is the beginning of the three above it. Keys are given whole, so it is an entry of
    // its own and no default for them.
    static constexpr Key HistoryTipPL = "HistoryTipPL";
    static constexpr Key HistoryTipOpen = "HistoryTipOpen";
    static constexpr Key HistoryTipClose = "HistoryTipClose";
    static constexpr Key HistoryTipDate = "HistoryTipDate";

    // Overlays, indicators and volume areas
    static constexpr Key StrOverlayLoading = "StrOverlayLoading";
    static constexpr Key MsgOverlayAlreadyExist = "MsgOverlayAlreadyExist";
    static constexpr Key MsgIndiLocationDoesntMatch = "MsgIndiLocationDoesntMatch";
    static constexpr Key MsgOverlayConfirmDefault = "MsgOverlayConfirmDefault";
    static constexpr Key MsgOverlayConfirmReset = "MsgOverlayConfirmReset";
    // Loading has two texts, this one and `StrOverlayLoading`, and a caller picks by what is being
    // loaded.
    static constexpr Key StrIndicatorSourceLoading = "StrIndicatorSourceLoading";
    static constexpr Key StrVolumeAreaName = "StrVolumeAreaName";
    static constexpr Key StrVolumeAreaLabel = "StrVolumeAreaLabel";

    // Date interval checks
    static constexpr Key StrIncorrectDateInterval = "StrIncorrectDateInterval";
    static constexpr Key StrFromDateInFuture = "StrFromDateInFuture";
    static constexpr Key StrToDateInFuture = "StrToDateInFuture";
    // The four keys of this group are separate messages. If an interval breaks several rules at
    // once, the order of the caller's checks decides which one appears first.
    static constexpr Key StrToEarlierThanFrom = "StrToEarlierThanFrom";

    // Table mode, bar-anchored element kinds and anchors
    static constexpr Key StrTable = "StrTable";
    static constexpr Key StrOHLCHLineType = "StrOHLCHLineType";
    static constexpr Key StrOHLCLTrendByAngleHint = "StrOHLCLTrendByAngleHint";
    static constexpr Key StrOHLCLTrendByAngleType = "StrOHLCLTrendByAngleType";
    // This and the next four keys have counterparts without `OHLC` in the first group, for example
    // `StrPitchforkType`. A new wording usually concerns both.
    static constexpr Key StrOHLCPitchforkType = "StrOHLCPitchforkType";
    static constexpr Key StrOHLCEquidistantChannelType = "StrOHLCEquidistantChannelType";
    static constexpr Key StrOHLCGannFanType = "StrOHLCGannFanType";
    static constexpr Key StrOHLCGannRetracementType = "StrOHLCGannRetracementType";
    static constexpr Key StrOHLCRectangleType = "StrOHLCRectangleType";
    static constexpr Key StrSnapToNearest = "StrSnapToNearest";
    static constexpr Key StrFibonacciExpansionType = "StrFibonacciExpansionType";
    // Retracement, time extension and expansion have a form with `OHLC`, but
    // `StrFibonacciTimeZoneType` has none, so inserting `OHLC` into a key does not work for each
    // kind.
    static constexpr Key StrOHLCFibonacciRetracementType = "StrOHLCFibonacciRetracementType";
    static constexpr Key StrOHLCFibonacciTimeExtType = "StrOHLCFibonacciTimeExtType";
    static constexpr Key StrOHLCFibonacciExpansionType = "StrOHLCFibonacciExpansionType";
};

}  // namespace chart
