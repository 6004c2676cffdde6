// The keys of the chart's dialog texts in `ChartsBundle`. Only the keys that something reads have a text.
#pragma once

#include <string_view>

namespace chart {

// Follows the scheme of `ChartsCommonResourceId`. The type is no part of a key: equal values in
// the two would reach the same text, so a new value has to be checked against both lists. Each
// constant is a view of a string literal, which lives as long as the program, so it can be kept or
// passed on without a copy. Do not derive a value from its constant's name, because
// `TabTitleLevelsPivot` and `BtnSetDefault` differ from theirs.
struct ChartsDialogResourceId {
    using Key = std::string_view;

    // Dialog titles
    static constexpr Key TitlePivotProperties = "TitlePivotProperties";
    // Five Fibonacci tools follow in pairs, one title for changing and one for adding. The tool's
    // name sits in the middle of both, as in `TitleFibonacciFanProperties` and
    // `TitleAddFibonacciFan`. The time zones and time extension have their pairs in the second
    // group of titles.
    static constexpr Key TitleFibonacciRetracementProperties = "TitleFibonacciRetracementProperties";
    static constexpr Key TitleAddFibonacciRetracement = "TitleAddFibonacciRetracement";
    static constexpr Key TitleFibonacciExpansionProperties = "TitleFibonacciExpansionProperties";
    static constexpr Key TitleAddFibonacciExpansion = "TitleAddFibonacciExpansion";
    static constexpr Key TitleFibonacciChannelProperties = "TitleFibonacciChannelProperties";
    static constexpr Key TitleAddFibonacciChannel = "TitleAddFibonacciChannel";
    static constexpr Key TitleFibonacciFanProperties = "TitleFibonacciFanProperties";
    static constexpr Key TitleAddFibonacciFan = "TitleAddFibonacciFan";
    static constexpr Key TitleFibonacciArcProperties = "TitleFibonacciArcProperties";
    static constexpr Key TitleAddFibonacciArc = "TitleAddFibonacciArc";
    // The matching title for adding is `TitleAddHorzLine`, with the shorter `Horz`, and the
    // vertical line has `Vert` in the same way. One title's key can therefore not be made from the
    // other's by swapping `Add` and `Properties`.
    static constexpr Key TitleHorizontalLineProperties = "TitleHorizontalLineProperties";
    static constexpr Key TitleVerticalLineProperties = "TitleVerticalLineProperties";
    static constexpr Key TitleLineProperties = "TitleLineProperties";
    // Has no partner with `Add` in this list, unlike the three line titles above it.
    static constexpr Key TitleLabelProperties = "TitleLabelProperties";
    static constexpr Key TitleAddIndicator = "TitleAddIndicator";
    static constexpr Key TitleIndicatorProperties = "TitleIndicatorProperties";
    static constexpr Key TitleChartElements = "TitleChartElements";
    static constexpr Key TitleCreateChart = "TitleCreateChart";
    // Overlays say `New` where indicators and most drawing tools say `Add`, so a search for
    // `TitleAdd` does not find each title for something new.
    static constexpr Key TitleNewOverlay = "TitleNewOverlay";
    static constexpr Key TitleOverlayProperties = "TitleOverlayProperties";
    static constexpr Key TitleAddStrategy = "TitleAddStrategy";
    // Strategy and signal are mixed in these keys: the titles have `TitleAddStrategy` and
    // `TitleSignalProperties`, the buttons `BtnAddStrategy` and `BtnStrategyProperties`. Take the
    // constant that is declared rather than one formed by analogy.
    static constexpr Key TitleSignalProperties = "TitleSignalProperties";
    static constexpr Key TitleManageSignals = "TitleManageSignals";
    static constexpr Key TitleEvents = "TitleEvents";

