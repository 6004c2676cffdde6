// The names of the chart's options. Their types and defaults are in `resources/chart/options.xml`.
#pragma once

#include <string_view>

namespace chart {

// Gives code a constant for each option name, so that a lookup, a default or a reset uses the same
// text. That text is the key: colour schemes match their options by it, and a view setting can
// follow the option of the same id. Changing a string therefore detaches whatever else spells it
// out, while renaming a constant affects code alone. Some strings start with "chart" and others
// with "charts", so copy them instead of deriving them from the constant.
struct ChartOptionId {
    using Id = std::string_view;

    // Areas, axes and grid
    static constexpr Id HorzCellSize = "chartHorzCellSize";
    // Like its horizontal counterpart, it is read by `ChartViewSettings` as an int in pixels.
    static constexpr Id VertCellSize = "chartVertCellSize";
    static constexpr Id AxisColor = "chartAxisColor";
    static constexpr Id BackgroundColor = "chartBackgroundColor";
    static constexpr Id ScaleBackgroundColor = "chartScaleBackgroundColor";
    static constexpr Id ScaleMarkColor = "chartScaleMarkColor";
    // `Tag` reads this font when it is constructed; an existing tag takes another one through
    // `setTextFormat`.
    static constexpr Id TextFont = "chartTextFont";
    static constexpr Id GridColor = "chartGridColor";
    static constexpr Id GridBorderColor = "chartGridBorderColor";
    // The string lacks the word Grid that the constant has.
    static constexpr Id GridLineStyle = "chartLineStyle";
    static constexpr Id ShowGrid = "chartsShowGrid";
    static constexpr Id ShowSeparatorScale = "chartsShowSeparatorScale";
    static constexpr Id HRuleLabelColor = "chartHRuleLabelColor";
    static constexpr Id HRuleTextColor = "chartHRuleTextColor";
    static constexpr Id VRuleLabelColor = "chartVRuleLabelColor";
    static constexpr Id VRuleTextColor = "chartVRuleTextColor";
    static constexpr Id MarkersType = "chartsMarkersType";
    static constexpr Id SeparatorPointerColor = "chartsSeparatorPointerColor";

    // Cross cursor
    static constexpr Id CrossCursorColor = "chartCrossCursorColor";
    static constexpr Id CursorTagBgColor = "chartCursorTagBgColor";
    static constexpr Id CursorTagTextColor = "chartCursorTagTextColor";
    static constexpr Id DynamicCrossCursor = "chartsDynamicCrossCursor";

    // Series
    static constexpr Id AscCandleColor = "chartAscCandleColor";
    static constexpr Id DescCandleColor = "chartDescCandleColor";
    static constexpr Id LowLineColor = "chartLowLineColor";
    static constexpr Id HighLineColor = "chartHighLineColor";
    static constexpr Id BidColor = "chartBidColor";
    static constexpr Id AskColor = "chartAskColor";
    static constexpr Id ShowHighLine = "chartsShowHighLine";
    static constexpr Id ShowLowLine = "chartsShowLowLine";
    static constexpr Id VolumeColor = "chartVolumeColor";

    // Market price line
    static constexpr Id MarketPriceLineColor = "chartMarketPriceLineColor";
    static constexpr Id MarketPriceLineStyle = "chartMarketPriceLineStyle";
    // Not the id "chartShowMarketPrice", which `ChartViewSettings::SHOW_MARKET_PRICE` uses.
    static constexpr Id ShowMarketPriceLine = "chartsShowMarketPriceLine";
    static constexpr Id AxisTagBgColor = "chartAxisTagBgColor";
    static constexpr Id AxisTagTextColor = "chartAxisTagTextColor";

    // Labels of elements
    static constexpr Id ElementLabelBgColor = "chartElementLabelBgColor";
    static constexpr Id ElementLabelTextColor = "chartElementLabelTextColor";
    // A separate key from `LabelTextFont`, so setting one leaves the other alone.
    static constexpr Id ElementLabelTextFont = "chartElementLabelTextFont";
    static constexpr Id LabelBackgroundColor = "chartLabelBackgroundColor";
    static constexpr Id LabelTextColor = "chartLabelTextColor";
    static constexpr Id LabelTextFont = "chartLabelTextFont";
};

}  // namespace chart
