// The keys of the chart's menu captions in `ChartsBundle`. Only the keys that something reads have a text.
#pragma once

#include <string_view>

namespace chart {

// Names the captions as compile-time keys, so a mistyped constant stops the build, whereas a
// mistyped literal would only fail when the text is looked up. Apart from `HostCreateMarketOrder`,
// whose key is "MLbMarketOrder", the text of a key equals the name of its constant. A renamed
// constant therefore needs its string and the bundle entry changed with it. The keys are views of
// string literals, which live as long as the program, so they can be stored or passed on without a
// copy. Before a menu starts to use a further key, check that the bundle has a text for it.
struct ChartsMenuResourceId {
    using Key = std::string_view;

    // Trading actions
    static constexpr Key CMLbChangeEntryOrderEllipsis = "CMLbChangeEntryOrderEllipsis";
    // "Ellipsis" is part of the key, not something a lookup may strip: "CMLbCreateEntryOrder"
    // would be a different key.
    static constexpr Key CMLbCreateEntryOrderEllipsis = "CMLbCreateEntryOrderEllipsis";
    // One of three keys about creating a market order, beside `HostCreateMarketOrder` and
    // `ChartsCreateMarketOrderTitle`. They are separate entries, so a changed text under one
    // leaves the other two as they are.
    static constexpr Key CMLbCreateMarketOrderEllipsis = "CMLbCreateMarketOrderEllipsis";
    static constexpr Key CMLbClosePositionEllipsis = "CMLbClosePositionEllipsis";
    static constexpr Key CMLbRemoveEntryOrder = "CMLbRemoveEntryOrder";
    static constexpr Key CMLbAddStopOrder = "CMLbAddStopOrder";
    static constexpr Key CMLbChangeStopOrder = "CMLbChangeStopOrder";
    static constexpr Key CMLbAddLimitOrder = "CMLbAddLimitOrder";
    static constexpr Key CMLbChangeLimitOrder = "CMLbChangeLimitOrder";
    // Not tied to an order kind, unlike the remove keys for entry, limit and stop orders.
    static constexpr Key CMLbRemoveChartElement = "CMLbRemoveChartElement";
    static constexpr Key CMLbRemoveLimitOrder = "CMLbRemoveLimitOrder";
    static constexpr Key CMLbRemoveStopOrder = "CMLbRemoveStopOrder";
    static constexpr Key CMLbSimpleOCO = "CMLbSimpleOCO";
    static constexpr Key CMLbComplexOCO = "CMLbComplexOCO";
    static constexpr Key CMLbDeleteAllOCO = "CMLbDeleteAllOCO";

    // The host's market order caption
    static constexpr Key HostCreateMarketOrder = "MLbMarketOrder";  // in the main bundle