    // Tab titles
    static constexpr Key TabTitleParameters = "TabTitleParameters";
    // Has the same value as `TabTitleLevels` below, so both show one text and compare equal. A
    // container keyed by the value cannot hold them apart. To word the pivot tab differently, give
    // this constant a new value and add that key to the bundle.
    static constexpr Key TabTitleLevelsPivot = "TabTitleLevels";
    static constexpr Key TabTitleTrendLine = "TabTitleTrendLine";
    static constexpr Key TabTitlePosition = "TabTitlePosition";
    static constexpr Key TabTitleIndicator = "TabTitleIndicator";
    // `Sourse` is spelt this way in the value as well, and the lookup uses the value, so the
    // bundle has to have the same letters.
    static constexpr Key TabTitleDataSourse = "TabTitleDataSourse";
    static constexpr Key TabTitleLocation = "TabTitleLocation";
    static constexpr Key TabTitleLines = "TabTitleLines";
    static constexpr Key TabTitleTag = "TabTitleTag";
    // A new value here would leave `TabTitleLevelsPivot` on the old text, because the two share a
    // string but neither refers to the other.
    static constexpr Key TabTitleLevels = "TabTitleLevels";
    static constexpr Key TabTitleUnitLine = "TabTitleUnitLine";
    // The two overlay tabs start with `TabOverlay`, not `TabTitle`. A search by the longer prefix
    // passes them by.
    static constexpr Key TabOverlaySymbol = "TabOverlaySymbol";
    static constexpr Key TabOverlayParameters = "TabOverlayParameters";

    // More dialog titles
    static constexpr Key TitleNewPitchfork = "TitleNewPitchfork";
    // The pitchfork pairs `New` with `Edit`, while the Gann tools below pair `Add` with `Edit`,
    // and the others that can be both added and changed use `Properties`. The wording of the key
    // says nothing about the wording of the text.
    static constexpr Key TitleEditPitchfork = "TitleEditPitchfork";
    static constexpr Key TitleAddFibonacciTimeZones = "TitleAddFibonacciTimeZones";
    static constexpr Key TitleFibonacciTimeZonesProperties = "TitleFibonacciTimeZonesProperties";
    static constexpr Key TitleAddFibonacciTimeExt = "TitleAddFibonacciTimeExt";
    static constexpr Key TitleFibonacciTimeExtProperties = "TitleFibonacciTimeExtProperties";
    static constexpr Key TitleAddGannFan = "TitleAddGannFan";
    static constexpr Key TitleAddGannRetracement = "TitleAddGannRetracement";
    static constexpr Key TitleEditGannFan = "TitleEditGannFan";
    static constexpr Key TitleEditGannRetracement = "TitleEditGannRetracement";
    // Its partner `TitleLineProperties` is in the first group of titles, as are those of the next
    // two keys. From `TitleAddOHLCLine` on, the partners stand next to each other.
    static constexpr Key TitleAddLine = "TitleAddLine";
    static constexpr Key TitleAddHorzLine = "TitleAddHorzLine";
    static constexpr Key TitleAddVertLine = "TitleAddVertLine";
    static constexpr Key TitleAddOHLCLine = "TitleAddOHLCLine";
    static constexpr Key TitleOHLCLineProperties = "TitleOHLCLineProperties";
    static constexpr Key TitleAddEllipse = "TitleAddEllipse";
    static constexpr Key TitleEllipseProperties = "TitleEllipseProperties";
    static constexpr Key TitleAddRectangle = "TitleAddRectangle";
    static constexpr Key TitleRectangleProperties = "TitleRectangleProperties";
    // This title and the next end in `Settings` and have no partner for adding.
    static constexpr Key TitleOpenPositionsSettings = "TitleOpenPositionsSettings";
    static constexpr Key TitleEntryOrdersSettings = "TitleEntryOrdersSettings";
    static constexpr Key TitleAddTrendByAngle = "TitleAddTrendByAngle";
    static constexpr Key TitleTrendByAngleProperties = "TitleTrendByAngleProperties";
    static constexpr Key TitleAddEquidistantChannel = "TitleAddEquidistantChannel";
    static constexpr Key TitleEquidistantChannelProperties = "TitleEquidistantChannelProperties";
    static constexpr Key TitleAddRegressionChannel = "TitleAddRegressionChannel";
    static constexpr Key TitleRegressionChannelProperties = "TitleRegressionChannelProperties";
    static constexpr Key TitleAddArc = "TitleAddArc";
    static constexpr Key TitleArcProperties = "TitleArcProperties";
    // Separate from `TitleAddIndicator` in the first group, so a dialog has to ask for the one it
    // means.
    static constexpr Key TitleSelectIndicator = "TitleSelectIndicator";

