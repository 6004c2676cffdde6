/*
 * Lists the stored fields of the Fibonacci tools. Each class joins its own entries to those of its
 * parent, so a new property is added in one place and then takes part in saving, comparing and
 * copying. The third item of an entry is an option suffix, put after the prefix "chartsFib":
 * "LevelLineColor" gives "chartsFibLevelLineColor".
 */
#include "chart/elements/settings/FibonacciSettings.h"

namespace chart {

// The two points have no suffix, so they are stored in the drawing but never in the defaults.
ElementSettings::Fields MultyLevelElementSettings::fields() {
    return {
        {"startDate", &startDate},
        {"startRate", &startRate},
        {"endDate", &endDate},
        {"endRate", &endRate},
        {"levelLineColor", &levelLineColor, "LevelLineColor"},
        {"levelLineWidth", &levelLineWidth, "LevelLineWidth"},
        {"levelLineStyle", &levelLineStyle, "LevelLineStyle"},
        {"showLabel", &showLabel, "ShowLabel", trueWhenAbsent},
        {"showLevelLabel", &showLevelLabel, "ShowLevel", trueWhenAbsent},
        {"levelLabelColor", &levelLabelColor, "LevelLabelColor"},
        {"showInBackground", &showInBackground, "ShowInBackground"},
        {"levels", &levels, "Levels"},
    };
}

ElementSettings::Fields FibonacciSettings::fields() {
    const Fields own{
        {"showTrendLine", &showTrendLine, "ShowTrendLine", trueWhenAbsent},
        {"trendLineColor", &trendLineColor, "TrendLineColor"},
        {"trendLineStyle", &trendLineStyle, "TrendLineStyle"},
        {"trendLineWidth", &trendLineWidth, "TrendLineWidth"},
    };
    return joined(MultyLevelElementSettings::fields(), own);
}

ElementSettings::Fields FibonacciRetracementSettings::fields() {
    const Fields own{
        {"isStartExtended", &isStartExtended, "StartExtended", trueWhenAbsent},
        {"isEndExtended", &isEndExtended, "EndExtended", trueWhenAbsent},
        {"showPriceLabel", &showPriceLabel, "ShowPriceLabel", trueWhenAbsent},
        {"priceLabelColor", &priceLabelColor, "PriceLabelColor"},
    };
    return joined(FibonacciSettings::fields(), own);
}

// Only the levels have an option of their own here. Other suffixes keep the shared prefix, so
// saving a line colour from an expansion also changes the default of the retracement.
std::string FibonacciExpansionSettings::getOptionId(std::string_view suffix) const {
    return suffix == "Levels" ? "chartsFibExpansionLevels" : FibonacciRetracementSettings::getOptionId(suffix);
}

ElementSettings::Fields FibonacciExpansionSettings::fields() {
    return joined(FibonacciRetracementSettings::fields(), {{"waveDate", &waveDate}, {"waveRate", &waveRate}});
}

}  // namespace chart