    // Menu titles and items
    static constexpr Key ChartsMenuTitle = "ChartsMenuTitle";
    // The spelling is part of the key. Correcting it in the constant's string alone would break
    // the match with a bundle entry spelled this way.
    static constexpr Key ChartsCreateMarkershotTitle = "ChartsCreateMarkershotTitle";
    static constexpr Key ChartsChartTitle = "ChartsChartTitle";
    static constexpr Key ChartsChartModeTitle = "ChartsChartModeTitle";
    // One letter apart from `ChartsLinesTitle`. Both have the type `Key`, so the compiler accepts
    // either one and a mix-up shows only as a wrong caption.
    static constexpr Key ChartsLineTitle = "ChartsLineTitle";
    static constexpr Key ChartsBarTitle = "ChartsBarTitle";
    static constexpr Key ChartsCandlestickTitle = "ChartsCandlestickTitle";
    static constexpr Key ChartsTableTitle = "ChartsTableTitle";
    static constexpr Key ChartsZoomTitle = "ChartsZoomTitle";
    static constexpr Key ChartsScaleVerticallyTitle = "ChartsScaleVerticallyTitle";
    static constexpr Key ChartsScaleHorizontallyTitle = "ChartsScaleHorizontallyTitle";
    static constexpr Key ChartsScaleFullTitle = "ChartsScaleFullTitle";
    // Separate from `ChartsScaleVerticallyTitle`: the two differ in more than a prefix, so neither
    // can be derived from the other.
    static constexpr Key ChartsAutoscaleChartVerticallyTitle = "ChartsAutoscaleChartVerticallyTitle";
    static constexpr Key ChartsZoomInTitle = "ChartsZoomInTitle";
    static constexpr Key ChartsZoomOutTitle = "ChartsZoomOutTitle";
    // Note the lower-case "by". String views compare case-sensitively, so
    // "ChartsZoomInByMouseTitle" would not equal this key.
    static constexpr Key ChartsZoomInbyMouseTitle = "ChartsZoomInbyMouseTitle";
    static constexpr Key ChartsLockViewTitle = "ChartsLockViewTitle";
    static constexpr Key ChartsScrollToEndTitle = "ChartsScrollToEndTitle";
    static constexpr Key ChartsShowGridTitle = "ChartsShowGridTitle";
    static constexpr Key ChartsInsertTitle = "ChartsInsertTitle";
    static constexpr Key ChartsAddIndicatorTitle = "ChartsAddIndicatorTitle";
    // From here on the "Title" suffix comes and goes, as in `ChartsFibonacci` and
    // `ChartsLinesTitle`. Code must use the constants and not build a key by appending a suffix.
    static constexpr Key ChartsAddFibonacciRetracement = "ChartsAddFibonacciRetracement";
    static constexpr Key ChartsAddFibonacciTimezones = "ChartsAddFibonacciTimezones";
    static constexpr Key ChartsAddFibonacciTimeExt = "ChartsAddFibonacciTimeExt";
    static constexpr Key ChartsAddFibonacciExpansion = "ChartsAddFibonacciExpansion";
    static constexpr Key ChartsAddFibonacciChannel = "ChartsAddFibonacciChannel";
    static constexpr Key ChartsAddFibonacciFan = "ChartsAddFibonacciFan";
    static constexpr Key ChartsAddFibonacciArc = "ChartsAddFibonacciArc";
    static constexpr Key ChartsFibonacci = "ChartsFibonacci";
    static constexpr Key ChartsLinesTitle = "ChartsLinesTitle";
    static constexpr Key ChartsAddLineTitle = "ChartsAddLineTitle";
    // The four keys for open, high, low and close differ only in the price word, so a choice
    // between them has to map each price to its own constant.
    static constexpr Key ChartsAddLineOnOpenTitle = "ChartsAddLineOnOpenTitle";
    static constexpr Key ChartsAddLineOnHighTitle = "ChartsAddLineOnHighTitle";
    static constexpr Key ChartsAddLineOnLowTitle = "ChartsAddLineOnLowTitle";
    static constexpr Key ChartsAddLineOnCloseTitle = "ChartsAddLineOnCloseTitle";
    static constexpr Key ChartsAddHLineTitle = "ChartsAddHLineTitle";
    static constexpr Key ChartsAddVLineTitle = "ChartsAddVLineTitle";
    static constexpr Key ChartsPitchfork = "ChartsPitchfork";
    static constexpr Key ChartsGann = "ChartsGann";
    // `ChartsAddGann` is also the beginning of `ChartsAddGannFan` and `ChartsAddGannRetracement`,
    // so keys have to be compared whole and not by prefix.
    static constexpr Key ChartsAddGann = "ChartsAddGann";
    static constexpr Key ChartsAddGannFan = "ChartsAddGannFan";
    static constexpr Key ChartsAddGannRetracement = "ChartsAddGannRetracement";
    static constexpr Key ChartsTradingTitle = "ChartsTradingTitle";
    static constexpr Key ChartsCreateMarketOrderTitle = "ChartsCreateMarketOrderTitle";
    static constexpr Key ChartsCreateEntryOrderTitle = "ChartsCreateEntryOrderTitle";
    static constexpr Key ChartsToolbarButtonTitle = "ChartsToolbarButtonTitle";
    // A second key for the toolbar button, so that its tooltip can be worded differently from its
    // title.
    static constexpr Key ChartsToolbarButtonTooltip = "ChartsToolbarButtonTooltip";
    static constexpr Key ChartsAddPivotPoints = "ChartsAddPivotPoints";
    static constexpr Key ChartsAddLabel = "ChartsAddLabel";
    static constexpr Key ChartsClosePositions = "ChartsClosePositions";
    // Begins with the whole of `ChartsClosePositions`; a test with `starts_with` would take this
    // key for that one too.
    static constexpr Key ChartsClosePositionsForSymbol = "ChartsClosePositionsForSymbol";
    static constexpr Key ChartsPriceOverlayTitle = "ChartsPriceOverlayTitle";
    static constexpr Key ChartsAddPriceOverlay = "ChartsAddPriceOverlay";
    static constexpr Key ChartsUpdate = "ChartsUpdate";
    static constexpr Key ChartsOverlayProperties = "ChartsOverlayProperties";
    static constexpr Key ChartsSignalsMenuItem = "ChartsSignalsMenuItem";
    static constexpr Key ChartsAddSignalMenuItem = "ChartsAddSignalMenuItem";
    static constexpr Key ChartsManageSignalsMenuItem = "ChartsManageSignalsMenuItem";
    static constexpr Key ChartsShowEventsMenuItem = "ChartsShowEventsMenuItem";
    static constexpr Key ChartsMenuAddEllipse = "ChartsMenuAddEllipse";
    static constexpr Key ChartsMenuAddRectangle = "ChartsMenuAddRectangle";
    static constexpr Key ChartsShapes = "ChartsShapes";
    static constexpr Key ChartsShowOpenPositions = "ChartsShowOpenPositions";
    static constexpr Key ChartsShowEntryOrders = "ChartsShowEntryOrders";
    static constexpr Key ChartsShowTradingHistory = "ChartsShowTradingHistory";
    static constexpr Key ChartsTradingSettings = "ChartsTradingSettings";
    static constexpr Key ChartsOpenPositionsSettings = "ChartsOpenPositionsSettings";
    static constexpr Key ChartsEntryOrdersSettings = "ChartsEntryOrdersSettings";
    // Sell and buy have a key each, so the caption is picked by side and not assembled from a word
    // and a template.
    static constexpr Key ChartsCloseToSell = "ChartsCloseToSell";
    static constexpr Key ChartsCloseToBuy = "ChartsCloseToBuy";
    static constexpr Key ChartsChangeStopLimitNet = "ChartsChangeStopLimitNet";
    static constexpr Key ChartsRemoveStopLimitNet = "ChartsRemoveStopLimitNet";
    static constexpr Key ChartsRuler = "ChartsRuler";
    // Showing and hiding have separate keys, so an item that switches between them must change its
    // key with the state. `ChartsShowGridTitle` has no such counterpart here.
    static constexpr Key ChartsShowVolume = "ChartsShowVolume";
    static constexpr Key ChartsHideVolume = "ChartsHideVolume";
    static constexpr Key ChartsStopLimitNet = "ChartsStopLimitNet";
    static constexpr Key ChartsShowElements = "ChartsShowElements";
    static constexpr Key ChartsChangeElement = "ChartsChangeElement";
    // Paired with `ChartsElementHideLabel` in the same way as the two volume keys.
    static constexpr Key ChartsElementShowLabel = "ChartsElementShowLabel";
    static constexpr Key ChartsElementHideLabel = "ChartsElementHideLabel";
    static constexpr Key ChartsAddTrendByAngle = "ChartsAddTrendByAngle";
    static constexpr Key ChartsAddEquidistantChannel = "ChartsAddEquidistantChannel";
    static constexpr Key ChartsChannels = "ChartsChannels";
    static constexpr Key ChartsAddRegressionChannel = "ChartsAddRegressionChannel";
    static constexpr Key ChartsAddArc = "ChartsAddArc";
    static constexpr Key ChartsManageTemplates = "ChartsManageTemplates";
    static constexpr Key ChartsGetImage = "ChartsGetImage";
    static constexpr Key ChartsExportToExcel = "ChartsExportToExcel";
    static constexpr Key ChartsOptions = "ChartsOptions";
};

}  // namespace chart