    // Buttons
    static constexpr Key BtnReset = "BtnReset";
    // The value ends in an s that the constant's name lacks. Search the bundle for
    // `BtnSetDefaults`, as the constant's name will not be found there as a whole key.
    static constexpr Key BtnSetDefault = "BtnSetDefaults";
    static constexpr Key BtnRemove = "BtnRemove";
    static constexpr Key BtnProperties = "BtnProperties";
    static constexpr Key BtnLoad = "BtnLoad";
    static constexpr Key BtnSelectAll = "BtnSelectAll";
    static constexpr Key BtnAdd = "BtnAdd";
    static constexpr Key BtnSort = "BtnSort";
    static constexpr Key BtnManageStrategies = "BtnManageStrategies";
    static constexpr Key BtnAddStrategy = "BtnAddStrategy";
    static constexpr Key BtnStrategyProperties = "BtnStrategyProperties";
    // Not an alias of `BtnRemove`: the two have different values and can show different words.
    // Replacing one by the other may change what the user reads.
    static constexpr Key BtnDelete = "BtnDelete";
    static constexpr Key BtnStop = "BtnStop";
    static constexpr Key BtnStart = "BtnStart";
    static constexpr Key BtnShowEvents = "BtnShowEvents";
    static constexpr Key BtnHideEvents = "BtnHideEvents";
    // A third text beside `BtnShowEvents` and `BtnHideEvents`, not a combination made from them. A
    // button that shows its present action has to switch between the two single keys itself.
    static constexpr Key BtnShowHideEvents = "BtnShowHideEvents";
    static constexpr Key BtnClose = "BtnClose";
    static constexpr Key BtnClearAll = "BtnClearAll";

    // Labels, with the two date check boxes among them
    static constexpr Key LbName = "LbName";
    // Three similar keys are easy to mix up: this one, `LbStart` and `LbStartDateFull` further
    // down. Each has its own entry, so check which one a dialog uses before rewording it.
    static constexpr Key LbStartDate = "LbStartDate";
    static constexpr Key LbEndDate = "LbEndDate";
    static constexpr Key LbResistance = "LbResistance";
    static constexpr Key LbSupport = "LbSupport";
    static constexpr Key LbColor = "LbColor";
    static constexpr Key LbText = "LbText";
    static constexpr Key LbFont = "LbFont";
    static constexpr Key LbTextColor = "LbTextColor";
    static constexpr Key LbBackgroundColor = "LbBackgroundColor";
    static constexpr Key LbRate = "LbRate";
    static constexpr Key LbDate = "LbDate";
    static constexpr Key LbPeriod = "LbPeriod";
    // These two begin with `Check` but are kept among the labels, so the group of check boxes
    // below is not the full list of that prefix.
    static constexpr Key CheckDateFrom = "CheckDateFrom";
    static constexpr Key CheckDateTo = "CheckDateTo";
    static constexpr Key LbStart = "LbStart";
    static constexpr Key LbEnd = "LbEnd";
    static constexpr Key LbLegend = "LbLegend";
    static constexpr Key LbShowLevels = "LbShowLevels";
    static constexpr Key LbOverlayPrice = "LbOverlayPrice";
    static constexpr Key LbOverlayLineStyle = "LbOverlayLineStyle";
    // Six colours follow, for bid, ask, high, low and the two candle directions. Each has its own
    // key, so a dialog that shows just some of them picks those rows by key.
    static constexpr Key LbOverlayBidLineColor = "LbOverlayBidLineColor";
    static constexpr Key LbOverlayAskLineColor = "LbOverlayAskLineColor";
    static constexpr Key LbOverlayHighLineColor = "LbOverlayHighLineColor";
    static constexpr Key LbOverlayLowLineColor = "LbOverlayLowLineColor";
    static constexpr Key LbOverlayAscCandleColor = "LbOverlayAscCandleColor";
    static constexpr Key LbOverlayDescCandleColor = "LbOverlayDescCandleColor";
    static constexpr Key LbStyle = "LbStyle";
    static constexpr Key LbType = "LbType";
    static constexpr Key LbSelectVisibleTrades = "LbSelectVisibleTrades";
    static constexpr Key LbSelectVisibleOrders = "LbSelectVisibleOrders";
    // Fourteen group captions run from here to `LbAddIndicatorOtherGroup`. The order of the
    // constants does not reach the program, so a dialog that lists the groups has to state its own
    // order. A new group needs a constant, a text and a place in that list.
    static constexpr Key LbAddIndicatorRecentGroup = "LbAddIndicatorRecentGroup";
    static constexpr Key LbAddIndicatorMovingAveragesGroup = "LbAddIndicatorMovingAveragesGroup";
    // `TrendStrength` and `Trend` are two groups, as are `ClassicOscillators` and `Oscillators`
    // below. The shorter name is not a heading over the longer one.
    static constexpr Key LbAddIndicatorTrendStrengthGroup = "LbAddIndicatorTrendStrengthGroup";
    static constexpr Key LbAddIndicatorTrendGroup = "LbAddIndicatorTrendGroup";
    static constexpr Key LbAddIndicatorClassicOscillatorsGroup = "LbAddIndicatorClassicOscillatorsGroup";
    static constexpr Key LbAddIndicatorOscillatorsGroup = "LbAddIndicatorOscillatorsGroup";
    static constexpr Key LbAddIndicatorSupportResistanceGroup = "LbAddIndicatorSupportResistanceGroup";
    static constexpr Key LbAddIndicatorBillWilliamsGroup = "LbAddIndicatorBillWilliamsGroup";
    static constexpr Key LbAddIndicatorBollingerGroup = "LbAddIndicatorBollingerGroup";
    static constexpr Key LbAddIndicatorSwingGroup = "LbAddIndicatorSwingGroup";
    static constexpr Key LbAddIndicatorVolatilityGroup = "LbAddIndicatorVolatilityGroup";
    static constexpr Key LbAddIndicatorWavesGroup = "LbAddIndicatorWavesGroup";
    static constexpr Key LbAddIndicatorChannelsGroup = "LbAddIndicatorChannelsGroup";
    static constexpr Key LbAddIndicatorOtherGroup = "LbAddIndicatorOtherGroup";
    static constexpr Key LbBorderLine = "LbBorderLine";
    static constexpr Key LbBackground = "LbBackground";
    static constexpr Key LbSymbol = "LbSymbol";
    static constexpr Key LbParameters = "LbParameters";
    static constexpr Key LbHandleAndTines = "LbHandleAndTines";
    static constexpr Key LbBaseLine = "LbBaseLine";
    // The handle and the two tines each have one key for the rate and one for the date, six in
    // all. The numbers are part of the keys, so a loop over the tines needs a table of constants.
    static constexpr Key LbHandleRate = "LbHandleRate";
    static constexpr Key LbHandleDate = "LbHandleDate";
    static constexpr Key LbTine1Rate = "LbTine1Rate";
    static constexpr Key LbTine1Date = "LbTine1Date";
    static constexpr Key LbTine2Rate = "LbTine2Rate";
    static constexpr Key LbTine2Date = "LbTine2Date";
    static constexpr Key LbPixelLength = "LbPixelLength";
    static constexpr Key LbDegreesAngle = "LbDegreesAngle";
    static constexpr Key LbStartRate = "LbStartRate";
    // `Full` makes this a separate entry from `LbStartDate`. Neither is cut or extended to give
    // the other.
    static constexpr Key LbStartDateFull = "LbStartDateFull";
    // Three numbered pairs of rate and date follow, counted from 1. Code that keeps its points
    // from index 0 has to map index 0 to `LbRate1` and `LbDate1`.
    static constexpr Key LbRate1 = "LbRate1";
    static constexpr Key LbDate1 = "LbDate1";
    static constexpr Key LbRate2 = "LbRate2";
    static constexpr Key LbDate2 = "LbDate2";
    static constexpr Key LbRate3 = "LbRate3";
    static constexpr Key LbDate3 = "LbDate3";
    static constexpr Key LbDeviations = "LbDeviations";
    static constexpr Key LbArc = "LbArc";
    static constexpr Key LbVolumeIndicators = "LbVolumeIndicators";
    static constexpr Key LbIndicator = "LbIndicator";
    static constexpr Key LbOther = "LbOther";
    static constexpr Key LbShowDataRange = "LbShowDataRange";
    static constexpr Key LbRangeTicks = "LbRangeTicks";
    // Hours, days, months and years each have a `Single` and a `Multy` form. `ChartsBundle::text`
    // takes one finished key and does not choose a form, so the caller has to decide before the
    // lookup. `LbRangeTicks` and `LbRangeOther` come in one form.
    static constexpr Key LbRangeHourSingle = "LbRangeHourSingle";
    static constexpr Key LbRangeHourMulty = "LbRangeHourMulty";
    static constexpr Key LbRangeDaySingle = "LbRangeDaySingle";
    static constexpr Key LbRangeDayMulty = "LbRangeDayMulty";
    static constexpr Key LbRangeMonthSingle = "LbRangeMonthSingle";
    static constexpr Key LbRangeMonthMulty = "LbRangeMonthMulty";
    static constexpr Key LbRangeYearSingle = "LbRangeYearSingle";
    static constexpr Key LbRangeYearMulty = "LbRangeYearMulty";
    static constexpr Key LbRangeOther = "LbRangeOther";

    // Check boxes
    static constexpr Key CheckExtendStart = "CheckExtendStart";
    static constexpr Key CheckExtendEnd = "CheckExtendEnd";
    // Start and end can be extended by three pairs of keys: the plain one above, this one with
    // `Line`, and `CheckExtendFibStart` with its partner below. A common change of wording has to
    // touch all six.
    static constexpr Key CheckExtendLineStart = "CheckExtendLineStart";
    static constexpr Key CheckExtendLineEnd = "CheckExtendLineEnd";
    static constexpr Key CheckPivot = "CheckPivot";
    // The two levels are separate constants, so a further level would need its own key and text.
    static constexpr Key CheckPivotLevel1 = "CheckPivotLevel1";
    static constexpr Key CheckPivotLevel2 = "CheckPivotLevel2";
    static constexpr Key CheckShowTrendLine = "CheckShowTrendLine";
    static constexpr Key CheckShowIndicatorNewArea = "CheckShowIndicatorNewArea";
    static constexpr Key CheckShowLegend = "CheckShowLegend";
    // The tags of the two line kinds have separate texts, as do the levels and the prices below. A
    // caption shared by several dialogs should use one constant, or the texts can drift apart.
    static constexpr Key CheckShowHLineTag = "CheckShowHLineTag";
    static constexpr Key CheckShowVLineTag = "CheckShowVLineTag";
    static constexpr Key CheckTextColorAuto = "CheckTextColorAuto";
    static constexpr Key CheckExtendFibStart = "CheckExtendFibStart";
    static constexpr Key CheckExtendFibEnd = "CheckExtendFibEnd";
    static constexpr Key CheckShowFibLevels = "CheckShowFibLevels";
    static constexpr Key CheckShowFibPrices = "CheckShowFibPrices";
    static constexpr Key CheckShowLabel = "CheckShowLabel";
    static constexpr Key CheckCreateInNewSpace = "CheckCreateInNewSpace";
    // Differs from the general `CheckShowLabel` above, just as `CheckOverlayShowLegend` differs
    // from `CheckShowLegend`. The overlay forms put `Overlay` before `Show`.
    static constexpr Key CheckOverlayShowLabel = "CheckOverlayShowLabel";
    static constexpr Key CheckOverlayShowLegend = "CheckOverlayShowLegend";
    static constexpr Key CheckSignal = "CheckSignal";
    static constexpr Key CheckDontShowAlerts = "CheckDontShowAlerts";
    static constexpr Key CheckShowBaseLine = "CheckShowBaseLine";
    static constexpr Key CheckShowUnitLine = "CheckShowUnitLine";
    static constexpr Key CheckShowStopOrders = "CheckShowStopOrders";
    static constexpr Key CheckShowLimitOrders = "CheckShowLimitOrders";
    // Long and short have a key each, as do stops and limits above. The four captions can
    // therefore be worded and translated apart from one another.
    static constexpr Key CheckShowNetLongTrade = "CheckShowNetLongTrade";
    static constexpr Key CheckShowNetShortTrade = "CheckShowNetShortTrade";

    // Radio buttons
    static constexpr Key RadioOverlayPriceArea = "RadioOverlayPriceArea";
    static constexpr Key RadioOverlayNewArea = "RadioOverlayNewArea";
    // This pair and the two area choices above share a prefix but answer different questions, so
    // the prefix is no guide to which buttons exclude each other.
    static constexpr Key RadioOverlayBid = "RadioOverlayBid";
    static constexpr Key RadioOverlayAsk = "RadioOverlayAsk";

    // Other texts
    static constexpr Key StrLabel = "StrLabel";
    // A text with `TextArea` in its key, declared here among the other texts and not with the
    // labels.
    static constexpr Key TextAreaParamText = "TextAreaParamText";
    static constexpr Key TipSortInDefaultOrder = "TipSortInDefaultOrder";

    // Column headers
    static constexpr Key CHdrIndicatorName = "CHdrIndicatorName";
    static constexpr Key CHdrIndicatorDescription = "CHdrIndicatorDescription";
    static constexpr Key CHdrIndicatorType = "CHdrIndicatorType";
    static constexpr Key CHdrArea = "CHdrArea";
    static constexpr Key CHdrRangeTo = "CHdrRangeTo";
    // `CHdrRangeTo` comes first in the list, but that sets no column order. A table has to place
    // its columns itself.
    static constexpr Key CHdrRangeFrom = "CHdrRangeFrom";
    static constexpr Key CHdrSymbol = "CHdrSymbol";
    static constexpr Key CHdrSignal = "CHdrSignal";
    static constexpr Key CHdrMessage = "CHdrMessage";
    static constexpr Key CHdrTime = "CHdrTime";
    static constexpr Key CHdrPrice = "CHdrPrice";

    // Messages
    static constexpr Key MsgDateRequired = "MsgDateRequired";
    // A required date and an invalid one have different messages, so a dialog has to tell the two
    // cases apart. The messages for a wrong interval between two dates are in
    // `ChartsCommonResourceId`.
    static constexpr Key MsgInvalidDate = "MsgInvalidDate";

    // Tool tips, tab names, menu texts and filter texts
    static constexpr Key StrInstrumentsToolTip = "StrInstrumentsToolTip";
    static constexpr Key StrPeriodsToolTip = "StrPeriodsToolTip";
    static constexpr Key StrChartModeToolTip = "StrChartModeToolTip";
    // The tool tips for bid and ask have `Btn` in the key and most of their neighbours do not, so
    // it cannot be left out or added by rule.
    static constexpr Key StrBidBtnToolTip = "StrBidBtnToolTip";
    static constexpr Key StrAskBtnToolTip = "StrAskBtnToolTip";
    static constexpr Key StrZoomInToolTip = "StrZoomInToolTip";
    static constexpr Key StrZoomOutToolTip = "StrZoomOutToolTip";
    static constexpr Key StrZoomByMouseToolTip = "StrZoomByMouseToolTip";
    static constexpr Key StrScaleHToolTip = "StrScaleHToolTip";
    static constexpr Key StrScaleVToolTip = "StrScaleVToolTip";
    static constexpr Key StrScaleFullToolTip = "StrScaleFullToolTip";
    static constexpr Key StrAutoscaleToolTip = "StrAutoscaleToolTip";
    static constexpr Key StrLockViewToolTip = "StrLockViewToolTip";
    static constexpr Key StrScrollToEndToolTip = "StrScrollToEndToolTip";
    static constexpr Key StrAddIndiToolTip = "StrAddIndiToolTip";
    static constexpr Key StrFibonacciToolTip = "StrFibonacciToolTip";
    static constexpr Key StrDrawingComboToolTip = "StrDrawingComboToolTip";
    static constexpr Key StrDrawLineToolTip = "StrDrawLineToolTip";
    static constexpr Key StrDrawHLineToolTip = "StrDrawHLineToolTip";
    static constexpr Key StrDrawVLineToolTip = "StrDrawVLineToolTip";
    // Open, close, high and low each have a tool tip of their own, next to the three for plain
    // lines. There is no shared text with the price field as a placeholder among these keys.
    static constexpr Key StrDrawOpenLineToolTip = "StrDrawOpenLineToolTip";
    static constexpr Key StrDrawCloseLineToolTip = "StrDrawCloseLineToolTip";
    static constexpr Key StrDrawHighLineToolTip = "StrDrawHighLineToolTip";
    static constexpr Key StrDrawLowLineToolTip = "StrDrawLowLineToolTip";
    static constexpr Key StrPivotComboToolTip = "StrPivotComboToolTip";
    // The three pivot tips are independent of `StrPivotAllPeriods` and `StrPivotLastPeriod` in
    // `ChartsCommonResourceId`. Rewording a choice there leaves its tip here unchanged.
    static constexpr Key StrPivotToolTip = "StrPivotToolTip";
    static constexpr Key StrPivotAllToolTip = "StrPivotAllToolTip";
    static constexpr Key StrPivotLastToolTip = "StrPivotLastToolTip";
    static constexpr Key StrAddLabelToolTip = "StrAddLabelToolTip";
    static constexpr Key StrEraserToolTip = "StrEraserToolTip";
    static constexpr Key StrElementsToolTip = "StrElementsToolTip";
    static constexpr Key StrToolbarOptionsToolTip = "StrToolbarOptionsToolTip";
    static constexpr Key StrPriceOverlayToolTip = "StrPriceOverlayToolTip";
    // Tabs whose keys end in `Tab`, in contrast to the `TabTitle` keys of the dialogs above. A
    // full list of tab texts needs both searches.
    static constexpr Key StrAlertsTab = "StrAlertsTab";
    static constexpr Key StrLogTab = "StrLogTab";
    static constexpr Key StrMenuClearAlerts = "StrMenuClearAlerts";
    static constexpr Key StrMenuClearEvents = "StrMenuClearEvents";
    static constexpr Key StrMenuStopSound = "StrMenuStopSound";
    static constexpr Key StrRulerToolTip = "StrRulerToolTip";
    static constexpr Key StrPitchforkToolTip = "StrPitchforkToolTip";
    // Written `Tooltip` with a small t, unlike the `ToolTip` of its neighbours. A search that
    // respects case misses one or the other.
    static constexpr Key StrChannelTooltip = "StrChannelTooltip";
    static constexpr Key StrTradeFilterText = "StrTradeFilterText";
    static constexpr Key StrLongTradeType = "StrLongTradeType";
    static constexpr Key StrShortTradeType = "StrShortTradeType";
    // The trade filter has two more keys above for long and short, while the entry order filter
    // has this one.
    static constexpr Key StrEntryOrderFilterText = "StrEntryOrderFilterText";

    // Template, cursor and background
    static constexpr Key CheckApplyTemplate = "CheckApplyTemplate";
    static constexpr Key StrUpdateCursorToolTip = "StrUpdateCursorToolTip";
    // Begins with `Check` and yet stands outside the group of check boxes, as `CheckApplyTemplate`
    // does.
    static constexpr Key CheckShowInBackground = "CheckShowInBackground";

    // Price line captions
    static constexpr Key LbSell = "LbSell";
    // These captions are separate from `ChartMarketBuyLabel` and the other order labels in
    // `ChartsCommonResourceId`, so a new word for one side has to be entered for both sets.
    static constexpr Key LbBuy = "LbBuy";
    static constexpr Key LbEntryS = "LbEntryS";
    static constexpr Key LbEntryB = "LbEntryB";
    // `LbStop` is a caption and `BtnStop` a button. The prefix is part of the key, so the two
    // texts can differ, which matters when a language uses different words for them.
    static constexpr Key LbStop = "LbStop";
    static constexpr Key LbLimit = "LbLimit";
};

}  // namespace chart
